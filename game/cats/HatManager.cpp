/*
 * Keeps two lists side by side: the catalogue's hats, and one counted entry for each hat id.
 * OnCreated takes the first from the catalogue, and Load then reads the second and adds the
 * entries it lacks. Questions about a catalogue hat go by its id to its entry, and a hat without
 * one counts as locked and not owned. Changes of a count or of the unlocked mark end in
 * SaveHatOwnedCounts, which tells listeners and then writes the whole list.
 */
#include "game/cats/HatManager.h"

#include "game/app/persist/JsonHelper.h"
#include "game/app/util/CVExtensions.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/economy/catalogue/ShopCatalogue.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/house/RoomInfoPanel.h"

namespace game {

REGISTER_COMPONENT(HatManager)

namespace {
const std::string hatsKey = "HatManager_HatItems";
}

void HatManager::OnCreated() {
    *instance = this;
    // Has to come before Load, which goes through hatItems to find the hats that have no entry
    // yet.
    hatItems = ShopCatalogue::Hats();
    Load();
    RoomInfoPanel::onRandomHats->Add(this, [this](RoomManager& room) { RandomHatForAllCatsInRoom(&room); });
    JoinDebugMenu();
}

void HatManager::Load() {
    hats.clear();
    // At the first start this writes the list just emptied, so that the next line has something to
    // read. Entries added below stay in memory until the next save.
    if (!CVPlayerPrefs::HasKey(hatsKey)) SaveHatOwnedCounts();
    hats = JsonHelper::FromCVNetJson<Hat>(hatsKey);
    // Hats that are new to the game.
    for (const ShopHatItem* item : hatItems)
        if (!item->ItemId().empty() && !GetHat(item->ItemId()))
            hats.push_back({item->ItemId(), 0, item->ExplorationReward() || item->QuestReward(), false});
}

Hat* HatManager::GetHat(std::string_view identifier) {
    if (identifier.empty()) return nullptr;
    const auto found = std::find_if(hats.begin(), hats.end(), [&](auto& hat) { return hat.identifier == identifier; });
    return found == hats.end() ? nullptr : &*found;
}

Hat* HatManager::HatOf(const ShopHatItem* item) {
    return item ? GetHat(item->ItemId()) : nullptr;
}

ShopHatItem* HatManager::GetHatWithId(std::string_view hatId) const {
    if (hatId.empty()) return nullptr;
    const auto found =
        std::find_if(hatItems.begin(), hatItems.end(), [&](auto* item) { return item->ItemId() == hatId; });
    return found == hatItems.end() ? nullptr : *found;
}

ShopHatItem* HatManager::GetRandomHat() const {
    std::vector<ShopHatItem*> always;
    for (ShopHatItem* item : hatItems)
        if (!item->IsSpecialEventItem() && !item->IsRuredAdventuresItem()) always.push_back(item);
    return CVExtensions::RandomItem(always);
}

std::vector<ShopHatItem*> HatManager::AllOwnedHats() {
    std::vector<ShopHatItem*> owned;
    for (ShopHatItem* item : hatItems)
        if (GetHatOwned(item)) owned.push_back(item);
    return owned;
}

int HatManager::GetHatOwnedCount(const ShopHatItem* item) {
    const Hat* hat = HatOf(item);
    return hat ? hat->ownedCount : 0;
}

void HatManager::IncreaseHatOwned(const ShopHatItem* item) {
    if (item) ReturnHatToInventory(item->ItemId());
}

void HatManager::ReturnHatToInventory(const std::string& hatId) {
    if (hatId.empty()) return;
    if (!GetHat(hatId)) hats.push_back({.identifier = hatId});
    // Looked up again, because adding an entry can move the whole vector. A new entry starts at 0,
    // so its first hat makes it 1.
    ++GetHat(hatId)->ownedCount;
    SaveHatOwnedCounts();
}

void HatManager::RemoveHatOwned(const ShopHatItem* item) {
    Hat* hat = HatOf(item);
    if (!hat) return;
    hat->ownedCount = std::max(0, hat->ownedCount - 1);
    SaveHatOwnedCounts();
}

bool HatManager::IsHatUnlocked(const ShopHatItem* item) {
    const Hat* hat = HatOf(item);
    return hat && hat->unlocked;
}

void HatManager::SetHatUnlocked(const ShopHatItem* item) {
    Hat* hat = HatOf(item);
    if (!hat) return;
    hat->unlocked = true;
    SaveHatOwnedCounts();
}

void HatManager::SaveHatOwnedCounts() {
    onHatCountsChanged();
    JsonHelper::SaveCVNetJson(hatsKey, hats);
}

bool HatManager::CanWearHat(const CustomRuredAttributes* cat, bool checkAlreadyWearing) {
    if (!cat) return false;
    if (cat->rarity != Rarity::Common) {
        const RuredItem* item = RuredManager::Find(cat->catId);
        if (!item || item->Attributes()->hatNotAllowed) return false;
    }
    if (!checkAlreadyWearing) return true;
    // What the collection has under this id decides, not the record passed in. A cat that isn't in
    // the collection therefore counts as wearing nothing.
    const CatRecord owned = PlayerKitties::GetCustomRuredAttributes(cat->catId);
    return !owned || !owned->HasHat();
}

}  // namespace game
