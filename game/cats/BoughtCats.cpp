#include "game/cats/BoughtCats.h"

#include "game/app/analytics/CVAnalytics.h"
#include "game/app/attention/Arrivals.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/economy/reveals/UnlockSpecialPanel.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/choosing/RoomSelectionManager.h"
#include "game/house/choosing/RoomSelectorPanel.h"
#include "game/ui/panels/FloatingTextPopup.h"
#include "game/ui/panels/Translation.h"

namespace game {

namespace {

bool CanSay(bool ignoreDialogues) {
    return !ignoreDialogues && rewardFeatures->say;
}

// What a purchase brings, as reports name it.
struct CatPurchase {
    const RuredItem* cat;
    const char *event, *name;
    const std::string &source, &purchaseId;

    // All that follows when the player has it.
    void Tell() const {
        PlayerKitties::Instance()->onSpecialCatAddedToCollection(cat);
        CVAnalytics::ReportRuredEvent(
            event, {{"type", "Cat"}, {"cat_name", name}, {"source", source}, {"purchase_id", purchaseId}});
    }
    void ToHouse() const {
        BoughtCats::AddToHouse(cat);
        Tell();
    }
    void ToCollection(bool ignoreDialogues) const {
        PlayerKitties::Instance()->AddRuredToCollection(cat, false, "");
        Tell();
        if (CanSay(ignoreDialogues)) Say({});
    }
    void Say(engine::Action<> then) const {
        const std::string text = TellWhereItIs("IAP/PlayerKitties/SpecialCatAddedToCollection", name);
        Arrivals::Announce(Arrival::Purchase, [text, then] { rewardFeatures->say({"Dive", text, then}); });
    }
};

CatPurchase PurchaseOfZarori(const std::string& source, const std::string& purchaseId) {
    return {RuredManager::Instance()->Zarori(), "special_offer_zarori_acquired", "Zarori", source, purchaseId};
}
CatPurchase PurchaseOfRoza(const std::string& source, const std::string& purchaseId) {
    return {RuredManager::Instance()->Roza(), "special_offer_roza_acquired", "Roza", source, purchaseId};
}
CatPurchase PurchaseOfNosfurratu(const std::string& source, const std::string& purchaseId) {
    return {RuredManager::Instance()->Nosfurratu(), "special_offer_nosfurratu_acquired", "Nosfurratu", source,
            purchaseId};
}

}  // namespace

void BoughtCats::AddZarori(const std::string& source, const std::string& purchaseId) {
    PurchaseOfZarori(source, purchaseId).ToHouse();
}

void BoughtCats::AddRoza(const std::string& source, const std::string& purchaseId) {
    PurchaseOfRoza(source, purchaseId).ToHouse();
}

void BoughtCats::AddNosfurratu(const std::string& source, const std::string& purchaseId, bool showUnlockPanel) {
    const CatPurchase purchase = PurchaseOfNosfurratu(source, purchaseId);
    if (!showUnlockPanel) return purchase.ToHouse();
    PlayerKitties::Instance()->AddRuredToCollection(purchase.cat, false, "");
    Arrivals::Announce(Arrival::Purchase, [cat = purchase.cat] {
        UnlockSpecialPanel* reveal = cat ? UnlockSpecialPanel::New() : nullptr;
        if (!reveal) return;
        reveal->ConfigureRured(cat, {.isIap = true});
        reveal->Show();
    });
    purchase.Tell();
}

void BoughtCats::AddZaroriToCollection(const std::string& source, const std::string& purchaseId, bool ignoreDialogues) {
    PurchaseOfZarori(source, purchaseId).ToCollection(ignoreDialogues);
}

void BoughtCats::AddRozaToCollection(const std::string& source, const std::string& purchaseId, bool ignoreDialogues) {
    PurchaseOfRoza(source, purchaseId).ToCollection(ignoreDialogues);
}

void BoughtCats::AddNosfurratuToCollection(const std::string& source, const std::string& purchaseId,
                                           bool ignoreDialogues) {
    PurchaseOfNosfurratu(source, purchaseId).ToCollection(ignoreDialogues);
}

void BoughtCats::AddChristmasCats(const std::string& source, const std::string& purchaseId, bool ignoreDialogues,
                                  AddFurnitureDelegate addFurniture) {
    const RuredManager& cats = *RuredManager::Instance();
    for (const RuredItem* cat : {cats.Rudolph(), cats.SantaPaws()})
        PlayerKitties::Instance()->AddRuredToCollection(cat, false, "");
    const CatPurchase purchase{cats.SantaPaws(), "special_offer_rudolph_and_santa_paws_acquired",
                               "Rudolph & Zazid Eriv", source, purchaseId};
    purchase.Tell();
    CanSay(ignoreDialogues) ? purchase.Say(std::move(addFurniture)) : addFurniture();
}

void BoughtCats::AddToHouse(const RuredItem* kitty) {
    if (!kitty) return;
    PlayerKitties* player = PlayerKitties::Instance();
    player->AddRuredToCollection(kitty, false, "");
    Arrivals::Announce(Arrival::Purchase,
                       {player, [player, kitty] { AskWhereToLive(player->GetRured(kitty->CatId())); }});
}

void BoughtCats::AskWhereToLive(const CatRecord& cat) {
    if (!cat || cat->placed) return;  // a purchase was restored: the cat lives here
    if (MasterCamera* camera = MasterCamera::Instance()) camera->ReturnToPan();
    RoomSelectorPanel* rooms = RoomSelectionManager::RoomSelectorPanelRef();
    if (!rooms) return;
    rooms->Configure(RoomSelectorPanel::For::Cat);
    const engine::Action<> sayWhereItWaits = [cat] {
        const std::string text = Translation::Get("Panels/NewCatPanel/WaitsInAlbum");
        FloatingTextPopup::SayInPassing(engine::Format(text, cat->Name()));
    };
    rooms->SetConfirmDelegate(
        {PlayerKitties::Instance(), [cat](RoomManager& room) { HouseCats::LoadAndFollow(cat, &room); }},
        sayWhereItWaits);
}

}  // namespace game
