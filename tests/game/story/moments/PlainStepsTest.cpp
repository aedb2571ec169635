// Words, pictures and things that any story can show, in the real house.

#include "game/house/hud/HUDPanel.h"
#include "game/story/panels/FullScreenImagePanel.h"
#include "game/story/panels/ObjectPopupPanel.h"
#include "game/story/panels/PicturePanel.h"
#include "game/ui/widgets/RuredButton.h"
#include "tests/game/story/moments/LessonFixture.h"

namespace game {

using namespace engine;

// Five steps are played in one house, in the order of their list: each gets its cue, is read,
// tapped or waited out, and must be done before the next cue is given.
class PlainStepsTest : public LessonFixture {
protected:
    static HUDPanel& Hud() { return *MomentLocks::HUDPanelRef(); }
    // Whether a finger does.
    bool MovesView() {
        const Vector3 before = Camera().CamFollowObject().Position();
        const Vector2 middle = engine.screen.Size() / 2.f;
        engine.input.Press(1, middle);
        // The finger goes 40 further in each of five frames, 200 in all, so the drag is spread
        // over several frames instead of being one jump.
        for (int step = 1; step <= 5; ++step) {
            Frame();
            engine.input.Move(1, middle + Vector2(40 * step, 0));
        }
        Frame();
        engine.input.Lift(1, middle + Vector2(200, 0));
        Wait(0.3);
        // Any difference counts, so the camera must stand still before the call. The view isn't
        // put back afterwards.
        return Camera().CamFollowObject().Position() != before;
    }
    // Until the next step is prepared.
    void GoOn(const std::string& done) {
        EXPECT_TRUE(WaitFor([&] { return IsDone(done); }, 2)) << done;
        Wait(0.7);
    }
};

TEST_F(PlainStepsTest, EachShowsWhatItIsAboutAndGoesOn) {
    std::filesystem::create_directories(content.Path() / "StoryMomentObjects");
    // The step names no thing itself; the file bears its momentId, and has to be there before the
    // step looks for it.
    std::ofstream(content.Path() / "StoryMomentObjects/Thing.json") << R"({"ModelView": {"model": "icon gift"}})";
    EnterHomeWith(std::string(R"(
        {"$type": "StoryMomentDialogueLockUIAndGestures", "momentId": "Listen", "momentTrigger": "FurniturePlaced",
         "dialogue": ["Panels/Common/Term/Paused"],
         "OnStateComplete": {"unlockAllGestures": true, "disableLockAllButtons": true}},
        {"$type": "StoryMomentPictureInRoom", "momentId": "Picture", "momentTrigger": "RoomRenovated",
         "pictureSequence": [{"pictureResourceName": "Letter"}]},
        {"$type": "StoryMomentDialogueMoveToHouse", "momentId": "House", "momentTrigger": "GiveTreat",
         "targetRoomId": "R02", "dialogue": ["Panels/Common/Term/Okay"]},
        {"$type": "StoryMomentObject", "momentId": "Thing", "momentTrigger": "FinishTreat"},
        {"$type": "StoryMomentFullScreenImage", "momentId": "View", "momentTrigger": "RuredRenamed",
         "imageResourceName": "House"})"));
    WaitUntilIdle();
    const auto mapOpen = [] { return Hud().Button(HUDPanel::Buttons::Map)->Interactable(); };

    // Both must be closed. If the map is open already, the finger isn't even tried.
    EXPECT_FALSE(mapOpen() || MovesView());
    GiveStoryCue("FurniturePlaced");
    ReadAll();
    GoOn("Listen");
    EXPECT_TRUE(mapOpen() && MovesView());

    // Without this look at the room, the check for Pan further down could pass with a camera that
    // had never moved.
    EXPECT_EQ(Camera().CurrentCamType(), MasterCamera::CameraNodeTypes::Room);
    EXPECT_EQ(House().CurrentRoom(), &Room("R01"));
    GiveStoryCue("RoomRenovated");
    ASSERT_TRUE(WaitForPanel<PicturePanel>(2));
    PanelOf<PicturePanel>().ImageTapped();
    GoOn("Picture");

    Hud().ShowButtons(false);
    EXPECT_TRUE(Hud().HidingButtons()) << "only the step itself brings them back";
    GiveStoryCue("GiveTreat");
    Frame(2);
    EXPECT_EQ(Camera().CurrentCamType(), MasterCamera::CameraNodeTypes::Pan);
    Wait(1.2);
    EXPECT_FALSE(IsShown(DialoguePanel::Instance())) << "the player looks at the house first";
    ReadAll();
    GoOn("House");

    GiveStoryCue("FinishTreat");
    ASSERT_TRUE(WaitForPanel<ObjectPopupPanel>(2));
    Wait(0.5);
    // Back must not end the step; only closing the dialogue does.
    PanelOf<ObjectPopupPanel>().OnBackPressed();
    EXPECT_FALSE(IsDone("Thing"));
    PanelOf<ObjectPopupPanel>().CloseDialogue();
    GoOn("Thing");

    GiveStoryCue("RuredRenamed");
    ASSERT_TRUE(WaitForPanel<FullScreenImagePanel>(2));
    // The picture still stands after 4.5 seconds, and GoOn waits 2 at most, so the step has to end
    // between about 4.5 and 6.5 seconds.
    Wait(4.5);
    EXPECT_FALSE(IsDone("View") || Hud().SlidingDrawer()->ActiveSelf());
    GoOn("View");
    EXPECT_TRUE(Hud().SlidingDrawer()->ActiveSelf()) << "all comes back at the end";
    EXPECT_FALSE(Hud().HidingButtons());
}

}  // namespace game
