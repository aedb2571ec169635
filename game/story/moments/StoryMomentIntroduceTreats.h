#pragma once
// Dive explains treats: what they are, while the player chooses one, and what they do once a cat has eaten.

#include "game/story/moments/TreatLesson.h"

namespace game {

class StoryMomentIntroduceTreats : public TreatLesson {
public:
    static constexpr auto typeName = "StoryMomentIntroduceTreats";

    bool IsUIMoment() const override { return true; }

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;
    void SetReminder() override {}

    std::string ruredId;  // Dive without one, and for a cat that the player doesn't have
    Pages introductionDialogue, feedDialogue, infoDialogue;
    BOOST_DESCRIBE_CLASS(StoryMomentIntroduceTreats, (TreatLesson), (),
                         (ruredId, introductionDialogue, feedDialogue, infoDialogue), ())

private:
    void Listen(bool on);
    void LetPlayerGive();
    void OnPanelShown(Panel& panel);
    void OnPanelHidden(Panel& panel);
    void OnTreatGiven(RuredController& cat);
    void OnTreatEaten(RuredController& cat);

    std::string targetRuredId;
    bool isGiving = false;
};

}  // namespace game
