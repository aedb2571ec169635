/*
 * Opens the panel with the chosen loop, after the dialogue if there is one. The step then lasts
 * until TriggerMoment completes it.
 */
#include "game/story/moments/StoryMomentShowLoopDiagram.h"

#include "game/netclient/transport/CVLog.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

static const bool loopDiagramKnown = StoryMoment::Join<StoryMomentShowLoopDiagram>();

void StoryMomentShowLoopDiagram::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMoment::PrepareMoment(firstMomentAfterRestart);
    // Without pages the panel opens during PrepareMoment; otherwise ShowLoop waits as the callback
    // of Say.
    if (dialogue.empty()) return ShowLoop();
    Say(dialogueCharacter, dialogue, {this, &StoryMomentShowLoopDiagram::ShowLoop});
}

void StoryMomentShowLoopDiagram::ShowLoop() {
    CVLog::Log("ShowLoop called.", "cyan");
    if (auto* panel = PanelManager::Instance()->GetPanel<GameLoopPanel>()) panel->ShowWithGameLoop(loopToShow);
}

}  // namespace game
