#pragma once
// Lets the weekly challenge ask the back end one thing at a time. Whoever hears the last answer opens it again.

#include <boost/describe/enum.hpp>
#include <map>
#include <optional>
#include <string>

#include "engine/data/TimeSpan.h"

namespace game {

class ChallengeGate {
public:
    enum class Call { RequestEventList, LeaderboardUpdate, SubmitLeaderboardScore, RequestEventsListForNotifications };
    BOOST_DESCRIBE_NESTED_ENUM(Call, RequestEventList, LeaderboardUpdate, SubmitLeaderboardScore,
                               RequestEventsListForNotifications)

    // False when the call has to wait, also for a while after the same one has changed nothing. The end of the
    // challenge brings other answers.
    bool Pass(Call call, bool challengeEnded);
    bool IsShut() const { return asked.has_value(); }
    void Open(bool challengeEnded, bool hasChanged);
    // Another challenge: all may be asked at once.
    void EndRests() { rests.clear(); }

private:
    bool Refuse(const std::string& reason);

    std::optional<Call> asked;
    std::string lastRefusal;
    std::map<std::pair<Call, bool>, engine::TimeSpan> rests;  // until when, by a clock that nobody can turn
};

}  // namespace game
