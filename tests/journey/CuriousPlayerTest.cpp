// A player who owns a bit of everything presses whatever can be pressed, and always finds the way back into the house.

#include "engine/core/Random.h"
#include "engine/staging/Theatre.h"
#include "game/app/util/StoryQuestions.h"
#include "game/house/hud/HUDPanel.h"
#include "game/ui/debug/DebugMenu.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using namespace engine;

class CuriousPlayer : public HouseFixture, public testing::WithParamInterface<int> {
protected:
    using HouseFixture::HouseFixture;

    void EnterWithAllSortsOfThings() {
        EnterHome();
        WaitUntilIdle();
        Random::Seed(static_cast<uint64_t>(GetParam()));
        for (const char* gift :
             {"PlayerLevel_LevelUpToMax", "PlayerCurrency_AddOneMillionCoins", "PlayerCurrency_AddOneThousandGems",
              "Add10000Candy", "RuredAdventuresManager_AddRibbons", "RuredCards_AddEveryCardx100", "Add3OfEachHat"})
            EXPECT_TRUE(DebugMenu::Run(gift)) << gift;
    }

    static Vector2 MiddleOf(const RuredButton& button) {
        Box& box = *button.Object().Get<Box>();
        return box.ToScreen() * Vector3(box.Size() / 2.f, 1);
    }

    // Whether a finger would press it now. Some would end the game, or lead to another scene.
    bool CanPress(const RuredButton& button) {
        const std::string path = button.Object().Path();
        for (const char* way : {"CloseAppPanel", "Debug", "Reset/", "ToyButton"})
            if (path.find(way) != path.npos) return false;
        if (!button.Interactable() || !button.Object().Get<Box>()) return false;
        const Vector2 middle = MiddleOf(button), screen = engine.screen.Size();
        if (middle.x < 0 || middle.y < 0 || middle.x > screen.x || middle.y > screen.y) return false;
        const std::vector<SceneObject*> hit = engine.interface.At(middle);
        return !hit.empty() && (hit.front() == &button.Object() || hit.front()->IsUnder(button.Object()));
    }

    // Any button; with `back` one that may lead out of a screen. Does nothing when there is none.
    void PressAny(bool back) {
        std::vector<RuredButton*> all = World::Current().SceneRoot().GetAllInChildren<RuredButton>();
        std::erase_if(all, [&](const RuredButton* button) {
            const std::string& name = button->Object().name;
            const auto isIn = [&](const char* word) { return name.find(word) != name.npos; };
            const bool leadsBack =
                std::ranges::any_of(std::initializer_list<const char*>{"Close", "Done", "Confirm", "Cancel", "No",
                                                                       "Okay", "Collect", "Main", "Skip", "Bubble",
                                                                       "Home", "Return", "Later", "Next", "Frame"},
                                    isIn);
            return (back && !leadsBack) || !CanPress(*button);
        });
        if (all.empty()) return;
        const RuredButton& button = *Random::Pick(all);
        trail += "\n  " + button.Object().Path();
        const Vector2 at = MiddleOf(button);
        engine.input.Press(0, at);
        Frame();
        engine.input.Lift(0, at);
        Frame();
    }

    static bool IsHome() {
        const PanelManager& panels = *PanelManager::Instance();
        const RuredButton* shop = panels.GetPanel<HUDPanel>()->Button(HUDPanel::Buttons::Shop);
        return panels.ActivePanels().empty() && House().StateMachine().IsState<GameState>() && Time::Scale() == 1 &&
               shop->Interactable() && shop->Object().ActiveInHierarchy() && !storyLocks->lockCatVisits;
    }

    bool FindsHome() {
        for (int tries = 0; tries < 90; ++tries) {
            for (int i = 0; i < 20 && !IsHome(); ++i) Wait(0.1);
            if (IsHome()) return true;
            if (tries % 3 == 2) engine.input.PressBack();
            PressAny(tries % 6 != 5);
        }
        return false;
    }

    std::string trail;
};

TEST_P(CuriousPlayer, FindsTheWayBackFromEverywhere) {
    EnterWithAllSortsOfThings();
    for (int round = 0; round < 40; ++round) {
        ASSERT_TRUE(FindsHome()) << "in round " << round << " after" << trail;
        trail.clear();
        for (int press = 0; press < 25; ++press) {
            PressAny(false);
            Frame(Random::Between(1, 12), 0.1);
            if (!Random::Chance(0.04f)) continue;
            // Somebody calls.
            trail += "\n  a call";
            engine.SetPaused(true);
            Frame();
            engine.SetPaused(false);
        }
    }
}

INSTANTIATE_TEST_SUITE_P(Players, CuriousPlayer, testing::Range(1, 4));

// Watches closely, on a small screen.
class Onlooker : public CuriousPlayer {
protected:
    Onlooker() : CuriousPlayer({.display = Display::Options{.width = 320, .height = 180, .hidden = true}}) {}

    // Whether what was kept of earlier pictures of the house looks as if it had been drawn just now.
    bool SeesTheHouseAsItIs() {
        KeptPicture* house = engine.theatre->LastSeen();
        if (!house) return true;
        const Bitmap seen = house->Canvas().ReadPixels();
        engine.theatre->renderer.DrawAgain(*house);
        return seen.pixels == house->Canvas().ReadPixels().pixels;
    }
};

TEST_P(Onlooker, NeverSeesWhatIsGone) {
    EnterWithAllSortsOfThings();
    for (int press = 0; press < 16; ++press) {
        if (press % 4 == 0) ASSERT_TRUE(FindsHome()) << trail;
        PressAny(false);
        for (int frame = 0; frame < 3; ++frame) {
            Frame();
            ASSERT_TRUE(SeesTheHouseAsItIs()) << trail;
        }
    }
}

INSTANTIATE_TEST_SUITE_P(Players, Onlooker, testing::Values(1));

}  // namespace game
