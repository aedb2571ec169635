// Nobody stays locked in the house for good, whatever a step of the story has forgotten.

#include "engine/core/Log.h"
#include "game/house/placement/FurnishingPanel.h"
#include "game/quests/list/QuestPopupPanel.h"
#include "game/story/hands/PawManager.h"
#include "tests/game/story/StoryFixture.h"

namespace game {

using namespace engine;

// Checks that a step of the story which leaves the player nothing to do is got over, and that one
// which leaves him something is kept. DeadEndTest waits within a single game for the house to be
// built anew or the story to move on. VainRunsTest plays whole runs of useless touches with a
// restart after each, and looks at which step the story then stands. The steps are pieces of JSON
// joined as text, and a VainLesson says which step to play and what lies open meanwhile.
class DeadEndTest : public StoryFixture {
protected:
    // Whether the house begins anew within two minutes.
    bool BeginsAnew(const std::string& locks) {
        EnterHomeWith(Waiting("Sit", "GiveTreat", R"("OnStateInitialise": {)" + locks + "}"));
        // The reference turns empty when the house is destroyed, which is how the loop notices
        // that it began anew. If that doesn't happen, all 120 waits pass.
        const Ref<HouseController> house = &House();
        for (int i = 0; i < 120 && house; ++i) Wait(1);
        return !house;
    }
};

TEST_F(DeadEndTest, TheHouseBeginsAnewForWhoeverCanDoNothing) {
    EXPECT_TRUE(BeginsAnew(R"("lockAllButtons": true)"));
    Frame(3);
    // The new house stands at the same step: beginning anew by itself skips nothing.
    EXPECT_EQ(Step(), "Sit");
    EXPECT_TRUE(Story().CurrentMoment(StoryChannel::Main)->GoesOn());
}

TEST_F(DeadEndTest, WhoeverMayGoShoppingIsLeftAlone) {
    EXPECT_FALSE(BeginsAnew(R"("lockQuestCells": true)"));
}

TEST_F(DeadEndTest, TheStoryGoesOnBehindAStepThatShutsSomebodyInAgain) {
    CVPlayerPrefs::SetInt("PlayerManager_Level", 2);
    const std::string locks = R"("OnStateInitialise": {"lockAllButtons": true, "lockFurnitureEditing": true})";
    EnterHomeWith(Waiting("Sit", "GiveTreat", locks) + "," + Waiting("Stand", "GiveTreat"));
    // The manager is asked for first, as there may be none while the house is being built anew,
    // and Step would have nothing to read.
    const auto isBehind = [] { return StoryMomentManager::Instance() && Step() == "Stand"; };
    for (int i = 0; i < 150 && !isBehind(); ++i) Wait(1);
    EXPECT_TRUE(isBehind());
}

struct VainLesson {
    std::string step;
    int level = 2;
    std::string cue = "";                   // comes at the start of each run
    // Unset means that no paw is shown at all, whereas (0, 0) means that one is shown and touched
    // exactly.
    std::optional<Vector2> besidePaw = {};  // where he touches, seen from the place that one shows in vain
    // What lies open.
    enum class Screen { None, Wish, ChoiceOfRooms, Furnishing, UntouchedButton, DeadButton } screen = Screen::None;
};

// Has to stand above the constants that are built from it, since those of one file are initialised
// from top to bottom.
static const std::string locksFurniture = R"("OnStateInitialise": {"lockFurnitureEditing": true})";
// Nothing that the player does leads on.
static const std::string stepWithoutEnd = Waiting("Sit", "GiveTreat", locksFurniture);

// A player who touches the same place again and again, and then closes the game.
class VainRunsTest : public StoryFixture {
protected:
    void Begin(const VainLesson& lesson) {
        // The second step is there to be reached: a story that has left out the first stands at
        // "Stand".
        CVPlayerPrefs::SetInt("PlayerManager_Level", lesson.level);
        EnterHomeWith(lesson.step + "," + Waiting("Stand", "GiveTreat"));
    }
    void PlayInVain(const VainLesson& lesson, int touches = 35) {
        // A spot at (2, 2), near the corner. It stays the place of touch unless a paw, a wish or a
        // dead button sets another, so the other screens lie open untouched.
        Vector2 place(2);
        if (lesson.besidePaw) PawManager::Instance()->PlayTapHandInWorld(Room("R01").Centre());
        GiveStoryCue(lesson.cue);
        Wait(2);
        // Read only after the wait, when the hand is there and its way is known; the touch is
        // measured from the first point of that way.
        if (lesson.besidePaw) place = PawManager::Instance()->PointingHand()->Way().front() + *lesson.besidePaw;
        using enum VainLesson::Screen;
        if (lesson.screen == Wish) place = OpenWish();
        if (lesson.screen == ChoiceOfRooms) RoomChooser().Configure(RoomSelectorPanel::For::Furniture);
        if (lesson.screen == Furnishing) FurnishingPanel::Instance()->Cover();
        if (lesson.screen == DeadButton) place = OpenScreen();
        if (lesson.screen == UntouchedButton) OpenScreen();
        for (; touches > 0; --touches) {
            engine.input.Press(1, place);
            Frame(2);
            engine.input.Lift(1, place);
            Frame(1, 1.5);
        }
    }
    void ExpectWayOut(const VainLesson& lesson) {
        Begin(lesson);
        // Two runs of 35 touches are enough for the step to be left out at the second restart.
        for (int run = 0; run < 2; ++run) {
            PlayInVain(lesson);
            Restart();
        }
        EXPECT_EQ(Step(), "Stand");
    }

private:
    // Returns a place on its card, beside all buttons.
    static Vector2 OpenWish() {
        auto& wishes = PanelOf<QuestPopupPanel>();
        wishes.ShowDetails(0);
        return Vector2(wishes.ActiveQuestDetailsPopup()->Object().Get<Box>()->Middle());
    }
    // Returns the place of its only button, which does nothing.
    Vector2 OpenScreen() {
        SceneObject& screen = SceneObject::Create("Screen", PanelManager::Instance()->ScalarParent());
        screen.Add<Box>();
        SceneObject& button = Templates::Make("widgets/Button", &screen);
        screen.Add<Panel>().Show();
        // The button's place is read only after these frames, when the new screen has been laid
        // out.
        Frame(2);
        return Vector2(button.Get<Box>()->Middle());
    }
};

TEST_F(VainRunsTest, TheStoryGoesOnBehindAStepThatHasNoEnd) {
    int errors = 0;
    const Log::Listener before = Log::Redirect([&](Log::Level level, std::string_view text) {
        // Counts only errors that name the step, so that other messages don't disturb the count.
        errors += level == Log::Level::Error && text.find("Sit") != text.npos;
    });
    const VainLesson lesson{stepWithoutEnd};
    Begin(lesson);
    // The run of five touches is too short to count: after 35 and 5 the step is still "Sit", and
    // only the third run gets past it. No error may come while he plays, so the single one
    // expected belongs to the last restart.
    for (const int touches : {35, 5, 80}) {
        EXPECT_EQ(Step(), "Sit");
        PlayInVain(lesson, touches);
        EXPECT_EQ(errors, 0);
        Restart();
    }
    // The listener writes to a local variable, so the former one has to be back before the test
    // ends.
    Log::Redirect(before);
    EXPECT_EQ(Step(), "Stand");
    EXPECT_EQ(errors, 1) << "nobody would learn of the fault";
}

TEST_F(VainRunsTest, NobodyFollowsADeadPawForEver) {
    ExpectWayOut({.step = stepWithoutEnd, .besidePaw = Vector2(0)});
}

TEST_F(VainRunsTest, NobodyPressesADeadButtonForEver) {
    ExpectWayOut({.step = stepWithoutEnd, .screen = VainLesson::Screen::DeadButton});
}

TEST_F(VainRunsTest, NobodyFurnishesForEverWhereAPieceFindsNoPlace) {
    // The touches stay in the corner here; furnishing lies open, and yet the runs count as vain.
    ExpectWayOut({.step = stepWithoutEnd, .screen = VainLesson::Screen::Furnishing});
}

struct Patience {
    const char* why;
    VainLesson lesson;
};
class PatientPlayerTest : public VainRunsTest, public testing::WithParamInterface<Patience> {};

TEST_P(PatientPlayerTest, NoStepIsLeftOut) {
    Begin(GetParam().lesson);
    // One run more than ExpectWayOut needs, so a step that was merely left out later would show as
    // well.
    for (int run = 0; run < 3; ++run) {
        PlayInVain(GetParam().lesson);
        Restart();
    }
    EXPECT_EQ(Step(), "Sit") << GetParam().why;
}

// Written out as a whole object instead of through Waiting. The inserted lock closes its own
// brace, and the last one closes the step.
static const std::string newBedroom = R"({"$type": "StoryMomentEnterRoom", "momentId": "Sit", "roomId": "R01",
    "momentTrigger": "ZoomedToRoom", "delayComplete": 1000, "unlockFurnitureDuringDelay": true, )" +
                                      locksFurniture + "}";
// Most cases differ in one thing from a lesson above that is left out: the level is 1 instead of
// 2, the touch is beside the paw instead of on it, or the same screen is open but its button isn't
// pressed. Fields that aren't named keep their defaults.
INSTANTIATE_TEST_SUITE_P(
    All, PatientPlayerTest,
    testing::Values(Patience{"the first steps give what later ones need", {.step = stepWithoutEnd, .level = 1}},
                    Patience{"he may furnish as long as he likes", {.step = newBedroom, .cue = "ZoomedToRoom"}},
                    Patience{"a paw shows where to go on", {.step = newBedroom}},
                    Patience{"he has touched the paw, and not what it shows",
                             {.step = stepWithoutEnd, .besidePaw = Vector2(30, -50)}},
                    Patience{"he may go where a wish leads",
                             {.step = Waiting("Sit", "GiveTreat", R"("OnStateInitialise":
                                  {"lockFurnitureEditing": true, "forceRuredQuestOnStart": "FirstSeat"})"),
                              .screen = VainLesson::Screen::Wish}},
                    Patience{"he hasn't touched a room that he may choose",
                             {.step = stepWithoutEnd, .screen = VainLesson::Screen::ChoiceOfRooms}},
                    Patience{"he hasn't pressed the button of the screen that lies open",
                             {.step = stepWithoutEnd, .screen = VainLesson::Screen::UntouchedButton}},
                    Patience{"he may do as he likes", {.step = Waiting("Sit", "GiveTreat")}}));

}  // namespace game
