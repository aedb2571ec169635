// What opens round a cat that the player taps again.

#include "game/catcare/menu/CatMenu.h"

#include "engine/content/Templates.h"
#include "engine/interface/Label.h"
#include "game/app/util/StoryCue.h"
#include "game/app/util/StoryQuestions.h"
#include "game/catcare/profile/NamePanel.h"
#include "game/cats/HatManager.h"
#include "game/cats/adoption/NewCatRoom.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/choosing/RoomSelectionManager.h"
#include "game/house/choosing/RoomSelectorPanel.h"
#include "game/house/hud/HudFeatures.h"
#include "game/house/states/State.h"
#include "game/ui/panels/CharacterMessagePanel.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/pictures/ManagedImage.h"
#include "tests/game/cats/behaviour/CatsAtHome.h"

namespace game {

using namespace engine;

// The constructor brings the camera to dive once, which counts as the first tap. A test that calls
// Open() makes the second one, and that is what shows the menu.
class CatMenuTest : public CatsAtHome {
protected:
    CatMenuTest() {
        dive = HouseCats::Find(PlayerKitties::DiveIdentifier);
        Rig().EnterRuredCam(dive, instantly);
        Wait(0.2);
    }

    static MasterCamera& Rig() { return *MasterCamera::Instance(); }
    // Enters the camera on dive again and gives the menu two frames to appear. The popup is
    // dereferenced unchecked, so call this where the menu is expected to open, and fetch the
    // reference anew after the menu has closed.
    CatMenu& Open() {
        Rig().EnterRuredCam(dive, instantly);
        Frame(2);
        return *dive->Popups().CatMenu()->Get<CatMenu>();
    }
    RuredButton& Button(const std::string& name) { return *PartOf(*dive->Popups().CatMenu(), name).Get<RuredButton>(); }
    // Asks whether the button is shown, not whether it can be pressed; for that there is
    // Interactable(). The menu must be open, since Button() looks inside it.
    bool Offers(const std::string& name) { return Button(name).Object().ActiveInHierarchy(); }

    RuredController* dive;
};

TEST_F(CatMenuTest, OpensForAWhile) {
    EXPECT_FALSE(dive->Popups().CatMenu()) << "the first tap only comes close";
    int cues = 0;
    onStoryCue->Add(dive, [&](std::string_view cue) { cues += cue == "RuredMenuShown"; });
    Open();
    EXPECT_EQ(cues, 1);
    EXPECT_EQ(dive->RuredFollowTarget().Children().size(), 1) << "no level meanwhile";
    Label& name = *PartOf(*dive->Popups().CatMenu(), "CatName").Get<Label>();
    EXPECT_EQ(name.Text(), "Dive");
    // The label gets a wrong text while the record still says "Dive". The rename signal carries
    // that wrong text too, so the label comes right only if it is filled from the record.
    name.SetText("its old name");
    (*NamePanel::onRenamed)(PlayerKitties::Instance()->Dive(), "its old name");
    EXPECT_EQ(name.Text(), "Dive");
    EXPECT_TRUE(Offers("InfoButton"));
    EXPECT_TRUE(Offers("MapButton"));
    Wait(19);
    EXPECT_TRUE(dive->Popups().CatMenu()) << "some read slowly";
    // With the 19 seconds before, this sets the limits: the menu goes between 19 and 20.5 seconds
    // after it opened.
    Wait(1.5);
    EXPECT_FALSE(dive->Popups().CatMenu());

    Open();
    Rig().ReturnToRoom(instantly);
    Frame();
    EXPECT_FALSE(dive->Popups().CatMenu()) << "the player has turned away";

    dive->SetRoom(NewCatRoom::Instance()->Room());
    dive->Popups().ShowCatMenu();
    EXPECT_FALSE(dive->Popups().CatMenu()) << "on the stage for new cats";
}

TEST_F(CatMenuTest, KeepsTheCatBelowTheFinger) {
    dive->SetPosition(Room("R01").Centre());
    dive->MoveToSetDestination(Room("R01").Centre() + Vector3(2, 0, 0));
    Wait(0.5);
    // The cat must really be on its way when the menu opens, or its standing still later would
    // prove nothing.
    ASSERT_EQ(dive->CurrentAction(), CurrentActions::WalkingToRandom);
    Open();
    Wait(0.5);
    const Vector3 place = dive->Object().Position();
    // When an action ends, a cat turns to its next one. With the menu open, ten endings in a row
    // may neither move it by a hundredth of a unit nor put it to sleep.
    for (int ends = 0; ends < 10; ++ends) {
        dive->ActionComplete();
        Wait(1);
        ASSERT_LT(glm::distance(dive->Object().Position(), place), 0.01f);
        ASSERT_FALSE(dive->Sleeping());
    }
    dive->Popups().HideCatMenu();
    Frame();
    // The next action may be Idle again, so up to 20 endings are allowed before the cat has to do
    // something else.
    for (int ends = 0; ends < 20 && dive->CurrentAction() == CurrentActions::Idle; ++ends) dive->ActionComplete();
    EXPECT_NE(dive->CurrentAction(), CurrentActions::Idle) << "it lives on";
}

TEST_F(CatMenuTest, TakesTheHatOff) {
    Templates::Make("managers/SpriteManager");
    HatManager& hats = *HatManager::Instance();
    Open();
    EXPECT_FALSE(Offers("RemoveHatButton"));
    dive->AddHatToRured(hats.CowboyHat()->ItemId(), true);
    CatMenu& menu = Open();
    EXPECT_TRUE(Offers("RemoveHatButton"));
    // Looks the picture up at each call, so it tells what is shown now.
    const auto face = [&] { return PartOf(*dive->Popups().CatMenu(), "CatImage").Get<ManagedImage>()->Shown()->Name(); };
    const std::string withHat = face();
    const int before = hats.GetHatOwnedCount(hats.CowboyHat());
    // The second tap finds no hat any more: the count must rise by one, not by two.
    for (int tap = 0; tap < 2; ++tap) menu.OnRemoveHatSelected();
    EXPECT_EQ(hats.GetHatOwnedCount(hats.CowboyHat()), before + 1);
    EXPECT_FALSE(dive->Attributes()->HasHat());
    EXPECT_NE(face(), withHat);
    Frame();
    EXPECT_TRUE(dive->Popups().CatMenu());
    EXPECT_FALSE(Offers("RemoveHatButton"));
}

TEST_F(CatMenuTest, LeadsElsewhere) {
    std::string shown;
    hudFeatures->showProfile = [&](const CatRecord& cat) { shown = "profile of " + cat->catId; };
    hudFeatures->showMapFor = [&](const CatRecord& cat) { shown = "map for " + cat->catId; };
    Open().OnInfoSelected();
    Frame();
    EXPECT_EQ(shown, "profile of S0000");
    EXPECT_FALSE(dive->Popups().CatMenu());
    Open().OnMapSelected();
    EXPECT_EQ(shown, "map for S0000");

    // Swapping asks first: the menu stays while the question is open, and the room selector comes
    // after the answer.
    Open().OnSwapSelected();
    Frame(2);
    EXPECT_TRUE(dive->Popups().CatMenu());
    auto* question = dynamic_cast<CharacterMessagePanel*>(PanelManager::Instance()->GetActivePanel());
    ASSERT_TRUE(question);
    question->OnConfirm();
    Wait(1);
    EXPECT_TRUE(RoomSelectionManager::RoomSelectorPanelRef()->Object().ActiveInHierarchy());
}

TEST_F(CatMenuTest, WaitsForTheIntroduction) {
    storyQuestions->allTutorialGroupsCompleted = [] { return false; };
    CatMenu::allowed->exploreEnabled = false;
    CatMenu& menu = Open();
    EXPECT_FALSE(Button("SwapButton").Interactable());
    // Forcing exploration does not override the lock: the map button stays closed along with the
    // other three.
    menu.ForceExploration(true);
    EXPECT_FALSE(Button("MapButton").Interactable());
    for (const char* other : {"InfoButton", "SwapButton", "ToyButton"}) EXPECT_FALSE(Button(other).Interactable());

    State::UnlockAllHudButtons();
    // Once the HUD buttons are unlocked, the same call opens the map button and makes it pulse,
    // though the tutorial groups still count as unfinished.
    menu.ForceExploration(true);
    EXPECT_TRUE(Button("MapButton").Interactable());
    EXPECT_TRUE(Button("MapButton").Pulsing());
    menu.ReturnToNormal();
    EXPECT_TRUE(Button("InfoButton").Interactable());
    EXPECT_FALSE(Button("MapButton").Pulsing());
}

}  // namespace game
