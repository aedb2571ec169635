#pragma once
// A wish is fulfilled, whatever it asked for, and the player collects what it pays. A paw leads over its cell to the
// button on its card.

#include "game/story/StoryMoment.h"
#include "game/story/hands/PawManager.h"

namespace game {

class RuredQuest;

class StoryMomentCompleteQuest : public StoryMoment {
public:
    static constexpr auto typeName = "StoryMomentCompleteQuest";

    bool IsUIMoment() const override { return false; }
    // The quest was claimed.
    void TriggerMoment() override;

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void SetReminder() override { SetReminderText(TapQuestButtonReminderText()); }
    void TriggerComplete() override;

    int questID = 0;         // its place
    float overlayDelay = 0;  // seconds of real time until the paw comes
    bool clearPendingOnComplete = false, clearActiveOnComplete = false;
    BOOST_DESCRIBE_CLASS(StoryMomentCompleteQuest, (StoryMoment), (),
                         (questID, overlayDelay, clearPendingOnComplete, clearActiveOnComplete), ())

private:
    engine::Task LeadToQuest();
    engine::Task CompleteLater();
    void OnDetailsShown(RuredQuest& quest);
    void OnDetailsHidden(RuredQuest& quest);
    // The player has closed the card, and would not know what to do.
    void LeadBack(RuredQuest& quest);
    engine::Task PointAtQuest(float delay);

    engine::Ref<RuredQuest> targetQuest;
    engine::TaskHandle leading, returning, bail;
};

}  // namespace game
