/*
 * Dive's words lead to the shop button, and opening the store ends the step. Listening begins
 * before the words, so whoever opens the store early completes it too; LeadTo then shows no paw,
 * because the step no longer goes on.
 */
#include "game/story/features/StoryMomentAdventureEventEnded.h"

#include "game/shop/store/StorePanel.h"

namespace game {

static const bool challengeEndKnown = StoryMoment::Join<StoryMomentAdventureEventEnded>();

void StoryMomentAdventureEventEnded::PrepareMoment(bool firstMomentAfterRestart) {
    FeatureStep::PrepareMoment(firstMomentAfterRestart);
    ListenToPanels(true);
    Say(DialogueCharacters::Dive, {dialogueComponent},
        {this,
         [this] {
             LeadTo(HUDPanel::Buttons::Shop);
             if (HUDPanel* hud = HUDPanelRef()) hud->HighLightShop(false);
         }},
        true);
}

void StoryMomentAdventureEventEnded::OnPanelShown(Panel& panel) {
    auto* store = panel.Object().Get<StorePanel>();
    if (!store) return;
    store->CategoryButtonPressed(StoreShelf::Ribbons);
    Complete();
}

void StoryMomentAdventureEventEnded::TriggerComplete() {
    // Stops first, so that no panel shown during the ending can complete it again.
    ListenToPanels(false);
    FeatureStep::TriggerComplete();
}

}  // namespace game
