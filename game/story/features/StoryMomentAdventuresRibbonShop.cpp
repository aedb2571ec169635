/*
 * Opens the store at the ribbons while Dive explains them, then shows the game loop panel at its
 * adventure side. When that panel is hidden the step completes, and completion hands out the
 * introductory ribbons.
 */
#include "game/story/features/StoryMomentAdventuresRibbonShop.h"

#include "game/app/tuning/PlayerDataManager.h"
#include "game/events/challenge/RuredAdventuresManager.h"
#include "game/shop/store/StorePanel.h"
#include "game/story/panels/GameLoopPanel.h"

namespace game {

static const bool ribbonsKnown = StoryMoment::Join<StoryMomentAdventuresRibbonShop>();

void StoryMomentAdventuresRibbonShop::PrepareMoment(bool firstMomentAfterRestart) {
    FeatureStep::PrepareMoment(firstMomentAfterRestart);
    ListenToPanels(true);
    PanelOf<StorePanel>()->ShowWithCategory(StoreShelf::Ribbons);
    // The keywords go into a copy, so the member stays as it was.
    DialogueComponent page = dialogueComponent;
    page.keywords = {{"[RIBBONS ICON]", "<size=50><sprite name=\"Ribbon\"></size>"}};
    Say(DialogueCharacters::Dive, {page},
        {this, [] { PanelOf<GameLoopPanel>()->ShowWithGameLoop(GameLoopPanel::GameLoop::Adventure); }}, true);
}

void StoryMomentAdventuresRibbonShop::OnPanelHidden(Panel& panel) {
    if (panel.Object().Get<GameLoopPanel>()) Complete();
}

// In the frame in which the step is done, so that nobody gets them twice or not at all.
void StoryMomentAdventuresRibbonShop::TriggerComplete() {
    // Listening starts in PrepareMoment and ends here, before the base step completes, so a panel
    // hidden afterwards does not call Complete again.
    ListenToPanels(false);
    RuredAdventuresManager::Instance()->RibbonAmount() += PlayerDataManager::Instance().ribbon.introductionAmount;
    FeatureStep::TriggerComplete();
}

}  // namespace game
