/*
 * Plays through what follows when a room has been renovated: the dust settles, a panel celebrates
 * the room, and a ribbon hangs there until the player has paid a visit. The fixture brings him
 * home, SetRenovatedRoom starts the change, and Wait or Frame lets the time pass that the house
 * needs before anything can be checked. The tests then vary the way in, the moment the game ends,
 * or the number of rooms that are ready together.
 */
#include "game/house/reveal/RevealPopup.h"

#include "engine/interface/Canvas.h"
#include "engine/interface/Label.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/util/StoryQuestions.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/RoomInfoPanel.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/reveal/RevealPanel.h"
#include "game/house/states/StateChain.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/pictures/ManagedImage.h"
#include "game/ui/pictures/SpriteManager.h"
#include "game/ui/start/SceneTransitionCanvas.h"
#include "tests/engine/sound/Ears.h"
#include "tests/game/house/HouseFixture.h"
#include "tests/game/ui/panels/PanelPictures.h"

namespace game {

using namespace engine;

namespace {
const PanelPicture newRoom("RevealPanel, ballroom", [] { PanelOf<RevealPanel>().ShowForRoom("R04"); });
const PanelPicture newGarden("RevealPanel, rose garden", [] { PanelOf<RevealPanel>().ShowForRoom("FY03"); });
const PanelPicture allRooms("RevealPanel, many rooms", [] {
    for (const char* room : {"R02", "R03", "R04", "R05", "R06",  "R07",  "R08",  "R09",  "R10",  "R11",  "R12", "R13",
                             "R14", "R15", "R16", "R17", "FY01", "FY02", "FY03", "FY04", "FY05", "FY06", "FY07"})
        PanelOf<RevealPanel>().ShowForRoom(room);
});
}  // namespace

class RevealPopupTest : public HouseFixture {
protected:
    RevealPopupTest() {
        if (SpriteManager::InstanceIsNull()) Templates::Make("managers/SpriteManager");
        ComeHome();
    }
    // Also for the second time.
    void ComeHome() {
        EnterHouse();
        Templates::Make("house/CameraRig");
        Wait(1);
        StateChain::GoOnAfter(HouseState::IAPSpecials);
    }
    // The dust settles after some seconds.
    void Renovate() {
        // Two seconds are too short for the news to come out, as a test below shows; six are
        // enough for both panel and ribbon.
        House().SetRenovatedRoom("R02");
        Wait(6);
    }
    static RevealPopup& Popup() { return *Room("R02").RevealPopup(); }
    static bool SeesInfo() { return Room("R02").RoomInfoPanel()->Object().GetInChildren<Canvas>(true)->Enabled(); }
    static bool Celebrates() { return PanelManager::Instance()->IsPanelActive<RevealPanel>(); }
    static CameraNode::CameraNodeTypes View() { return MasterCamera::Instance()->CurrentCamType(); }
};

TEST_F(RevealPopupTest, ARibbonLeadsIntoTheNewRoom) {
    Renovate();
    EXPECT_TRUE(Celebrates());
    EXPECT_TRUE(Popup().Ribbon()->ActiveInHierarchy());
    EXPECT_FALSE(SeesInfo());
    // The panel is put away before the tap, so its absence afterwards shows that the tap did not
    // celebrate a second time.
    PanelManager::Instance()->HidePanel<RevealPanel>();
    Wait(1);

    Popup().OnClicked();
    Wait(1);
    EXPECT_FALSE(Celebrates());
    EXPECT_TRUE(SeesInfo());
    EXPECT_EQ(View(), CameraNode::CameraNodeTypes::Room);
    EXPECT_EQ(House().CurrentRoom(), &Room("R02"));

    // It is cut for good.
    MasterCamera::Instance()->EnterPanCam(instantly);
    // The first visit has used the ribbon up, so a second tap on the same popup must leave the
    // camera in the pan view.
    Popup().OnClicked();
    Wait(1);
    EXPECT_EQ(View(), CameraNode::CameraNodeTypes::Pan);
}

TEST_F(RevealPopupTest, ARibbonLeadsInAlsoWhileAStoryWaitsForAVisitToAnotherRoom) {
    Renovate();
    PanelManager::Instance()->HidePanel<RevealPanel>();
    Wait(1);
    MasterCamera::Instance()->SetForceRoomSelection("R01");
    Popup().OnClicked();
    Wait(1);
    EXPECT_EQ(View(), CameraNode::CameraNodeTypes::Room);
    EXPECT_EQ(House().CurrentRoom(), &Room("R02"));
}

TEST_F(RevealPopupTest, IsToldAtTheNextStartWhenTheGameEndedInTheDust) {
    std::vector<std::string> told;
    const auto listen = [&] { House().onRoomRenovated.Add([&](const std::string& id) { told.push_back(id); }); };
    EnterHome();
    listen();
    const auto heard = [] {
        // The clip counts as heard when the audio manager refuses to play it again within 60. The
        // check before the renovation shows that nothing else caused the refusal.
        return !CVAudioManager::CanPlayClip(SoundLibrary::Current().FindClip("room renovated"), 60);
    };
    EXPECT_FALSE(heard()) << "nobody is at work where a new player begins";
    House().SetRenovatedRoom("R02");
    EXPECT_TRUE(heard());
    // Two seconds end inside the dust, so the game is left with the news still untold.
    Wait(2);
    EXPECT_TRUE(told.empty());
    // The list is not emptied between the starts. The first start adds R02 and the second must add
    // nothing, or it would hold R02 twice. The popup stays all the same, because it waits for a
    // visit and not for the news.
    for (int start = 0; start < 2; ++start) {
        EnterHome();
        listen();
        Wait(7);
        EXPECT_EQ(told, std::vector<std::string>{"R02"});
        EXPECT_TRUE(Popup().Object().ActiveSelf()) << "nobody has been there yet";
        PanelManager::Instance()->HidePanel<RevealPanel>();
        Wait(1);
    }
}

TEST_F(RevealPopupTest, WhoComesHomeSeesAndHearsTheDust) {
    Templates::Make("start/SceneTransition");
    SceneTransitionCanvas::Instance()->RunTransition();
    EnterHome();
    const Ears ears;
    House().SetRenovatedRoom("R02");
    // Nothing may begin behind the cover; once it lifts, two frames are enough for the clip to
    // begin, and it begins once.
    for (; SceneTransitionCanvas::Covers(); Frame()) ASSERT_EQ(ears.Begun("room renovated"), 0);
    Frame(2);
    EXPECT_EQ(ears.Begun("room renovated"), 1);
    EXPECT_FALSE(Popup().Object().ActiveSelf()) << "the dust has to settle";
    Wait(6);
    EXPECT_TRUE(Popup().Object().ActiveSelf());
}

TEST_F(RevealPopupTest, ARibbonHangsUntilThePlayerHasBeenThereWhicheverWayHeCame) {
    const auto furnish = [](RoomManager& room) { MasterCamera::Instance()->EnterFurnitureCam(&room); };
    const auto followCat = [](RoomManager& room) {
        SceneObject& cat = SceneObject::Create("Cat");
        Templates::Make("house/CatNode", &cat);
        cat.Add<RuredController>().SetRoom(&room);
        MasterCamera::Instance()->EnterRuredCam(cat.Get<RuredController>());
    };
    // A map is sorted by its keys, so FY02 with the cat comes before R02 with the furniture.
    // Neither way in taps the ribbon.
    const std::map<std::string, std::function<void(RoomManager&)>> ways{{"R02", furnish}, {"FY02", followCat}};
    for (const auto& [id, enter] : ways) {
        const auto hangs = [&] { return Room(id).RevealPopup()->Ribbon()->ActiveInHierarchy(); };
        // He is busy for the whole pass, so the celebration is still due when he enters, and it is
        // the visit that settles it.
        const Occupation busy(Doing::ReadingScreen);
        House().SetRenovatedRoom(id);
        ComeHome();
        EXPECT_TRUE(hangs()) << id;
        EXPECT_TRUE(House().News().IsCelebrationDue()) << id;
        enter(Room(id));
        EXPECT_FALSE(hangs()) << id;
        EXPECT_FALSE(House().News().IsCelebrationDue()) << "he has seen it himself";
        ComeHome();
        EXPECT_FALSE(hangs()) << id;
    }
}

TEST_F(RevealPopupTest, RoomsThatAreReadyAtOnceAreAllNamed) {
    // FY02 gets no wait of its own; the six seconds in Renovate cover both rooms, so one panel
    // names them in the order of their renovation.
    House().SetRenovatedRoom("FY02");
    Renovate();
    RevealPanel& panel = PanelOf<RevealPanel>();
    const auto names = [&] { return TextIn(panel.Object(), "RoomName"); };
    const ManagedImage& picture = *panel.Object().FindByEnd("RoomImage")[0]->Get<ManagedImage>();
    EXPECT_EQ(names(), "Terraced Garden\nMaster Bedroom");
    EXPECT_FALSE(picture.Live()) << "a door stands for them all";
    // No time passes between hiding and showing, so R01 arrives while the panel closes. It must
    // start a new list with one name and its own picture, not add to the two before.
    panel.Hide();
    panel.ShowForRoom("R01");
    Wait(1);
    EXPECT_TRUE(Celebrates());
    EXPECT_EQ(names(), "Living Room") << "it came while the panel was closing";
    EXPECT_TRUE(picture.Live());
    EXPECT_EQ(picture.Shown()->Name(), "Rooms/R01");
}

TEST_F(RevealPopupTest, AllThatIsSaidFitsOnTheScreenHoweverManyRoomsAreReady) {
    RevealPanel& panel = *PanelManager::Instance()->GetPanel<RevealPanel>();
    for (const RoomManager* room : House().AllRooms()) {
        // The panel is not hidden between the rooms, so its list grows with each pass and the
        // limits are checked at every length.
        panel.ShowForRoom(room->RoomNumber());
        Wait(0.5);
        Box& title = *PartOf(panel.Object(), "Title").Get<Box>();
        Box& words = *PartOf(panel.Object(), "Invitation").Get<Box>();
        // Column 2 of the matrix is where a box begins on the screen, and the matrix times the
        // size is its far corner. Unscaled, a box at 600 with a height of 60 ends at 660, within
        // the 720.
        ASSERT_GT(title.ToScreen()[2].y, 0) << "after " << room->RoomNumber();
        ASSERT_LT((words.ToScreen() * Vector3(words.Size(), 1)).y, 720) << "after " << room->RoomNumber();
    }
}

TEST_F(RevealPopupTest, ARibbonIsOnlySeenWithTheWholeHouse) {
    Renovate();
    const Canvas& ribbon = *Popup().Object().Get<Canvas>();
    EXPECT_TRUE(ribbon.Live());
    {
        const Occupation collects(Doing::CollectingPresents);
        Frame();
        EXPECT_FALSE(ribbon.Live()) << "it led away from the presents over the house";
    }
    Frame();
    EXPECT_TRUE(ribbon.Live());
    MasterCamera::Instance()->EnterRoomCam(&Room("R01"), instantly);
    Wait(0.2);
    EXPECT_FALSE(ribbon.Live()) << "it hung into the neighbour's picture";
}

TEST_F(RevealPopupTest, TheIntroductionCelebratesWhenTheRibbonIsCut) {
    // With the tutorial still open the order is turned round: no panel comes after the dust, and
    // the tap opens it while the camera stays in the pan view.
    storyQuestions->allTutorialGroupsCompleted = [] { return false; };
    Renovate();
    EXPECT_FALSE(Celebrates());
    Popup().OnClicked();
    Wait(1);
    EXPECT_TRUE(Celebrates());
    EXPECT_EQ(View(), CameraNode::CameraNodeTypes::Pan);
}

}  // namespace game
