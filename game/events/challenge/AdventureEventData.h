#pragma once

#include <string>

#include "engine/data/Fields.h"

namespace game {

// One week of the challenge, as the back end planned it and as the player's values keep it. Dates are in UTC.
struct AdventureEventData {
    std::string eventId;
    int32_t cvNetEventInstanceId = 0;  // of its ranking
    std::string startDate, endDate;
    std::string challengeItem;  // what is collected
    bool rewardClaimed = false;
    bool eventEntered = false;  // the player stands on the ranking
    bool firstScoreSubmitted = false;
    bool eventIntroduced = false;
};
BOOST_DESCRIBE_STRUCT(AdventureEventData, (),
                      (eventId, cvNetEventInstanceId, startDate, endDate, challengeItem, rewardClaimed, eventEntered,
                       firstScoreSubmitted, eventIntroduced))

}  // namespace game
