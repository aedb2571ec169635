#pragma once
// Lets the device remind of challenges while the game is closed.

#include <optional>

#include "engine/core/Ref.h"
#include "engine/data/TimeSpan.h"
#include "game/netclient/services/CVEvents.h"

namespace game {

class RuredAdventuresManager;

class ChallengeReminders : public engine::Referable {
public:
    explicit ChallengeReminders(RuredAdventuresManager& challenges) : challenges(challenges) {}

    // Whether the player wants any, and knows what they are about.
    static bool ArePossible();

    // Asks the back end for the challenges to come, if its gate is open. Without `force` once a minute at most, and
    // only until there are reminders.
    bool Request(bool force);
    // What passes the gate then. False when nothing was sent.
    bool AskForEvents();
    // Sets them by the events that are known.
    void Set(const std::vector<CVEvent>& events);

    // Some for engineers, in five minutes.
    static void Test();

private:
    RuredAdventuresManager& challenges;
    bool areSet = false;
    std::optional<engine::TimeSpan> lastRequest;  // by a clock that nobody can turn
};

}  // namespace game
