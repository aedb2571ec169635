#pragma once
// The player renovates a room: a paw leads him from its sign over the panel to the end of the work. Then somebody
// speaks.

#include "game/story/moments/StoryMomentDialogue.h"

namespace game {

class RoomManager;

class StoryMomentRenovation : public StoryMomentDialogue {
public:
    static constexpr auto typeName = "StoryMomentRenovation";

    bool IsUIMoment() const override { return false; }
    // The room is done, or its work has begun, whatever the step waits for.
    void TriggerMoment() override;
    // The room has it as soon as its work begins.
    bool NeedsMaterial() const override;
    bool TakesTime() const override;

    BOOST_DESCRIBE_CLASS(StoryMomentRenovation, (StoryMomentDialogue), (), (), (roomID, dialogueRenovationStarted))

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void SetTick() override {}
    void TriggerComplete() override;

    // Who has something to say when the work begins.
    virtual DialogueCharacters Foreman() const { return DialogueCharacters::Dive; }

    RoomManager* Room() const;
    // Goes on where the game has ended, or the player was quicker. False when there is nothing left to show.
    bool Recover();
    void OnAnyRenovationStarted(const std::string& id);
    void OnRenovationStarted();
    engine::Task ShowRush();

    std::string roomID;
    Pages dialogueRenovationStarted;
};

}  // namespace game
