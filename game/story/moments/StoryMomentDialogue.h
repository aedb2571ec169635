#pragma once
// Somebody says something, and the story goes on when the player has read it. Most steps are of this kind, or do
// something more around it.

#include "game/story/StoryMoment.h"

namespace game {

class StoryMomentDialogue : public StoryMoment {
public:
    static constexpr auto typeName = "StoryMomentDialogue";

    bool IsUIMoment() const override { return true; }
    void TriggerMoment() override;

    BOOST_DESCRIBE_CLASS(StoryMomentDialogue, (StoryMoment), (), (dialogueCharacter, dialogue), ())

protected:
    // The bubble keeps what it says.
    void SetReminder() override {}
    void TriggerComplete() override;
    // What content gives it to say, above other panels if the first page asks for it.
    void SayDialogue() { SayDialogue(!dialogue.empty() && dialogue.front().modal); }
    void SayDialogue(bool modal) { Say(dialogueCharacter, dialogue, WhenDone(), modal); }

    DialogueCharacters dialogueCharacter = DialogueCharacters::Dive;
    Pages dialogue;
};

}  // namespace game
