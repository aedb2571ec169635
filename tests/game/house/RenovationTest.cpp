// How a room becomes a part of the house: opened by a level, paid for, and waited for.

#include "engine/interface/Label.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/cats/CatLevelManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/economy/CannotAfford.h"
#include "game/house/RoomUnlock.h"
#include "game/house/renovation/HardwareCell.h"
#include "game/house/renovation/RenovateInfo.h"
#include "game/house/renovation/RenovatePanel.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/widgets/TapHand.h"
#include "tests/game/house/HouseFixture.h"
#include "tests/game/ui/panels/PanelPictures.h"

namespace game {

using namespace engine;
using Status = RenovateInfo::RenovateStatus;

namespace {
// Prepares the panel for one room of the real house, with 5 planks and 1 wallpaper in stock. The
// name must be that of a room in the template.
void ShowTerms(std::string_view ofRoom) {
    HardwareManager& materials = *HardwareManager::Instance();
    materials.SetHardware(materials.GetHardwareItem("Planks"), 5);
    materials.SetHardware(materials.GetHardwareItem("Wallpaper"), 1);
    // The rooms are made inactive so that the others can go before any of them wakes up. Destroyed
    // ones must be removed before the search below, or it could find one of those first.
    SceneObject& rooms = Templates::MakeInactive("house/Rooms");
    for (SceneObject* room : rooms.Children())
        if (room->name != ofRoom) room->Destroy();
    World::Current().RemoveDestroyed();
    rooms.SetActive(true);
    PanelOf<RenovatePanel>().Configure(*rooms.GetInChildren<RoomManager>());
}

// Both pictures are defined while the program starts, when there is no world yet, so the work is
// handed over as a function to be run later.
const PanelPicture bedroomTerms("RenovatePanel, bedroom", [] { ShowTerms("MasterBedroom"); });
const PanelPicture entranceTerms("RenovatePanel, entrance", [] { ShowTerms("GrandEntrance"); });
}  // namespace

class RenovationTest : public HouseFixture {
protected:
    // Each test starts at level 5 of nine, the one that opens R02: the bedroom is unlocked, but
    // neither paid for nor begun.
    RenovationTest() {
        EnterHouse();
        std::vector<LevelData> levels(9);
        for (int i = 0; i < 9; ++i) levels[static_cast<size_t>(i)].level = i + 1;
        levels[4].roomUnlock = "R02";
        PlayerLevel::Instance()->AllLevelData() = levels;
        SetLevel(5);
    }

    // The level is written directly, so the rooms have to be told to work out their status again.
    static void SetLevel(int level) {
        PlayerLevel::Instance()->Level() = level;
        House().ConfigureRoomStatuses();
    }
    static Status StatusOf(std::string_view id) { return Room(id).RenovateInfo()->CurrentStatus(); }
    // Exactly one object of the bedroom must match the end of the path; none or several throw, so
    // that a test can't look at the wrong one.
    static SceneObject& Part(const std::string& pathEnd) {
        const std::vector<SceneObject*> found = Room("R02").Object().FindByEnd(pathEnd);
        return found.size() == 1 ? *found.front() : throw std::logic_error("no " + pathEnd);
    }
    static void Give(const std::string& material, int count) {
        HardwareManager& materials = *HardwareManager::Instance();
        materials.SetHardware(materials.GetHardwareItem(material), count);
    }
    static int Count(const std::string& material) { return HardwareManager::Instance()->GetHardwareCount(material); }
    static PlayerCurrency& Purse() { return *PlayerCurrency::Instance(); }

    // Works only while the bedroom is unlocked: in a locked room the same tap shows a notice
    // instead of the panel.
    RenovatePanel& OpenPanel() {
        Room("R02").LockedRoomTapped();
        Frame(2);
        return PanelOf<RenovatePanel>();
    }
};

TEST_F(RenovationTest, AHandPointsAtItsButtonsNowOrWhenItIsShown) {
    std::vector<std::string> pointsAt;
    // Replaces the drawing of the hand with a record of what it points at and when it is removed.
    TapHand::maker->show = [&](Box& target, bool) {
        pointsAt.push_back(target.Object().name);
        return &SceneObject::Create("Hand");
    };
    TapHand::maker->remove = [&](SceneObject&) { pointsAt.push_back("gone"); };
    // The panel is not shown yet, so the wish has to be remembered until it opens.
    PanelOf<RenovatePanel>().ShowBuyHand();
    EXPECT_EQ(pointsAt.size(), 0);
    RenovatePanel& panel = OpenPanel();
    panel.ShowCloseHand();
    panel.Hide();
    Frame(30);
    // The four entries are the buy button on opening, its removal when the close button is asked
    // for, the close button, and the removal when the panel hides.
    ASSERT_EQ(pointsAt.size(), 4);
    EXPECT_NE(pointsAt[0], pointsAt[2]);
    EXPECT_EQ(pointsAt[3], "gone");

    // On the sign over a room, it comes back with that.
    House().SetRenovationStartTime("R02");
    // Starting the renovation is followed by a check at once, so that the sign over the room is up
    // to date without waiting for a frame.
    Room("R02").CheckRenovatedStatus();
    pointsAt.clear();
    RenovateInfo& sign = *Room("R02").RenovateInfo();
    sign.PulseRush(true);
    // Switched off and on again, the sign removes its hand and then shows it anew. With the first
    // pulse and the final stop this makes the four entries expected below.
    for (const bool active : {false, true}) sign.Object().SetActive(active);
    sign.PulseRush(false);
    EXPECT_EQ(pointsAt, (std::vector<std::string>{"RushButton", "gone", "RushButton", "gone"}));
}

TEST_F(RenovationTest, ALevelOpensARoom) {
    SetLevel(4);
    EXPECT_EQ(StatusOf("R02"), Status::Locked);
    EXPECT_EQ(StatusOf("FY02"), Status::Locked);  // no level names it
    EXPECT_EQ(StatusOf("R01"), Status::Ready);    // a new player has it

    // A tap says so for two seconds of real time, and another one meanwhile changes nothing.
    Time::SetScale(0);
    Room("R02").LockedRoomTapped();
    EXPECT_TRUE(Part("LockedInfo").ActiveSelf());
    EXPECT_NE(Part("LockedInfo").Get<Label>()->Text().find("5"), std::string::npos);
    // The second tap comes at 1.5 seconds. The notice is still there at 1.9 and gone at 2.2, so it
    // was not prolonged to 3.5.
    Wait(1.5);
    Room("R02").LockedRoomTapped();
    Wait(0.4);
    EXPECT_TRUE(Part("LockedInfo").ActiveSelf());
    Wait(0.3);
    EXPECT_FALSE(Part("LockedInfo").ActiveSelf());

    // Nor does it stay when the player chooses a room for something else meanwhile.
    Room("R02").LockedRoomTapped();
    // Switching the sign off ends the notice for good; switching it on again must not bring back
    // the rest of its two seconds.
    for (const bool active : {false, true}) Room("R02").RenovateInfo()->Object().SetActive(active);
    EXPECT_FALSE(Part("LockedInfo").ActiveSelf());
    Time::SetScale(1);

    SetLevel(5);
    EXPECT_EQ(StatusOf("R02"), Status::Unlocked);
    EXPECT_TRUE(Part("UnlockedImage").ActiveSelf());
}

TEST_F(RenovationTest, MissingMaterialsCanBeBought) {
    Give("Planks", 3);
    Give("Paint", 1);
    Purse().Gems() = 8;
    // Two of the five planks are lacking, at 4 gems each, so the 8 gems in the purse are just
    // enough.
    PlayerDataManager::Instance().hardware.gemsCost = 4;
    RenovatePanel& panel = OpenPanel();
    std::vector<HardwareCell*> cells = panel.Object().GetAllInChildren<HardwareCell>();
    ASSERT_EQ(cells.size(), 2);
    const auto text = [&](const char* part) { return TextIn(cells[1]->Object(), part); };
    EXPECT_EQ(text("Amount"), "<color=#800000>3</color>/5");
    EXPECT_EQ(text("PurchaseBG/Number"), "8");

    // With planks lacking, pressing the button must not start anything, so the status stays as it
    // was.
    panel.RenovateButtomPressed();
    EXPECT_EQ(StatusOf("R02"), Status::Unlocked);
    // One press buys all that is lacking and not a single plank: the stock goes from 3 to 5 and
    // the gems from 8 to 0.
    cells[1]->OnIncrementHardware();
    EXPECT_EQ(text("Amount"), "<color=white>5</color>/5");
    EXPECT_TRUE(PartOf(cells[1]->Object(), "Tick").ActiveSelf());
    EXPECT_EQ(Purse().Gems(), 0);
}

TEST_F(RenovationTest, IsPaidOnceAndTakesItsTime) {
    Give("Planks", 12);
    Give("Paint", 4);
    // One coin short of the 500 that the room costs. The player gets an offer, and the materials
    // must stay untouched.
    Purse().Coins() = 499;
    int offers = 0;
    onCannotAfford->Add([&](ShopItemCost::CostTypes) { ++offers; });
    RenovatePanel& panel = OpenPanel();
    panel.RenovateButtomPressed();
    EXPECT_EQ(offers, 1);
    EXPECT_EQ(Count("Planks"), 12);

    Purse().Coins() = 2000;
    panel.RenovateButtomPressed();
    // The second press finds the renovation begun and must not pay again: 2000 - 500 coins, 12 - 5
    // planks and 4 - 1 paint are each taken once.
    panel.RenovateButtomPressed();
    EXPECT_EQ(Purse().Coins(), 1500);
    EXPECT_EQ(Count("Planks"), 7);
    EXPECT_EQ(Count("Paint"), 3);
    EXPECT_EQ(StatusOf("R02"), Status::Renovating);

    // With 40 minutes left, the rest costs 6 gems.
    Time::SetUtc(Time::UtcNow() + TimeSpan::FromMinutes(20));
    Frame();
    EXPECT_EQ(Room("R02").RoomUnlock()->RushGemRequirement(), 6);
    Purse().Gems() = 10;
    std::vector<std::string> renovated;
    House().onRoomRenovated.Add([&](const std::string& id) { renovated.push_back(id); });
    Room("R02").RenovateInfo()->Rush();
    // Rushing twice is paid once as well, 10 - 6 = 4 gems. The room counts as renovated right
    // away, while its sign needs some seconds to become ready.
    Room("R02").RenovateInfo()->Rush();
    EXPECT_EQ(Purse().Gems(), 4);
    EXPECT_TRUE(Room("R02").IsRenovated());
    Wait(6);
    EXPECT_EQ(StatusOf("R02"), Status::Ready);

    // Whatever renovates it again, it is one room of the house, and no news.
    House().SetRenovatedRoom("R02");
    Wait(6);
    // These are the living room, which a new player has, and the bedroom; doing it again must
    // neither add an entry nor tell the listeners.
    EXPECT_EQ(House().RoomsRenovated().size(), 2);
    EXPECT_EQ(renovated, std::vector<std::string>{"R02"});
}

TEST_F(RenovationTest, GoesOnWhileTheGameIsClosed) {
    House().SetRenovationStartTime("R02");
    EnterHouse();
    EXPECT_EQ(StatusOf("R02"), Status::Renovating);
    // The clock moves on without a frame, so the end of the hour is noticed only when the house is
    // loaded again.
    Time::SetUtc(Time::UtcNow() + TimeSpan::FromMinutes(61));
    EnterHouse();
    EXPECT_TRUE(Room("R02").IsRenovated());
}

TEST_F(RenovationTest, AClockThatIsSetBackCostsThePlayerNoMonth) {
    House().SetRenovationStartTime("R02");
    // Counted from the stored start, 30 days and an hour would now be left. The remaining time is
    // held at the full hour instead, which costs 7 gems, and 61 minutes on the new clock must be
    // enough to finish.
    Time::SetUtc(Time::UtcNow() - TimeSpan::FromDays(30));
    Frame();
    EXPECT_EQ(Room("R02").RoomUnlock()->RushGemRequirement(), 7);
    Time::SetUtc(Time::UtcNow() + TimeSpan::FromMinutes(61));
    Frame();
    EXPECT_TRUE(Room("R02").IsRenovated());
}

// Cats that are far enough open a room, also while somebody borrows them. What was paid for stays open when they move
// out.
TEST_F(RenovationTest, SurvivesTheCatsThatOpenedTheRoom) {
    // Level 1 is too low for the bedroom, so only the cats can open it in this test.
    SetLevel(1);
    SceneObject& managers = SceneObject::Create("Cats");
    managers.Add<CatLevelManager>();
    managers.Add<PlayerKitties>();
    auto cat = std::make_shared<CustomRuredAttributes>();
    cat->catId = "C00001";
    cat->owned = true;
    // Just what the small house asks for: one cat of level 3.
    cat->level = 3;
    PlayerKitties& cats = *PlayerKitties::Instance();
    cats.AddToCatCollection(cat);
    EXPECT_FALSE(House().IsRoomLocked("R02"));
    cats.RemoveCatFromCollection(cat, true);
    EXPECT_TRUE(House().IsRoomLocked("R02"));
    // A cat that is away on a visit is no longer in the collection but still counts for the room.
    cats.KittiesOnVisitingQuests = {cat};
    EXPECT_FALSE(House().IsRoomLocked("R02"));

    House().SetRenovationStartTime("R02");
    // Now no cat counts any more and the level is too low, yet a renovation that has begun must
    // not fall back to locked.
    cats.KittiesOnVisitingQuests.clear();
    House().ConfigureRoomStatuses();
    EXPECT_EQ(StatusOf("R02"), Status::Renovating);
}

}  // namespace game
