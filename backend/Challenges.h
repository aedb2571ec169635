#pragma once
// The weeks of the challenge, and the made-up rivals that play in them. All of it follows from the content and the
// moment, so nothing is kept, and all who ask see the same.

#include <string>
#include <vector>

#include "backend/ServerContent.h"

namespace backend {

class Challenges {
public:
    explicit Challenges(const WeeklyChallenge& challenge) : challenge(challenge) {}

    // Weeks count from 1; the number is also that of the event and of its ranking.
    engine::DateTime Start(int week) const;
    engine::DateTime End(int week) const;
    // The last one that has begun; 0 before the first.
    int LatestWeek(const engine::DateTime& now) const;
    // What is collected in a week.
    const std::string& Item(int week) const;

    struct Rival {
        std::string name;
        int64_t score;
    };
    // Those of a week, with what they have at that moment. It never falls, and stands still after the end.
    std::vector<Rival> Rivals(int week, const engine::DateTime& now, int count) const;

private:
    const WeeklyChallenge& challenge;
};

}  // namespace backend
