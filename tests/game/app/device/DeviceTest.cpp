/*
 * Checks how the game deals with the device around it: permissions, links to apps and pages, and
 * the way the screen is held. The fixture puts a phone in place that writes down each link or
 * permission it is asked for and answers from a flag the test can change at any time. Leaving the
 * game is played by pausing the engine, and coming back by resuming it, which settles both open
 * permissions and pages still waiting to open.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/core/Time.h"
#include "game/app/device/OpenAppOrPage.h"
#include "game/app/device/OrientationChecker.h"
#include "game/app/device/Outside.h"
#include "game/app/device/PermissionManager.h"

namespace game {

using namespace engine;

class DeviceTest : public testing::Test {
protected:
    // A phone that notes what it is asked.
    struct Phone : Links, Permissions {
        // Two phones are made, one for links and one for permissions. Both write to the fixture,
        // so their requests end up in one string in the order they came.
        explicit Phone(DeviceTest& test) : test(test) {}
        void Open(const std::string& link) override { test.asked += link + " "; }
        bool Check(const std::string&) override { return test.allowed; }
        bool HasRequested(const std::string&) override { return false; }
        void Request(const std::string& permission) override { test.asked += permission + " "; }
        DeviceTest& test;
    };

    DeviceTest() {
        Links::Use(std::make_unique<Phone>(*this));
        Permissions::Use(std::make_unique<Phone>(*this));
    }
    void Frames(double seconds) {
        // The small margin absorbs rounding. Ten steps of 0.1 add up to slightly less than 1, so
        // without it Frames(1) would run an eleventh frame.
        for (double passed = 0; passed < seconds - 0.001; passed += 0.1) engine.Frame(0.1);
    }

    std::string asked;
    bool allowed = false;
    Engine engine;
};

TEST_F(DeviceTest, AllWhoWaitForAPermissionHearTheAnswerWhenThePlayerIsBack) {
    SceneObject::Create("permissions").Add<PermissionManager>();
    std::string answers;
    const auto ask = [&](std::string name) {
        PermissionManager::TryRequestPermission(
            PermissionManager::WRITE_EXTERNAL_STORAGE, [&answers, name] { answers += name + " may "; },
            [&answers, name] { answers += name + " may not "; });
    };
    ask("photo");
    ask("film");
    // A second request goes out although the first is still open, and neither caller displaces the
    // other.
    EXPECT_EQ(asked, "WRITE_EXTERNAL_STORAGE WRITE_EXTERNAL_STORAGE ");
    engine.SetPaused(true);
    EXPECT_EQ(answers, "");
    engine.SetPaused(false);
    EXPECT_EQ(std::exchange(answers, ""), "photo may not film may not ");
    allowed = true;
    // What is already allowed is answered within the call, with no need to leave and come back.
    ask("photo");
    EXPECT_EQ(answers, "photo may ");
}

TEST_F(DeviceTest, ADesktopWithoutAWindowAnswersYesAtOnce) {
    Permissions::Use(nullptr);
    SceneObject::Create("permissions").Add<PermissionManager>();
    std::string answer;
    PermissionManager::TryRequestPermission(
        PermissionManager::WRITE_EXTERNAL_STORAGE, [&] { answer += "may"; }, [&] { answer += "may not"; });
    EXPECT_EQ(answer, "may");
}

TEST_F(DeviceTest, APageOpensWhenThereIsNoApp) {
    // When one of the two is empty, the other opens at once.
    OpenAppOrPage::Open("", "page:a");
    OpenAppOrPage::Open("app:b", "");
    EXPECT_EQ(std::exchange(asked, ""), "page:a app:b ");

    OpenAppOrPage::Open("app:c", "page:c", TimeSpan::FromMilliseconds(1));
    // Even with a limit of one millisecond the page isn't there after 0.9 seconds. It follows by
    // 1.2.
    Frames(0.9);
    EXPECT_EQ(std::exchange(asked, ""), "app:c ");
    Frames(0.3);
    EXPECT_EQ(std::exchange(asked, ""), "page:c ");

    OpenAppOrPage::Open("app:d", "page:d");
    // Being paused shows that the app did open, so the page must not follow it.
    engine.SetPaused(true);
    engine.SetPaused(false);
    Frames(2);
    EXPECT_EQ(asked, "app:d ");
}

TEST_F(DeviceTest, TurningTheDeviceIsNoticedInTheOrientationsOfTheGame) {
    using Orientation = Device::Orientation;
    std::vector<Orientation> heard;
    OrientationChecker::OnOrientationChange->Add([&](Orientation orientation) { heard.push_back(orientation); });
    int resized = 0;
    OrientationChecker::OnResolutionChange->Add([&](Vector2) { ++resized; });

    // The listeners were added before either checker existed. They must outlive the first one and
    // still hear a change once, not twice.
    SceneObject::Create("first").Add<OrientationChecker>().Object().Destroy();
    Frames(0.1);
    SceneObject::Create("second").Add<OrientationChecker>();
    Frames(0.1);
    for (Orientation orientation : {Orientation::FaceUp, Orientation::Portrait, Orientation::LandscapeRight}) {
        Device::Current().orientation = orientation;
        Frames(0.6);
    }
    // Lying flat and standing upright are passed over.
    EXPECT_THAT(heard, testing::ElementsAre(Orientation::LandscapeRight));

    Time::SetScale(0);
    engine.screen.width += 100;
    Frames(1);
    EXPECT_EQ(resized, 0);
    Time::SetScale(1);
    // The check for a new size waits in game time. The change made while time stood still is
    // noticed only now.
    Frames(0.6);
    EXPECT_EQ(resized, 1);
}

}  // namespace game
