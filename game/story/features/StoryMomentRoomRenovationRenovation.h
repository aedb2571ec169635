/*
 * Declares a renovation step that ends when the house reports the room as renovated.
 */
#pragma once
// The player renovates the garden.

#include "game/story/moments/StoryMomentRenovation.h"

namespace game {

class StoryMomentRoomRenovationRenovation : public StoryMomentRenovation {
public:
    static constexpr auto typeName = "StoryMomentRoomRenovationRenovation";

    // Does nothing, so a trigger from outside doesn't run the version of the base.
    void TriggerMoment() override {}

    BOOST_DESCRIBE_CLASS(StoryMomentRoomRenovationRenovation, (StoryMomentRenovation), (), (), ())

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;
    DialogueCharacters Foreman() const override { return dialogueCharacter; }

private:
    void OnRoomRenovated(const std::string& id);
};

}  // namespace game
