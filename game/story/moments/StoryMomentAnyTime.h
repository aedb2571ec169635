/*
 * Says the pages it was given, in the voice of the character it was given, as soon as it is
 * triggered. Say also receives WhenDone, which ties the end of the talk to the step.
 */
#pragma once
// Somebody says something once, when its time has come.

#include "game/story/StoryMoment.h"

namespace game {

class StoryMomentAnyTime : public StoryMoment {
public:
    static constexpr auto typeName = "StoryMomentAnyTime";

    bool IsUIMoment() const override { return true; }
    void TriggerMoment() override { Say(dialogueCharacter, dialogueComponents, WhenDone()); }

    BOOST_DESCRIBE_CLASS(StoryMomentAnyTime, (StoryMoment), (), (dialogueCharacter, dialogueComponents), ())

protected:
    // Empty, so this step sets up no reminder.
    void SetReminder() override {}

    DialogueCharacters dialogueCharacter = DialogueCharacters::Dive;
    Pages dialogueComponents;
};

}  // namespace game
