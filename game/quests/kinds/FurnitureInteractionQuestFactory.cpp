/*
 * Turns a factory's settings into a quest that counts how often cats use furniture. Configure
 * copies the flags and stores the cat and piece named by the conditions. Subscribe then picks an
 * event by requireCompletion, so that flag must be set before it. Each event passes through
 * Counts, and only a use that meets all demands raises interactionCount, from which Progress is
 * taken.
 */
#include "game/quests/kinds/FurnitureInteractionQuestFactory.h"

#include "game/cats/CustomRuredAttributes.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/furniture/FurnitureItem.h"

namespace game {

using namespace engine;
using FurnitureInteractionQuest = FurnitureInteractionQuestFactory::FurnitureInteractionQuest;

// Initialising this constant is what runs Join, so the pair is registered without a call from
// elsewhere.
static const bool interactionQuestsKnown =
    RuredQuestFactory::Join<FurnitureInteractionQuestFactory,
                            FurnitureInteractionQuestFactory::FurnitureInteractionQuest>();

// --- The factory

bool FurnitureInteractionQuestFactory::CanGenerateQuest(int playerLevel) const {
    if (!RuredQuestFactory::CanGenerateQuest(playerLevel)) return false;
    if (requireOutdoorLocation) {
        const HouseController* house = HouseController::Instance();
        const std::vector<RoomManager*> rooms = house ? house->RoomsRenovated() : std::vector<RoomManager*>();
        // Without a house the list is empty, and none_of is true for an empty list, so the quest
        // is refused then too.
        if (std::none_of(rooms.begin(), rooms.end(), [](const RoomManager* room) { return room->IsOutsideRoom(); }))
            return false;
    }
    return RuredQuest::GetRandomQuestGiver(RuredQuest::GiverType::Cat).type != RuredQuest::GiverType::None;
}

// --- The quest

void FurnitureInteractionQuest::Configure(const FurnitureInteractionQuestFactory& factory) {
    numberRequired = tier.DrawCount();
    requireObservation = factory.requireObservation;
    requirePlayerTrigger = factory.requirePlayerTrigger;
    requireCompletion = factory.requireCompletion;
    requireOutdoor = factory.requireOutdoorLocation;
    if (questGiver.type != GiverType::Cat) questGiver = GetRandomQuestGiver(GiverType::Cat);
    for (const RuredQuestCondition& written : factory.Conditions()) {
        // The ids come from the processed condition, not from the one as written. If two have the
        // same type, the later one wins.
        const RuredQuestCondition condition = ProcessCondition(written);
        if (condition.type == ConditionType::Furniture) furnitureID = condition.value;
        if (condition.type == ConditionType::Cat) assignedCat = condition.value;
    }
    // A named cat needs to do it once, whatever the tier drew: a draw of 5 becomes 1.
    if (!assignedCat.empty()) numberRequired = 1;
    GenerateRequirementTerm(factory.QuestRequirements());
}

void FurnitureInteractionQuest::GenerateRequirementTerm(const PluralStringTerm& term) {
    RuredQuest::GenerateRequirementTerm(term);
    AddAssignedCatReplacement();
    AddFurnitureReplacement(furnitureID);
}

std::vector<std::string> FurnitureInteractionQuest::GetConditionalStrings() const {
    std::vector<std::string> ids{assignedCat, furnitureID};
    std::erase(ids, "");
    return ids;
}

void FurnitureInteractionQuest::Subscribe() {
    auto& event = requireCompletion ? RuredController::onFurnitureInteractionComplete
                                    : RuredController::onFurnitureInteractionStarted;
    event->Add(this, &FurnitureInteractionQuest::OnFurnitureUsed);
}

// An empty id puts no limit on the cat or the piece. A cat without attributes fails only if a
// certain cat is wanted, and a missing piece only if a certain piece is.
bool FurnitureInteractionQuest::Counts(RuredController& cat, FurnitureItem* furniture) const {
    if (!assignedCat.empty() && (!cat.Attributes() || cat.Attributes()->catId != assignedCat)) return false;
    if (!furnitureID.empty() && (!furniture || furniture->ItemId() != furnitureID)) return false;
    const MasterCamera* camera = MasterCamera::Instance();
    if (requireObservation && !(camera && camera->CurrentRuredCamRured() == &cat)) return false;
    if (requirePlayerTrigger && !cat.InteractionCausedByPlayerDrop()) return false;
    return !requireOutdoor || (cat.Room() && cat.Room()->IsOutsideRoom());
}

void FurnitureInteractionQuest::OnFurnitureUsed(RuredController& cat, FurnitureItem* furniture) {
    if (!Counts(cat, furniture)) return;
    ++interactionCount;
    DataChanged();
}

}  // namespace game
