/*
 * Carries out what the player decides about a revealed cat, hat or piece of furniture. For a cat
 * that needs a room, AddToHouse leads to ChooseRoom, then RoomChosen takes the price and MoveInto
 * brings it in; declining or failing to pay leads to the collection instead. OwnCat makes the
 * player's record on either way, and the announced and met flags keep a cat that takes both from
 * being reported twice. Finished paths call EndLuckySpin, which for a cat being named waits until
 * that is done.
 */
#include "game/economy/reveals/Reveal.h"

#include "game/app/util/StoryCue.h"
#include "game/cats/HatManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/economy/AddCatToHouseCost.h"
#include "game/economy/CannotAfford.h"
#include "game/economy/ItemManager.h"
#include "game/economy/PlayerCurrency.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/economy/reveals/UnlockSpecialPanel.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/choosing/RoomSelectionManager.h"
#include "game/house/choosing/RoomSelectorPanel.h"
#include "game/house/placement/ExplorationFurniturePanel.h"
#include "game/netclient/transport/CVLog.h"
#include "game/ui/panels/MessagePanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

namespace {

// Finds come while the map is open. The house must be seen now.
void HideMap() {
    if (PanelManager::Instance()->GetPanel("MapPanel")) PanelManager::Instance()->HidePanel("MapPanel");
}

}  // namespace

void Reveal::AddToHouse() {
    if (MasterCamera* camera = MasterCamera::Instance()) camera->ReturnToPan(instantly);
    // Only looks for an existing record and adds none, so a cat the player does not have yet goes
    // on to the choice of a room.
    const CatRecord own = rured ? PlayerKitties::Instance()->GetRured(rured->catId) : nullptr;
    if (shopFurnitureItem) {
        if (auto* placing = PanelManager::Instance()->GetPanel<ExplorationFurniturePanel>())
            placing->Show(*shopFurnitureItem, Then(&Reveal::FurniturePlaced));
    } else if (shopHatItem) {
        HideMap();
        Close();
        HatManager& hats = *HatManager::Instance();
        hats.GiveHat(hats.GetHatWithId(shopHatItem->ItemId()));
    } else if (own && own->HasHome()) {
        // It needs no other room, which would have to be paid for.
        Close();
        EndLuckySpin();
    } else if (PlayerCurrency::Instance()->CanSpendCoins(PriceOfRoom())) {
        ChooseRoom();
    } else {
        // Nobody has to buy coins to get on.
        if (panel) panel->OfferCollection();
        OnCannotAfford(ShopItemCost::CostTypes::Coin);
    }
}

void Reveal::AddToCollection() {
    if (const CatRecord cat = OwnCat()) {
        // An ordinary cat is marked as not placed, while one that came with a ruredItem keeps its
        // value. Saving follows, so that the change is stored.
        if (!ruredItem) cat->placed = false;
        PlayerKitties::Instance()->SaveCats();
        CountAsMet();
        if (ruredItem) GiveStoryCue("AddVisitingCatToCollection");
        if (!isLuckySpin) Announce();
    }
    EndLuckySpin();
}

void Reveal::Keep() {
    if (HatManager* hats = HatManager::Instance()) hats->HasSelectedStoreHatOption = true;
    Do(rewardFeatures->hatRewardClaimed);
    Close();
    EndLuckySpin();
    IntroduceSelectedItem();
}

void Reveal::Close() {
    if (panel) panel->Close();
}

// --- A cat

int Reveal::PriceOfRoom() const {
    // Works only with a cat, since rured is dereferenced; AddToHouse has dealt with furniture and
    // hats before it asks.
    return isLuckySpin ? 0 : AddCatToHouseCost(*rured);
}

void Reveal::ChooseRoom() {
    if (RoomSelectorPanel* rooms = RoomSelectionManager::RoomSelectorPanelRef()) {
        rooms->Configure(RoomSelectorPanel::For::Cat);
        rooms->LockClose(!forceAddToHouse);
        rooms->ConfigureWithCollection(rured);
        // A lucky spin gets an empty action for declining, so RoomDeclined is never handed over
        // for it.
        rooms->SetConfirmDelegate(Then(&Reveal::RoomChosen),
                                  isLuckySpin ? engine::Action<>() : Then(&Reveal::RoomDeclined));
        rooms->SetCollectionDelegate(Then(&Reveal::DeclineAndClose));
    }
    HideMap();
}

// The reveal is still there, and asks again. Maybe no room is free: the cat can also stay where it is now.
void Reveal::RoomDeclined() {
    if (ruredItem) {
        // Called for its effect alone: it enters the cat and marks it as owned before the save.
        OwnCat();
        PlayerKitties::Instance()->SaveCats();
    } else {
        AddToCollection();
    }
    HideMap();
    if (panel) panel->OfferCollection();
}

void Reveal::DeclineAndClose() {
    HouseCats::TellWhereItWaits(*rured);
    AddToCollection();
    Close();
}

void Reveal::RoomChosen(RoomManager& room) {
    if (!room.HasAvailableRoom()) {
        // A lucky spin puts the cat into the collection when the room is full. Otherwise the
        // message leads back to AddToHouse, which checks the coins and offers the rooms anew.
        if (isLuckySpin) return DeclineAndClose();
        MessagePanel::ShowMessage(MessagePanel::MessageType::CatLimitReached)
            ->SetMessageDelegate(Then(&Reveal::AddToHouse));
        return;
    }
    const int price = PriceOfRoom();
    // A price of 0 counts as paid without any spending. If the coins cannot be spent, the cat
    // still goes to the collection and is not lost.
    const bool paid = price == 0 || PlayerCurrency::Instance()->SpendCoins(price, PlayerCurrency::SpendTypes::PlaceCat);
    paid ? MoveInto(room) : AddToCollection();
    HideMap();
    Close();
}

void Reveal::MoveInto(RoomManager& room) {
    const CatRecord cat = OwnCat();
    if (!cat) return EndLuckySpin();
    // A cat that already walks about in some room is taken out first, so that it does not appear
    // twice.
    if (HouseCats::FindCatInRooms(cat->catId)) HouseCats::RemoveRured(cat);
    HouseCats::LoadAndFollow(cat, &room);
    CountAsMet();
    if (ruredItem) GiveStoryCue("AddSpecialCatToHouse");
    Announce();
    NameCat();
}

void Reveal::NameCat() {
    // Only cats without a ruredItem are named here, and outside a lucky spin only common ones.
    // EndLuckySpin is handed on as the follow-up, so the spin does not end while the player is
    // still choosing a name.
    if (rewardFeatures->nameCat && !ruredItem && (isLuckySpin || rured->rarity == Rarity::Common))
        rewardFeatures->nameCat(rured, Then(&Reveal::EndLuckySpin));
    else
        EndLuckySpin();
}

CatRecord Reveal::OwnCat() const {
    if (!rured) return nullptr;
    PlayerKitties& cats = *PlayerKitties::Instance();
    // A cat of the weekly challenge is a new one each time. Its record is ready.
    if (ruredItem && !ruredItem->IsRuredAdventuresItem()) cats.AddRuredToCollection(ruredItem, false, "");
    // AddRuredToCollection has just entered the cat in the first case, so its record is fetched by
    // id; in the second, AddToCatCollection supplies the record itself.
    const CatRecord cat =
        ruredItem && !ruredItem->IsRuredAdventuresItem() ? cats.GetRured(rured->catId) : cats.AddToCatCollection(rured);
    if (cat) cat->owned = true;
    return cat;
}

void Reveal::Announce() {
    // The exchange sets the flag and returns its old value. After RoomDeclined has announced the
    // cat, a later move into a room therefore stays quiet.
    if (std::exchange(announced, true)) return;
    CVLog::Log("AddToCollection delegate");
    (*UnlockSpecialPanel::onCatAddedToCollection)(rured);
}

void Reveal::CountAsMet() {
    if (!std::exchange(met, true)) Do(rewardFeatures->newCatMet, rured);
}

// --- A thing

void Reveal::FurniturePlaced() {
    CVLog::Log("Furniture Placement Complete.");
    EndLuckySpin();
    IntroduceSelectedItem();
    Close();
}

void Reveal::IntroduceSelectedItem() {
    ItemManager* items = ItemManager::Instance();
    const RuredManager* cats = RuredManager::Instance();
    const std::optional<EventCategory> event = Ask(rewardFeatures->currentEvent, {});
    // Taken and cleared in one step, whatever the season, so a second call finds nothing to
    // introduce. Without an ItemManager this is null and the next line returns.
    const ShopItem* bought = items ? std::exchange(items->SelectedItem, nullptr) : nullptr;
    if (!cats || !bought) return;
    // Whoever hears of it in another season has missed them.
    if (event == EventCategory::Halloween && bought == ItemManager::CoffinBed())
        items->IntroduceShopItem(cats->Nosfurratu(), bought);
    if (event == EventCategory::Christmas && bought == ItemManager::SantaSleigh())
        items->IntroduceShopItem(cats->SantaPaws(), bought);
}

}  // namespace game
