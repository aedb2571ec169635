/*
 * Tracks a wish to have one room renovated, which is either done or not. Configure takes the
 * room's id from the factory's conditions and then builds the text. After that the quest completes
 * through the house's event, or when Progress asks the house and finds the room done. Both ways
 * set the same flag.
 */
#include "game/quests/kinds/RenovateRoomQuestFactory.h"

#include "engine/core/Log.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"

namespace game {

using namespace engine;
using RenovateRoomQuest = RenovateRoomQuestFactory::RenovateRoomQuest;

static const bool renovationQuestsKnown = RuredQuestFactory::Join<RenovateRoomQuestFactory, RenovateRoomQuest>();

void RenovateRoomQuest::Configure(const RenovateRoomQuestFactory& factory) {
    numberRequired = 1;
    // With several room conditions the last one wins.
    for (const RuredQuestCondition& condition : factory.Conditions())
        if (condition.type == ConditionType::Room) roomID = condition.value;
    if (roomID.empty())
        Log::Error(
            "RenovateRoomQuest set up without valid room condition specified, this quest type requires a valid "
            "room configuration.");
    // Has to follow the loop: the text needs roomID and isn't built while that is empty.
    GenerateRequirementTerm(factory.QuestRequirements());
}

// A term may have a place for the room's name.
void RenovateRoomQuest::GenerateRequirementTerm(const PluralStringTerm& term) {
    if (roomID.empty()) return;
    const RoomManager* room = HouseController::FindRoom(roomID);
    requirementString = term.GetTerm(1, "", {room ? room->Name() : roomID});
    ReplaceCountAndCharacterTags();
}

void RenovateRoomQuest::ForceComplete() {
    renovated = true;
    DataChanged();
}

float RenovateRoomQuest::Progress() const {
    const HouseController* house = HouseController::Instance();
    // Asks the house until it says yes, then keeps that answer. Without a house it is a no for
    // now, and the next call asks again.
    if (!forceComplete && !renovated) renovated = house && house->GetRenovatedRoom(roomID);
    return forceComplete || renovated ? 1 : 0;
}

void RenovateRoomQuest::Subscribe() {
    if (HouseController* house = HouseController::Instance())
        house->onRoomRenovated.Add(this, &RenovateRoomQuest::OnRoomRenovated);
}

void RenovateRoomQuest::OnRoomRenovated(const std::string& room) {
    if (room == roomID) ForceComplete();
}

}  // namespace game
