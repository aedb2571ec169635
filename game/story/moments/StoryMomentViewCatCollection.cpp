/*
 * Leads the player to the cat collection through the HUD's button for his own things.
 * PrepareMoment dims the house, puts a hand at that button and listens for panels; once
 * MyStuffPanel appears, the dimming goes. TriggerMoment returns the panel to normal and completes
 * the step, and TriggerComplete ends the listening and takes the hand away.
 */
#include "game/story/moments/StoryMomentViewCatCollection.h"

#include "game/house/hud/MyStuffPanel.h"
#include "game/story/moments/Listen.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

static const bool viewCatCollectionKnown = StoryMoment::Join<StoryMomentViewCatCollection>();

void StoryMomentViewCatCollection::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMoment::PrepareMoment(firstMomentAfterRestart);
    Highlight(true);
    tutorialHand = PointAt(HUDPanel::Buttons::MyStuff);
    SetReminderText(GetReminderText(0));
    PanelManager& panels = *PanelManager::Instance();
    if (auto* panel = panels.GetPanel<MyStuffPanel>()) panel->ForceCollectionButton();
    // TriggerComplete ends this with the same event and method and false, so the two calls must be
    // changed together.
    Listen(panels.onPanelShown, this, &StoryMomentViewCatCollection::OnPanelShown, true);
}

// He is on his way. The house must not stay dim: there he chooses a room for his cat.
void StoryMomentViewCatCollection::OnPanelShown(Panel& panel) {
    if (panel.Object().Get<MyStuffPanel>()) Highlight(false);
}

void StoryMomentViewCatCollection::Highlight(bool on) {
    HUDPanel* hud = HUDPanelRef();
    if (!hud) return;
    // Done for both values of on: taking the highlight away leaves the button unlocked.
    hud->UnlockButtons({HUDPanel::Buttons::MyStuff});
    hud->HighlightMyStuff(on);
    hud->ShowOverlay(on);
}

void StoryMomentViewCatCollection::TriggerMoment() {
    Highlight(false);
    if (auto* panel = PanelManager::Instance()->GetPanel<MyStuffPanel>()) panel->ReturnToNormal();
    Complete();
    SetReminderTick(true);
}

void StoryMomentViewCatCollection::TriggerComplete() {
    Listen(PanelManager::Instance()->onPanelShown, this, &StoryMomentViewCatCollection::OnPanelShown, false);
    TakeAway(tutorialHand);
    StoryMoment::TriggerComplete();
}

}  // namespace game
