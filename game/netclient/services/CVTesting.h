#pragma once
// Asks whether the player takes part in a test of two versions of the game.

#include "engine/data/DateTime.h"
#include "game/netclient/services/ServiceCall.h"

namespace game {

struct ABTestDefinition {
    std::string name;
    engine::DateTime startDate, endData;  // the end, spelt like this on its way
    std::string json;                     // what the game makes sense of
};
BOOST_DESCRIBE_STRUCT(ABTestDefinition, (), (name, startDate, endData, json))

struct AssignedTest {
    int32_t testGroup = 0;
    ABTestDefinition abTest;
};
BOOST_DESCRIBE_STRUCT(AssignedTest, (), (testGroup, abTest))

class CVTesting {
public:
    using AssignedTestDelegate = engine::Action<const std::optional<AssignedTest>&>;

    // Calls back with none for a player who is in no test, or whom nobody knows yet.
    static void CheckForActiveABTest(AssignedTestDelegate callback);
};

}  // namespace game
