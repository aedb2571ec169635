/*
 * Sees to it that the explorers come home with the material the story needs. PrepareMoment
 * completes at once if nobody is exploring at rewardLocation, and otherwise forces the finds onto
 * the next rewards, sets up the map and listens to panels. OnPanelHidden then waits for the panel
 * that showed those finds to close, and completing leads on to RR5_Rewards.
 */
#include "game/story/features/StoryMomentRoomRenovationRushExploration.h"

#include "game/economy/materials/HardwareManager.h"
#include "game/economy/rewards/HardwareReward.h"
#include "game/exploration/ExplorationManager.h"
#include "game/exploration/FindNote.h"
#include "game/exploration/LocationManager.h"
#include "game/exploration/map/MapPanel.h"
#include "game/exploration/trips/ExplorationPanel.h"
#include "game/exploration/trips/ReturningExplorationCatsPanel.h"

namespace game {

using namespace engine;

// The call matters, not the value: initialising this constant runs Join for the type when the
// program loads.
static const bool materialRushKnown = StoryMoment::Join<StoryMomentRoomRenovationRushExploration>();

void StoryMomentRoomRenovationRushExploration::PrepareMoment(bool firstMomentAfterRestart) {
    // Not as the introduction does it, where nobody else may be away.
    MapLesson::PrepareMoment(firstMomentAfterRestart);
    // With nobody there, no trip is left to carry the forced finds, so the material is given
    // directly.
    if (ExplorationManager::Instance()->ExploringCatsCountForLocation(FindPlace(rewardLocation)) == 0) {
        // The game may have ended right after the cat has brought it.
        GiveMaterial(firstMomentAfterRestart);
        return Complete();
    }
    if (forceRush) Map()->LockAll(false);
    ExplorationManager::Instance()->ForceNextRewards(ForcedExplorationRewards());
    if (lockHardwarePurchase) LockHardwarePurchase();
    if (forceShowMapPanelOnStart) Map()->Show();
    ListenToPanels(true);
    LetInWhoIsBack(true);
    speaking = StartTask(TellSoon());
}

void StoryMomentRoomRenovationRushExploration::GiveMaterial(bool onlyMissing) const {
    HardwareManager& materials = *HardwareManager::Instance();
    for (const Material& material : forcedRewards) {
        // With onlyMissing just the gap is filled: of 5 wanted and 3 owned, 2 are added, and
        // nothing once 5 are there. Without it, owned counts as 0 and the full amount comes on
        // top.
        const int owned = onlyMissing ? materials.GetHardwareCount(material.hardware) : 0;
        if (owned < material.amount)
            materials.AddHardware(materials.GetHardwareItem(material.hardware), material.amount - owned);
    }
}

std::shared_ptr<Finds> StoryMomentRoomRenovationRushExploration::ForcedExplorationRewards() const {
    auto finds = std::make_shared<Finds>();
    for (const Material& material : forcedRewards)
        finds->push_back(NoteFind<HardwareReward>(PlayerReward::Reward::Hardware, material.amount, material.hardware,
                                                  HardwareManager::Instance()->GetHardwareItem(material.hardware),
                                                  rewardLocation));
    return finds;
}

Task StoryMomentRoomRenovationRushExploration::TellSoon() {
    co_await RealSeconds(0.1f);
    Say(dialogueCharacter, dialogueComponent, {this, &StoryMomentRoomRenovationRushExploration::LetRush}, true);
}

// A suitcase, but none from the island, or the list of explorers after all were called home at once.
static bool HasShownFinds(const Panel& panel) {
    // A suitcase from the island fails the first test but may pass the second, once the forced
    // rewards can no longer be shown.
    const auto* suitcase = panel.Object().Get<ExplorationPanel>();
    if (suitcase && !LocationManager::IsIslandArea(suitcase->From())) return true;
    return (suitcase || panel.Object().Get<ReturningExplorationCatsPanel>()) &&
           !ExplorationManager::Instance()->CanShowForcedRewards();
}

void StoryMomentRoomRenovationRushExploration::OnPanelHidden(Panel& panel) {
    if (!HasShownFinds(panel)) return StoryMomentRushExploration::OnPanelHidden(panel);
    // Who came home first has it, and shows it last.
    if (IsAnyOpen<ExplorationPanel>()) return;
    Complete();
    Map()->ReturnToNormal();
    HideMap();
}

void StoryMomentRoomRenovationRushExploration::TriggerComplete() {
    StoryMomentRushExploration::TriggerComplete();
    TriggerNext(MomentTriggers::RR5_Rewards);
}

}  // namespace game
