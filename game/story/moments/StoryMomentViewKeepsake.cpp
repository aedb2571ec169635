/*
 * Leads the player from the HUD's button through MyStuffPanel to a keepsake. PrepareMoment sets up
 * the HUD and the panels on the way in one go, so it need not follow which of them is open.
 * TriggerMoment takes back the highlight, the overlay and the hand, completes the step, and then
 * releases the panels.
 */
#include "game/story/moments/StoryMomentViewKeepsake.h"

#include "game/house/finds/CollectableInfoPanel.h"
#include "game/house/finds/CollectablePanel.h"
#include "game/house/hud/MyStuffPanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

static const bool viewKeepsakeKnown = StoryMoment::Join<StoryMomentViewKeepsake>();

void StoryMomentViewKeepsake::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMoment::PrepareMoment(firstMomentAfterRestart);
    // Without a HUD there is no hand either, but the panels below are still prepared.
    if (HUDPanel* hud = HUDPanelRef()) {
        hud->UnlockButtons({HUDPanel::Buttons::MyStuff});
        hud->HighlightMyStuff(true);
        hud->ShowOverlay(true);
        tutorialHand = PointAt(HUDPanel::Buttons::MyStuff);
    }
    const PanelManager& panels = *PanelManager::Instance();
    if (auto* ways = panels.GetPanel<MyStuffPanel>()) ways->ForceKeepsakeButton();
    if (auto* info = panels.GetPanel<CollectableInfoPanel>()) info->HighlightClose();
    if (auto* keepsakes = panels.GetPanel<CollectablePanel>()) keepsakes->ForceSelection();
}

void StoryMomentViewKeepsake::TriggerMoment() {
    if (HUDPanel* hud = HUDPanelRef()) {
        hud->UnlockButtons({HUDPanel::Buttons::MyStuff});
        hud->HighlightMyStuff(false);
        hud->ShowOverlay(false);
    }
    TakeAway(tutorialHand);
    // Whatever this does at once still finds the panels as PrepareMoment left them, since they are
    // released only afterwards.
    Complete();
    const PanelManager& panels = *PanelManager::Instance();
    if (auto* ways = panels.GetPanel<MyStuffPanel>()) ways->ReturnToNormal();
    if (auto* keepsakes = panels.GetPanel<CollectablePanel>()) {
        keepsakes->ReturnToNormal();
        keepsakes->Hide();
    }
}

}  // namespace game
