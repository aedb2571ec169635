/*
 * Starts the whole game in a temporary folder, runs thirty frames of 0.1 seconds and expects
 * Texts::Missing() to be empty afterwards.
 */
#include "game/Game.h"

#include <gmock/gmock.h>

#include "engine/content/Texts.h"
#include "tests/TemporaryFolder.h"

namespace game {

TEST(GameTest, StartsAndHasATextForAllThatItSays) {
    const TemporaryFolder folder;
    Game game(engine::Engine::Options{.dataFolder = folder.Path()});
    for (int i = 0; i < 30; ++i) game.engine.Frame(0.1);
    EXPECT_THAT(engine::Texts::Missing(), testing::IsEmpty());
}

}  // namespace game
