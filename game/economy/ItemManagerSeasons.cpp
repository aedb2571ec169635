// The furniture that seasonal packs bring.

#include "game/app/analytics/CVAnalytics.h"
#include "game/app/attention/Arrivals.h"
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

// Both packs share this shape, so reports can be compared by Furniture_name. The names are passed
// on as they come, even when empty.
void ReportPack(const std::string& event, const char* furniture, const std::string& iapStoreName,
                const std::string& itemName) {
    CVAnalytics::ReportRuredEvent(
        event,
        {{"type", "Furniture"}, {"Furniture_name", furniture}, {"iapStoreName", iapStoreName}, {"itemName", itemName}});
}

}  // namespace

// Does nothing for null or for an item that GetItemOwned already reports, so a pack that is handed
// out twice doesn't set ownership again.
void ItemManager::OwnOnce(const ShopItem* bought) {
    if (bought && !GetItemOwned(bought)) SetItemOwned(bought, 1, false);
}

// Ownership is settled before anything is shown, so the item is the player's even if no panel ever
// opens. The itemName serves only as a switch here: with showUnlockPanel false and an empty name,
// the item is handed over silently.
void ItemManager::PresentBought(ShopItem* bought, bool showUnlockPanel, const std::string& itemName) {
    OwnOnce(bought);
    // The cast also turns a null item into null, so the next line covers both no item and an item
    // that isn't furniture.
    const auto* furniture = dynamic_cast<const ShopFurnitureItem*>(bought);
    if (!furniture || (!showUnlockPanel && itemName.empty())) return;
    // The callback holds the bare pointer, so the item must outlive it.
    Arrivals::Announce(Arrival::Purchase, [furniture, showUnlockPanel] { ShowBought(*furniture, showUnlockPanel); });
}

void ItemManager::ShowBought(const ShopFurnitureItem& furniture, bool showUnlockPanel) {
    const PanelManager* panels = PanelManager::Instance();
    if (!panels) return;
    // One of two panels is shown: the reveal, or else the one for placing the piece. If the chosen
    // panel can't be had, nothing is shown, and ownership stays as PresentBought set it.
    if (showUnlockPanel) {
        UnlockSpecialPanel* reveal = UnlockSpecialPanel::New();
        if (!reveal) return;
        reveal->ConfigureShopItem(&furniture, {.isIap = true});
        reveal->Show();
    } else if (auto* placing = panels->GetPanel<ExplorationFurniturePanel>()) {
        placing->Show(furniture, [] { CVLog::Log("Furniture Placement Complete."); });
    }
}

void ItemManager::AddCoffin(const std::string& iapStoreName, const std::string& itemName, bool showUnlockPanel) {
    PresentBought(CoffinBed(), showUnlockPanel, itemName);
    ReportPack("special_offer_coffin_acquired", "Coffin", iapStoreName, itemName);
}

// Unlike AddCoffin, this opens no panel and only has a character tell where the bed is. The report
// goes out even when ignoreDialogues is true.
void ItemManager::AddCoffinToInventory(const std::string& iapStoreName, const std::string& itemName,
                                       bool ignoreDialogues) {
    OwnOnce(CoffinBed());
    ReportPack("special_offer_coffin_acquired", "Coffin", iapStoreName, itemName);
    // OwnOnce accepts a missing bed, but ItemName below needs a real one.
    if (ignoreDialogues || !CoffinBed()) return;
    const std::string text = TellWhereItIs("IAP/PlayerKitties/SpecialItemAddedToCollection", CoffinBed()->ItemName());
    // The finished text is captured by value, because the callback may run after this method has
    // returned.
    Arrivals::Announce(Arrival::Purchase, [text] { Do(rewardFeatures->say, Saying{"Dive", text, {}}); });
}

// The flag is turned round for PresentBought. With ignoreDialogues true the unlock panel is left
// out, but a non-empty itemName still leads to the placing panel.
void ItemManager::AddChristmasFurniture(const std::string& source, const std::string& itemName, bool ignoreDialogues) {
    PresentBought(SantaSleigh(), !ignoreDialogues, itemName);
    ReportPack("special_offer_sleigh_acquired", "Sleigh", source, itemName);
}

// The kitty only has to exist; nothing is read from it.
void ItemManager::IntroduceShopItem(const RuredItem* kitty, const ShopItem* shopItem) {
    if (!kitty || !shopItem) return;
    Do(rewardFeatures->showCandyStoreAt, *shopItem);
    // With no event running the optional is empty and equals neither category, so the store opens
    // without a spoken line.
    const std::optional<EventCategory> event = Ask(rewardFeatures->currentEvent, {});
    const auto say = [](const char* who, const char* term) {
        Do(rewardFeatures->say, Saying{who, Translation::Get(term), {}});
    };
    if (event == EventCategory::Halloween) say("Nosfurratu", "IAP/PurchasedCoffinBed/Description");
    if (event == EventCategory::Christmas) say("SantaPaws", "IAP/PurchasedSantaSleigh/Description");
}

}  // namespace game
