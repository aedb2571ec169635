// Some players touch everything, with all fingers, at the worst moment. The house must bear it.

#include <gtest/gtest.h>

#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

class EverythingTapped : public HouseFixture, public testing::WithParamInterface<int> {};

// Four seeds, 1 to 4, each play 400 rounds. The test has no expectations of its own in the loop;
// what it asks is that the game gets through.
TEST_P(EverythingTapped, LeavesTheHouseStanding) {
    EnterHome();
    engine::Random::Seed(static_cast<uint64_t>(GetParam()));
    engine::Input& input = engine.input;
    const auto somewhere = [&] {
        return engine::Vector2(engine::Random::Value(), engine::Random::Value()) * engine.screen.Size();
    };
    for (int round = 0; round < 400; ++round) {
        // One round in five uses two fingers, numbered 0 and 1.
        const int fingers = engine::Random::Chance(0.2f) ? 2 : 1;
        std::vector<engine::Vector2> from, to;
        for (int finger = 0; finger < fingers; ++finger) {
            from.push_back(somewhere());
            // Half of the fingers end where they began, which makes a tap; the others drag to a
            // second place.
            to.push_back(engine::Random::Chance(0.5f) ? from.back() : somewhere());
            input.Press(finger, from.back());
        }
        Frame(2);
        for (int step = 1; step <= 5; ++step) {
            for (int finger = 0; finger < fingers; ++finger)
                input.Move(finger, glm::mix(from[size_t(finger)], to[size_t(finger)], float(step) / 5));
            Frame();
        }
        for (int finger = 0; finger < fingers; ++finger) input.Lift(finger, to[size_t(finger)]);
        Frame(2, engine::Random::Between(0.f, 0.5f));
        if (engine::Random::Chance(0.01f)) input.PressBack();
        if (engine::Random::Chance(0.05f)) input.TurnWheel(engine::Vector2(0, engine::Random::Between(-3.f, 3.f)));
        if (engine::Random::Chance(0.02f)) {
            engine.SetPaused(true);
            Frame();
            engine.SetPaused(false);
        }
        if (engine.Quitting()) break;  // it said yes to leaving
    }
    // What the last touches set off gets some frames to play out, also after leaving.
    Frame(20);
}

INSTANTIATE_TEST_SUITE_P(Players, EverythingTapped, testing::Range(1, 5));

}  // namespace game
