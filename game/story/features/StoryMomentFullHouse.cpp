/*
 * After Dive's words, leaves the player one way to go: the button for his stuff and, in that
 * panel, the collection. When the collection is hidden the step completes, and TriggerComplete
 * undoes the locks and highlights.
 */
#include "game/story/features/StoryMomentFullHouse.h"

#include "game/catcare/collection/CollectionPanel.h"
#include "game/house/hud/MyStuffPanel.h"

namespace game {

static const bool fullHouseKnown = StoryMoment::Join<StoryMomentFullHouse>();

void StoryMomentFullHouse::PrepareMoment(bool firstMomentAfterRestart) {
    FeatureStep::PrepareMoment(firstMomentAfterRestart);
    Say(DialogueCharacters::Dive, dialogueIntroduction, {this, &StoryMomentFullHouse::LeadToCollection});
}

void StoryMomentFullHouse::LeadToCollection() {
    constexpr auto myStuff = HUDPanel::Buttons::MyStuff;
    HUDPanel* hud = HUDPanelRef();
    // The step may have ended, or the HUD gone, while the words were read. Nothing has been locked
    // up to here.
    if (!GoesOn() || !hud) return;
    ListenToPanels(true);
    // All buttons are locked before the one is freed, as the other order would lock it again.
    hud->LockButtons(HUDPanel::AllButtons());
    hud->UnlockButtons({myStuff});
    LockSlidingDrawer();
    hud->HighlightMyStuff(true);
    hud->ShowOverlay(true);
    constexpr float pause = 3;
    tutorialHand = PointAt(hud->GetButtonRect(myStuff), pause);
    PanelOf<MyStuffPanel>()->ForceCollectionButton();
}

void StoryMomentFullHouse::OnPanelHidden(Panel& panel) {
    if (panel.Object().Get<CollectionPanel>()) Complete();
}

void StoryMomentFullHouse::TriggerComplete() {
    ListenToPanels(false);
    if (HUDPanel* hud = HUDPanelRef()) {
        hud->UnlockButtons(HUDPanel::AllButtons());
        hud->HighlightMyStuff(false);
        hud->ShowOverlay(false);
    }
    UnlockSlidingDrawer();
    PanelOf<MyStuffPanel>()->ReturnToNormal();
    FeatureStep::TriggerComplete();
}

}  // namespace game
