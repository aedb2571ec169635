/*
 * Puts a box with UIDeviceScaling on screens of different sizes and devices and measures how far
 * it stands from each edge. A test describes Device::Current() first where it matters, then
 * MarginsOn() sets the screen, builds the scene and lets it settle. Margins() measures again after
 * a change. The last test is apart from this and checks the drag threshold.
 */
#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/interface/Canvas.h"
#include "game/app/device/PlatformDetection.h"
#include "game/app/util/RendererExtensions.h"
#include "game/ui/widgets/InputHelper.h"
#include "game/ui/widgets/UIDeviceScaling.h"
#include "game/ui/widgets/WHEventSystem.h"

namespace game {

using namespace engine;

class DeviceScalingTest : public testing::Test {
protected:
    // How far the content stands from the left, top, right and bottom of a screen of that size, in pixels.
    Vector4 MarginsOn(int width, int height) {
        // The size is set before the objects exist, so they never see another one.
        engine.screen.width = width;
        engine.screen.height = height;
        SceneObject::Create("platform").Add<PlatformDetection>();
        SceneObject& canvas = SceneObject::Create("canvas");
        canvas.Add<Canvas>();
        content = &SceneObject::Create("content", &canvas).Add<Box>();
        content->Object().Add<UIDeviceScaling>();
        engine.Frame(0.1);
        engine.Frame(0.1);
        scale = canvas.Get<Canvas>()->Scale();
        return Margins();
    }
    Vector4 Margins() {
        engine.Frame(0.1);
        const auto corners = content->Corners();
        const Vector2 size = engine.screen.Size();
        // The corners are used as left, top, right and bottom in turn, with y counted upwards.
        // Rounding to whole pixels allows exact comparison.
        return glm::round(Vector4(corners[0].x, size.y - corners[1].y, size.x - corners[2].x, corners[3].y));
    }

    Engine engine;
    // Null until MarginsOn() has run, so Margins() must not be called before it.
    Box* content = nullptr;
    float scale = 0;
};

TEST_F(DeviceScalingTest, OrdinaryScreensAreFilled) {
    EXPECT_EQ(MarginsOn(1600, 720), Vector4(0));
    EXPECT_EQ(scale, 1) << "a wide phone keeps its height";
}

TEST_F(DeviceScalingTest, ATabletShowsMoreInBothDirections) {
    EXPECT_EQ(MarginsOn(1024, 768), Vector4(0));
    // The mean of both ratios to 1280 x 720: 0.8 times 1.067 is 0.853, whose root is about 0.924.
    EXPECT_NEAR(scale, std::sqrt(1024 / 1280.0 * 768 / 720), 0.001);
}

TEST_F(DeviceScalingTest, ANotchLeavesRoomOnBothSidesHoweverThePhoneLies) {
    Device::Current() = {.platform = Build::Platform::IPhone, .orientation = Device::Orientation::FaceUp};
    // 71 units on a screen 1125 high are 71 * 1.5625 = 110.9, rounded to 111 pixels.
    const float notch = std::round(71 * 1125 / 720.f);
    EXPECT_EQ(MarginsOn(2436, 1125), Vector4(notch, 0, notch, 0));
    (*OrientationChecker::OnOrientationChange)(Device::Orientation::LandscapeRight);
    EXPECT_EQ(Margins(), Vector4(notch, 0, notch, 0));
}

TEST_F(DeviceScalingTest, ATelevisionCutsItsEdges) {
    Device::Current().model = "Amber AFTM";
    EXPECT_EQ(MarginsOn(1280, 720), Vector4(60));
    EXPECT_TRUE(RendererExtensions::IsFullyVisibleFrom(*content));
    // The box is 1160 wide, so 700 to the right its right corners lie beyond 1280 and the left two
    // remain.
    content->SetPosition({700, 0});
    engine.Frame(0.1);
    EXPECT_EQ(RendererExtensions::CountCornersVisibleFrom(*content), 2);
}

TEST_F(DeviceScalingTest, AFingerMovesAsFarOnEveryScreenBeforeItDrags) {
    // Both pairs give a similar way: 12 / 420 and 4 / 160 lie between 0.025 and 0.03.
    for (auto [density, threshold] : {std::pair{420, 12}, {160, 4}}) {
        engine.screen.density = static_cast<float>(density);
        SceneObject::Create("events").Add<WHEventSystem>();
        engine.Frame(0.1);
        EXPECT_EQ(engine.interface.pointers.dragThreshold, threshold);
    }
}

}  // namespace game
