// The player furnishes a room: buys, drags and turns, and is done.

#include "game/house/placement/ItemPlacement.h"

#include "engine/core/Random.h"
#include "engine/interface/Label.h"
#include "engine/navigation/NavSurface.h"
#include "engine/physics/BoxCollider.h"
#include "engine/staging/ScreenPoints.h"
#include "game/app/util/General.h"
#include "game/app/util/StoryCue.h"
#include "game/app/util/StoryQuestions.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/choosing/RoomSelectorPanel.h"
#include "game/house/dialogue/StoryMomentReminder.h"
#include "game/house/finds/Suitcase.h"
#include "game/house/hud/HUDPanel.h"
#include "game/house/hud/HudFeatures.h"
#include "game/house/placement/ExplorationFurniturePanel.h"
#include "game/house/placement/Footprint.h"
#include "game/house/placement/FurniturePurchasePopup.h"
#include "game/house/states/GameState.h"
#include "game/ui/panels/FloatingTextPopup.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using namespace engine;

using EditModes = ItemPlacement::EditModes;

namespace {

const std::string armchair = "00027a", cushion = "00026a", basket = "00001a", lamp = "00007a", sofa = "00028a",
                  catTree = "00003a", bookshelf = "00031a", toyChest = "00018a";

// The result is used without a check, so the id has to be one that the furniture data knows.
ShopFurnitureItem& Entry(const std::string& id) {
    return *RoomFurnitureLoader::GetFurnitureDataItemForId(id);
}

}  // namespace

// Plays the furnishing of a room by way of ItemPlacement and the panels that serve it. A test
// begins in the empty room R02 with 1,000 coins. Offer, Buy and Done are the steps of a purchase
// in their order. TakeOut and TakeTo also belong together: the first leaves the player at the
// question for a room, and the second answers it and ends with the piece on offer there.
class ItemPlacementTest : public HouseFixture {
protected:
    ItemPlacementTest() {
        EnterHome();
        Enter("R02");
        PlayerCurrency::Instance()->Coins() = 1000;
    }

    void Enter(std::string_view room) {
        MasterCamera::Instance()->EnterRoomCam(&Room(room), instantly);
        Wait(1);
    }

    static ItemPlacement& Placement() { return *ItemPlacement::Instance(); }
    static HUDPanel& Hud() { return PanelOf<HUDPanel>(); }
    static FurniturePurchasePopup& Popup() { return *Hud().FurniturePurchasePopup(); }
    static FurnitureItem& Chosen() { return *Placement().CurrentlySelectedFurniture()->Item(); }
    static int Coins() { return PlayerCurrency::Instance()->Coins().Value(); }
    static Vector2 OnScreen(const Vector3& place) { return Vector2(PointOnScreen(*Camera::Main(), place)); }

    void Offer(const std::string& id) {
        Placement().PlaceFurnitureItem(&Entry(id), true);
        Wait(1);
    }
    void Buy() {
        // After a purchase the button refuses taps for a moment. Half a second gets past that, so
        // Buy can be called several times in a row.
        Wait(0.5);
        ASSERT_TRUE(Popup().BuyButton()->Interactable());
        Popup().BuyButton()->OnClick();
        Frame();
    }
    void Done() {
        Hud().FurnitureConfirmButton()->OnClick();
        Wait(1);
    }

    // --- To another room

    // Takes an armchair out of the second room. The player is asked for another one.
    void TakeOut() {
        Place("R02", armchair, {-5, 0, -5}).SetRenderersActive(true);
        // Place puts the piece into the room, and this counts it as placed. The two have to agree,
        // because the tests compare the stock before and after.
        ItemManager::Instance()->SetItemPlaced(&Entry(armchair), true);
        Placement().EditAllFurnitureItems(Furniture("R02").LoadedItems().front());
        Frame();
        Placement().SwapFurnituresRoom(Placement().CurrentlySelectedFurniture());
        Frame(3);
        EXPECT_TRUE(Utils::General::IsSelectingRoom());
    }
    void TakeTo(std::string_view room) {
        auto& selector = PanelOf<RoomSelectorPanel>();
        // The choice has to be made before OnConfirm, which acts on it.
        selector.SelectedRoom = &Room(room);
        selector.OnConfirm();
        Wait(1);
        // A failed ASSERT leaves this helper but not the test that called it, which goes on with
        // its next line.
        ASSERT_EQ(Placement().CurrentEditMode(), EditModes::Placing);
    }
};

TEST_F(ItemPlacementTest, NewPiecesBeginInTheMiddleAndSideBySide) {
    PlayerCurrency::Instance()->Coins() = 10000;
    Offer(armchair);
    EXPECT_EQ(Chosen().Object().LocalPosition(), Vector3(-5, 0, -5));
    // One before or behind the other would hide it.
    for (const float x : {-3, -7, -1, -9}) {
        // Buy places one piece and brings the next offer, so Chosen is a new piece in each pass.
        // An armchair is 2 wide: from the middle at -5 they go to -3, -7, -1 and -9, in turn on
        // either side, until the row of 10 is full.
        Buy();
        EXPECT_EQ(Chosen().Object().LocalPosition(), Vector3(x, 0, -5));
    }
}

TEST_F(ItemPlacementTest, TheButtonsOfAPieceCoverNeitherTheStorysHintNorDone) {
    const auto find = [](const char* path) { return &PartOf(World::Current().SceneRoot(), path); };
    FurnitureItem& piece = Place("R02", cushion, {-5, 0, -5});
    piece.SetRenderersActive(true);
    Placement().EditAllFurnitureItems(&piece);
    find("StoryMomementReminder")->Get<StoryMomentReminder>()->SetReminderText("Where would a cat put it?", true);
    const RoomManager& room = Room("R02");
    // The middle, two sides and the four corners of the room. NearestPlaceInRoom pulls back a
    // piece that would reach into a wall, so the ways needn't fit its size.
    for (const Vector3& way : {Vector3(0), Vector3(4, 0, 0), Vector3(4, 0, 4), Vector3(0, 0, 4), Vector3(-4, 0, 4),
                               Vector3(4, 0, -4), Vector3(-4, 0, -4)}) {
        Placement().CurrentlySelectedFurniture()->MoveTo(
            NearestPlaceInRoom(room, Entry(cushion), 0, room.Centre() + way));
        Wait(0.5);
        for (const char* other : {"StoryMomementReminder", "FurnitureConfirmButton"})
            for (const char* words : {"Turn/Caption", "SwapRoom/Caption", "PutAway/Caption"}) {
                // As used here, corner 0 has the low x and the low y, corner 1 the high y and
                // corner 3 the high x. Two boxes are apart as soon as there is a gap on one of the
                // four sides, and edges that just touch count as apart.
                const auto free = find(other)->Get<Box>()->Corners(), caption = find(words)->Get<Box>()->Corners();
                const bool isBeside = caption[0].x >= free[3].x || caption[3].x <= free[0].x ||
                                      caption[0].y >= free[1].y || caption[1].y <= free[0].y;
                EXPECT_TRUE(isBeside) << words << " over " << other << " at " << way.x << " " << way.z;
            }
    }
}

TEST_F(ItemPlacementTest, TheSignOfAPieceOnOfferLiesBesideItsCard) {
    Offer(cushion);
    const RoomManager& room = Room("R02");
    Box &sign = *PartOf(World::Current().SceneRoot(), "Fits").Get<Box>(), &card = *Popup().Object().Get<Box>();
    for (const float x : {-4, 0, 4})
        for (const float z : {-4, 0, 4}) {
            Placement().NewItem()->MoveTo(
                NearestPlaceInRoom(room, Entry(cushion), 0, room.Centre() + Vector3(x, 0, z)));
            Wait(0.5);
            // The right edge of the sign against the left edge of the card. It must hold in all
            // nine places, so the sign can't simply follow the piece when that stands under the
            // card.
            EXPECT_LT(sign.Corners()[3].x, card.Corners()[0].x) << x << " " << z;
        }
}

TEST_F(ItemPlacementTest, NewPiecesLeaveTheSuitcaseItsPlace) {
    const RoomManager& room = Room("R01");
    ASSERT_TRUE(room.KeepsakeSuitcase());
    // The suitcase is no entry of the shop, so its footprint comes from the box around its
    // collider. That makes it comparable with the footprints of the pieces.
    const Footprint suitcase = Footprint::Of(room.KeepsakeSuitcase()->FurnitureBoxCollider()->Shape().Around());
    for (const std::string& id : {catTree, lamp, cushion, basket}) {
        const StartingPosition start = FindStartingPosition(room, Entry(id));
        EXPECT_FALSE(Footprint::Of(Entry(id), start.place, start.yaw).Overlaps(suitcase)) << id;
    }
    // They take it when there is no other.
    for (StartingPosition start = FindStartingPosition(room, Entry(basket));
         !Footprint::Of(Entry(basket), start.place, start.yaw).Overlaps(suitcase);
         start = FindStartingPosition(room, Entry(basket))) {
        // Without this the loop would go on for ever if the room were full and the suitcase's
        // place were still refused.
        ASSERT_TRUE(start.isFree);
        // FindStartingPosition answers with a place in the world, while Place wants one relative
        // to the room, so the room's own position is taken off.
        Place("R01", basket, start.place - room.Object().Position());
    }
}

// Right before it, they would hide it from the player, who had just bought it.
TEST_F(ItemPlacementTest, NewPiecesHideNoCushionInTheMiddle) {
    const Footprint floor = Footprint::Of(Place("R02", cushion, {-5, 0, -5}));
    // These two narrow the space to the left and right of the cushion, so that simply moving aside
    // is harder for a new piece.
    Place("R02", basket, {-2, 0, -4});
    Place("R02", armchair, {-9, 0, -4}, 90);
    for (const std::string& id : {sofa, armchair, bookshelf, toyChest, basket}) {
        const StartingPosition start = FindStartingPosition(Room("R02"), Entry(id));
        const Footprint own = Footprint::Of(Entry(id), start.place, start.yaw);
        // A footprint lies flat on the floor, so its y is the room's z. A piece passes if it
        // shares no x with the cushion, or else stands at least 1.5 before or behind it.
        const bool isBeside = own.high.x <= floor.low.x || own.low.x >= floor.high.x;
        EXPECT_TRUE(isBeside || own.low.y >= floor.high.y + 1.5f || own.high.y <= floor.low.y - 1.5f) << id;
        EXPECT_EQ(start.yaw, 0) << id;
    }
}

// A sofa is 4 wide and 2 deep, and the room 10 by 9. What stands there leaves a way of 2 along one wall.
TEST_F(ItemPlacementTest, ANewPieceTurnsWhereItFitsInNoOtherWay) {
    const RoomManager& room = Room("R02");
    const Vector3 corner = room.Object().Position();
    // Four rows of two sofas cover 0 to 8 in both directions. What is left is a strip 2 wide and 9
    // long, and another only 1 deep. A sofa fits into the first one if it is turned by 90 degrees,
    // and into the second in no way.
    for (const float z : {1, 3, 5, 7})
        for (const float x : {2, 6}) Place("R02", sofa, {-x, 0, -z});
    const StartingPosition start = FindStartingPosition(room, Entry(sofa));
    EXPECT_TRUE(start.isFree);
    EXPECT_EQ(start.yaw, 90) << start.place.x - corner.x << " " << start.place.z - corner.z;
}

TEST_F(ItemPlacementTest, PiecesStayWithinTheWalls) {
    const RoomManager& room = Room("R02");
    const Vector3 corner = room.Object().Position(), wall = corner + Vector3(-10, 0, -5);
    // The place asked for lies on the wall at -10. The armchair reaches 1 to each side of its
    // middle, so the nearest place that holds it is -9.
    EXPECT_EQ(NearestPlaceInRoom(room, Entry(armchair), 0, wall), corner + Vector3(-9, 0, -5));
    EXPECT_EQ(NearestPlaceInRoom(room, Entry(lamp), 0, wall), corner + Vector3(-9, 0, -5));
    // A sofa is 4 wide and 2 deep.
    EXPECT_EQ(NearestPlaceInRoom(room, Entry(sofa), 0, corner), corner + Vector3(-2, 0, -1));
    // Turned by 90 degrees the sofa reaches 1 in x and 2 in z, so the two distances from the
    // corner change places.
    EXPECT_EQ(NearestPlaceInRoom(room, Entry(sofa), 90, corner), corner + Vector3(-1, 0, -2));
}

TEST_F(ItemPlacementTest, BuysOneAfterTheOther) {
    int placed = 0;
    Placement().onItemPlaced.Add([&](FurnitureItem*) { ++placed; });
    Offer(cushion);
    EXPECT_TRUE(storyLocks->lockCatVisits);
    EXPECT_TRUE(Utils::General::IsPlacingItem());
    const Label& done = *Hud().FurnitureConfirmButton()->Object().Get<Label>();
    const Label& name = *PartOf(Popup().Object(), "ItemName").Get<Label>();
    EXPECT_EQ(done.Text(), "Not now") << "it buys nothing";
    EXPECT_EQ(name.Text(), "Floor Cushion");
    // Kept to compare after the purchase. The next piece on offer must not draw the camera away at
    // once.
    const Vector3 view = MasterCamera::Instance()->CamFollowObject().Position();
    Buy();
    EXPECT_EQ(MasterCamera::Instance()->CamFollowObject().Position(), view) << "the player sees what he has bought";
    EXPECT_EQ(done.Text(), "Done");
    EXPECT_EQ(name.Text(), "One more?") << "the next one is only offered";
    EXPECT_FALSE(Popup().BuyButton()->Interactable()) << "a double tap buys one";
    Buy();
    // 1,000 - 600 = 400 for two cushions, so the third, which is on offer now, hasn't been paid
    // for.
    EXPECT_EQ(Coins(), 600);
    EXPECT_EQ(placed, 2);
    EXPECT_EQ(ItemManager::Instance()->GetItemOwnedCount(&Entry(cushion)), 2);
    EXPECT_EQ(ItemManager::Instance()->GetItemPlacedCount(&Entry(cushion)), 2);
    EXPECT_EQ(Furniture("R02").GetFurnitureAttributes().size(), 2u);
    // Two bought pieces and the one on offer. The attributes of the room above count 2, because an
    // offer isn't stored before it is bought.
    EXPECT_EQ(Placement().PlacementGuides().size(), 3u);

    std::vector<std::string> cues;
    onStoryCue->Add([&](std::string_view cue) { cues.emplace_back(cue); });
    // Ends the furnishing with an offer still open. That piece has to go without a trace: the
    // coins and the two stored pieces stay as they were.
    Done();
    EXPECT_EQ(Coins(), 600);
    EXPECT_EQ(Furniture("R02").GetFurnitureAttributes().size(), 2u);
    EXPECT_EQ(Placement().CurrentEditMode(), EditModes::None);
    EXPECT_FALSE(storyLocks->lockCatVisits);
    EXPECT_FALSE(MasterCamera::Instance()->PauseGestures());
    EXPECT_TRUE(House().StateMachine().IsState<GameState>());
    EXPECT_NE(std::ranges::find(cues, "FurniturePlaced"), cues.end());
}

TEST_F(ItemPlacementTest, WhatIsInStorageCostsNothing) {
    // Three are owned and one of them counts as placed, so 2 are in storage. The first Buy leaves
    // 1 and the popup still says that nothing is to be paid. The second leaves none, and from then
    // on the next one costs money.
    ItemManager::Instance()->SetItemOwned(&Entry(cushion), 3, false);
    ItemManager::Instance()->SetItemPlaced(&Entry(cushion), true);
    Offer(cushion);
    EXPECT_EQ(Popup().GetInventoryCount(), 2);
    EXPECT_EQ(Popup().BuyButton()->GetText(), "Place");
    Buy();
    EXPECT_EQ(Coins(), 1000);
    EXPECT_FALSE(Popup().PurchaseMode()) << "the next one waits in the inventory";
    Buy();
    EXPECT_EQ(Coins(), 1000);
    EXPECT_EQ(Popup().BuyButton()->GetText(), "Buy");
    EXPECT_TRUE(Popup().PurchaseMode());
}

TEST_F(ItemPlacementTest, TheLastCopyEndsTheOffer) {
    PlayerCurrency::Instance()->Coins() = 100'000;
    const int most = Entry(catTree).Quantity();
    ItemManager::Instance()->SetItemOwned(&Entry(catTree), most - 1, false);
    // This moves only the count and puts nothing into the room. That's why a single piece is
    // loaded at the end, though the count has reached the most that can be owned.
    for (int i = 1; i < most; ++i) ItemManager::Instance()->SetItemPlaced(&Entry(catTree), true);
    Offer(catTree);
    EXPECT_EQ(std::ranges::count_if(PartOf(Popup().Object(), "Copies").Children(), &SceneObject::ActiveSelf), 2)
        << "the ninth paw and the tenth";
    Buy();
    EXPECT_EQ(ItemManager::Instance()->GetItemOwnedCount(&Entry(catTree)), most);
    // With no copy left there is no next offer. The piece just bought stays chosen instead, so its
    // own buttons, such as PutAway, are shown.
    EXPECT_FALSE(Placement().NewItem());
    EXPECT_FALSE(Popup().Object().ActiveInHierarchy());
    EXPECT_TRUE(PartOf(World::Current().SceneRoot(), "PutAway").Shown()) << "the player may think better of it";
    Done();
    EXPECT_EQ(Furniture("R02").LoadedItems().size(), 1u);
}

TEST_F(ItemPlacementTest, WhoeverDeclinesAnOfferGoesOnWithTheRoom) {
    const auto decline = [&] {
        Offer(cushion);
        Popup().OnRemove();
        Wait(1);
    };
    // The first time the room is empty, so a declined offer ends the furnishing altogether.
    decline();
    EXPECT_EQ(Placement().CurrentEditMode(), EditModes::None) << "there is nothing to move in an empty room";

    // Now three pieces stand in a row, and the furnishing goes on with one of them. It is the
    // cushion in the middle, and the count of 3 shows that the declined cushion is gone and not
    // this one.
    for (const auto& [id, x] : {std::pair(basket, -2.f), {cushion, -5.f}, {armchair, -8.f}})
        Place("R02", id, {x, 0, -2}).SetRenderersActive(true);
    decline();
    EXPECT_EQ(Placement().CurrentEditMode(), EditModes::Placing);
    ASSERT_TRUE(Placement().CurrentlySelectedFurniture());
    EXPECT_EQ(Chosen().ItemId(), cushion);
    EXPECT_EQ(Furniture("R02").LoadedItems().size(), 3u);
}

// Whoever is taught to place a piece would be left with an empty room.
TEST_F(ItemPlacementTest, TheStoryKeepsTheOffer) {
    Placement().LockFurnitureRemoval = true;
    Offer(cushion);
    const SceneObject& remove = PartOf(Popup().Object(), "Remove");
    EXPECT_FALSE(remove.Shown());
    // Lifted while the offer is open. One frame has to be enough for the button to come back,
    // without a new offer.
    Placement().LockFurnitureRemoval = false;
    Frame();
    EXPECT_TRUE(remove.Shown());
}

TEST_F(ItemPlacementTest, NothingIsBoughtOnTopOfOtherFurniture) {
    FurnitureItem& other = Place("R02", basket, {-2, 0, -2});
    other.SetRenderersActive(true);
    Offer(cushion);
    ItemPlacementGuide &piece = *Placement().NewItem(), &old = *Placement().PlacementGuides().front();
    piece.MoveTo(other.Object().Position());
    // The guide was moved by code and not by a finger, so the placement is told here that
    // something has changed before the pieces are judged.
    Placement().FurnitureChanged();
    // A cat earns something just now. The changed purse makes the popup look at its button again,
    // and having enough money must not open it while the piece lies on another one.
    PlayerCurrency::Instance()->AddCoins(5, PlayerCurrency::CurrencyTypes::Soft, "Cat");
    Frame();
    EXPECT_FALSE(piece.IsValid());
    // Of two pieces that overlap, the blame falls on the one on offer. The old one stays valid, so
    // the player can still press Done, which drops the offer.
    EXPECT_TRUE(old.IsValid());
    EXPECT_FALSE(Popup().BuyButton()->Interactable());
    EXPECT_TRUE(Hud().FurnitureConfirmButton()->Interactable());

    piece.MoveTo(other.Object().Position() + Vector3(-2, 0, 0));
    Placement().FurnitureChanged();
    Frame();
    EXPECT_TRUE(piece.IsValid());
    EXPECT_TRUE(Popup().BuyButton()->Interactable());
}

TEST_F(ItemPlacementTest, ARefusedPaymentPlacesNothing) {
    int shopsOpened = 0;
    // Counts only calls for tab 0, so another tab would leave it at 0 and the test would fail.
    hudFeatures->showCurrencyShop = [&](int tab) { shopsOpened += tab == 0; };
    Offer(cushion);
    // The money goes after the offer was made, and the popup is called directly, past its button.
    // So the payment itself has to refuse: nothing is taken, nothing is placed, and the offer
    // stays open.
    PlayerCurrency::Instance()->Coins() = 10;
    Popup().OnConfirmPurchase();
    EXPECT_EQ(shopsOpened, 1);
    EXPECT_EQ(Coins(), 10);
    EXPECT_TRUE(Furniture("R02").LoadedItems().empty());
    EXPECT_TRUE(Placement().NewItem());
}

TEST_F(ItemPlacementTest, AFingerThatRestsOnFurnitureOpensTheFurnishing) {
    Enter("R01");
    FurnitureItem* chair = Room("R01").GetFurnitureWithId(armchair);
    // A little above the floor, so that the finger meets the chair itself and not the ground at
    // its foot.
    const Vector2 finger = OnScreen(chair->Object().Position() + Vector3(0, 0.8f, 0));
    engine.input.Press(1, finger);
    // 15 frames, or 0.25 seconds, are too short a rest, and 19 frames are enough. The time that a
    // finger must rest lies in between.
    Frame(15);
    EXPECT_EQ(Placement().CurrentEditMode(), EditModes::None);
    Frame(4);
    EXPECT_EQ(Placement().CurrentEditMode(), EditModes::Editing);
    ASSERT_TRUE(Placement().CurrentlySelectedFurniture());
    EXPECT_EQ(&Chosen(), chair);
    // The furnishing goes on after the finger is lifted. Otherwise it would last only as long as
    // the touch that opened it.
    engine.input.Lift(1, finger);
    Wait(1);
    EXPECT_EQ(Placement().CurrentEditMode(), EditModes::Editing);
}

// Furnishing would hide it, and a lesson may lock the way back.
TEST_F(ItemPlacementTest, AFingerOpensNoFurnishingOverAScreenThatComesInTheLastMoment) {
    Enter("R01");
    const Vector2 finger =
        OnScreen(Room("R01").GetFurnitureWithId(armchair)->Object().Position() + Vector3(0, 0.8f, 0));
    // Presses until the furnishing opens, for 30 frames at most, and calls comes before each of
    // them. It returns the number of frames that ran, so 30 means that it didn't open. It also
    // lifts the finger and ends the furnishing, so that the next call begins afresh.
    const auto furnishes = [&](const std::function<void(int frames)>& comes) {
        engine.input.Press(1, finger);
        int frames = 0;
        for (; frames < 30 && !Placement().IsFurnishing(); ++frames) comes(frames), Frame();
        engine.input.Lift(1, finger);
        Wait(1);
        if (Placement().IsFurnishing()) Done();
        Wait(1);
        return frames;
    };
    // An undisturbed run finds the frame in which the furnishing opens. The frames count from 0,
    // so that is one less than the number that ran. Measuring it keeps the test free of a fixed
    // time.
    const int last = furnishes([](int) {}) - 1;
    ASSERT_LT(last, 29);
    const auto inLastFrame = [last](const std::function<void()>& comes) {
        return [=](int frames) {
            if (frames == last) comes();
        };
    };
    // Words in passing are no screen, so the furnishing opens in the very same frame as without
    // them. The two panels below must stop it, and all 30 frames go by.
    EXPECT_EQ(furnishes(inLastFrame([] { FloatingTextPopup::SayInPassing("Just so you know."); })) - 1, last);
    Wait(3);
    for (const char* screen : {"SettingsPanel", "ExplorationPanel"}) {
        EXPECT_EQ(furnishes(inLastFrame([=] { PanelManager::Instance()->ShowPanel(screen); })), 30) << screen;
        PanelManager::Instance()->HidePanel(screen);
        Wait(1);
    }
}

TEST_F(ItemPlacementTest, AFingerDragsAPieceOverTheFloor) {
    FurnitureItem& chair = Place("R02", armchair, {-5, 0, -5});
    chair.SetRenderersActive(true);
    int moves = 0;
    Placement().onFurnitureMoved.Add([&] { ++moves; });
    // No piece is chosen beforehand, so the finger has to find the chair by itself.
    Placement().EditAllFurnitureItems(nullptr);
    Wait(2);
    const Vector3 start = chair.Object().Position();
    engine.input.Press(1, OnScreen(start));
    Frame();
    EXPECT_TRUE(Placement().Dragging());
    engine.input.Move(1, OnScreen(start + Vector3(-3, 0, 0)));
    Frame();
    EXPECT_EQ(chair.Object().LocalPosition(), Vector3(-8, 0, -5));
    EXPECT_EQ(moves, 1);
    // The finger rests in this frame. A move is reported when the piece changes its place and not
    // once per frame of dragging.
    Frame();
    EXPECT_EQ(moves, 1);
    engine.input.Lift(1, OnScreen(start + Vector3(-3, 0, 0)));
    Frame(2);
    EXPECT_FALSE(Placement().Dragging());
    // Cats walk round it there, and where it was.
    const int area = Room("R02").NavMeshMask();
    // The old place can be walked on again and the new one can't, so the floor for the cats was
    // worked out anew after the finger let go.
    EXPECT_TRUE(SampleNavigation(start, 0.5f, area));
    EXPECT_FALSE(SampleNavigation(chair.Object().Position(), 0.5f, area));

    SceneObject& object = SceneObject::Create("Cat");
    // A cat is on its way to the chair. Turning the chair has to break that off, because the cat's
    // goal is no longer where it was.
    chair.RuredWalkingToProp(&object.Add<RuredController>());
    Placement().RotateSelected();
    EXPECT_FALSE(chair.IsRuredOnFurniture(nullptr)) << "it would sit beside the chair, in the air";
    Done();
    // -5 - 3 = -8 in x, and one turn from 0 leads to 270 degrees.
    EXPECT_EQ(Furniture("R02").GetFurnitureAttributes(), (std::vector<FurnitureAttributes>{{armchair, -8, -5, 270}}));
}

TEST_F(ItemPlacementTest, WhatWasMovedStaysWhenThePlayerLeavesTheGame) {
    const FurnitureItem &chair = Place("R02", armchair, {-5, 0, -5}), &other = Place("R02", armchair, {-8, 0, -8});
    // Stores the room as it stands, so that a later difference can come only from the moves below.
    Furniture("R02").SaveItemsForRoom();
    Placement().EditAllFurnitureItems(nullptr);
    const auto move = [&](const Vector3& way) {
        ItemPlacementGuide& guide = *Placement().PlacementGuides().front();
        guide.MoveTo(guide.Item()->Object().Position() + way);
        Placement().FurnitureChanged();
    };
    const auto stored = [] { return Furniture("R02").GetFurnitureAttributes().front(); };
    move({2, 0, 0});
    // Done isn't pressed in this test. Pausing has to store the move by itself, because a paused
    // game may not come back.
    engine.SetPaused(true);
    EXPECT_EQ(stored(), RoomFurniture::CreateAttributes(chair));
    engine.SetPaused(false);
    move({0, 0, 2});
    const FurnitureAttributes inOrder = RoomFurniture::CreateAttributes(chair);
    engine.Close();
    EXPECT_EQ(stored(), inOrder);
    // Puts the chair exactly onto the other one. A room in disorder isn't stored, so closing keeps
    // the places from the last time that all was in order.
    move(other.Object().Position() - chair.Object().Position());
    engine.Close();
    EXPECT_EQ(stored(), inOrder) << "it lies on the other one";
}

TEST_F(ItemPlacementTest, NearTheEdgeOfTheScreenTheViewGoesOnTheFasterTheNearer) {
    FurnitureItem& chair = Place("R02", armchair, {-5, 0, -5});
    chair.SetRenderersActive(true);
    Placement().EditAllFurnitureItems(&chair);
    Wait(2);
    SceneObject& view = MasterCamera::Instance()->CamFollowObject();
    const Vector2 size = engine.screen.Size(), middle = size / 2.f;
    const Vector3 start = view.Position();
    // Drags the chair to a point right of the middle and returns how far the view went in half a
    // second. The view goes back to its start first, so that the runs can be compared. The
    // distance is in heights of the screen, even though it goes sideways.
    const auto goesOn = [&](float partOfScreen) {
        view.SetPosition(start);
        Wait(1);
        const Vector2 finger = OnScreen(chair.Object().Position());
        engine.input.Press(1, finger);
        Frame();
        engine.input.Move(1, middle + Vector2(partOfScreen * size.y, 0));
        Wait(0.5);
        engine.input.Lift(1, middle + Vector2(partOfScreen * size.y, 0));
        Frame(2);
        return glm::distance(view.Position(), start);
    };
    // At 0.24 the view must not move at all, at 0.27 it may creep at most, and at 0.6 it has to
    // cover more than 1.
    EXPECT_EQ(goesOn(0.24f), 0);
    EXPECT_LT(goesOn(0.27f), 0.2f) << "the piece would run away from the finger";
    EXPECT_GT(goesOn(0.6f), 1);
}

TEST_F(ItemPlacementTest, ALessonBringsBackWhatLiesOnAnotherPiece) {
    FurnitureItem& chair = Place("R02", armchair, {-5, 0, -5});
    Place("R02", basket, {-2, 0, -5}).SetRenderersActive(true);
    chair.SetRenderersActive(true);
    // A whole drag, from press to lift. The two frames after it let the placement settle before
    // the place is read.
    const auto drag = [&](const Vector3& way) {
        const Vector3 start = chair.Object().Position();
        engine.input.Press(1, OnScreen(start));
        Frame();
        engine.input.Move(1, OnScreen(start + way));
        Frame();
        engine.input.Lift(1, OnScreen(start + way));
        Frame(2);
        return chair.Object().LocalPosition().x;
    };
    Placement().LockFurnitureRemoval = true;
    Placement().EditAllFurnitureItems(nullptr);
    Wait(2);
    // -5 + 3 = -2 is the place of the basket, so the chair goes back to -5 when it is let go.
    EXPECT_EQ(drag({3, 0, 0}), -5);
    EXPECT_TRUE(Placement().AllValidPositionsCheck());
    EXPECT_EQ(drag({-3, 0, 0}), -8) << "all other places are free";
    Placement().LockFurnitureRemoval = false;
    // From -8 by 6 to the basket at -2. Without the lock it stays there, although the two overlap.
    EXPECT_EQ(drag({6, 0, 0}), -2) << "the player may put one of them away";
}

// Nothing else leads out of the lesson.
TEST_F(ItemPlacementTest, ThePieceOfALessonFindsRoomInAFullRoom) {
    int pieces = 0;
    // Fills the room with baskets until none finds a free place, and counts them. Each one is also
    // counted as placed, so that the stock is right when some are cleared away.
    for (auto start = FindStartingPosition(Room("R02"), Entry(basket)); start.isFree; ++pieces) {
        Place("R02", basket, start.place - Room("R02").Object().Position());
        ItemManager::Instance()->SetItemPlaced(&Entry(basket), true);
        start = FindStartingPosition(Room("R02"), Entry(basket));
    }
    Offer(armchair);
    EXPECT_FALSE(Placement().CanPlaceNewItem());
    Done();
    // The same offer as before, now as part of a lesson. This time baskets must go to storage to
    // make room: more than none, but not the whole room. What is stored for the room is what
    // remains, pieces less inStorage.
    Placement().LockFurnitureRemoval = true;
    Offer(armchair);
    const int inStorage = ItemManager::Instance()->GetItemStock(&Entry(basket));
    EXPECT_GT(inStorage, 0);
    EXPECT_LT(inStorage, pieces);
    EXPECT_EQ(Furniture("R02").GetFurnitureAttributes().size(), static_cast<size_t>(pieces - inStorage));
    Buy();
    EXPECT_EQ(ItemManager::Instance()->GetItemStock(&Entry(basket)), inStorage) << "the next one may go without";
}

TEST_F(ItemPlacementTest, WhatIsPutAwayIsInStorage) {
    // Two far corners of the room, so that the second piece lies outside the view while the first
    // one is chosen.
    for (const Vector3& place : {Vector3(-1, 0, -1), Vector3(-9, 0, -8)}) {
        Place("R02", armchair, place).SetRenderersActive(true);
        ItemManager::Instance()->SetItemPlaced(&Entry(armchair), true);
    }
    Placement().EditAllFurnitureItems(Furniture("R02").LoadedItems().front());
    Frame();
    const Vector3 view = MasterCamera::Instance()->CamFollowObject().Position();
    // No frame runs before the check, so the choice of the next piece has to turn to it within
    // this call.
    Placement().PutSelectedAway();
    EXPECT_NE(MasterCamera::Instance()->CamFollowObject().Position(), view) << "the next one was out of sight";
    EXPECT_EQ(ItemManager::Instance()->GetItemStock(&Entry(armchair)), 1);
    EXPECT_EQ(Furniture("R02").GetFurnitureAttributes().size(), 1u);
    ASSERT_TRUE(Placement().CurrentlySelectedFurniture());
    Frame();
    Placement().PutSelectedAway();
    Frame();
    EXPECT_EQ(ItemManager::Instance()->GetItemStock(&Entry(armchair)), 2);
    // With the last piece gone there is nothing left to choose, and the furnishing ends without
    // Done.
    EXPECT_EQ(Placement().CurrentEditMode(), EditModes::None);
}

TEST_F(ItemPlacementTest, TheNextPieceStandsBehindNoPurse) {
    for (const float z : {-1, -7}) Place("R02", lamp, {-5, 0, z}).SetRenderersActive(true);
    Placement().EditAllFurnitureItems(Furniture("R02").LoadedItems().front());
    Wait(1.5);
    Placement().PutSelectedAway();
    Wait(1.5);
    // Asks what part of the interface lies at the piece's point on the screen. Nothing may be
    // there, or the player could neither see nor grab it.
    EXPECT_TRUE(engine.interface.At(OnScreen(Chosen().Object().Position())).empty());
}

TEST_F(ItemPlacementTest, QuickFingersSeeTheNextPieceToo) {
    for (const uint64_t order : {1, 2, 3, 4}) {
        for (const Vector3& place : {Vector3(-5, 0, -5), Vector3(-5, 0, -7), Vector3(-5, 0, -1)})
            Place("R02", lamp, place).SetRenderersActive(true);
        // Four seeds, so that the test doesn't pass by one lucky order.
        Random::Seed(order);
        Placement().EditAllFurnitureItems(Furniture("R02").LoadedItems().front());
        Wait(1.5);
        // The second press comes one frame after the first, while the view is still on its way. It
        // must end at the third piece and not at the one that has just gone.
        for (int press = 0; press < 2; ++press) {
            Placement().PutSelectedAway();
            Frame();
        }
        Wait(1.5);
        const Vector2 seen = OnScreen(Chosen().Object().Position());
        EXPECT_TRUE(engine.interface.At(seen).empty());
        // Puts the last piece away, so that the next seed begins with an empty room.
        Placement().PutSelectedAway();
        Wait(1.5);
    }
}

TEST_F(ItemPlacementTest, TheShopOpensAgainOnlyForWhoCameFromThere) {
    // Ends the furnishing and tells whether a panel came up. It closes that panel again, or it
    // would still be there when the next case asks.
    const auto storeOpens = [&] {
        Done();
        Wait(1);
        Panel* top = PanelManager::Instance()->GetActivePanel();
        if (top) top->Hide();
        Wait(1);
        return top != nullptr;
    };
    Offer(cushion);
    Buy();
    EXPECT_TRUE(storeOpens());
    // This time the furnishing begins in the room and not with an offer, so there is no shop to go
    // back to.
    Placement().EditAllFurnitureItems(nullptr);
    EXPECT_FALSE(storeOpens());

    Offer(cushion);
    Buy();
    Hud().ShowOverlay(true);
    EXPECT_FALSE(storeOpens()) << "a lesson has begun";
}

TEST_F(ItemPlacementTest, WhatWasBoughtOrMovedStaysInItsPlaceWhenAnotherPieceLeaves) {
    FurnitureItem &chair = Place("R02", armchair, {-2, 0, -2}), &rest = Place("R02", basket, {-6, 0, -2});
    for (FurnitureItem* item : {&chair, &rest}) item->SetRenderersActive(true);
    Offer(cushion);
    FurnitureItem& bought = Chosen();
    Placement().NewItem()->MoveTo(bought.Object().Position() + Vector3(-3, 0, 0));
    const Vector3 place = bought.Object().Position();
    Buy();
    // Finds the guide that belongs to a piece. The result is used at once, so the piece must have
    // one.
    const auto guideOf = [](const FurnitureItem& item) {
        const std::vector<ItemPlacementGuide*> guides = Placement().PlacementGuides();
        return *std::ranges::find(guides, &item, &ItemPlacementGuide::Item);
    };
    guideOf(rest)->MoveTo(rest.Object().Position() + Vector3(0, 0, -3));
    const Vector3 moved = rest.Object().Position();
    // Neither the purchase nor the move has been confirmed with Done. Taking the chair out ends
    // this furnishing, and both pieces must keep their places all the same.
    Placement().SwapFurnituresRoom(guideOf(chair));
    EXPECT_EQ(bought.Object().Position(), place);
    EXPECT_EQ(rest.Object().Position(), moved);
}

TEST_F(ItemPlacementTest, AButtonThatWaitsForARoomInOrderShowsWhatIsInTheWay) {
    // An armchair is 2 wide, so those at -3 and -4 overlap by 1. The basket at -8 is free and is
    // the one chosen.
    for (const auto& [id, x] : {std::pair(armchair, -3.f), {armchair, -4.f}, {basket, -8.f}})
        Place("R02", id, {x, 0, -3}).SetRenderersActive(true);
    Placement().EditAllFurnitureItems(Furniture("R02").LoadedItems().back());
    Wait(1);
    ASSERT_TRUE(Placement().CurrentlySelectedFurniture()->IsValid());
    // Goes the way of a finger, with down and click, instead of calling OnClick. The furnishing
    // must go on, and the choice must pass from the good basket to one of the overlapping chairs.
    Hud().FurnitureConfirmButton()->OnPointerDown({});
    Hud().FurnitureConfirmButton()->OnPointerClick({});
    Wait(1);
    EXPECT_EQ(Placement().CurrentEditMode(), EditModes::Editing);
    EXPECT_FALSE(Placement().CurrentlySelectedFurniture()->IsValid());
}

TEST_F(ItemPlacementTest, APieceGoesToAnotherRoom) {
    House().SetRenovatedRoom("R02");
    int news = 0;
    Placement().onItemPlaced.Add([&](FurnitureItem*) { ++news; });

    TakeOut();
    // The chair that was taken out is in this number. The second TakeOut places one and takes it
    // out again, which changes nothing, so the stock is one less only after the piece stands in
    // R01.
    const int stock = ItemManager::Instance()->GetItemStock(&Entry(armchair));
    PanelOf<RoomSelectorPanel>().OnCancel();
    Wait(1.5);
    EXPECT_EQ(House().CurrentRoom(), &Room("R02"));
    EXPECT_EQ(Placement().CurrentEditMode(), EditModes::None);

    TakeOut();
    TakeTo("R01");
    EXPECT_EQ(House().CurrentRoom(), &Room("R01"));
    const size_t before = Furniture("R01").LoadedItems().size();
    Placement().PlaceNewItem();
    EXPECT_EQ(Furniture("R01").LoadedItems().size(), before + 1);
    EXPECT_EQ(ItemManager::Instance()->GetItemStock(&Entry(armchair)), stock - 1);
    // Listeners hear of new pieces. One that merely changes rooms is no news for them.
    EXPECT_EQ(news, 0);
}

TEST_F(ItemPlacementTest, WhoTakesAPieceElsewhereAndDeclinesItThereHearsWhereItIs) {
    House().SetRenovatedRoom("R02");
    // Returns the words that are floating now, or nothing. The four seconds let them go, so that
    // they aren't heard again by the next question.
    const auto said = [&] {
        const auto* words = World::Current().Find<FloatingTextPopup>();
        const std::string text = words ? words->Object().GetInChildren<Label>()->Text() : "";
        Wait(4);
        return text;
    };
    const std::string inStorage = Entry(armchair).ItemName() + ": in storage";
    const auto takeOn = [] { Placement().SwapFurnituresRoom(Placement().NewItem()); };

    TakeOut();
    TakeTo("R01");
    Hud().FurnitureConfirmButton()->OnClick();
    EXPECT_EQ(said(), inStorage);

    Enter("R02");
    TakeOut();
    TakeTo("R01");
    Popup().OnRemove();
    EXPECT_EQ(said(), inStorage);
    // The piece was declined a moment ago and the player was told where it went. Ending the
    // furnishing must not say it twice.
    Done();
    EXPECT_EQ(said(), "") << "it is known";

    Enter("R02");
    TakeOut();
    TakeTo("R01");
    // As long as the piece travels on, nothing is said. Only when the player cancels the choice of
    // a room does it end in storage, and then the words are due.
    takeOn();
    EXPECT_EQ(said(), "") << "it goes on to a third room";
    TakeTo("R02");
    takeOn();
    Wait(1);
    PanelOf<RoomSelectorPanel>().OnCancel();
    EXPECT_EQ(said(), inStorage);

    Offer(armchair);
    Popup().OnRemove();
    EXPECT_EQ(said(), "") << "it comes from there";
}

TEST_F(ItemPlacementTest, TwoThumbsPutAPieceAwayOrTakeItElsewhereButNotBoth) {
    House().SetRenovatedRoom("R02");
    const auto placed = [&] { return ItemManager::Instance()->GetItemPlacedCount(&Entry(armchair)); };
    for (const float x : {-5.f, -2.f, 1.f}) {
        Place("R02", armchair, {x, 0, -5}).SetRenderersActive(true);
        ItemManager::Instance()->SetItemPlaced(&Entry(armchair), true);
    }
    const int before = placed();
    Placement().EditAllFurnitureItems(Furniture("R02").LoadedItems().front());
    Frame();
    // Kept before the piece is put away, because the second thumb still means the same piece. The
    // swap that follows must do nothing: the count falls by one and not by two, and no room is
    // asked for.
    ItemPlacementGuide* chosen = Placement().CurrentlySelectedFurniture();
    Placement().PutSelectedAway();
    Placement().SwapFurnituresRoom(chosen);
    EXPECT_EQ(placed(), before - 1);
    Frame(3);
    EXPECT_FALSE(Utils::General::IsSelectingRoom());

    Done();
    Wait(1);
    Offer(armchair);
    ItemPlacementGuide* offered = Placement().NewItem();
    // The same for a piece on offer. It was never counted as placed, so neither the cancel nor the
    // late swap may lower the count.
    Placement().CancelPurchase();
    Placement().SwapFurnituresRoom(offered);
    EXPECT_EQ(placed(), before - 1);
}

TEST_F(ItemPlacementTest, WhatWasFoundFindsItsPlaceInAnyRoom) {
    House().SetRenovatedRoom("R02");
    int done = 0;
    auto& find = PanelOf<ExplorationFurniturePanel>();
    auto& selector = PanelOf<RoomSelectorPanel>();
    // Shows the find and sends its piece on at once, which leaves the player at the choice of a
    // room. Each Show is to be answered by its callback once, and done counts the answers.
    const auto takeElsewhere = [&] {
        find.Show(Entry(armchair), [&] { ++done; });
        Wait(1);
        ASSERT_TRUE(Placement().NewItem());
        Placement().SwapFurnituresRoom(Placement().NewItem());
        Wait(1);
    };
    takeElsewhere();
    selector.SelectedRoom = &Room("R01");
    selector.OnConfirm();
    Wait(1);
    ASSERT_EQ(Placement().CurrentEditMode(), EditModes::Placing);
    // Choosing the room isn't the end yet. The piece is only on offer there, and the callback has
    // to wait until the player is done.
    EXPECT_EQ(done, 0);
    Done();
    Wait(1);
    EXPECT_EQ(done, 1);

    takeElsewhere();
    selector.OnCancel();
    Wait(2);
    EXPECT_EQ(done, 2) << "nobody waits for a piece that is in storage";

    FurnitureItem& other = Place("R02", cushion, {-5, 0, -5});
    other.SetRenderersActive(true);
    Enter("R02");
    find.Show(Entry(armchair), [&] { ++done; });
    Wait(1);
    // The find is open, but an old piece is sent away. That ends the offer too, so the callback
    // must come although the found piece itself wasn't touched.
    for (ItemPlacementGuide* guide : Placement().PlacementGuides())
        if (guide->Item() == &other) Placement().SwapFurnituresRoom(guide);
    Wait(1);
    selector.OnCancel();
    Wait(2);
    EXPECT_EQ(done, 3) << "the offer ended when another piece was to change rooms";

    MasterCamera::Instance()->EnterPanCam(instantly);
    MasterCamera::Instance()->SetForceRoomSelection("R02");
    find.Show(Entry(armchair), [&] { ++done; });
    Wait(1);
    selector.SelectedRoom = &Room("R01");
    selector.OnConfirm();
    Wait(1);
    EXPECT_EQ(Placement().CurrentEditMode(), EditModes::Placing) << "a story waits for a visit to another room";
}

TEST_F(ItemPlacementTest, WhoChoosesNoRoomForAFindSeesHisWishesAgain) {
    bool wishes = true;
    // Notes the last wish to show or hide the quests. It must be false while the find asks for a
    // room and true again after the cancel.
    hudFeatures->showQuests = [&](bool show) { wishes = show; };
    MasterCamera::Instance()->EnterPanCam(instantly);
    // No callback is given, so the end of the find has to work with an empty one.
    PanelOf<ExplorationFurniturePanel>().Show(Entry(armchair), {});
    Wait(1);
    EXPECT_FALSE(wishes);
    PanelOf<RoomSelectorPanel>().OnCancel();
    Wait(1);
    EXPECT_TRUE(wishes);
}

TEST_F(ItemPlacementTest, WhoGoesOnFurnishingIsNotCalledAway) {
    int done = 0;
    PanelOf<ExplorationFurniturePanel>().Show(Entry(armchair), [&] { ++done; });
    Wait(1);
    Hud().FurnitureConfirmButton()->OnClick();
    // Comes before a frame has run, so the player is furnishing again before the find can report
    // its end. The callback must wait until this second round is done as well.
    Placement().EditAllFurnitureItems(nullptr);
    Wait(1);
    EXPECT_EQ(done, 0);
    Done();
    Wait(1);
    EXPECT_EQ(done, 1);
}

TEST_F(ItemPlacementTest, BeginsOnlyInARoom) {
    MasterCamera::Instance()->EnterPanCam(instantly);
    // The camera looks at the whole house and at no single room, so both calls must leave the mode
    // at None.
    Placement().PlaceFurnitureItem(&Entry(cushion), true);
    Placement().EditAllFurnitureItems(nullptr);
    EXPECT_EQ(Placement().CurrentEditMode(), EditModes::None);

    // The way in from outside: a task that goes to the room and then begins placing there. Six
    // frames are enough for both.
    MasterCamera::Instance()->StartTask(House().PlaceFurnitureItem(&Room("R02"), &Entry(cushion)));
    Frame(6);
    EXPECT_EQ(Placement().CurrentEditMode(), EditModes::Placing);
    // An open offer isn't pushed aside by a call to edit the room, so the mode stays at Placing.
    Placement().EditAllFurnitureItems(nullptr);
    EXPECT_EQ(Placement().CurrentEditMode(), EditModes::Placing);
}

}  // namespace game
