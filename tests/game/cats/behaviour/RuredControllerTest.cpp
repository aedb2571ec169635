/*
 * Runs whole cats in a furnished house and checks how their parts give way to each other: free
 * choice, play on furniture, the player's hand, treats, celebrations, popups and sounds. Each test
 * puts cats and pieces where it needs them, starts one thing and lets frames pass until it shows.
 * Events such as onFurnitureInteractionComplete are counted to tell what was finished from what
 * was cut short. The later tests are about space: ways out of corners, places to rest and sides
 * from which a piece is entered or left. Pieces are placed in the room's own coordinates while
 * cats stand in the world's, so the two have to be converted.
 */
#include "game/cats/behaviour/RuredController.h"

#include "engine/animation/Animator.h"
#include "engine/navigation/NavAgent.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/StoryQuestions.h"
#include "game/cats/CatLevelManager.h"
#include "game/cats/adoption/NewCatRoom.h"
#include "game/cats/behaviour/CatScenes.h"
#include "game/cats/behaviour/CatSounds.h"
#include "game/cats/behaviour/CatSpace.h"
#include "game/cats/behaviour/RuredLevel.h"
#include "game/house/dialogue/DialoguePanel.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/house/renovation/RenovateInfo.h"
#include "game/house/reveal/RevealPanel.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"
#include "tests/engine/sound/Ears.h"
#include "tests/game/cats/behaviour/CatsAtHome.h"

namespace game {

using namespace engine;

using Action = RuredController::CurrentActions;

TEST_F(CatsAtHome, EveryCatEndsWhatItBegins) {
    Random::Seed(7);
    storyLocks->lockXP = true;  // the panel of a new level would stop the game
    const std::vector<RuredController*> cats = {&Dive(), &MoveIn("Biscuit"), &MoveIn("Mochi")};
    // For each cat, the number of its current deed and the time at which it was first seen doing
    // it.
    std::map<RuredController*, std::pair<int, double>> since;
    std::set<Action> seen;
    const Bounds room = Room("R01").GetBounds(false);
    // A small margin is allowed at the low side only, which includes the floor, as the comparison
    // covers height too.
    const auto inside = [&](const Vector3& place) {
        return glm::all(glm::greaterThanEqual(place, room.low - 0.1f)) &&
               glm::all(glm::lessThanEqual(place, room.high));
    };
    for (double time = 0; time < 600; time += 0.2) {
        engine.Frame(0.2);
        for (RuredController* cat : cats) {
            // Adds an entry the first time a cat is seen and afterwards returns the one that is
            // there. As the names are references, the lines below write into the map.
            auto& [deed, begun] = since.try_emplace(cat, cat->Body().CurrentDeed(), time).first->second;
            // Compared before the new deed is stored in the next line. The other way round, the
            // time would never start anew, and each cat would seem stuck after 40 seconds.
            if (deed != cat->Body().CurrentDeed()) begun = time;
            deed = cat->Body().CurrentDeed();
            seen.insert(cat->CurrentAction());
            ASSERT_LT(time - begun, 40) << cat->Object().name << " is stuck in " << cat->Animator()->State();
            ASSERT_TRUE(inside(cat->Object().Position())) << cat->Object().name;
        }
    }
    EXPECT_TRUE(seen.contains(Action::RunningPropAnim));
    EXPECT_TRUE(seen.contains(Action::Idle));
}

TEST_F(CatsAtHome, ChooseFreelyAndVisitorsLeaveFurnitureAlone) {
    Wait(0.5);  // the furniture has appeared
    RuredController& cat = Dive();
    const auto choose = [&] {
        std::map<Action, int> chosen;
        // Each draw starts from the same place with the furniture free, so that one choice doesn't
        // influence the next.
        for (int i = 0; i < 3000; ++i) {
            cat.SetPosition(Room("R01").Centre());
            cat.ChooseAction();
            chosen[cat.CurrentAction()]++;
            // Gives up the piece at once, or it would count as taken in the following draws.
            if (FurnitureItem* item = cat.CurrentProp()) item->InteractionComplete(&cat);
        }
        return chosen;
    };
    // Three equally likely choices in 3000 draws give about 1000 each, with a spread of about 26,
    // so 110 leaves room for chance. A choice that never came up isn't in the map, but then the
    // others would share its draws and miss the 1000.
    for (const auto& [action, times] : choose()) EXPECT_NEAR(times, 1000, 110) << static_cast<int>(action);
    cat.isVisiting = true;
    EXPECT_FALSE(choose().contains(Action::WalkingToProp));
}

TEST_F(CatsAtHome, AMenuThatAnAlertKeepsClosedIsNotTheOneToIgnore) {
    MasterCamera& rig = *MasterCamera::Instance();
    rig.EnterRuredCam(&Dive(), instantly);
    rig.ignoreNextShowCatMenu = true;
    // The alert keeps the menu from opening. The wish to skip the next one has to wait for a menu
    // that would really have opened, so the flag is still set after the second close-up.
    Dive().Popups().ShowAlert(false);
    rig.EnterRuredCam(&Dive(), instantly);
    EXPECT_TRUE(rig.ignoreNextShowCatMenu);
}

TEST_F(CatsAtHome, PlayEarnsLessEachTime) {
    // Known numbers replace the tuning of the game, and each level gets the same bonus, so the
    // sums below don't depend on how far the cat has come.
    PlayerDataFurniture& tuning = PlayerDataManager::Instance().furniture;
    tuning.baseXP = 10;
    tuning.baseCoins = 5;
    tuning.decayXP = {1, 0.5f};
    for (CatLevel& level : CatLevelManager::Instance()->catLevels) level.xpAndCoinBonus = 0.1f;
    ReadValue(Json{{"itemId", Sofa().ItemId()}, {"itemName", "Sofa"}, {"xpMultiplier", 20}, {"coinMultiplier", 10}},
              static_cast<ShopItem&>(*Sofa().Data()), engine::Place("test"));
    int interactions = 0;
    RuredController::onFurnitureInteractionComplete->Add([&](RuredController&, FurnitureItem*) { ++interactions; });

    // Plays once from beginning to end and answers what the player gained, first the experience
    // and then the coins.
    const auto play = [&] {
        const int coins = PlayerCurrency::Instance()->Coins(), xp = PlayerLevel::Instance()->XP();
        Dive().Play().InstantFurnitureInteraction(&Sofa());
        Dive().Play().PropAnimComplete(true);
        return std::pair(PlayerLevel::Instance()->XP() - xp, PlayerCurrency::Instance()->Coins() - coins);
    };
    // Coins stay the same for two plays and then stop, while experience shrinks from play to play:
    // 16, 9, 1. The decay has two steps, and the third play is beyond them.
    EXPECT_EQ(play(), std::pair(16, 17));
    EXPECT_EQ(play(), std::pair(9, 17));
    EXPECT_EQ(play(), std::pair(1, 0)) << "worn out";
    EXPECT_EQ(interactions, 3);

    // From here the whole house is in view. The same play now earns nothing, and its event isn't
    // sent, so the count stays at 3.
    MasterCamera::Instance()->EnterPanCam(instantly);
    Frame(2);
    EXPECT_EQ(play(), std::pair(0, 0)) << "nobody looks at the cat";
    EXPECT_EQ(interactions, 3) << "in the view of the whole house, nobody hears of it either";
}

TEST_F(CatsAtHome, ThePlayersHandComesBeforeAllElse) {
    RuredController& cat = Dive();
    cat.Play().InstantFurnitureInteraction(&Sofa());
    EXPECT_FALSE(Sofa().IsAvailable());
    cat.PickUp();
    EXPECT_TRUE(Sofa().IsAvailable()) << "a cat in the hand sits nowhere";
    // Neither a new choice nor the end of the animation it was lifted from may take the cat out of
    // the hand.
    cat.ChooseAction();
    cat.Play().PropAnimComplete(true);
    EXPECT_EQ(cat.CurrentAction(), Action::Dragging);
    // The drop is a new interaction, marked as the player's own. It ends by itself, and after 15
    // seconds the cat no longer uses the sofa.
    cat.DropProp(&Sofa());
    EXPECT_EQ(cat.CurrentAction(), Action::RunningPropAnim);
    EXPECT_TRUE(cat.InteractionCausedByPlayerDrop());
    Wait(15);
    EXPECT_NE(cat.CurrentProp(), &Sofa());

    // Lifted in the middle of its celebration, it goes back and begins again.
    int celebrations = 0;
    RuredController::onCelebrateStarted->Add([&](RuredController&) { ++celebrations; });
    cat.Celebration().StartCelebration(false);
    cat.PickUp();
    cat.DropGroundComplete();
    EXPECT_EQ(cat.CurrentAction(), Action::WalkToCelebate);
    Wait(10);
    // One for the start before it was lifted, one for the start after it has walked back.
    EXPECT_EQ(celebrations, 2);
}

TEST_F(CatsAtHome, WhatIsCutShortNeitherPaysNorEndsWhatFollows) {
    Wait(0.5);  // the furniture has appeared
    RuredController& cat = Dive();
    int interactions = 0, celebrated = 0;
    RuredController::onFurnitureInteractionComplete->Add([&](RuredController&, FurnitureItem*) { ++interactions; });
    RuredController::onCelebrateAnimationComplete->Add([&](RuredController&) { ++celebrated; });
    // The second piece takes over while the first is still in use. The cat has to belong to the
    // new one a second later, without having completed either.
    for (FurnitureItem* item : {&Sofa(), Furniture("R01").LoadedItems().at(1)}) {
        cat.Play().InstantFurnitureInteraction(item);
        Wait(1);
        EXPECT_EQ(cat.CurrentProp(), item);
    }
    EXPECT_EQ(interactions, 0);
    EXPECT_TRUE(Sofa().IsAvailable());

    // From the sofa it gets down first. A second level meanwhile is celebrated anew, and to its end.
    cat.Play().InstantFurnitureInteraction(&Sofa());
    Wait(1);
    // The second call comes two seconds into the first celebration. It has to replace it: an end
    // of the first that still arrived would be counted too early.
    for (int level = 0; level < 2; ++level) {
        cat.Celebration().StartCelebration(false);
        EXPECT_TRUE(Sofa().IsAvailable());
        Wait(2);
        EXPECT_EQ(celebrated, 0);
    }
    EXPECT_NEAR(cat.Object().Position().y, Room("R01").GroundHeight(true), 0.1f);
    Wait(15);
    // Started twice, but completed once.
    EXPECT_EQ(celebrated, 1);
    EXPECT_NE(cat.CurrentAction(), Action::Celebrate);
}

TEST_F(CatsAtHome, TheLevelOverACatGoesEvenIfItsEarningsHideIt) {
    // Also looks at hidden children. A level that was merely switched off by the words would still
    // be found, and that is the point of this test.
    const auto shown = [&] { return Dive().Object().GetInChildren<RuredLevel>(true) != nullptr; };
    Dive().Popups().ShowLevelFor(2);
    EXPECT_TRUE(shown());
    Dive().Popups().ShowEarned(10, 10);
    Wait(4);
    EXPECT_FALSE(shown());
}

TEST_F(CatsAtHome, TheLevelOverACatCoversNoWords) {
    // Unlike in the test before, hidden children are left out here: this is about what the player
    // sees.
    const auto isSeen = [&] { return Dive().Object().GetInChildren<RuredLevel>() != nullptr; };
    Dive().Popups().ShowEarned(10, 10);
    Dive().Popups().ShowLevel();
    Wait(1);
    Dive().Popups().ShowEarned(10, 10);
    // Three seconds after the first words, but two after the second. The level may return only
    // when the later ones are gone, which is so after another two seconds.
    Wait(2);
    EXPECT_FALSE(isSeen()) << "the second words are still there";
    Wait(2);
    EXPECT_TRUE(isSeen()) << "the player still holds it";

    // What it had to say is over by then.
    Dive().Popups().ShowEarned(10, 10);
    // Shown for one second, all of it covered by the words. It mustn't turn up late when they go,
    // so the next four seconds are checked in small steps.
    Dive().Popups().ShowLevelFor(1);
    for (int i = 0; i < 40; ++i) {
        Wait(0.1);
        EXPECT_FALSE(isSeen()) << i;
    }
}

TEST_F(CatsAtHome, TheLevelOverACatCoversNoHat) {
    // Shows the level anew each time and waits a frame, so that it is placed for what the cat
    // wears at that moment.
    const auto height = [&] {
        Dive().Popups().ShowLevelFor(2);
        Frame();
        return Dive().Object().GetInChildren<RuredLevel>()->Object().LocalPosition().y;
    };
    const float before = height();
    Dive().AddHatToRured("HAT0001", false);
    EXPECT_GT(height(), before + 0.5f);
    Dive().RemoveHatFromRured(false);
    // Exactly the same height as at first, so a hat leaves no remainder behind.
    EXPECT_EQ(height(), before);
}

TEST_F(CatsAtHome, AFullRoomLosesItsLastCat) {
    MoveIn("Biscuit");
    MoveIn("Mochi");
    while (Room("R01").GetTotalKittiesFromRoom() <= Room("R01").RoomKitties()->TotalNumberOfCats())
        MoveIn(RuredManager::Instance()
                   ->kitties[static_cast<size_t>(Room("R01").GetTotalKittiesFromRoom()) + 5]
                   ->Attributes()
                   ->GeneratedOrUserDefinedName());
    // Kept before the count is checked, as the cat is no longer among those of the room
    // afterwards. The loop above went on until there was one cat more than the room takes.
    const CatRecord last = Room("R01").RoomKitties()->KittiesInRoom().back()->Record();
    HouseCats::CheckRoomCatCounts();
    EXPECT_FALSE(last->placed);
    EXPECT_FALSE(Room("R01").IsCatInRoom(last->catId));
    EXPECT_TRUE(Room("R01").IsCatInRoom("S0000"));
}

TEST_F(CatsAtHome, AStrayTakesNoPlaceUntilItStays) {
    // The loop of moves is counted relative to the cats that live here anyway: a visitor changes
    // nothing, the same cat adds one once it moves in.
    const int before = Room("R01").GetTotalKittiesFromRoom();
    RuredController& stray = MoveIn("Biscuit");
    stray.Attributes()->SetVisiting(true);
    EXPECT_EQ(Room("R01").GetTotalKittiesFromRoom(), before);
    stray.Attributes()->MoveIn("R01");
    EXPECT_EQ(Room("R01").GetTotalKittiesFromRoom(), before + 1);
}

TEST_F(CatsAtHome, OpenARoomByTheirLevels) {
    const auto status = [] { return Room("R03").RenovateInfo()->CurrentStatus(); };
    const std::vector<RuredController*> cats = {&Dive(), &MoveIn("Biscuit"), &MoveIn("Mochi")};
    for (const RuredController* cat : cats) {
        // Asked before each cat gets its level, so the room is seen locked with none, one and two
        // of them grown, and open only after the third.
        EXPECT_EQ(status(), RenovateInfo::RenovateStatus::Locked);
        cat->Attributes()->SetLevel(5);
        // The status is asked right after the levels are saved, with no frame in between.
        PlayerKitties::Instance()->SaveCats();
    }
    EXPECT_EQ(status(), RenovateInfo::RenovateStatus::Unlocked);
}

// Whoever jumps up while the player goes to another room is found on top, and not inside.
TEST_F(CatsAtHome, RestWhereHeadsAndTailsHaveRoom) {
    RuredController& other = MoveIn("Mochi");
    other.SetPosition(Room("R01").Centre());
    // Asks for a place 1 away from the other cat and has to get one at least 1.4 away, as bodies
    // reach beyond the positions.
    const Vector3 beside = CatSpace(Dive()).FreePlaceNear(other.Object().Position() + Vector3(1, 0, 0));
    EXPECT_GE(glm::distance(beside, other.Object().Position()), 1.4f);
    const Bounds floor = Room("R01").GetBounds(true);
    for (const float along : {0.2f, 0.5f, 0.8f}) {
        // Only 0.4 from the wall, tried at three places along it. The answer has to keep 1 away,
        // or the head or tail would be in the wall.
        const Vector3 atTheWindow(floor.low.x + 0.4f, 0, glm::mix(floor.low.z, floor.high.z, along));
        EXPECT_GE(CatSpace(Dive()).FreePlaceNear(atTheWindow).x - floor.low.x, 1);
    }
}

TEST_F(CatsAtHome, LeapAsideForFurniture) {
    const std::string bed = "00017a";
    RuredController& onSofa = MoveIn("Mochi");
    Wait(0.5);  // the furniture has appeared
    onSofa.Play().InstantFurnitureInteraction(&Sofa());
    const Vector3 middle = Room("R01").Centre();
    // Puts Dive back on walkable floor near the middle of the room, since the leap before has
    // moved it. The value is taken without a check, so the room needs floor within 3 of its
    // centre.
    const auto rest = [&] {
        Dive().SetPosition(SampleNavigation(middle, 3, -1).value());
        Dive().Rest().ForceIdle(5);
        Frame(2);
    };
    const auto expectAside = [&](const FurnitureItem& piece) {
        // Gives the leap time to end, as during it the cat is neither on its old place nor down on
        // the new one.
        Wait(0.6);
        const Footprint floor = Footprint::Of(piece);
        const Vector3 at = Dive().Object().Position();
        const Vector2 place(at.x, at.z);
        // Clamping gives the point of the footprint that is nearest to the cat. For a piece from 0
        // to 2 and a cat at 2.5 and 1, that is 2 and 1, half a unit away. A cat inside is its own
        // nearest point, with distance 0. The centre has to be farther away than the radius of its
        // body.
        EXPECT_GT(glm::distance(place, glm::clamp(place, floor.low, floor.high)), NavSurface::agentRadius);
        EXPECT_LT(at.y, 0.1f);
        EXPECT_EQ(onSofa.CurrentProp(), &Sofa()) << "whoever uses another piece stays there";
    };

    rest();
    // Right where the cat rests. Place wants the room's coordinates, so the room's position is
    // taken off.
    FurnitureItem& piece = Place("R01", bed, Dive().Object().Position() - Room("R01").Object().Position());
    expectAside(piece);
    // Again when the finger shifts it.
    rest();
    ItemPlacement::Instance()->EditAllFurnitureItems(&piece);
    ItemPlacementGuide& guide = *ItemPlacement::Instance()->CurrentlySelectedFurniture();
    for (const Vector3& way : {Vector3(-1, 0, 0), Vector3(1, 0, 0), Vector3(0, 0, 1)}) {
        // The cat waits two away on the side to which the piece then moves by one, so the piece
        // comes closer to it in each direction.
        Dive().SetPosition(piece.Object().Position() + 2.f * way);
        Dive().Rest().ForceIdle(0);
        guide.MoveTo(piece.Object().Position() + way);
        expectAside(piece);
    }
}

// Several cats, or one of them would take any place for free.
TEST_F(CatsAtHome, WaitWhereTheyAreInARoomWithoutFloor) {
    RuredController &other = MoveIn("Mochi"), &third = MoveIn("Biscuit");
    storyLocks->lockXP = true;            // a new level would stop the time
    const std::string basket = "00001a";  // 2 by 2
    const Vector2 size = Room("R01").RoomSize();
    Furniture("R01").ClearRoom(true);
    // Covers the floor with baskets of 2 by 2. The last row is pushed back to the wall: in a room
    // 9 wide, the centres are at 1, 3, 5, 7 and 8, so the last two overlap and no gap is left.
    for (float x = 1; x < size.x + 1; x += 2)
        for (float z = 1; z < size.y + 1; z += 2)
            Place("R01", basket, {-std::min(x, size.x - 1), 0, -std::min(z, size.y - 1)});
    Frame(2);
    FurnitureItem& bed = *Furniture("R01").LoadedItems().front();
    // One cat sleeps in a basket, and the other two are put in the middle, where all is covered as
    // well.
    other.Play().InstantFurnitureInteraction(&bed);
    for (RuredController* cat : {&Dive(), &third}) {
        cat->SetPosition(Room("R01").Centre());
        cat->ChooseAction();
    }
    Wait(40);
    // It has finished its play but has no floor to get down to, so it idles at the very spot where
    // the basket had put it.
    EXPECT_EQ(other.CurrentAction(), Action::Idle);
    EXPECT_EQ(other.Object().Position(), bed.AnimationOffsetAnchor().position) << "not in the next piece";
    EXPECT_GT(glm::distance(third.Object().Position(), Dive().Object().Position()), 0.9f) << "one inside another";

    const Vector3 before = Dive().Object().Position();
    Furniture("R01").ClearRoom(true);
    Wait(2);
    EXPECT_LT(other.Object().Position().y, 0.1f) << "it floats where its basket was";
    // Cats choose by chance when to set out, so it gets up to two minutes and the test goes on as
    // soon as it has moved.
    for (int i = 0; i < 120 && Dive().Object().Position() == before; ++i) Wait(1);
    EXPECT_NE(Dive().Object().Position(), before);
}

// Dressers, onto which they jump, fireplaces, which they use from the other side, and screens, also from this one.
TEST_F(CatsAtHome, GetOutOfANarrowCornerBehindFurniture) {
    storyLocks->lockXP = true;
    for (const std::string piece : {"00033a", "00043a", "00044a"}) {
        Furniture("R01").ClearRoom(true);
        Place("R01", piece, {-9.5f, 0, -6.5f});
        // Turned by 90 degrees, this one closes the other side of the corner in which the cat is
        // put.
        Place("R01", piece, {-8.5f, 0, -7.5f}, 90);
        Frame(2);
        const auto isOut = [&] { return Dive().NavMeshAgent()->Reaches(Room("R01").Centre()); };
        Dive().SetPosition(Room("R01").Object().Position() + Vector3(-10, 0, -8));
        Dive().ChooseAction();
        // Makes sure that the cat is really shut in. If it could walk out, the test would pass
        // without showing anything.
        ASSERT_FALSE(isOut());
        // Up to three minutes, as the cat may choose to rest several times before it tries to
        // leave.
        for (int i = 0; i < 180 && !isOut(); ++i) Wait(1);
        EXPECT_TRUE(isOut()) << piece;
    }
}

// Whoever sets out for what it can't reach arrives at once, and stands frozen in its step.
TEST_F(CatsAtHome, RestWhereFurnitureShutsThemIn) {
    Furniture("R01").ClearRoom(true);
    Place("R01", "00043a", {-9.5f, 0, -7.5f});
    Place("R01", "00002a", {-9.5f, 0, -8.5f});
    Frame(2);
    // Both ways to choose a deed without furniture. They have to see that there is nowhere to go
    // and turn to Idle in the same call, and still be there a second later.
    const std::vector<std::function<void()>> choices = {[&] { Dive().Rest().Idle(); },
                                                        [&] { Dive().MoveToRandomDestination(); }};
    for (const auto& choose : choices) {
        Dive().SetPosition(Room("R01").Object().Position() + Vector3(-10.5f, 0, -8.5f));
        choose();
        EXPECT_EQ(Dive().CurrentAction(), Action::Idle);
        Wait(1);
        EXPECT_EQ(Dive().CurrentAction(), Action::Idle);
    }
}

TEST_F(CatsAtHome, LeapOverFurnitureOnlyWhereTheyAreShutIn) {
    const std::string tub = "00019a";  // 4 by 2
    Furniture("R01").ClearRoom(true);
    Place("R01", tub, {-9, 0, -4});
    Place("R01", tub, {-6, 0, -7}, 90);
    Frame(2);
    const Vector3 corner = Room("R01").Object().Position() + Vector3(-8.5f, 0, -6.5f);
    // Tried repeatedly, so that a leap that came by chance would most likely be noticed. Here the
    // cat can't reach the corner but has the rest of the room, which is no reason to leap.
    for (int i = 0; i < 20; ++i) {
        Dive().SetPosition(Room("R01").Object().Position() + Vector3(-6, 0, -4));
        ASSERT_FALSE(Dive().NavMeshAgent()->Reaches(corner));
        EXPECT_FALSE(Dive().Play().HopAside());
    }
    // The same two tubs, but now the cat is on the narrow side of them.
    Dive().SetPosition(corner);
    EXPECT_TRUE(Dive().Play().HopAside());
}

TEST_F(CatsAtHome, GetDownWhereNoWallIsBeforeTheirHeads) {
    // How far the nose is ahead of the position of a cat.
    constexpr float toNose = 0.65f;
    const Bounds floor = Room("R01").GetBounds(true);
    // One place near each of the four walls, with the turn that goes with it.
    const std::vector<std::pair<Vector3, float>> besideWalls = {
        {{-2, 0, -5}, 90}, {{-9, 0, -5}, 270}, {{-5, 0, -2}, 0}, {{-5, 0, -7}, 180}};
    for (const std::string piece : {"00001a", "00119a"})
        for (const auto& [place, yaw] : besideWalls) {
            Furniture("R01").ClearRoom(true);
            FurnitureItem& basket = Place("R01", piece, place, yaw);
            Frame(2);
            basket.OpenFreeSide();
            const Vector3 exit = basket.ExitPosition().position;
            // Who gets down looks away from the basket, so the nose lies farther along the line
            // from the basket to the exit. With the exit 1.5 from the middle, it is at 2.15, and
            // this point has to be within the room as well.
            const Vector3 nose = exit + toNose * glm::normalize(exit - basket.Object().Position());
            EXPECT_TRUE(nose.x > floor.low.x && nose.x < floor.high.x && nose.z > floor.low.z && nose.z < floor.high.z)
                << piece << " that faces " << yaw;
        }
}

TEST_F(CatsAtHome, GetDownToTheFloorAlsoFromWhatFacesOutOfTheRoom) {
    const std::vector<std::pair<std::string, Vector3>> aroundIt = {
        {"00025a", {-7, 0, -2}}, {"00060a", {-10, 0, -3}}, {"00025a", {-9, 0, -6}}};
    // First the sacks stand alone, then with other pieces around them, so that the nearest free
    // floor is farther off.
    for (const bool floorIsFar : {false, true}) {
        Furniture("R01").ClearRoom(true);
        FurnitureItem& sacks = Place("R01", "00060a", {-10, 0, -1});
        if (floorIsFar)
            for (const auto& [piece, place] : aroundIt) Place("R01", piece, place);
        Wait(0.5);  // the furniture has appeared
        Dive().Play().SleepOnProp(&sacks);
        Wait(2);
        // Ends the sleep without completing it. The cat then has to leave the piece by itself.
        Dive().Play().PropAnimComplete(false);
        Wait(4);
        EXPECT_FALSE(Dive().Body().HasToGetDown());
        // It isn't enough that the cat thinks it is down: there has to be walkable floor within
        // 0.1 of it.
        EXPECT_TRUE(SampleNavigation(Dive().Object().Position(), 0.1f, Room("R01").NavMeshMask()));
    }
}

TEST_F(CatsAtHome, ComeToTheSideOfAPieceToWhichAWayLeads) {
    Furniture("R01").ClearRoom(true);
    Place("R01", "00033a", {-9, 0, -2});
    FurnitureItem& post = Place("R01", "00002a", {-9, 0, -1}, 90);
    Frame(2);
    Dive().SetPosition(Room("R01").Centre());
    const auto isReached = [&] { return Dive().NavMeshAgent()->Reaches(post.EntryPosition().position); };
    // Without a cat, a side is chosen by the free place alone, and here that is the closed corner.
    // This shows that the second call, which knows who comes, makes the difference.
    post.OpenFreeSide();
    ASSERT_FALSE(isReached()) << "the corner behind it is shut off";
    post.OpenFreeSide(&Dive());
    EXPECT_TRUE(isReached());
}

TEST_F(CatsAtHome, StandStillWhileNobodyLooks) {
    MasterCamera& camera = *MasterCamera::Instance();
    RuredController& cat = Dive();
    // Counted from the end of the walk, so that the player leaves at different moments of getting
    // onto the sofa.
    for (const double moment : {0.0, 0.5, 0.9, 1.3}) {
        cat.SetPosition(Room("R01").Centre());
        cat.Play().MoveToSetProp(&Sofa());
        // Ends when the cat arrives, or after 900 frames, so that the test can't hang.
        for (int frame = 0; frame < 900 && cat.CurrentAction() == Action::WalkingToProp; ++frame) Frame();
        Wait(moment);
        camera.EnterRoomCam(&Room("R02"), instantly);
        // Whatever was under way may settle first. From then on the position has to stay exactly
        // the same.
        Wait(0.5);
        const Vector3 place = cat.Object().Position();
        Wait(5);
        EXPECT_EQ(cat.Object().Position(), place);
        camera.EnterRoomCam(&Room("R01"), instantly);
        // Back in the room the cat has to finish what was interrupted: it ends asleep, on the
        // anchor of the sofa and not beside it.
        for (int frame = 0; frame < 300 && cat.Animator()->State() != "Napping"; ++frame) Frame();
        EXPECT_LT(glm::distance(cat.Object().Position(), Sofa().AnimationOffsetAnchor().position), 0.01f) << moment;
    }
}

TEST_F(CatsAtHome, ATreatComesBeforeAllElse) {
    RuredController& cat = Dive();
    std::string heard;
    RuredController::onTreatGiven->Add([&](RuredController&) { heard += "given "; });
    RuredController::onTreatAnimationComplete->Add([&](RuredController&) { heard += "eaten "; });
    SceneObject& dish = SceneObject::Create("Treat");
    dish.SetPosition(Room("R01").Centre() + Vector3(2, 0, 1));
    // A reference that becomes empty when the treat is destroyed. A plain pointer couldn't be
    // asked for that at the end.
    const Ref<RuredTreat> treat = &dish.Add<RuredTreat>();

    cat.Play().InstantFurnitureInteraction(&Sofa());
    // Called while the cat uses the sofa, which it has to give up at once and not only when it
    // arrives.
    cat.Treat().MoveToTreat(treat.Get(), false);
    EXPECT_TRUE(Sofa().IsAvailable());
    EXPECT_EQ(cat.CurrentAction(), Action::WalkingToTreat);
    // Up to 20 seconds for the way and as many for the meal. Both loops end as soon as the next
    // event is heard.
    for (int i = 0; i < 200 && heard.empty(); ++i) Wait(0.1);
    EXPECT_LT(glm::distance(cat.Object().Position(), dish.Position()), 0.1f);
    for (int i = 0; i < 200 && heard == "given "; ++i) Wait(0.1);
    // The text holds the events in the order in which they came, so this also fails if one came
    // twice.
    EXPECT_EQ(heard, "given eaten ");
    EXPECT_FALSE(treat);
    EXPECT_LT(cat.CurrentAction(), Action::Dragging) << "free again";
}

TEST_F(CatsAtHome, TheLightOfATreatLiesOnTheFloorAlsoWhileACatLeans) {
    Dive().Treat().ShowAura();
    Dive().Object().SetRotation(FromEuler({50, 30, 0}));
    Frame();
    // What points up for the rings has to point up in the world too. A y of at least 0.999 allows
    // a tilt of about 2.5 degrees, while the cat itself leans by 50.
    EXPECT_NEAR((PartOf(Dive().Object(), "TreatAura/Rings").Rotation() * Vector3(0, 1, 0)).y, 1, 1e-3f);
}

TEST_F(CatsAtHome, PurrWhileTheyNapAndMunchWhileTheyEat) {
    // Asks the other way round: a clip that may not be played again yet has been played just now.
    // This works without listening to the sound itself.
    const auto heard = [](const char* clip) {
        return !CVAudioManager::CanPlayClip(SoundLibrary::Current().FindClip(clip), 60);
    };
    RuredController& cat = Dive();
    cat.Play().InstantFurnitureInteraction(&Sofa());
    Wait(0.5);
    ASSERT_EQ(cat.Animator()->State(), "Napping");
    EXPECT_TRUE(heard("purr 1") || heard("purr 2"));

    SceneObject& dish = SceneObject::Create("Treat");
    dish.SetPosition(Room("R01").Centre());
    cat.Treat().MoveToTreat(&dish.Add<RuredTreat>(), true);
    for (const auto& [state, clip] : {std::pair("Eating", "munching"), {"TreatEnd", "licking lips"}}) {
        // Checked before the state begins as well, so that the sound is known to come with it and
        // not from earlier.
        EXPECT_FALSE(heard(clip)) << state;
        for (int i = 0; i < 100 && cat.Animator()->State() != state; ++i) Wait(0.1);
        EXPECT_TRUE(heard(clip)) << state;
    }
}

TEST_F(CatsAtHome, AreHeardFromWhereTheyAreAsLongAsTheyAreThere) {
    MasterCamera::Instance()->EnterRoomCam(&Room("R01"), instantly);
    const Ears ears;
    RuredController& cat = Dive();
    SceneObject& dish = SceneObject::Create("Treat");
    dish.SetPosition(Room("R01").Centre());
    cat.Treat().MoveToTreat(&dish.Add<RuredTreat>(), true);
    // Goes on as soon as the munching has begun, since its loudness can only be compared while it
    // is heard.
    for (int i = 0; i < 100 && ears.Begun("munching") == 0; ++i) Wait(0.1);
    const float near = ears.Loudness("munching");
    EXPECT_GT(near, 0);
    // The listener moves away, not the cat. The sound has to get quieter by the distance alone.
    engine.sound.listener.position = dish.Position() + Vector3(0, 0, 100);
    EXPECT_LT(ears.Loudness("munching"), near / 2);
    // The meal has to be over before the cat is sent to the sofa.
    for (int i = 0; i < 100 && cat.Treat().GetTreat(); ++i) Wait(0.1);

    cat.Play().InstantFurnitureInteraction(&Sofa());
    Wait(0.5);
    EXPECT_GT(ears.Loudness("purr"), 0);
    // The cat goes while the sofa stays. The sound has to end with the cat, though it was begun by
    // a play on that piece.
    cat.Object().Destroy();
    Frame();
    EXPECT_EQ(ears.Loudness("purr"), 0) << "the empty sofa purred on";
}

TEST_F(CatsAtHome, MeowFromWhereTheyAreEachWithItsOwnVoice) {
    const std::vector<RuredController*> cats = {&Dive(), &MoveIn("Biscuit"), &MoveIn("Mochi")};
    Frame();
    EXPECT_EQ(engine.sound.listener.position, MasterCamera::Instance()->MainCam()->Object().Position());
    std::set<float> voices;
    for (RuredController* cat : cats) {
        // Of many meows, the middle is its voice.
        float lowest = 2, highest = 0;
        for (int i = 0; i < 30; ++i, Frame()) {
            // Null when the cat makes no sound this time. Such tries are left out, which is why
            // there are thirty of them.
            const SoundSource* meow = MeowInHouse(*cat);
            if (!meow) continue;  // this one was heard just now
            EXPECT_TRUE(meow->settings.inWorld);
            EXPECT_EQ(meow->settings.position, cat->Object().Position());
            lowest = std::min(lowest, meow->settings.pitch);
            highest = std::max(highest, meow->settings.pitch);
        }
        // A ratio of 1.06 is about one semitone, so the meows of one cat stay within roughly that.
        EXPECT_LT(highest / lowest, 1.063f);
        voices.insert(lowest);
    }
    // The lowest pitch stands for the voice of each cat. At least two of the three have to differ
    // by more than the 0.03.
    EXPECT_GT(*voices.rbegin() - *voices.begin(), 0.03f);
    MasterCamera::Instance()->EnterPanCam(instantly);
    EXPECT_FALSE(MeowInHouse(Dive())) << "from so far away";
}

TEST_F(CatsAtHome, AreFoundAsleepAndNobodyInTwoBeds) {
    EXPECT_TRUE(Dive().Sleeping()) << "the player has just come home";
    FurnitureItem* bed = Dive().CurrentProp();
    Dive().Play().PropAnimComplete(false);
    EXPECT_FALSE(Dive().Sleeping());
    Dive().Play().InstantFurnitureInteraction(bed);
    EXPECT_TRUE(Dive().Sleeping()) << "also where it went by itself";

    MoveIn("Biscuit");
    // Sends the cats of the room to sleep although Dive is asleep already. It has to leave its old
    // bed before it gets another, or it would be counted in two.
    Room("R01").SetSleepingKitties();
    // For each cat, the number of pieces that hold it. Pieces answer yes or no, which adds 1 or 0.
    std::map<const RuredController*, int> beds;
    for (const RuredController* cat : Room("R01").RoomKitties()->KittiesInRoom())
        for (const FurnitureItem* item : Furniture("R01").LoadedItems()) beds[cat] += item->IsRuredOnFurniture(cat);
    EXPECT_GT(beds[&Dive()], 0);
    for (const auto& [cat, count] : beds) EXPECT_LE(count, 1) << cat->Object().name;
    EXPECT_TRUE(Dive().Sleeping());
}

TEST_F(CatsAtHome, SleepInTheChairThatStandsWhereTheyWouldLieBeforeTheFire) {
    Furniture("R01").ClearRoom(true);
    Frame();
    FurnitureItem& fire = Place("R01", "00043a", {-5, 0, -8});
    EXPECT_TRUE(fire.IsAvailable());
    EXPECT_TRUE(fire.IsAvailableForDrop());
    // Stands before the fire, where a cat would lie. The fire is then closed to those who walk
    // there and to those who are dropped.
    FurnitureItem& chair = Place("R01", "00027a", {-6, 0, -6}, 180);
    EXPECT_FALSE(fire.IsAvailable());
    EXPECT_FALSE(fire.IsAvailableForDrop());
    // With the fire closed, the chair is the one place left to sleep.
    Room("R01").SetSleepingKitties();
    EXPECT_EQ(Dive().CurrentProp(), &chair);

    // It comes to stand there while a cat is on its way.
    Furniture("R01").RemoveItemFromRoom(&chair, true);
    chair.Object().Destroy();
    Dive().SetPosition(Room("R01").Centre() + Vector3(0, 0, 3));
    Dive().Play().MoveToSetProp(&fire);
    Frame(2);
    // This time the cat has already set out for the fire, so it isn't enough to check the place at
    // the start. For ten seconds it may not be found playing there.
    Place("R01", "00027a", {-5, 0, -6}, 180);
    for (int i = 0; i < 100; ++i) {
        Wait(0.1);
        EXPECT_FALSE(Dive().CurrentAction() == Action::RunningPropAnim && Dive().CurrentProp() == &fire);
    }
}

// Reads what somebody says to the player, and answers who it was and the words; empty while nobody speaks.
static std::string ReadDialogue() {
    DialoguePanel& dialogue = PanelOf<DialoguePanel>();
    if (!dialogue.Object().ActiveInHierarchy()) return "";
    const auto text = [&](const char* label) { return TextIn(dialogue.Object(), label); };
    const std::string said = text("CharacterName") + ": " + text("DialogueText");
    // Closed after the words are read, so that a second call answers with nothing unless somebody
    // speaks again.
    dialogue.CloseDialogue();
    return said;
}

TEST_F(CatsAtHome, AHeroCatWelcomesThePlayerOnce) {
    House().SetRenovatedRoom("R02");
    Wait(10);
    // Opens the close-up of a cat and answers what it says there. The wait at the end lets the
    // panel go before the next look.
    const auto look = [&](RuredController& cat) {
        MasterCamera::Instance()->EnterRuredCam(&cat, instantly);
        Wait(1);
        const std::string said = ReadDialogue();
        Wait(1);
        return said;
    };
    RuredController& vivad = *Room("R02").RoomKitties()->KittiesInRoom().at(0);
    // She may reach a new level before anybody has looked at her.
    NewCatRoom& stage = *NewCatRoom::Instance();
    // Shows her on the stage for a new level. This may neither bring up her welcome nor use it up,
    // as the next look still expects it.
    stage.ConfigureRoom(vivad.Record(), true);
    Wait(1);
    EXPECT_EQ(ReadDialogue(), "");
    stage.ClearRoom();
    EXPECT_EQ(look(vivad), "Vivad: " + Translation::Get("Cats/S1000/Introduction"));
    EXPECT_EQ(look(Dive()), "");
    // Other words in between, since nobody says the same twice in a row.
    PanelOf<DialoguePanel>().ShowDialogue(DialogueCharacters::Dive, {.term = "Cats/UnknownName"});
    Wait(1);
    EXPECT_EQ(ReadDialogue(), "Dive: Who is it?");
    Wait(1);
    // Dive's words came in between, so the silence here means that the welcome is given once, and
    // not that a repetition was held back.
    EXPECT_EQ(look(vivad), "");
}

TEST_F(CatsAtHome, TacoIsMetOnTheFirstVisitToHisRoom) {
    House().SetRenovatedRoom("R04");
    Wait(10);
    // The newly renovated room is announced first, and this panel has to be gone before the visits
    // are tried.
    PanelOf<RevealPanel>().Hide();
    Wait(1);
    MasterCamera& camera = *MasterCamera::Instance();
    for (const bool first : {true, false}) {
        // Going through another room makes each round a visit of its own. The first one leads to
        // his close-up and his words, the second to neither.
        camera.EnterRoomCam(&Room("R01"), instantly);
        camera.EnterRoomCam(&Room("R04"), instantly);
        Wait(2);
        EXPECT_EQ(camera.CurrentRuredCamRured() != nullptr, first);
        EXPECT_EQ(ReadDialogue(), first ? "Taco: " + Translation::Get("Cats/S3000/Introduction") : "");
        Wait(1);
    }
}

}  // namespace game
