#pragma once
// A cat is at the door, and the player lets it in.

#include "game/story/StoryMoment.h"

namespace game {

class StoryMomentTapCatVisit : public StoryMoment {
public:
    static constexpr auto typeName = "StoryMomentTapCatVisit";

    bool IsUIMoment() const override { return false; }
    void TriggerMoment() override { StartTask(CompleteLater()); }

    BOOST_DESCRIBE_CLASS(StoryMomentTapCatVisit, (StoryMoment), (), (), ())

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void SetReminder() override {}
    void TriggerComplete() override;

private:
    engine::Task CompleteLater();
};

}  // namespace game
