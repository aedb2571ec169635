// What steps lock in the real house, and free again.

#include "game/story/StateSettings.h"

#include <set>

#include "game/catcare/menu/CatMenu.h"
#include "game/catcare/profile/ProfilePanel.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/quests/list/QuestPopupPanel.h"
#include "game/story/moments/StoryMomentCompleteOnTrigger.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/story/StoryFixture.h"

namespace game {

using namespace engine;

// Applies the settings of single story steps to the house and looks at what the player can still
// do. Settings are read from small JSON objects into a fresh step and applied either as its
// beginning or as its end. Some locks are seen from a flag, others by playing a gesture with
// simulated fingers and comparing the camera before and after. The house is shared within a test,
// so each lock has to be freed before the next is tried.
class StateSettingsTest : public HouseFixture {
protected:
    // The house is entered and idle before the callbacks are replaced and the camera is used. The
    // tutorial counts as unfinished throughout, and its room is reduced to a flag that the two
    // callbacks switch.
    StateSettingsTest() {
        EnterHome();
        WaitUntilIdle();
        storyQuestions->allTutorialGroupsCompleted = [] { return false; };
        MomentLocks::tutorialRoom->configure = [this] { tutorialRoom = true; };
        MomentLocks::tutorialRoom->cleanUp = [this] { tutorialRoom = false; };
        Rig().onTapBesideDrawer.Add([this] { ++taps; });
    }

    // The pointer to a member chooses between the settings for the beginning and the end of a
    // step, so both take the same way. The step is new each time: what the JSON doesn't name keeps
    // its default, and nothing is left from an earlier call.
    template <class Settings>
    static void Apply(Settings StoryMoment::*settings, const Json& values) {
        StoryMomentCompleteOnTrigger moment;
        ReadValue(values, moment.*settings, engine::Place("settings"));
        (moment.*settings).Apply(moment);
    }
    static void Prepare(const Json& values) { Apply(&StoryMoment::OnStateInitialise, values); }
    static void Complete(const Json& values) { Apply(&StoryMoment::OnStateComplete, values); }

    static MasterCamera& Rig() { return *MomentLocks::Camera(); }
    static HUDPanel& Hud() { return *MomentLocks::HUDPanelRef(); }
    // The field is found by its name in a string, so the compiler won't notice when it is renamed.
    static bool CellsLocked() {
        QuestPopupPanel* quests = MomentLocks::QuestList();
        return *FieldsOf<QuestPopupPanel>().Find("cellsLocked")->As<bool>(quests);
    }
    static bool MapLocked() { return !Hud().Button(HUDPanel::Buttons::Map)->Interactable(); }

    // --- Whether a gesture does anything

    Vector2 Middle() const { return engine.screen.Size() / 2.f; }
    // Drags one finger 200 to the right from the middle of the screen. The gesture has to be over
    // before the position is compared.
    bool Pans() {
        const Vector3 before = Rig().CamFollowObject().Position();
        Fingers({Middle()}, {Middle() + Vector2(200, 0)});
        return Rig().CamFollowObject().Position() != before;
    }
    bool Zooms() {
        const float before = Rig().MainCam()->fieldOfView;
        engine.input.Move(Input::mouse, Middle());
        // The wheel turns one way above a field of view of 25 and the other way at 25 or below, so
        // repeated calls don't keep pushing towards the same end, where a free camera would look
        // locked.
        engine.input.TurnWheel({0, before > 25 ? 1 : -1});
        Wait(0.2);
        return Rig().MainCam()->fieldOfView != before;
    }
    bool Turns() {
        // Each try starts from the same angle, whatever earlier gestures have left.
        Rig().ForceCameraYRotation(0);
        const Quaternion before = Rig().CamFollowObject().Rotation();
        constexpr int steps = 10;
        // Two fingers sit opposite each other, 200 from the middle. At 0.12 radians a step, ten
        // steps turn them by 1.2 radians, about 69 degrees, while their distance stays the same,
        // so that it is a turn and not a pinch.
        const auto arm = [](int step) {
            const float angle = 0.12f * static_cast<float>(step);
            return Vector2(std::cos(angle), std::sin(angle)) * 200.f;
        };
        // Step 0 presses both fingers, and the later ones move them. A frame after each lets the
        // game see every position.
        for (int step = 0; step <= steps; ++step) {
            for (const auto& [finger, at] : {std::pair(1, Middle() - arm(step)), std::pair(2, Middle() + arm(step))})
                step ? engine.input.Move(finger, at) : engine.input.Press(finger, at);
            Frame();
        }
        // The fingers are lifted where they were last, so the lift adds no movement.
        engine.input.Lift(1, Middle() - arm(steps));
        engine.input.Lift(2, Middle() + arm(steps));
        Wait(0.2);
        return Rig().CamFollowObject().Rotation() != before;
    }
    // It may lead into a room.
    bool Taps() {
        const int before = taps;
        // Start and end are the same, so the fingers never travel and it counts as a tap.
        Fingers({Middle()}, {Middle()});
        Rig().ReturnToPan(instantly);
        Wait(0.7);
        return taps != before;
    }
    // Moves all fingers together in five equal parts with a frame before each, so a drag of 200
    // comes as 40 a frame and not as one jump. Both lists need the same length, and finger numbers
    // begin at 1.
    void Fingers(const std::vector<Vector2>& from, const std::vector<Vector2>& to) {
        constexpr int steps = 5;
        for (size_t i = 0; i < from.size(); ++i) engine.input.Press(static_cast<int64_t>(i) + 1, from[i]);
        for (int step = 1; step <= steps; ++step) {
            Frame();
            for (size_t i = 0; i < from.size(); ++i)
                engine.input.Move(static_cast<int64_t>(i) + 1,
                                  from[i] + (to[i] - from[i]) * (static_cast<float>(step) / steps));
        }
        Frame();
        for (size_t i = 0; i < from.size(); ++i) engine.input.Lift(static_cast<int64_t>(i) + 1, to[i]);
        Wait(0.2);
    }

    bool tutorialRoom = false;
    int taps = 0;
};

TEST_F(StateSettingsTest, EachLockHasItsKey) {
    ItemPlacement& placement = *MomentLocks::Placement();
    struct Row {
        const char *lock, *key;
        std::function<bool()> isLocked;
    };
    // Several locks share a key: the single gestures are freed by the same one as all gestures.
    // The gesture rows play a real gesture whenever they are asked, so asking also moves the
    // camera.
    const Row rows[] = {
        {"requiresTutorialRoom", "cleanUpTutorialRoom", [&] { return tutorialRoom; }},
        {"lockTutorialRoomButtons", "unlockTutorialRoomButtons", [] { return Hud().LockTutorialRoomButtons; }},
        {"lockAllGestures", "unlockAllGestures", [&] { return !Pans() && !Zooms(); }},
        {"lockInRoom", "disableLockInRoom", [] { return Rig().lockPlayerInRoom; }},
        {"lockInPan", "disableLockInPan", [] { return Rig().lockPlayerInPan; }},
        {"lockPan", "unlockAllGestures", [&] { return !Pans(); }},
        {"lockPinch", "unlockAllGestures", [&] { return !Zooms(); }},
        {"lockRotate", "unlockAllGestures", [&] { return !Turns(); }},
        {"lockTap", "unlockAllGestures", [&] { return !Taps(); }},
        {"lockRuredDrag", "disableLockRuredDrag", [] { return Rig().lockRuredDrag; }},
        {"lockRuredTap", "disableLockRuredTap", [] { return Rig().LockRuredTap(); }},
        {"lockFurnitureRemoval", "disableLockFurnitureRemoval", [&] { return placement.LockFurnitureRemoval; }},
        {"lockFurnitureDone", "disableLockFurnitureDone", [&] { return placement.LockFurnitureDone; }},
        {"lockFurnitureEditing", "disableLockFurnitureEditing", [&] { return placement.LockFurnitureEditing; }},
        {"lockAllButtons", "disableLockAllButtons", [] { return MapLocked() && CellsLocked(); }},
        {"lockQuestCells", "disablelockQuestCells", [] { return CellsLocked(); }},
        {"lockMap", "disableMapLock", [] { return MapLocked() && !CatMenu::allowed->exploreEnabled; }},
        {"hideAllButtons", "ShowAllButtons", [] { return Hud().HidingButtons(); }},
        {"hideAllButtonPerminently", "ShowAllButtons",
         [] {
             // A request to show the buttons comes first. Without the lock it leaves them visible,
             // and with the lock they must stay hidden all the same.
             Hud().ShowButtons(false);
             return Hud().HidingButtons();
         }},
        {"lockRuredVisits", "disableLockRuredVisits", [] { return storyLocks->lockCatVisits; }},
        {"lockRuredInfo", "disableLockRuredInfo",
         [] {
             const SceneObject& profile = PanelManager::Instance()->GetPanel<ProfilePanel>()->Object();
             return !PartOf(profile, "InfoButton").Get<RuredButton>()->Interactable();
         }},
        {"lockPhotoButton", "disableLockPhoto", [] { return !Hud().CameraButton()->Interactable(); }},
        {"lockRandomInteractions", "unlockRandomInteractions",
         [] { return *RuredController::lockRandomFurnitureInteraction; }},
        {"lockInteractionOnPlacement", "unlockInteractionOnPlacement",
         [&] { return placement.LockInteractionOnPlacement; }},
    };
    for (const Row& row : rows) {
        SCOPED_TRACE(row.lock);
        // Asked before locking as well, so a lock that an earlier row left behind, or a check that
        // is always true, shows up here.
        EXPECT_FALSE(row.isLocked());
        Prepare({{row.lock, true}});
        EXPECT_TRUE(row.isLocked());
        Complete({{row.key, true}});
        EXPECT_FALSE(row.isLocked());
    }
}

// When one step names both, the cells win and the map is left alone. It is the same at the end:
// with both keys given, the cells are freed and the map stays locked.
TEST_F(StateSettingsTest, QuestCellsComeBeforeTheMap) {
    Prepare({{"lockQuestCells", true}, {"lockMap", true}});
    EXPECT_TRUE(CellsLocked());
    EXPECT_FALSE(MapLocked());
    Prepare({{"lockMap", true}});
    Complete({{"disablelockQuestCells", true}, {"disableMapLock", true}});
    EXPECT_FALSE(CellsLocked());
    EXPECT_TRUE(MapLocked());
}

TEST_F(StateSettingsTest, SomeLocksHoldForOneStepAlone) {
    const std::pair<const char*, std::function<bool()>> rows[] = {
        {"ignoreNextCatMenuShow", [] { return Rig().ignoreNextShowCatMenu; }},
        {"lockSuitcaseTouch", [] { return Rig().lockSuitcaseTouch; }},
        {"lockRandomInteractions", [] { return *RuredController::lockRandomFurnitureInteraction; }},
        {"lockInteractionOnPlacement", [] { return MomentLocks::Placement()->LockInteractionOnPlacement; }},
        {"enableFocusCameraOnRoom", [] { return House().ftuReadyToRenovateFY02; }},
    };
    for (const auto& [name, isOn] : rows) {
        SCOPED_TRACE(name);
        Prepare({{name, true}});
        EXPECT_TRUE(isOn());
        // An empty object stands for a step that names nothing. Applying it has to switch the flag
        // off, without any key.
        Prepare(Json::object());
        EXPECT_FALSE(isOn()) << "the next step doesn't ask for it";
    }
    // The loop has left this flag off, so it is this key that turns it on, whatever its name
    // suggests.
    Complete({{"disableFocusCameraOnRoom", true}});
    EXPECT_TRUE(House().ftuReadyToRenovateFY02);
}

TEST_F(StateSettingsTest, TheOtherSettings) {
    storyLocks->lockXP = true;
    StoryMomentCompleteOnTrigger level;
    ReadValue({{"unlockNaturalLevelUp", true}}, level.OnStateInitialise, engine::Place("settings"));
    level.OnStateInitialise.Apply(level);
    EXPECT_FALSE(storyLocks->lockXP);
    // The settings for the end are empty here. The XP lock comes back because the same step had
    // lifted it at its beginning, so both calls must be made on one step.
    level.OnStateComplete.Apply(level);
    EXPECT_TRUE(storyLocks->lockXP) << "levels come by themselves only while the step lasts";

    HardwareManager& materials = *HardwareManager::Instance();
    const MaterialItem* planks = materials.GetHardwareItem("Planks");
    // With limits 2 and 4, a count of 0 is raised to 2, 3 stays as it is, and 9 is cut to 4.
    for (const auto& [before, after] : {std::pair(0, 2), std::pair(3, 3), std::pair(9, 4)}) {
        materials.SetHardware(planks, before);
        Prepare({{"hardwareLimit", {{"clamp", true}, {"hardware", "Planks"}, {"min", 2}, {"max", 4}}}});
        EXPECT_EQ(materials.GetHardwareCount(planks), after);
    }

    RuredQuestManager& quests = *RuredQuestManager::Instance();
    Prepare({{"unlockNormalQuests", true}});
    EXPECT_TRUE(CVPlayerPrefs::GetBool("PlayerQuests_PostFtuQuestsEnabled"));
    Prepare({{"forceRuredQuestOnStart", "QuickSomethingNew"}});
    ASSERT_TRUE(quests.GetQuest(0));
    const Ref<RuredQuest> quest = quests.GetQuest(0);
    Prepare({{"forceRuredQuestOnStart", "QuickSomethingNew"}});
    // Compares the quests themselves and not their names, as a quest begun anew would have the
    // same name and lose its progress.
    EXPECT_EQ(quests.GetQuest(0), quest.Get()) << "it goes on after a restart";
    // Another quest, in contrast, replaces the running one at once.
    Complete({{"forceRuredQuestOnComplete", "QuickVisit"}});
    EXPECT_EQ(quests.GetQuest(0)->QuestFactoryID(), "QuickVisit");
    Prepare({{"forceNextRuredQuestOnStart", "QuickSomethingNew"}});
    EXPECT_EQ(quests.GetQuest(0)->QuestFactoryID(), "QuickVisit") << "the next one waits for its place";
    // The place is emptied and the clock put forward by an hour, so that a new quest is due. It
    // must be the one asked for above.
    quests.Quests().RemoveQuest(0);
    Time::SetUtc(Time::UtcNow() + TimeSpan::FromHours(1));
    Frame(2);
    ASSERT_TRUE(quests.GetQuest(0));
    EXPECT_EQ(quests.GetQuest(0)->QuestFactoryID(), "QuickSomethingNew");

    Prepare({{"ignoreRestoreReminderText", true}});
    EXPECT_TRUE(MomentLocks::QuestList()->IgnoreNextRestoreReminderText);

    MasterCamera& rig = Rig();
    // The player stands in R01 while the step selects R02, and so has to be led back out to the
    // pan view.
    rig.EnterRoomCam(&Room("R01"), instantly);
    Complete({{"selectedRoom", "R02"}});
    EXPECT_EQ(rig.CurrentCamType(), MasterCamera::CameraNodeTypes::Pan);
    // A room that doesn't exist must pass without an exception.
    Complete({{"selectedRoom", "R99"}});

    // A misspelt key and a value of the wrong type are both refused, so a typing error in a story
    // can't silently leave something unlocked.
    EXPECT_THROW(Prepare({{"lockPann", true}}), ContentError);
    EXPECT_THROW(Prepare({{"lockPan", "yes"}}), ContentError);
}

}  // namespace game
