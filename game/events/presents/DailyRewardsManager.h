#pragma once
// The calendar of daily rewards: a present a day, and a large one on the seventh. Designers wrote the first weeks;
// those that follow are made up, each when it begins.

#include "game/app/modules/Singleton.h"
#include "game/app/tuning/RewardTuning.h"

namespace game {

class DailyRewardsManager : public Singleton<DailyRewardsManager> {
public:
    using Week = std::vector<DailyReward>;
    static constexpr int daysOfWeek = 7;

    // Whether the calendar is to be shown: a day after the last time.
    bool PresentDailyRewards() const;

    // The week that was made up last; a new one when there is none, or none that can be read.
    Week LoadDailyRewards();
    Week UpdateDailyRewards();
    // Empty when content doesn't say what each day brings.
    Week GenerateRandomisedDailyRewards() const;

    void OnCreated() override;

protected:
    std::vector<std::string> types;  // the kind of each day, by its name
    BOOST_DESCRIBE_CLASS(DailyRewardsManager, (), (), (types), ())

private:
    // For the days of the week whose presents only a newer version of the game has. Those stay stored, and are given
    // on the device that knows them.
    Week LoadSubstitutes();

    bool debugForceAllDailyRewards = false;
    static DailyReward GenerateReward(const std::string& kind);
};

}  // namespace game
