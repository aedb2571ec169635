/*
 * Locks all gestures and all HUD buttons while it is prepared, so they are locked before the
 * inherited trigger starts the dialogue.
 */
#include "game/story/moments/StoryMomentDialogueLockUIAndGestures.h"

namespace game {

static const bool lockingDialogueKnown = StoryMoment::Join<StoryMomentDialogueLockUIAndGestures>();

void StoryMomentDialogueLockUIAndGestures::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMomentDialogue::PrepareMoment(firstMomentAfterRestart);
    LockAllGestures();
    if (HUDPanel* hud = HUDPanelRef()) hud->LockButtons(HUDPanel::AllButtons());
}

}  // namespace game
