// The player gives a treat to a cat, and finds the house as it was, however that ends.

#include "engine/core/Time.h"
#include "engine/interface/FloatingThings.h"
#include "engine/navigation/NavSurface.h"
#include "engine/physics/Physics.h"
#include "game/app/util/Names.h"
#include "game/app/util/StoryCue.h"
#include "game/app/util/StoryQuestions.h"
#include "game/catcare/treats/TreatsMenu.h"
#include "game/cats/behaviour/CatScenes.h"
#include "game/cats/choosing/SelectCatPanel.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/house/choosing/RoomSelectionManager.h"
#include "game/house/choosing/RoomSelectorPanel.h"
#include "game/house/hud/HUDPanel.h"
#include "game/house/hud/HudFeatures.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/house/states/GameState.h"
#include "game/ui/widgets/RuredButton.h"
#include "tests/game/catcare/treats/TreatsFixture.h"

namespace game {

using namespace engine;
using View = CameraNode::CameraNodeTypes;

// Most tests begin a choice with GiveTreat, let time pass until the menus hang on the cats, and
// then answer through a menu or break it off. MenuOf gives null for a cat that isn't offered,
// which is how the tests tell who can be chosen.
class TreatGivingTest : public TreatsFixture {
protected:
    static TreatsMenu* MenuOf(const RuredController& cat) { return cat.Object().GetInChildren<TreatsMenu>(true); }
    static int Menus() {
        int count = 0;
        for (const RuredController* cat : Room("R01").RoomKitties()->KittiesInRoom()) count += MenuOf(*cat) != nullptr;
        return count;
    }
    // Called after each way in which a choice can end. It waits first, as menus and panels need a
    // moment to go, and then checks that nothing holds the house back: no menu on a cat, no treat
    // in hand, HUD buttons shown, furniture editable and the panel for choosing a cat closed.
    void ExpectAllIsFree() {
        Wait(0.3);
        EXPECT_EQ(Menus(), 0);
        EXPECT_FALSE(Treats().GivingTreat());
        EXPECT_FALSE(hudFeatures->treatSelected());
        EXPECT_FALSE(PanelOf<HUDPanel>().HidingButtons());
        EXPECT_TRUE(ItemPlacement::Instance()->MayEdit());
        EXPECT_FALSE(PanelOf<SelectCatPanel>().Object().ActiveInHierarchy());
    }
    // The order is XP, coins, luck. A cat without a working treat has {1, 1, 1}.
    static std::array<float, 3> Factors(const RuredController& cat) {
        const CustomRuredAttributes& record = *cat.Attributes();
        return {record.xpMultiplier, record.coinMultiplier, record.luckMultiplier};
    }
};

TEST_F(TreatGivingTest, FromTheWholeHouseToTheDish) {
    RuredController& other = MoveIn("Mochi");
    bool wishes = true;
    // Keeps the last value that the game asked for, so each check below sees the state at that
    // moment.
    hudFeatures->showQuests = [&](bool show) { wishes = show; };
    // From the view over the whole house the player is asked twice, first for a room and then for
    // a cat. From a room only the second question comes, and from a single cat neither.
    Rig().EnterPanCam(instantly);
    Treats().GiveTreat(cookie);
    Wait(0.3);
    EXPECT_TRUE(hudFeatures->treatSelected());
    RoomSelectorPanel& rooms = *RoomSelectionManager::RoomSelectorPanelRef();
    // Stands for the tap on a room. It has to be set before OnConfirm, which takes the room from
    // here.
    rooms.SelectedRoom = &Room("R01");
    rooms.OnConfirm();
    EXPECT_FALSE(wishes) << "they are seen between the two questions";
    Wait(1);
    EXPECT_EQ(Rig().CurrentCamType(), View::Room);
    ASSERT_TRUE(MenuOf(Dive()) && MenuOf(other));
    EXPECT_FALSE(wishes) << "they would lead away from the question";

    MenuOf(Dive())->OnChosen();
    EXPECT_TRUE(wishes);
    EXPECT_EQ(Rig().CurrentRuredCamRured(), &Dive());
    // The treat stays selected while the cat is on its way to the dish, though the menus are gone
    // and the house is free already. It is cleared by the time the cat eats.
    EXPECT_EQ(Stock().SelectedTreat, cookie) << "until it eats";
    const Ref<RuredTreat> food = Dive().Treat().GetTreat();
    ASSERT_TRUE(food);
    EXPECT_EQ(food->TreatID, "Cookie");
    ExpectAllIsFree();
    Wait(3);
    EXPECT_EQ(Dive().CurrentAction(), RuredController::CurrentActions::RunningTreatAnim);
    EXPECT_FALSE(Stock().SelectedTreat);
    EXPECT_EQ(Stock().AmountOf("Cookie"), 4);
    // A cookie doubles XP, leaves coins as they are and triples luck. One was used, so 5 - 1 = 4
    // remain.
    EXPECT_EQ(Factors(Dive()), (std::array<float, 3>{2, 1, 3}));
    EXPECT_FALSE(other.Attributes()->HasTreat());

    Wait(12);
    EXPECT_FALSE(food);
    ASSERT_TRUE(Dive().Object().Find("TreatAura")) << "as long as it works";
    *FloatingThings::hidden = true;
    Frame();
    EXPECT_FALSE(Dive().Object().Find("TreatAura")->Find("Rings")->ActiveSelf()) << "photos show the cat alone";
    *FloatingThings::hidden = false;
    Frame();
    const SceneObject& rings = *Dive().Object().Find("TreatAura")->Find("Rings");
    EXPECT_TRUE(rings.ActiveSelf());
    const Vector3 floor = Dive().Object().Position();
    // Lifts the cat by 1.5 as if it lay on furniture. After the next frame the rings must still be
    // within 0.1 of the old floor height, so they can't simply hang on the cat.
    Dive().Object().SetPosition(floor + Vector3(0, 1.5f, 0));
    Frame();
    EXPECT_NEAR(rings.Position().y, floor.y, 0.1f) << "on the floor, however high the cat lies";
    Dive().Object().SetPosition(floor);
    EXPECT_FALSE(Dive().Object().Find("TreatHearts"));
    EXPECT_FALSE(Dive().RuredFollowTarget().Find("TreatBadge"));
    // A cookie works for two hours and some seconds have passed since it was eaten, so a jump of
    // two hours is enough to end it. The wait lets the cat notice.
    Time::SetUtc(Time::UtcNow() + TimeSpan::FromHours(2));
    Wait(2);
    EXPECT_EQ(Factors(Dive()), (std::array<float, 3>{1, 1, 1}));
    EXPECT_FALSE(Dive().Object().Find("TreatAura"));
}

TEST_F(TreatGivingTest, WhatATreatDoesGivesWayToTheMenu) {
    Rig().EnterRuredCam(&Dive(), instantly);
    Treats().GiveTreat(cookie);
    Wait(0.1);
    CatPopups& popups = Dive().Popups();
    // The menu is opened before the cat eats, so the badge is made while the menu is up. It must
    // exist by then but stay inactive.
    popups.ShowCatMenu();
    Wait(3);
    const SceneObject* badge = Dive().RuredFollowTarget().Find("TreatBadge");
    ASSERT_TRUE(badge);
    EXPECT_FALSE(badge->ActiveSelf()) << "it comes after the menu";
    // Showing a menu that is open already must not count as closing it, or the badge would appear
    // over it. Only HideCatMenu lets the badge out.
    popups.ShowCatMenu();
    Frame(3);
    EXPECT_FALSE(badge->ActiveSelf()) << "the player taps the cat once more";
    popups.HideCatMenu();
    Frame(2);
    EXPECT_TRUE(badge->ActiveSelf());
}

TEST_F(TreatGivingTest, OneAtATimeAndHoweverItEnds) {
    // Starts a choice in the room and checks that the house is held: one menu for the one cat, no
    // editing and no HUD buttons. As it can begin again each time, it also proves that the end
    // before it left nothing behind.
    const auto begin = [&] {
        Treats().GiveTreat(cookie);
        Wait(0.3);
        EXPECT_EQ(Menus(), 1);
        EXPECT_TRUE(House().StateMachine().IsState<GameState>()) << "the introduction goes on";
        EXPECT_FALSE(ItemPlacement::Instance()->MayEdit());
        EXPECT_TRUE(PanelOf<HUDPanel>().HidingButtons());
    };
    begin();
    // A second treat is ignored while the first waits for its cat. The cookie stays selected, and
    // the choice can still be cancelled as usual.
    Treats().GiveTreat(Item("Catnip"));
    EXPECT_EQ(Stock().SelectedTreat, cookie);
    PanelOf<HUDPanel>().OnCancelTreats();
    ExpectAllIsFree();

    begin();
    PanelOf<SelectCatPanel>().Cancel();
    ExpectAllIsFree();

    begin();
    // Another panel that opens over the choice ends it as well, and closing that panel doesn't
    // bring it back.
    PanelManager::Instance()->ShowPanel("MyStuffPanel", true);
    Wait(0.3);
    PanelManager::Instance()->HidePanel("MyStuffPanel");
    ExpectAllIsFree();

    Rig().EnterPanCam(instantly);
    Treats().GiveTreat(cookie);
    Wait(0.3);
    RoomSelectionManager::RoomSelectorPanelRef()->OnCancel();
    ExpectAllIsFree();

    // While furniture is being arranged no choice begins at all, and the same goes for a null
    // treat.
    Rig().EnterFurnitureCam(&Room("R01"), instantly);
    Treats().GiveTreat(cookie);
    EXPECT_FALSE(Treats().GivingTreat());
    Treats().GiveTreat(nullptr);
    EXPECT_FALSE(Treats().GivingTreat());
    // A treat is paid for only when a cat gets it, so after all these attempts the 5 cookies are
    // still there.
    EXPECT_EQ(Stock().AmountOf("Cookie"), 5);
}

TEST_F(TreatGivingTest, OneCatBeginsToEatWhileThePlayerChoosesAnother) {
    RuredController& other = MoveIn("Mochi");
    Treats().GiveTreat(cookie);
    Wait(0.3);
    MenuOf(Dive())->OnChosen();
    Rig().EnterRoomCam(&Room("R01"), instantly);
    // The second choice begins while Dive is still on the way to the cookie. When Dive starts to
    // eat, that clears the selected treat of the first choice, but it must not clear the catnip or
    // take the menu from the other cat.
    Treats().GiveTreat(Item("Catnip"));
    Wait(3);
    ASSERT_EQ(Dive().CurrentAction(), RuredController::CurrentActions::RunningTreatAnim);
    ASSERT_TRUE(MenuOf(other));
    MenuOf(other)->OnChosen();
    EXPECT_EQ(other.Attributes()->treatId, "Catnip");
}

TEST_F(TreatGivingTest, AllCatsOfARoom) {
    std::vector<RuredController*> cats{&Dive(), &MoveIn("Biscuit"), &MoveIn("Mochi"), &MoveIn("Pepper")};
    // Pepper has a treat that works already and is passed over, so three of the four cats need
    // one. With 2 cookies nobody gets any, and with 3 all three do and 0 are left: it is all or
    // nothing.
    cats.back()->Attributes()->SetTreat("Catnip", 0);
    Stock().UpdateTreat("Cookie", 2);
    Treats().GiveTreatsAll(Stock().GetTreat("Cookie"), cookie);
    EXPECT_EQ(Stock().AmountOf("Cookie"), 2) << "the store is asked for more";
    EXPECT_FALSE(Dive().Attributes()->HasTreat());

    Stock().UpdateTreat("Cookie", 3);
    Treats().GiveTreatsAll(Stock().GetTreat("Cookie"), cookie);
    EXPECT_EQ(Stock().AmountOf("Cookie"), 0);
    for (int i = 0; i < 3; ++i) EXPECT_EQ(cats[i]->Attributes()->treatId, "Cookie");
    EXPECT_EQ(cats.back()->Attributes()->treatId, "Catnip");
    // SetTreat above changed only the record and put down no dish. A dish here would mean that
    // Pepper was served after all.
    EXPECT_FALSE(cats.back()->Treat().GetTreat());
    ExpectAllIsFree();
}

TEST_F(TreatGivingTest, TheCatInViewGetsItWhateverOtherScreensWereAbout) {
    RuredController& other = MoveIn("Mochi");
    Rig().EnterRuredCam(&Dive(), instantly);
    // The selected cat is what other screens left behind. It is first null and later the wrong
    // cat, and both times the cat that the camera follows must get the treat.
    PlayerKitties::Instance()->SelectedRured = nullptr;
    Treats().GiveTreat(cookie);
    EXPECT_EQ(Dive().Attributes()->treatId, "Cookie");
    Rig().EnterRuredCam(&other, instantly);
    PlayerKitties::Instance()->SelectedRured = Dive().Record();
    Treats().GiveTreat(Item("Catnip"));
    EXPECT_EQ(other.Attributes()->treatId, "Catnip");
}

TEST_F(TreatGivingTest, TheStoryHearsOfIt) {
    std::string cues;
    for (auto* given : {&*onStoryCue, &*onQuestCue})
        given->Add([&](std::string_view cue) { cues += std::string(cue) + " "; });
    RuredController& vivad = MoveIn("Vivad");
    Rig().EnterRuredCam(&vivad, instantly);
    // Moving in and turning the camera may send cues of their own. Only those of the treat are to
    // be compared.
    cues.clear();
    Treats().GiveTreat(cookie);
    // Both signals write into one string, so this also fixes their order: the cue for any cat, the
    // one with the cat's name, then the general one. Each ends with a space.
    EXPECT_EQ(cues, "GiveCatTreat GiveVivadTreat GiveTreat ");

    // A cat that eats already: the player chooses again, in its room.
    Treats().GiveTreat(Item("Catnip"));
    // The camera goes back to the room at once, but the new choice opens a little later, so
    // GivingTreat is still false here and true after 0.6 seconds. Vivad is busy and gets no menu.
    EXPECT_EQ(Rig().CurrentCamType(), View::Room);
    EXPECT_FALSE(Treats().GivingTreat());
    Wait(0.6);
    EXPECT_TRUE(Treats().GivingTreat());
    EXPECT_TRUE(MenuOf(Dive()));
    EXPECT_FALSE(MenuOf(vivad));
    EXPECT_EQ(vivad.Attributes()->treatId, "Cookie");
}

TEST_F(TreatGivingTest, TheIntroductionNamesTheCat) {
    MoveIn("Mochi");
    RuredController* last = nullptr;
    // With Dive and Mochi there are now four cats in the room. LAST_COMMON must pick the second
    // one made here, so only that one may have a menu.
    for (int i = 0; i < 2; ++i) {
        const CatRecord cat = PlayerKitties::Instance()->CreateRured();
        PlayerKitties::Instance()->AddToCatCollection(cat);
        last = HouseCats::LoadRured(cat, &Room("R01"))->Get<RuredController>();
    }
    storyQuestions->isFreePlayMomentOrCompletedFTU = [] { return false; };
    Treats().ConfigureForFTU("LAST_COMMON", false);
    Treats().GiveTreat(cookie);
    Wait(0.3);
    EXPECT_EQ(Menus(), 1);
    ASSERT_TRUE(MenuOf(*last));
    // During the introduction the back button must not end the choice, or the player could leave
    // the lesson without giving the treat.
    PanelOf<SelectCatPanel>().OnBackPressed();
    EXPECT_TRUE(Treats().GivingTreat());
    EXPECT_FALSE(hudFeatures->treatSelected()) << "nor by the HUD";
    MenuOf(*last)->OnChosen();
    EXPECT_EQ(last->Attributes()->treatId, "Cookie");
    EXPECT_EQ(Stock().AmountOf("Cookie"), 5) << "a present";
    Treats().ReturnToNormal();
    ExpectAllIsFree();
}

TEST_F(TreatGivingTest, ALessonsTreatIsForItsOwnCat) {
    RuredController& other = MoveIn("Mochi");
    // A cat's id can stand here in place of LAST_COMMON. The treat then goes straight to that cat,
    // without a question and whatever the camera shows.
    Treats().ConfigureForFTU(other.Attributes()->catId, false);
    Rig().EnterRuredCam(&Dive(), instantly);
    Treats().GiveTreat(cookie);
    EXPECT_FALSE(Dive().Attributes()->HasTreat()) << "at whom the player looks";
    const Ref<RuredTreat> food = other.Treat().GetTreat();
    ASSERT_TRUE(food);
    // He sees nobody eat, and tries again.
    Treats().GiveTreat(cookie);
    Wait(0.6);
    // The same dish must still be there: a second try neither replaces it nor opens a choice. The
    // first test of food matters, as two empty references would be equal too.
    EXPECT_TRUE(food && food == other.Treat().GetTreat());
    ExpectAllIsFree();
}

TEST_F(TreatGivingTest, CatsEatInTheirOwnRoom) {
    const int floor = Room("R01").NavMeshMask();
    const Vector3 middle = Room("R01").Centre();
    // Four walls and the sofa use up exactly the 5 cookies of a new player, so another direction
    // would need more stock.
    for (const float yaw : {0.f, 90.f, 180.f, 270.f}) {
        // Goes 20 ahead from the middle, which is meant to lie beyond the wall. The nearest
        // walkable point within 30, on this room's floor only, then puts the cat at the edge with
        // its face to the wall, where a dish straight ahead would not fit.
        const Vector3 ahead = FromEuler({0, yaw, 0}) * Vector3(0, 0, 20);
        RuredController& cat = Dive();
        cat.SetPosition(*SampleNavigation(middle + ahead, 30, floor));  // before the wall
        cat.Object().SetRotation(FromEuler({0, yaw, 0}));
        Rig().EnterRuredCam(&cat, instantly);
        Treats().GiveTreat(cookie);
        ASSERT_TRUE(cat.Treat().GetTreat());
        const SceneObject& food = *cat.Treat().GetTreat()->Object().Find("Dish");
        EXPECT_TRUE(SampleNavigation(cat.Treat().GetTreat()->Object().Position(), 0.1f, floor)) << yaw;
        // The root must be on the room's floor to within 0.1. The dish stands apart from the root
        // and may be up to 0.35 from walkable ground, since that ground ends a little before the
        // wall.
        EXPECT_TRUE(SampleNavigation(food.Position(), 0.35f, floor)) << yaw << ": the dish stands in the wall";
        // Long enough to finish the meal. The bonus of the last cookie still works in the next
        // round, but only a cat at its dish is refused another.
        Wait(15);
        EXPECT_FALSE(cat.Treat().GetTreat()) << yaw;
    }
    // From a sofa it jumps down to its dish.
    Dive().Play().InstantFurnitureInteraction(&Sofa());
    Rig().EnterRuredCam(&Dive(), instantly);
    Treats().GiveTreat(cookie);
    Wait(4);
    EXPECT_EQ(Dive().CurrentAction(), RuredController::CurrentActions::RunningTreatAnim);
    EXPECT_TRUE(SampleNavigation(Dive().Object().Position(), 0.1f, floor));
    // The cat must give its seat back when it leaves for the dish, or the sofa would stay taken.
    EXPECT_TRUE(Sofa().IsAvailable());
}

TEST_F(TreatGivingTest, CatsEatWhereFurnitureHidesNobody) {
    const Vector3 middle = *SampleNavigation(Room("R01").Centre(), 30, Room("R01").NavMeshMask());
    Dive().SetPosition(middle);
    Dive().Object().SetRotation(FromEuler({0, 0, 0}));
    Rig().EnterRuredCam(&Dive(), instantly);
    FurnitureItem& sofa = Place("R01", "00028a", {});
    // Looks from 0.4 above a place, about where a cat's body is, to the camera. The ray ends at
    // the camera, so furniture behind it doesn't count, and hits on anything but this sofa are
    // ignored.
    const auto hides = [&](const Vector3& place) {
        const Vector3 cat = place + Vector3(0, 0.4f, 0), way = Rig().MainCam()->Object().Position() - cat;
        return std::ranges::any_of(
            Physics::RayCastAll(Ray(cat, way), glm::length(way), Utils::LayerMasks::FloatCollider),
            [&](const RayHit& hit) { return hit.collider->Object().GetInParents<FurnitureItem>() == &sofa; });
    };
    const Vector3 ahead = middle + Vector3(0, 0, 1), way = Rig().MainCam()->Object().Position() - ahead;
    // Puts the sofa 0.9 from the spot in front of the cat, towards the camera. The height is left
    // out of the direction so that the sofa stays on the floor.
    sofa.Object().SetPosition(ahead + glm::normalize(Vector3(way.x, 0, way.z)) * 0.9f);
    Frame(2);
    // Without this the test would pass even if the sofa hid nothing. The dish must then go
    // somewhere other than straight ahead.
    ASSERT_TRUE(hides(ahead));
    Treats().GiveTreat(cookie);
    ASSERT_TRUE(Dive().Treat().GetTreat());
    EXPECT_FALSE(hides(Dive().Treat().GetTreat()->Object().Position()));
}

TEST_F(TreatGivingTest, ACatEndsItsJumpFirst) {
    RuredController& cat = Dive();
    const auto height = [&] { return cat.Object().Position().y - Room("R01").GroundHeight(true); };
    cat.SetPosition(Room("R01").Centre());
    cat.Play().MoveToSetProp(&Sofa());
    // Waits up to 1200 / 60 = 20 seconds for the cat to be more than 0.2 above the floor, so that
    // the treat comes in the middle of the jump.
    for (int frame = 0; frame < 1200 && height() < 0.2f; ++frame) Frame(1, 1 / 60.0);
    ASSERT_GE(height(), 0.2f);
    Treats().GiveTreatsAll(Stock().GetTreat("Cookie"), cookie);
    int hangs = 0, frame = 0;
    for (Vector3 before(0); frame < 600 && height() > 0.05f; ++frame, Frame(1, 1 / 60.0)) {
        const Vector3 place = cat.Object().Position();
        const bool isOnSofa = glm::distance(place, Sofa().AnimationOffsetAnchor().position) < 0.1f;
        // Counts frames in which the cat is exactly where it was the frame before, which means
        // that it hangs still. Resting at the sofa's anchor is allowed and skips the comparison,
        // so the place remembered is the last one away from the sofa.
        hangs += !isOnSofa && place == std::exchange(before, place);
    }
    EXPECT_LT(hangs, 3) << "in the air";
    // The loop also stops after 600 frames, or 10 seconds. Reaching that number means that the cat
    // was still up.
    EXPECT_LT(frame, 600) << "it never comes down";
    EXPECT_EQ(cat.CurrentAction(), RuredController::CurrentActions::RunningTreatAnim);
}

TEST_F(TreatGivingTest, NoDishIsLeftWhenTheCatMovesAway) {
    Rig().EnterRuredCam(&Dive(), instantly);
    Treats().GiveTreat(cookie);
    const Ref<RuredTreat> food = Dive().Treat().GetTreat();
    ASSERT_TRUE(food);
    HouseCats::RemoveCat(&Dive(), true);
    Frame(2);
    // The reference turns empty once the dish is destroyed. Two frames have passed for that.
    EXPECT_FALSE(food);
}

TEST_F(TreatGivingTest, AClockThatWasSetBackKeepsNothingForMonths) {
    PlayerKitties& player = *PlayerKitties::Instance();
    CustomRuredAttributes& dive = *Dive().Attributes();
    dive.SetTreat("Cookie", 0);
    const CatRecord lent = player.CreateRured();
    lent->SetGiveawayTime();
    player.RemoveCatFromCollection(lent, true);
    player.KittiesOnVisitingQuests = {lent};

    // Treat and loan now seem to have begun five minutes in the future. That small a difference is
    // let pass, and both go on as before.
    Time::SetUtc(Time::UtcNow() - TimeSpan::FromMinutes(5));
    HouseCats::CheckCatsFromGiveawayQuests(false);
    EXPECT_FALSE(dive.IsTreatComplete()) << "clocks are put right now and then";
    EXPECT_FALSE(player.ContainsRuredId(lent->catId));
    // Now they seem to begin more than 1500 hours, or 62 days, ahead. Waiting for the clock to
    // catch up would take that long, so the treat counts as over and the lent cat comes home.
    Time::SetUtc(Time::UtcNow() - TimeSpan::FromHours(1500));
    HouseCats::CheckCatsFromGiveawayQuests(false);
    EXPECT_TRUE(dive.IsTreatComplete());
    EXPECT_TRUE(player.ContainsRuredId(lent->catId));
}

TEST_F(TreatGivingTest, DiveExplainsTheBonusOnce) {
    Dive().Attributes()->SetTreat("Cookie", 0);
    // Nobody can show the explanation during the first reward, so it must not count as given. Of
    // the two rewards after it, only the first brings it.
    rewardFeatures->say = nullptr;
    Dive().Earnings().ForceXPReward(5);
    std::vector<std::string> said;
    rewardFeatures->say = [&](const Saying& saying) { said.push_back(saying.character); };
    Dive().Earnings().ForceXPReward(5);
    Dive().Earnings().ForceXPReward(5);
    EXPECT_EQ(said, std::vector<std::string>{"Dive"}) << "as soon as somebody can show it";
}

}  // namespace game
