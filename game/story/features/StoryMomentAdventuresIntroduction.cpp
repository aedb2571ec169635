/*
 * Leads through a chain of panels in which the hiding of one shows the next: information, name,
 * picture. Then the HUD is dimmed, the paw points at the challenge's button, and the opened
 * ranking completes the step. What PrepareMoment switches on, the listening and FtuEnabled,
 * TriggerComplete switches off again.
 */
#include "game/story/features/StoryMomentAdventuresIntroduction.h"

#include "game/events/challenge/RuredAdventuresInfoPanel.h"
#include "game/events/challenge/RuredAdventuresLeaderboardPanel.h"
#include "game/events/challenge/RuredAdventuresManager.h"
#include "game/social/profile/NameSelectionPanel.h"
#include "game/social/profile/ProfileImageSelectorPanel.h"

namespace game {

static const bool challengeKnown = StoryMoment::Join<StoryMomentAdventuresIntroduction>();

void StoryMomentAdventuresIntroduction::PrepareMoment(bool firstMomentAfterRestart) {
    FeatureStep::PrepareMoment(firstMomentAfterRestart);
    ListenToPanels(true);
    PanelOf<NameSelectionPanel>()->FtuEnabled = true;
    // Without a current challenge only the words are said here.
    if (RuredAdventuresManager::CurrentChallenge()) RuredAdventuresManager::Instance()->IntroduceEvent(true);
    Say(DialogueCharacters::Dive, {dialogueComponent}, {}, true);
}

// One after the other.
void StoryMomentAdventuresIntroduction::OnPanelHidden(Panel& panel) {
    if (panel.Object().Get<RuredAdventuresInfoPanel>()) PanelManager::Instance()->ShowPanel<NameSelectionPanel>();
    if (panel.Object().Get<NameSelectionPanel>()) PanelManager::Instance()->ShowPanel<ProfileImageSelectorPanel>();
    // Only the last panel of the chain gets past this line to the paw.
    if (!panel.Object().Get<ProfileImageSelectorPanel>()) return;
    DimHud(true);
    if (const HUDPanel* hud = HUDPanelRef()) ShowHandOn(hud->RuredAdventuresButton());
}

void StoryMomentAdventuresIntroduction::OnPanelShown(Panel& panel) {
    // Counts at any point of the chain, also before the paw was shown.
    if (panel.Object().Get<RuredAdventuresLeaderboardPanel>()) Complete();
}

void StoryMomentAdventuresIntroduction::TriggerComplete() {
    DimHud(false);
    PanelOf<NameSelectionPanel>()->FtuEnabled = false;
    ListenToPanels(false);
    FeatureStep::TriggerComplete();
    // Comes last, so that the next step starts after this one has given back HUD, panels and paw.
    TriggerNext(MomentTriggers::KA2_Leaderboard);
}

}  // namespace game
