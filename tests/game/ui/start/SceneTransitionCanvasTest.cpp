/*
 * Checks that the cover of a scene change lies above the flying coins, hides the way into the
 * house completely, and goes away once the house is loaded.
 */
#include "game/ui/start/SceneTransitionCanvas.h"

#include "engine/interface/Canvas.h"
#include "engine/interface/Group.h"
#include "tests/engine/interface/InterfaceFixture.h"

namespace game {

using SceneTransitionCanvasTest = engine::InterfaceFixture;

TEST_F(SceneTransitionCanvasTest, CoversEachWayIntoTheHouse) {
    const engine::SceneObject& cover = *engine::Templates::Make("start/SceneTransition").Find("Cover");
    const auto& coins = *engine::Templates::Make("managers/ParticleStorms").Get<engine::Canvas>();
    EXPECT_GT(cover.Parent()->Get<engine::Canvas>()->Order(), coins.Order());
    const auto isCovered = [&] { return cover.ActiveSelf() && cover.Get<engine::Group>()->Opacity() == 1; };
    // The second time shows that a transition can run again after a reset.
    for (int time = 0; time < 2; ++time) {
        SceneTransitionCanvas::Instance()->RunTransition();
        Frame(60);
        EXPECT_TRUE(isCovered()) << "time " << time;
        engine.scenes.onLoaded("Home");
        Frame(30);
        // The cover must outlast the loading by 30 frames, and be gone 120 frames later.
        EXPECT_TRUE(isCovered());
        Frame(120);
        EXPECT_FALSE(cover.ActiveSelf());
        // After a reset the game starts again, and nothing covers that.
        engine.scenes.onLoaded("LoaderScene");
        Frame(150);
        EXPECT_FALSE(cover.ActiveSelf());
    }
}

}  // namespace game
