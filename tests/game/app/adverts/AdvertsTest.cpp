// Videos of others: what stands still meanwhile, and who hears how they ended.

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "game/app/adverts/CVAdManager.h"
#include "game/app/adverts/EditorAdModule.h"
#include "game/app/device/Outside.h"
#include "game/app/modules/audio/CVAudioManager.h"

namespace game {

using namespace engine;

class AdvertsTest : public testing::Test {
protected:
    // A phone's service, as the test wants it.
    struct Videos : RewardedVideos {
        // The notices are kept so that a test can end a video itself, at the moment and in the way
        // it chooses.
        void Initialise(const std::string&, Notices theirs) override { notices = std::move(theirs); }
        void SetConsent(bool) override {}
        bool Ready() override { return ready; }
        void Show(const std::string& where) override { placement = where; }
        void OnAppPaused(bool) override {}
        void CheckIntegration() override {}

        Notices notices;
        bool ready = true;
        std::string placement;
    };

    // Exactly one callback should answer each call. As both append to the same string, a second
    // answer would show up as extra text.
    void Watch() {
        outcome.clear();
        CVAdManager::ShowAd(
            Utils::AdPlacementIds::Default, [this] { outcome += "seen."; },
            [this](const std::string& error) { outcome += error + "."; });
    }
    void Wait(double seconds) {
        for (; seconds > 0; seconds -= 0.1) engine.Frame(0.1);
    }

    Engine engine;
    std::string outcome;
};

TEST_F(AdvertsTest, TheGameStandsStillUntilTheVideoIsOverHoweverItEnds) {
    auto service = std::make_unique<Videos>();
    // Moving the pointer hands over ownership but doesn't move the object, so this reference still
    // reaches the service afterwards.
    Videos& videos = *service;
    RewardedVideos::Use(std::move(service));
    // The service must be in place by now, as the cases below call the notices it is given when it
    // is initialised.
    CVAdManager::Init();
    // It loops, so that silence later on can only come from the pause and not from the end of the
    // clip.
    const SoundSource* purr = CVAudioManager::Play("Purr", "FurnitureSounds", {.loop = true});
    const struct {
        std::function<void()> end;
        const char* outcome;
    } cases[] = {
        {[&] { videos.notices.rewarded(), videos.notices.closed(); }, "seen."},
        {[&] { videos.notices.closed(); }, "The video was closed early."},
        {[&] { videos.notices.showFailed("Black screen"), videos.notices.closed(); }, "Black screen."},
    };
    // The comma in the cases keeps the order of the notices. In the first and the third case
    // closed comes last and must add nothing: after "Black screen" the outcome is "Black screen."
    // and no word of closing early.
    for (const auto& [end, expected] : cases) {
        Watch();
        // A request made while a video is running is dropped without calling either callback, and
        // the placement stays that of the first.
        CVAdManager::ShowAd(
            "ReturnCat", [this] { outcome += "seen twice."; }, [this](const auto&) { outcome += "failed."; });
        Wait(0.3);
        EXPECT_EQ(Time::Scale(), 0);
        EXPECT_FALSE(purr->IsPlaying());
        EXPECT_EQ(outcome, "");
        end();
        Wait(0.3);
        EXPECT_EQ(outcome, expected);
        EXPECT_EQ(Time::Scale(), 1);
        EXPECT_TRUE(purr->IsPlaying());
    }
    EXPECT_EQ(videos.placement, "DefaultRewardedVideo");

    videos.ready = false;
    Watch();
    // The failure is reported within the call, and time is never left standing.
    EXPECT_EQ(outcome, "ShowAds() was called but there were no ads available to show.");
    EXPECT_EQ(Time::Scale(), 1);
    EXPECT_EQ(CVAdManager::GetProvider(), "N//A");

    // Who wants none isn't offered any.
    videos.ready = true;
    EXPECT_TRUE(CVAdManager::AdAvailable());
    CVAdManager::SetAdsEnabled(false);
    EXPECT_FALSE(CVAdManager::AdAvailable());
}

TEST_F(AdvertsTest, ADesktopWithoutAWindowSeesVideosToTheirEnd) {
    Watch();
    // Before Init there is no provider at all, which gives another error than a provider without a
    // video.
    EXPECT_EQ(outcome, "ShowAds() was called but there were no providers available to show.");
    CVAdManager::Init();
    Watch();
    EXPECT_EQ(outcome, "");
    Wait(0.5);
    EXPECT_EQ(outcome, "seen.");
}

TEST_F(AdvertsTest, FakeVideosFailNowAndThen) {
    RewardedVideos::Use(std::make_unique<Videos>());
    // With the service out of videos, the provider added below is the one that gets chosen.
    dynamic_cast<Videos&>(RewardedVideos::Current()).ready = false;
    CVAdManager::Init();
    auto fake = std::make_unique<EditorAdModule>();
    EditorAdModule& module = *fake;
    CVAdManager::AddProvider(std::move(fake));
    // Chances of 0 and 1 take the luck out of the result, so both endings can be checked for
    // certain.
    for (const auto& [chance, expected] : {std::pair(0.f, "seen."), {1.f, "Fake Show Ad failure."}}) {
        module.failureChance = chance;
        Wait(5);
        EXPECT_EQ(CVAdManager::GetProvider(), "EditorAdModule");
        Watch();
        // The fake video is still running after about 4.5 seconds and over after 5.5.
        Wait(4.5);
        EXPECT_EQ(outcome, "");
        Wait(1);
        EXPECT_EQ(outcome, expected);
    }
}

}  // namespace game
