// A player who owns a bit of everything, and whom many ask for favours, presses whatever can be pressed, and always
// finds the way back into the house.

#include "engine/staging/Theatre.h"
#include "game/ui/debug/DebugMenu.h"
#include "tests/engine/draw/stage/VisibleDifference.h"
#include "tests/game/house/HouseFixture.h"
#include "tests/journey/CuriousHands.h"
#include "tests/journey/HouseOrder.h"

namespace game {

using namespace engine;

// Each parameter seeds Random, so the waits and calls drawn from it can be drawn again by running
// the same number. The derived suites reuse the entry and the hands, and print the hands' trail
// when something fails.
class CuriousPlayer : public HouseFixture, public testing::WithParamInterface<int> {
protected:
    using HouseFixture::HouseFixture;

    // The seed is set only once the house is idle, so that nothing on the way in uses up numbers
    // of the sequence. A gift that doesn't run is reported by its name, but doesn't end the test.
    void EnterWithAllSortsOfThings() {
        EnterHome();
        WaitUntilIdle();
        Random::Seed(static_cast<uint64_t>(GetParam()));
        for (const char* gift :
             {"PlayerLevel_LevelUpToMax", "PlayerCurrency_AddOneMillionCoins", "PlayerCurrency_AddOneThousandGems",
              "Add10000Candy", "Add100Ribbons", "RuredCards_AddEveryCardx100", "Add3OfEachHat"})
            EXPECT_TRUE(DebugMenu::Run(gift)) << gift;
        *RuredQuestManager::silenced = false;
    }

    CuriousHands hands{engine, [this](int count, double seconds) { Frame(count, seconds); }};
};

// Comes home and then presses 25 times, 40 times over: 1000 presses. The trail is emptied after
// each return, so a failure names just what happened since the last one.
TEST_P(CuriousPlayer, FindsTheWayBackFromEverywhere) {
    EnterWithAllSortsOfThings();
    for (int round = 0; round < 40; ++round) {
        ASSERT_TRUE(hands.FindsHome()) << "in round " << round << " after" << hands.trail;
        EXPECT_EQ(HouseOrder::Disorder(), "") << "in round " << round << " after" << hands.trail;
        hands.trail.clear();
        for (int press = 0; press < 25; ++press) {
            hands.PressAny(false);
            Frame(Random::Between(1, 12), 0.1);
            if (!Random::Chance(0.04f)) continue;
            // Somebody calls.
            hands.trail += "\n  a call";
            // The frame in between lets the game run while it is paused. Without it, pausing and
            // going on would cancel out before a frame could notice.
            engine.SetPaused(true);
            Frame();
            engine.SetPaused(false);
        }
    }
}

INSTANTIATE_TEST_SUITE_P(Players, CuriousPlayer, testing::Range(1, 4));

class TwoThumbs : public CuriousPlayer {};

TEST_P(TwoThumbs, PressAnyTwoButtonsAtOnceAndFindTheWayBack) {
    EnterWithAllSortsOfThings();
    ASSERT_TRUE(hands.FindsHome()) << hands.trail;
    // The count is taken once and sets the pairs: 9 buttons give 9 * 8 / 2 = 36. The check for
    // more than 8 keeps the test from passing with hardly anything pressed.
    const size_t count = hands.Buttons().size();
    ASSERT_GT(count, 8u);
    for (size_t one = 0; one < count; ++one)
        for (size_t other = one + 1; other < count; ++other) {
            // Asked for anew for each pair, since the last presses may have replaced buttons and
            // left old pointers dangling. If there are fewer by now, the pair is skipped.
            const std::vector<RuredButton*> buttons = hands.Buttons();
            if (other >= buttons.size()) continue;
            hands.trail.clear();
            hands.PressTogether(*buttons[one], *buttons[other]);
            Wait(0.5);
            ASSERT_TRUE(hands.FindsHome()) << hands.trail;
        }
}

INSTANTIATE_TEST_SUITE_P(Players, TwoThumbs, testing::Values(1));

// Watches closely, on a small screen.
class Onlooker : public CuriousPlayer {
protected:
    Onlooker() : CuriousPlayer({.display = Display::Options{.width = 320, .height = 180, .hidden = true}}) {}

    // Where what was kept of earlier pictures, of the house and of the screen, doesn't look like one drawn just now.
    std::string SeenOtherwise() {
        // Must be read before DrawAgain, which draws over the same screen. The house's kept
        // picture is treated likewise below, but only if the screen showed no difference.
        const Bitmap screen = engine.display->ReadPixels();
        engine.interface.DrawAgain(engine.display->Screen());
        const std::string onScreen = VisibleDifference(screen, engine.display->ReadPixels());
        KeptPicture* house = engine.theatre->LastSeen();
        if (!house || onScreen != "") return onScreen;
        const Bitmap seen = house->Canvas().ReadPixels();
        engine.theatre->renderer.DrawAgain(*house);
        return VisibleDifference(seen, house->Canvas().ReadPixels());
    }
};

TEST_P(Onlooker, NeverSeesWhatIsGone) {
    EnterWithAllSortsOfThings();
    for (int press = 0; press < 16; ++press) {
        if (press % 4 == 0) ASSERT_TRUE(hands.FindsHome()) << hands.trail;
        hands.PressAny(false);
        for (int frame = 0; frame < 3; ++frame) {
            // Three frames follow each press and each is compared, so a stale picture is caught
            // even if the next frame would mend it.
            Frame();
            ASSERT_EQ(SeenOtherwise(), "") << hands.trail;
        }
    }
}

INSTANTIATE_TEST_SUITE_P(Players, Onlooker, testing::Values(1));

}  // namespace game
