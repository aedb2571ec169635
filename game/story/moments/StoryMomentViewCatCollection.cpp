#include "game/story/moments/StoryMomentViewCatCollection.h"

#include "game/house/hud/MyStuffPanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

static const bool viewCatCollectionKnown = StoryMoment::Join<StoryMomentViewCatCollection>();

void StoryMomentViewCatCollection::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMoment::PrepareMoment(firstMomentAfterRestart);
    Highlight(true);
    tutorialHand = PointAt(HUDPanel::Buttons::MyStuff);
    SetReminderText(GetReminderText(0));
    if (auto* panel = PanelManager::Instance()->GetPanel<MyStuffPanel>()) panel->ForceCollectionButton();
}

void StoryMomentViewCatCollection::Highlight(bool on) {
    HUDPanel* hud = HUDPanelRef();
    if (!hud) return;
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
    TakeAway(tutorialHand);
    StoryMoment::TriggerComplete();
}

}  // namespace game
