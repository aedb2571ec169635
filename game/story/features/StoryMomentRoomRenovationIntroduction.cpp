/*
 * Looks at the room, tops up the purse if needed and says one line, whose end completes the step
 * and triggers the unlocking.
 */
#include "game/story/features/StoryMomentRoomRenovationIntroduction.h"

#include "game/economy/PlayerCurrency.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/RoomUnlock.h"

namespace game {

static const bool gardenKnown = StoryMoment::Join<StoryMomentRoomRenovationIntroduction>();

void StoryMomentRoomRenovationIntroduction::PrepareMoment(bool firstMomentAfterRestart) {
    FeatureStep::PrepareMoment(firstMomentAfterRestart);
    StartTask(LookAtRoom(roomId));
    // If the room isn't found, there is no gift, but the words still come and the step can end.
    if (const RoomManager* room = HouseController::FindRoom(roomId)) TryCoinGiftToUnlockRoom(*room);
    SayLater(introductionDelay, dialogueCharacter, {dialogue}, WhenDone(), false);
}

void StoryMomentRoomRenovationIntroduction::TryCoinGiftToUnlockRoom(const RoomManager& room) const {
    PlayerCurrency& purse = *PlayerCurrency::Instance();
    const int cost = room.RoomUnlock()->RenovationCost(), coins = purse.Coins();
    // With a cost of 8000, 3000 coins and a gift of 5000, 10000 are added and the purse holds
    // 13000. Exactly 8000 coins still bring the gift, 8001 don't.
    if (cost >= coins)
        purse.AddCoins(cost + additionalCoinGift - coins, PlayerCurrency::CurrencyTypes::Soft, "FTU_RoomRenovation");
}

void StoryMomentRoomRenovationIntroduction::TriggerComplete() {
    FeatureStep::TriggerComplete();
    TriggerNext(MomentTriggers::RR2_TryUnlockRoom);
}

}  // namespace game
