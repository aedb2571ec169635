/*
 * Shows the ranking with its close button disabled, so that the store is the way on: after the
 * words the paw points there, and opening it completes the step. The panel outlives the step, so
 * TriggerComplete must enable the button again.
 */
#include "game/story/features/StoryMomentAdventuresLeaderboard.h"

#include "game/events/challenge/RuredAdventuresLeaderboardPanel.h"
#include "game/events/challenge/RuredAdventuresManager.h"
#include "game/shop/store/StorePanel.h"

namespace game {

static const bool rankingKnown = StoryMoment::Join<StoryMomentAdventuresLeaderboard>();

void StoryMomentAdventuresLeaderboard::PrepareMoment(bool firstMomentAfterRestart) {
    FeatureStep::PrepareMoment(firstMomentAfterRestart);
    ListenToPanels(true);
    auto& ranking = *PanelOf<RuredAdventuresLeaderboardPanel>();
    ranking.CloseButton()->SetInteractable(false);
    ranking.ShowWithAdventureEvent(RuredAdventuresManager::CurrentChallenge());
    Say(DialogueCharacters::Dive, {dialogueComponent},
        {this,
         [this, &ranking] {
             // The store may open before the words are read; a paw shown then would come after
             // LetGo and stay.
             if (GoesOn()) ShowHandOn(ranking.StoreButton());
         }},
        true);
}

void StoryMomentAdventuresLeaderboard::OnPanelShown(Panel& panel) {
    if (panel.Object().Get<StorePanel>()) Complete();
}

void StoryMomentAdventuresLeaderboard::TriggerComplete() {
    ListenToPanels(false);
    auto& ranking = *PanelOf<RuredAdventuresLeaderboardPanel>();
    ranking.CloseButton()->SetInteractable(true);
    // The ranking is hidden before KA3 is triggered, and after listening has stopped.
    ranking.Hide();
    FeatureStep::TriggerComplete();
    TriggerNext(MomentTriggers::KA3_RibbonShop);
}

}  // namespace game
