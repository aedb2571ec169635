#pragma once
// The player sees the calendar of daily presents for the first time. Today's is a piece of furniture, which goes into
// the living room at once.

#include "game/story/StoryMoment.h"

namespace game {

class StoryMomentSevenDayRewards : public StoryMoment {
public:
    static constexpr auto typeName = "StoryMomentSevenDayRewards";

    bool IsUIMoment() const override { return false; }
    void TriggerMoment() override { Complete(); }

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;

    std::string rewardItemId;  // that of the calendar's first day
    BOOST_DESCRIBE_CLASS(StoryMomentSevenDayRewards, (StoryMoment), (), (rewardItemId), ())

private:
    void BeginWeek() const;
    void TakeBackReward() const;
    engine::Task ShowCalendar();
    void OnItemPlaced();
};

}  // namespace game
