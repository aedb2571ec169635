/*
 * Gives the player a seasonal piece of furniture, reports its pack, and notes the news for later.
 * Giving and telling are apart: the Add methods have ItemManager record the piece at once, and
 * leave BoughtNews just a kind and an item id. The tellers, joined while the program loads, get
 * that id back when the news is told, and look the piece up afresh. IntroduceShopItem stands
 * outside this path.
 */
#include "game/economy/BoughtFurniture.h"

#include "game/app/analytics/CVAnalytics.h"
#include "game/economy/BoughtNews.h"
#include "game/economy/ItemManager.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/reveals/UnlockSpecialPanel.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/house/placement/ExplorationFurniturePanel.h"
#include "game/netclient/transport/CVLog.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

namespace {

void ReportPack(const std::string& event, const char* furniture, const std::string& iapStoreName,
                const std::string& itemName) {
    CVAnalytics::ReportRuredEvent(
        event,
        {{"type", "Furniture"}, {"Furniture_name", furniture}, {"iapStoreName", iapStoreName}, {"itemName", itemName}});
}

// The owned count decides: 0 becomes 1, while at 1 or more nothing is changed or announced, so a
// repeated purchase adds no copy.
void OwnOnce(const ShopItem* bought) {
    ItemManager& items = *ItemManager::Instance();
    if (bought && !items.GetItemOwned(bought)) items.SetItemOwned(bought, 1, false);
}

// With showUnlockPanel the news is NewFurniture, whatever the pack; without it, a named pack gives
// RoomForFurniture and an empty name gives no news. Ownership is recorded in each case.
void PresentBought(ShopItem* bought, bool showUnlockPanel, const std::string& itemName) {
    OwnOnce(bought);
    if (!bought || (!showUnlockPanel && itemName.empty())) return;
    BoughtNews::Note(showUnlockPanel ? BoughtNews::Kind::NewFurniture : BoughtNews::Kind::RoomForFurniture,
                     {bought->ItemId()});
}

// front() needs at least one id; the notes made here carry exactly one. The entry is off the lists
// by now, so a piece or panel that can't be had isn't tried again.
void RevealBoughtFurniture(const BoughtNews::Ids& furniture) {
    const ShopItem* bought = ItemManager::GetShopItem(furniture.front());
    UnlockSpecialPanel* reveal = bought ? UnlockSpecialPanel::New() : nullptr;
    if (!reveal) return;
    reveal->ConfigureShopItem(bought, {.isIap = true});
    reveal->Show();
}

void PlaceBoughtFurniture(const BoughtNews::Ids& furniture) {
    // A dynamic_cast of null gives null, so an unknown id and an item that is no furniture end at
    // the same check.
    const auto* bought = dynamic_cast<const ShopFurnitureItem*>(ItemManager::GetShopItem(furniture.front()));
    auto* placing = PanelManager::Instance()->GetPanel<ExplorationFurniturePanel>();
    if (bought && placing) placing->Show(*bought, [] { CVLog::Log("Furniture Placement Complete."); });
}

void SayWhereFurnitureIs(const BoughtNews::Ids& furniture) {
    const ShopItem* bought = ItemManager::GetShopItem(furniture.front());
    if (!bought) return;
    const std::string text = TellWhereItIs("IAP/PlayerKitties/SpecialItemAddedToCollection", bought->ItemName());
    Do(rewardFeatures->say, Saying{"Dive", text, {}});
}

// Join answers false for a kind that has a teller already, and && stops there, so a second teller
// for one kind would leave the later kinds unjoined.
[[maybe_unused]] const bool furnitureIsTold =
    BoughtNews::Join(BoughtNews::Kind::NewFurniture, RevealBoughtFurniture) &&
    BoughtNews::Join(BoughtNews::Kind::RoomForFurniture, PlaceBoughtFurniture) &&
    BoughtNews::Join(BoughtNews::Kind::FurnitureInStorage, SayWhereFurnitureIs);

}  // namespace

void BoughtFurniture::AddCoffin(const std::string& iapStoreName, const std::string& itemName, bool showUnlockPanel) {
    PresentBought(ItemManager::CoffinBed(), showUnlockPanel, itemName);
    ReportPack("special_offer_coffin_acquired", "Coffin", iapStoreName, itemName);
}

void BoughtFurniture::AddCoffinToInventory(const std::string& iapStoreName, const std::string& itemName,
                                           bool ignoreDialogues) {
    OwnOnce(ItemManager::CoffinBed());
    ReportPack("special_offer_coffin_acquired", "Coffin", iapStoreName, itemName);
    if (!ignoreDialogues && ItemManager::CoffinBed())
        BoughtNews::Note(BoughtNews::Kind::FurnitureInStorage, {ItemManager::CoffinBed()->ItemId()});
}

void BoughtFurniture::AddChristmasFurniture(const std::string& source, const std::string& itemName,
                                            bool ignoreDialogues) {
    // The flag is turned round: ignoreDialogues true becomes showUnlockPanel false, and a named
    // pack then still notes RoomForFurniture.
    PresentBought(ItemManager::SantaSleigh(), !ignoreDialogues, itemName);
    ReportPack("special_offer_sleigh_acquired", "Sleigh", source, itemName);
}

void BoughtFurniture::IntroduceShopItem(const RuredItem* kitty, const ShopItem* shopItem) {
    if (!kitty || !shopItem) return;
    Do(rewardFeatures->showCandyStoreAt, *shopItem);
    // An empty answer equals neither category, so the store opens and nobody speaks.
    const std::optional<EventCategory> event = Ask(rewardFeatures->currentEvent, {});
    const auto say = [](const char* who, const char* term) {
        Do(rewardFeatures->say, Saying{who, Translation::Get(term), {}});
    };
    if (event == EventCategory::Halloween) say("Nosfurratu", "IAP/PurchasedCoffinBed/Description");
    if (event == EventCategory::Christmas) say("SantaPaws", "IAP/PurchasedSantaSleigh/Description");
}

}  // namespace game
