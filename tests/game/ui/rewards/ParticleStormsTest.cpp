/*
 * Checks the coins and gems that fly from a place on the screen to the counter they belong to. The
 * fixture shows a purse, makes the storms' manager and sets the purse as target for coins; a test
 * then spawns a storm, lets frames pass and looks at what flies, lands, sounds or is waited for. A
 * storm object exists only while its particles are under way, so its absence means that all is
 * done. Two tests at the end paint into a hidden window and read the pixels.
 */
#include "game/ui/rewards/ParticleStorms.h"

#include "engine/core/Time.h"
#include "engine/interface/Canvas.h"
#include "engine/paint/Png.h"
#include "engine/staging/Camera.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/persist/ObservableNames.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/engine/interface/InterfaceFixture.h"
#include "tests/game/ui/panels/Panels.h"

namespace game {

using namespace engine;

class ParticleStormsTest : public InterfaceFixture {
protected:
    explicit ParticleStormsTest(Engine::Options options = {}) : InterfaceFixture(std::move(options)) {
        Show(
            R"("Ground": {"Veil": {"color": "#C6DDD5"}},
               "Purse": {"use": "widgets/Purse", "Box": {"right": 100, "top": 20}})");
        Templates::Make("managers/ParticleStorms");
        // Only coins get a target here; the test in which nothing flies relies on gems having
        // none.
        Storms().coinTarget = Object("Purse").Get<Box>();
        Frame();
    }

    static ParticleStorms& Storms() { return *ParticleStorms::Instance(); }
    // Null when no storm is under way, which the tests use as their sign that it's over.
    static ParticleStorm* Storm() { return Storms().Object().GetInChildren<ParticleStorm>(); }
    static Particles& Coins() { return *Object("CoinStorm/Particles").Get<Particles>(); }
};

TEST_F(ParticleStormsTest, AsManyFlyAsTheRewardIsWorth) {
    // The count is bounded at both ends: a reward of 0 still sends 3, and 1000 sends no more than
    // the 8 of 128. The first entry is spelled out as a pair so that the type of the list can be
    // deduced.
    for (const auto& [reward, count] : {std::pair(0, 3), {64, 6}, {128, 8}, {1000, 8}})
        EXPECT_EQ(ParticleStorms::GetParticleCountForRewardSize(reward), count) << reward;
}

TEST_F(ParticleStormsTest, RewardsLandInTimeAlsoWhileTheGameStandsStill) {
    // With the scale at 0 game time stands still, so the flight has to run on real time. The scale
    // is set back to 1 at the end.
    Time::SetScale(0);
    std::vector<Vector2> landed;
    Storms().SpawnCoinStorm({100, 100}, 3);
    // Belongs to this storm's own particles, so it's added after the spawn, and before the first
    // frame so that no landing is missed.
    Coins().onEnded.Add([&](Vector2 place) { landed.push_back(place); });
    Frame(60);
    ASSERT_EQ(landed.size(), 3u);
    const Vector2 purse = PlaceOf("Purse").Center();
    EXPECT_NEAR(landed[0].x, purse.x, 1);
    EXPECT_NEAR(landed[0].y, purse.y, 1);
    Frame(10);
    EXPECT_FALSE(Storm());

    int most = 0;
    Storms().SpawnCoinStorm({100, 100}, 500);
    // Keeps the highest number in the air at once. Of the 500 asked for, only those that start
    // within the first half second fly, which gives between 9 and 14.
    for (int i = 0; i < 40; ++i, Frame()) most = std::max(most, Coins().Flying());
    EXPECT_GT(most, 8);
    EXPECT_LE(most, 14) << "none starts after half a second";
    Frame(60);
    EXPECT_FALSE(Storm());
    Time::SetScale(1);
}

TEST_F(ParticleStormsTest, WhatStartsLaterDoesntProlongTheWaitForAllOthers) {
    EXPECT_TRUE(ParticleStorms::LandingOfAll().over);
    Storms().SpawnCoinStorm({100, 100}, 3);
    // A wait covers just the storms in flight when it's made. After 30 + 45 = 75 frames the first
    // storm has landed and this wait ends, though the second has flown for only 45 and a new wait
    // for it is still open.
    const Wait landing = ParticleStorms::LandingOfAll();
    Frame(30);
    Storms().SpawnCoinStorm({100, 100}, 3);
    EXPECT_FALSE(landing.condition());
    Frame(45);
    EXPECT_TRUE(landing.condition());
    const Wait second = ParticleStorms::LandingOfAll();
    EXPECT_FALSE(second.over);
    // Switched off, the storms can't land any more; a wait that still counted on them would never
    // end.
    Storms().Object().SetActive(false);
    EXPECT_TRUE(second.condition()) << "nothing flies there any more";
}

TEST_F(ParticleStormsTest, SomeAreHeardAsTheyArriveButNoneThatPays) {
    // Has to come before the next lines, which use the manager's event.
    CVAudioManager::Init();
    std::vector<double> heard;
    CVAudioManager::onPlayed->Add([&](const SoundClip& clip) {
        EXPECT_TRUE(clip.Name().starts_with("coin arrives")) << clip.Name();
        heard.push_back(Time::Real());
    });
    Storms().SpawnCoinStorm({100, 100}, 500);
    Frame(120);
    ASSERT_GT(heard.size(), 3u);
    // Many coins land almost together, so their sounds are thinned out: after one at 1.00 seconds,
    // the next may come at 1.07 at the earliest.
    for (size_t i = 1; i < heard.size(); ++i) EXPECT_GE(heard[i] - heard[i - 1], 0.07);

    heard.clear();
    Storms().SpawnPaymentStorm(8, *Object("Purse").Get<Box>());
    Frame(120);
    EXPECT_TRUE(heard.empty());
}

TEST_F(ParticleStormsTest, WhatComesFromTheHouseFliesBehindAnOpenScreen) {
    MakePanels();
    SceneObject& cat = SceneObject::Create("Cat");
    // Tells whether a storm from this anchor is drawn below the rest, that is, on a canvas of
    // negative order. The 90 frames let it land, so that the next call finds its own storm and not
    // this one.
    const auto fliesBehind = [&](SceneObject* anchor) {
        Storms().SpawnCoinStorm({100, 100}, 1, anchor);
        const auto* canvas = Storm()->Object().Get<Canvas>();
        const bool behind = canvas && canvas->Order() < 0;
        Frame(90);
        return behind;
    };
    EXPECT_FALSE(fliesBehind(&cat));
    PanelManager::Instance()->ShowPanel("CloseAppPanel");
    Frame(2);
    EXPECT_TRUE(fliesBehind(&cat));
    EXPECT_FALSE(fliesBehind(nullptr)) << "a screen's own rewards are seen";
}

TEST_F(ParticleStormsTest, WhatCatsEarnKeepsNobodyWaiting) {
    SceneObject& cat = SceneObject::Create("Cat");
    // Only a storm without an anchor counts as presents being brought, and only until it has
    // landed.
    for (const auto& [anchor, isPresent] : {std::pair(&cat, false), {static_cast<SceneObject*>(nullptr), true}}) {
        Storms().SpawnCoinStorm({100, 100}, 1, anchor);
        EXPECT_EQ(ParticleStorms::BringPresents(), isPresent);
        Frame(90);
        EXPECT_FALSE(ParticleStorms::BringPresents());
    }
}

TEST_F(ParticleStormsTest, WithoutAPlaceToGoNothingFlies) {
    Storms().SpawnGemStorm({100, 100}, 3);
    EXPECT_FALSE(Storm());
}

TEST_F(ParticleStormsTest, APrefabThrowsItsRewardsWhenItAppears) {
    Show(R"("Present": {"ParticleStormPrefab": {"stormType": "Coin"}})");
    EXPECT_TRUE(Storm());
}

namespace {
struct TestScore : Singleton<TestScore> {
    Observable<int>& Points() { return points; }
    Observable<int> points = 5;
};
// Makes the number known as "TestScore.Points", the name under which the counter's scene text asks
// for it.
OFFER_OBSERVABLE(TestScore, Points)
}  // namespace

TEST_F(ParticleStormsTest, SparksFlyWhenANumberGrows) {
    auto& score = SceneObject::Create("Score").Add<TestScore>();
    Show(
        R"("Counter": {"ObserverParticle": {"target": "TestScore.Points", "increaseOnly": true,
                                           "particles": ["Sparks"]},
        "children": {"Sparks": {"Box": {}, "Particles": {}}}})");
    const auto& sparks = *Object("Counter/Sparks").Get<Particles>();
    score.points = 3;
    EXPECT_EQ(sparks.Flying(), 0);
    // Growth is measured from the last value, not from the highest: 5 to 3 throws nothing, but 3
    // to 4 throws six sparks although 4 is below the 5 it began with.
    score.points = 4;
    EXPECT_EQ(sparks.Flying(), 6);
}

class ParticleStormsOnScreen : public ParticleStormsTest {
protected:
    // Static, because the options are needed before the base class, and with it the engine, is
    // built.
    static Engine::Options Seen() {
        Engine::Options options;
        options.display = Display::Options{.hidden = true};
        return options;
    }
    ParticleStormsOnScreen() : ParticleStormsTest(Seen()) {}
};

TEST_F(ParticleStormsOnScreen, TheFirstStartsWhereItIsTold) {
    const auto paintedAround = [this](glm::ivec2 place) {
        // Draws until the interface reports nothing left to paint; pixels read earlier could lack
        // parts of the picture.
        while (engine.interface.Draw(engine.display->Screen())) {
        }
        const Bitmap seen = engine.display->ReadPixels();
        const uint8_t* there = seen.At(place.x, place.y);
        return std::vector<int>(there, there + 3);
    };
    const glm::ivec2 middle(engine.screen.width / 2, engine.screen.height / 2);
    const std::vector<int> ground = paintedAround(middle);
    // Called through member pointers, which carry no default arguments, hence the explicit null
    // anchor. The 100 frames at the end clear the middle before the next kind is compared with the
    // bare ground.
    for (const auto spawn : {&ParticleStorms::SpawnCoinStorm, &ParticleStorms::SpawnGemStorm}) {
        Storms().gemTarget = Storms().coinTarget;
        (Storms().*spawn)(Vector2(middle), 1, nullptr);
        Frame();
        EXPECT_NE(paintedAround(middle), ground);
        Frame(100);
    }
}

// Leaves a picture in the folder for temporary files, to be looked at.
TEST_F(ParticleStormsOnScreen, CoinsAreSeenOnTheirWay) {
    Storms().SpawnCoinStorm({200, 150}, 8);
    Frame(26);
    while (engine.interface.Draw(engine.display->Screen())) {
    }
    const Bitmap seen = engine.display->ReadPixels();
    WritePng(seen, std::filesystem::path(testing::TempDir()) / "CoinStorm.png");
    // Four bytes make a pixel, and one such as (250, 200, 50) counts as golden. The ground,
    // #C6DDD5 or (198, 221, 213), fails on red and blue, so only coins can reach the sum.
    int golden = 0;
    for (size_t i = 0; i < seen.pixels.size(); i += 4)
        golden += seen.pixels[i] > 240 && seen.pixels[i + 1] > 180 && seen.pixels[i + 2] < 120;
    EXPECT_GT(golden, 3000);
}

}  // namespace game
