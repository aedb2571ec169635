#pragma once
// Somebody knows of a garden below the rubble. Whoever couldn't pay for it gets the coins, and more.

#include "game/story/features/FeatureStep.h"

namespace game {

class RoomManager;

class StoryMomentRoomRenovationIntroduction : public FeatureStep {
public:
    static constexpr auto typeName = "StoryMomentRoomRenovationIntroduction";

    bool IsUIMoment() const override { return false; }

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;

    std::string roomId = "FY02";
    DialogueCharacters dialogueCharacter = DialogueCharacters::Dive;
    DialogueComponent dialogue;
    float introductionDelay = 0.5f;   // seconds of real time
    int32_t additionalCoinGift = 5000;  // beyond what the room costs
    BOOST_DESCRIBE_CLASS(StoryMomentRoomRenovationIntroduction, (FeatureStep), (),
                         (roomId, dialogueCharacter, dialogue, introductionDelay, additionalCoinGift), ())

private:
    void TryCoinGiftToUnlockRoom(const RoomManager& room) const;
};

}  // namespace game
