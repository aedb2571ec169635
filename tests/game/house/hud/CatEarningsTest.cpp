/*
 * Lets the cat of a real house use a piece of furniture and checks that the earnings are in the
 * purse at once, while the coin bar and the XP text follow only when the storms of particles have
 * arrived.
 */
#include "engine/data/NumberText.h"
#include "engine/interface/Label.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/RoomKitties.h"
#include "game/house/camera/MasterCamera.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using namespace engine;

// The real house of a new player, who looks at the cat in its room.
class CatEarningsTest : public HouseFixture {
protected:
    CatEarningsTest() {
        EnterHome();
        MasterCamera::Instance()->EnterRoomCam(&Room("R01"), instantly);
        Wait(2);
    }
    // Null when nothing matches, so a test can ask whether something is there. Text needs a name
    // that exists.
    static SceneObject* Find(const std::string& name) {
        const auto found = World::Current().SceneRoot().FindByEnd(name, false);
        return found.empty() ? nullptr : found.front();
    }
    static std::string Text(const std::string& name) { return Find(name)->Get<Label>()->Text(); }
};

TEST_F(CatEarningsTest, WhatACatEarnsFliesToWhereItIsCounted) {
    RuredController& cat = *Room("R01").RoomKitties()->KittiesInRoom().front();
    const std::string before = Text("CoinBar/Amount");
    cat.Play().InstantFurnitureInteraction(Furniture("R01").LoadedItems().front());
    cat.Play().PropAnimComplete(true);
    // The purse is ahead of the bar here. The old text has to stand at 0.5 seconds and this one at
    // 1.8.
    const std::string after = FormatNumber(PlayerCurrency::Instance()->Coins().Value(), "n0");
    ASSERT_NE(before, after);
    EXPECT_TRUE(Find("CoinStorm"));
    EXPECT_TRUE(Find("XPStorm"));
    Wait(0.5);
    EXPECT_EQ(Text("CoinBar/Amount"), before);
    EXPECT_FALSE(Find("LevelSlider/Text"));
    Wait(1.3);
    EXPECT_EQ(Text("CoinBar/Amount"), after);
    EXPECT_TRUE(Find("LevelSlider/Text"));
    EXPECT_FALSE(Find("CoinStorm"));
}

}  // namespace game
