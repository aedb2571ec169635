/*
 * Brings a cat into a room of the house in two steps. ChooseRoom checks the coins and opens the
 * room selector; Enter runs when the player confirms a room, takes the payment and places the cat.
 * Time passes in between, so the room and the coins are tested at the moment of entering. The
 * outcome reaches the caller through onMovedIn or onCancel.
 */
#include "game/catcare/collection/MovingIn.h"

#include "game/app/util/StoryCue.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/cats/visits/RuredSpawner.h"
#include "game/economy/AddCatToHouseCost.h"
#include "game/economy/CannotAfford.h"
#include "game/economy/PlayerCurrency.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/choosing/RoomSelectionManager.h"
#include "game/house/choosing/RoomSelectorPanel.h"
#include "game/house/hud/HUDPanel.h"
#include "game/house/hud/HudFeatures.h"
#include "game/netclient/transport/CVLog.h"
#include "game/ui/panels/MessagePanel.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/rewards/ParticleStorms.h"

namespace game {

using namespace engine;

namespace {

// The coins fly to where the player sees the cat next.
void ShowPayment(int price) {
    const auto* hud = PanelManager::Instance()->GetPanel<HUDPanel>();
    const SceneObject* cat = hud ? hud->Object().Find("SeenCat") : nullptr;
    ParticleStorms* storms = ParticleStorms::Instance();
    // This is for show only: if the HUD, its cat or the storms are missing, or the move is free,
    // it is left out and the payment stands.
    if (cat && storms && price > 0)
        storms->SpawnPaymentStorm(ParticleStorms::GetParticleCountForRewardSize(price), *cat->Get<Box>());
}

void LogRefusal(const CustomRuredAttributes& cat, std::string_view why) {
    if (cat.isVisiting) CVLog::Log(why, "red");
}

}  // namespace

int MovingIn::PriceOf(const CustomRuredAttributes& cat) {
    const int whole = AddCatToHouseCost(cat);
    // Whole coins, rounded down: a cost of 101 becomes 50 for an owned cat.
    return cat.owned ? whole / 2 : whole;
}

// True means that the selector is open, not that the cat has moved. When it returns false,
// onCancel has not been run, so the caller has to deal with that itself.
bool MovingIn::ChooseRoom(Move move) {
    if (!move.cat) return false;
    // Nothing is spent here; this only spares the player the choice of a room that can't be paid
    // for.
    if (!PlayerCurrency::Instance()->CanSpendCoins(move.price)) {
        LogRefusal(*move.cat, "cant afford.");
        OnCannotAfford(ShopItemCost::CostTypes::Coin);
        return false;
    }
    RoomSelectorPanel* rooms = RoomSelectionManager::RoomSelectorPanelRef();
    if (!rooms) return false;
    // A visitor comes back in its new room.
    if (move.cat->isVisiting) HouseCats::RemoveCat(HouseCats::Find(move.cat->catId), false);
    if (MasterCamera* camera = MasterCamera::Instance()) camera->ReturnToPan();
    rooms->Configure(RoomSelectorPanel::For::Cat);
    if (!move.onlyRoom.empty()) RoomSelectionManager::Instance()->ForceSingleRoomID = move.onlyRoom;
    rooms->ConfigureWithCollection(move.cat);
    // The move was passed by value, so the default can be filled in here and copied along with the
    // rest into the confirm action.
    if (!move.onCollection) move.onCollection = [cat = move.cat] { Do(hudFeatures->showInventoryCatCollection, cat); };
    rooms->SetCollectionDelegate(move.onCollection);
    // Whoever asked may be gone by then.
    rooms->SetConfirmDelegate({PlayerKitties::Instance(), [move](RoomManager& room) { Enter(move, room); }},
                              move.onCancel);
    return true;
}

void MovingIn::Enter(const Move& move, RoomManager& room) {
    const CatRecord& cat = move.cat;
    // Checked before the coins are taken, so a full room costs nothing.
    if (!room.HasAvailableRoom()) {
        LogRefusal(*cat, "No Room!");
        MessagePanel::ShowMessage(MessagePanel::MessageType::CatLimitReached);
        return move.onCancel();
    }
    // The coins may have been spent since the selector opened. Nothing in the house has changed up
    // to here, so a refusal leaves the cat where it was.
    if (!PlayerCurrency::Instance()->SpendCoins(move.price, PlayerCurrency::SpendTypes::PlaceCat)) {
        LogRefusal(*cat, "cant afford.");
        return move.onCancel();
    }
    ShowPayment(move.price);
    // Has to happen before the cat is loaded below, or the search by id could find the new one.
    HouseCats::RemoveCat(HouseCats::Find(cat->catId), true);  // nobody lives here twice
    // The player may look away from a visitor again.
    RuredSpawner* visits = RuredSpawner::Instance();
    if (visits && cat->isVisiting) visits->LiftVisitingRuredUILocks(cat, true);

    HouseCats::LoadAndFollow(cat, &room);
    GiveQuestCue("MovedCatIntoHouse");
    // Only a common cat that isn't marked as new is offered a name here.
    if (cat->rarity == Rarity::Common && !move.isNew) Do(rewardFeatures->nameCat, cat, Action<>());
    move.onMovedIn(room);
}

}  // namespace game
