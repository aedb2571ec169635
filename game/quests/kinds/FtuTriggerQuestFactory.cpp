/*
 * Completes a step of the introduction when its trigger fires, or when its goal turns out to be
 * reached already. Progress is 0 or 1 and is worked out afresh from the complete flag and the
 * state of the game. A fired trigger reaches OnTrigger of the subscribed quests, which sets the
 * flag; a new level only makes them look again. Dialogue and highlight hang on the start and the
 * end of the quest.
 */
#include "game/quests/kinds/FtuTriggerQuestFactory.h"

#include "game/economy/level/PlayerLevel.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/finds/RoomKeepsake.h"
#include "game/house/hud/HUDPanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;
using FtuTriggerQuest = FtuTriggerQuestFactory::FtuTriggerQuest;

static const bool ftuTriggerQuestsKnown = RuredQuestFactory::Join<FtuTriggerQuestFactory, FtuTriggerQuest>();

void FtuTriggerQuest::Configure(const FtuTriggerQuestFactory& factory) {
    numberRequired = tier.DrawCount();
    trigger = factory.trigger;
    runFTU = factory.runFTU;
    GenerateRequirementTerm(factory.QuestRequirements());
    CustomConfiguration(factory);
}

bool FtuTriggerQuest::CustomConfiguration(const RuredQuestFactory& factory) {
    const auto* own = dynamic_cast<const FtuTriggerQuestFactory*>(&factory);
    // A factory of another kind leaves the dialogue as it is.
    if (!own) return false;
    questIntroductionDialogue = own->questIntroductionDialogue;
    questCompleteDialogue = own->questCompleteDialogue;
    return true;
}

void FtuTriggerQuest::OnStartQuest() {
    RuredQuest::OnStartQuest();
    if (!questIntroductionDialogue.empty()) Say(DialogueCharacters::Dive, questIntroductionDialogue);
}

int FtuTriggerQuest::WantedLevel() const {
    using enum FTUQuestTrigger;
    // Spelled out because the enumerators don't follow the levels: ReachLevelThree comes before
    // ReachLevelTwo, so the level can't be computed from their order.
    return trigger == ReachLevelTwo ? 2 : trigger == ReachLevelThree ? 3 : trigger == ReachLevelFour ? 4 : 0;
}

bool FtuTriggerQuest::HappenedBefore() const {
    // At level 5 a quest for level 3 is done at once, since 5 >= 3.
    if (IsReachLevelQuest()) return PlayerLevel::Now() >= WantedLevel();
    const HouseController* house = HouseController::Instance();
    const std::vector<RoomManager*> rooms = house ? house->RoomsRenovated() : std::vector<RoomManager*>();
    // none_of is true for an empty list, so without the check for rooms a player with none
    // renovated would be done at once.
    return trigger == FTUQuestTrigger::KeepsakeFound && !rooms.empty() &&
           std::ranges::none_of(rooms, [](const RoomManager* room) { return room->RoomKeepsake()->IsToBeFound(); });
}

float FtuTriggerQuest::Progress() const {
    return ForceComplete() || complete || HappenedBefore() ? 1 : 0;
}

std::string FtuTriggerQuest::QuestName() const {
    return ClassQuestName("FtuTriggerQuest/" + std::string(EnumName(trigger)));
}
std::string FtuTriggerQuest::QuestHelperInfo() const {
    return ClassQuestHelperInfo("FtuTriggerQuest/" + std::string(EnumName(trigger)));
}

std::string FtuTriggerQuest::Sign() const {
    switch (trigger) {
        using enum FTUQuestTrigger;
        case KeepsakeFound:
            return "Suitcase";
        case MovedCatIntoHouse:
            return "UnfoundCats/Silhouette Unknown";
        case HerbertFound:
            return "Map";
        case GiveCatTreat:
        case GiveVivadTreat:
            return "Treats";
        case BuySeat:
            return "InventorySubCategoryIcons/Icon_Seating";
        default:
            return "Star";
    }
}

// A new level counts at once, also while its card waits for a quiet moment.
void FtuTriggerQuest::Subscribe() {
    onQuestTriggerFired->Add(this, &FtuTriggerQuest::OnTrigger);
    // The complete flag isn't touched for a level, as Progress compares the levels itself through
    // HappenedBefore.
    if (IsReachLevelQuest() && !PlayerLevel::InstanceIsNull())
        PlayerLevel::Instance()->Level().AddObserver(this, [this] { DataChanged(); });
}

void FtuTriggerQuest::OnTrigger(FTUQuestTrigger fired) {
    if (fired == trigger) {
        complete = true;
        DataChanged();
    }
    // Stands outside the if, so a later trigger of another kind also clears the highlight once the
    // quest is complete.
    if (complete) ClearHighlight();
}

void FtuTriggerQuest::OnEndQuest(bool wasCompleted) {
    RuredQuest::OnEndQuest(wasCompleted);
    // Said only on success, while the highlight is cleared in either case.
    if (wasCompleted && !questCompleteDialogue.empty()) Say(DialogueCharacters::Dive, questCompleteDialogue);
    ClearHighlight();
}

void FtuTriggerQuest::ClearHighlight() const {
    if (!runFTU || trigger != FTUQuestTrigger::GiveCatTreat) return;
    if (HUDPanel* hud = PanelManager::Find<HUDPanel>()) hud->HighlightTreat(false);
}

}  // namespace game
