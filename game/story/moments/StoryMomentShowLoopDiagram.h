#pragma once
// Shows how one part of the game leads to the next, in a round of pictures.

#include "game/story/StoryMoment.h"
#include "game/story/panels/GameLoopPanel.h"

namespace game {

class StoryMomentShowLoopDiagram : public StoryMoment {
public:
    static constexpr auto typeName = "StoryMomentShowLoopDiagram";

    bool IsUIMoment() const override { return true; }
    // The player has closed it.
    void TriggerMoment() override { Complete(); }

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;

    GameLoopPanel::GameLoop loopToShow = GameLoopPanel::GameLoop::Main;
    DialogueCharacters dialogueCharacter = DialogueCharacters::Dive;
    Pages dialogue;  // comes first
    BOOST_DESCRIBE_CLASS(StoryMomentShowLoopDiagram, (StoryMoment), (), (loopToShow, dialogueCharacter, dialogue), ())

private:
    void ShowLoop();
};

}  // namespace game
