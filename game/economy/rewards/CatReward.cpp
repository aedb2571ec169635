/*
 * Turns a cat reward into a request to show a new cat, and works out which answers the player
 * gets. ApplyReward collects source, cat and buttons in a NewCat and hands it to the showNewCat
 * hook; AddStates reads the state of the house for the buttons.
 */
#include "game/economy/rewards/CatReward.h"

#include "game/cats/CatPictures.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"

namespace game {

SpriteWrapper CatReward::GetSprite() const {
    if (RuredItem) return GetParameterWrapper(RuredItem, asThumbnail);
    return Rured ? GetParameterWrapper(Rured, asThumbnail) : BaseReward::GetSprite();
}

void CatReward::ApplyReward() {
    // Comes before the early returns, so the ledger entry goes even if no cat is shown.
    BaseReward::ApplyReward();
    if (!rewardFeatures->showNewCat) return;
    NewCat cat{.buttonAddStates = AddStates()};
    if (IsLuckySpinPrize()) {
        cat.source = NewCatSource::LuckySpin;
        cat.onCompletion = Completion();
    } else {
        cat.source = IsDailyReward ? NewCatSource::DailyReward : NewCatSource::Exploration;
        cat.forceAddToRoom = ForceAddToRoom;
    }
    // Prizes and common cats go by record, and a new one is made if none was given. Other cats go
    // by catalogue entry, and one that is already owned isn't shown again.
    if (IsLuckySpinPrize() || IsCommon) {
        cat.record = Rured ? Rured : PlayerKitties::Instance()->CreateRured();
    } else {
        if (!RuredItem || RuredItem::IsOwned(RuredItem)) return;
        cat.ruredItem = RuredItem;
    }
    rewardFeatures->showNewCat(cat);
}

ButtonAddStates CatReward::AddStates() const {
    const HouseController* house = HouseController::Instance();
    if (!house) return ButtonAddStates::HouseAndCollection;
    if (house->ftuReadyToRenovateFY02) return ButtonAddStates::Collection;
    const RoomManager* room = house->LastVisitedRoom() ? house->LastVisitedRoom() : house->DefaultRoom();
    const std::vector<RoomManager*> rooms = house->RoomsRenovated();
    const bool hasPlace = (room && !room->IsFullRoom()) || std::any_of(rooms.begin(), rooms.end(), [](auto* other) {
                              return other->HasAvailableRoom();
                          });
    // With no place left, a cat meant for the house still gets both buttons, while another gets
    // only the collection.
    if (ForceAddToHouse) return hasPlace ? ButtonAddStates::House : ButtonAddStates::HouseAndCollection;
    return hasPlace ? ButtonAddStates::HouseAndCollection : ButtonAddStates::Collection;
}

}  // namespace game
