// Cats that use furniture, the joy that wears off, and furniture that lets the player see through.

#include "engine/physics/SphereCollider.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/furniture/FurnitureBlocker.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using namespace engine;
using Type = FurnitureItem::PropInteractionTypes;

class FurnitureItemTest : public HouseFixture {
protected:
    FurnitureItemTest() { EnterHouse(); }

    static RuredController& NewCat() { return SceneObject::Create("Cat").Add<RuredController>(); }
};

// The factors in decayXP apply in turn: the first use pays 10 * 1 = 10, the second 9 * 0.5 = 4.5,
// rounded to 5, and past the end of the list there is nothing.
TEST_F(FurnitureItemTest, WearsOutAndRecovers) {
    PlayerDataManager::Instance().furniture.decayXP = {1, 0.5f};
    PlayerDataManager::Instance().furniture.resetXPDuration = 15;
    FurnitureItem& lamp = Place("R01", "00007a", {-1, 0, -1});
    EXPECT_EQ(lamp.AddInteraction(10), 10);
    EXPECT_EQ(lamp.AddInteraction(9), 5);
    EXPECT_EQ(lamp.AddInteraction(10), 0);

    // Another copy, as after the next start, is worn out as well.
    FurnitureItem& copy = Place("R01", "00007a", {-1, 0, -2});
    // The copy has never been used itself, so the wear must belong to the item's id and not to the
    // single piece.
    EXPECT_EQ(copy.AddInteraction(10), 0);
    // Exactly the resetXPDuration set above, which counts in minutes; at that moment the piece
    // pays in full again.
    Time::SetUtc(Time::UtcNow() + TimeSpan::FromMinutes(15));
    Frame();
    EXPECT_EQ(lamp.AddInteraction(10), 10);
}

TEST_F(FurnitureItemTest, HasPlaceForOneCatAtATime) {
    FurnitureItem& sofa = Place("R01", "00028a", {-5, 0, -5});
    RuredController &first = NewCat(), &second = NewCat();
    // The goal lies far off, which tells a cat on its way from one that has arrived: the sofa is
    // reserved against other walkers but open to a drop.
    first.Now() = {.action = CurrentActions::WalkingToProp, .goal = Vector3(50, 0, 0), .prop = &sofa};
    sofa.RuredWalkingToProp(&first);
    EXPECT_FALSE(sofa.IsAvailable());
    EXPECT_TRUE(sofa.IsAvailableForDrop());  // the first one is still far away

    // The dropped cat takes the place over from the one still walking.
    sofa.InteractionBegan(&second, Type::Drop);
    EXPECT_FALSE(sofa.IsRuredOnFurniture(&first));
    second.Now() = {.action = CurrentActions::RunningPropAnim, .prop = &sofa};
    EXPECT_FALSE(sofa.IsAvailableForDrop());

    // The cat goes without ending its interaction, and the sofa must still be free a frame later.
    second.Object().Destroy();
    Frame();
    EXPECT_TRUE(sofa.IsAvailable());
}

TEST_F(FurnitureItemTest, ShowsItsVariantsInTurn) {
    FurnitureItem& sofa = Place("R01", "00028a", {-5, 0, -5});
    std::vector<int> seen;
    // Left alone, the variants alternate 1, 0, 1 and would go on with 0; the force holds the last
    // two at 1.
    for (bool forced : {false, false, false, true, true}) {
        if (forced) sofa.SetForceToUseAnimationB(true);
        sofa.InteractionBegan(&NewCat(), Type::WalkUp);
        seen.push_back(sofa.CurrentPropCycle());
    }
    EXPECT_EQ(seen, (std::vector<int>{1, 0, 1, 1, 1}));
}

TEST_F(FurnitureItemTest, SwellsWhileACatMayBeDroppedOnIt) {
    FurnitureItem& sofa = Place("R01", "00028a", {-5, 0, -5});
    const auto size = [&] { return sofa.PulseAnchor()->LocalScale().x; };
    sofa.SetPulsing(true);
    // One beat lasts a second: up to 1.1 at its middle and back to 1 at its end.
    Wait(0.5);
    EXPECT_NEAR(size(), 1.1f, 0.01f);
    Wait(0.5);
    EXPECT_NEAR(size(), 1, 0.01f);
    // Stops in the middle of a swell, so the exact 1 below shows that the size is reset at once,
    // without another frame.
    Wait(0.3);
    sofa.SetPulsing(false);
    EXPECT_EQ(size(), 1);
}

TEST_F(FurnitureItemTest, StaysSeeThroughAsLongAsAnyCatStandsBehindIt) {
    FurnitureItem& sofa = Place("R01", "00028a", {-5, 0, -5});
    const FurnitureItem& rug = Place("R01", "00016a", {-5, 0, -5});
    const auto block = [&]() -> SceneObject& {
        SceneObject& ball = SceneObject::Create("Ball");
        ball.SetPosition(sofa.Object().Position());
        // Switched off while it is put together, so that it goes live with its collider, already a
        // trigger, and its FurnitureTreatCollider both in place.
        ball.SetActive(false);
        ball.Add<SphereCollider>().SetTrigger(true);
        ball.Add<FurnitureTreatCollider>();
        ball.SetActive(true);
        return ball;
    };
    SceneObject &first = block(), &second = block();
    Frame(2);
    EXPECT_TRUE(sofa.IsTransparent());
    EXPECT_FALSE(rug.IsTransparent()) << "it hides nobody";
    // The two balls leave in different ways, one destroyed and one moved off. The sofa may turn
    // solid only after the second, so one departure must not undo what the other ball still
    // causes.
    first.Destroy();
    Frame(2);
    EXPECT_TRUE(sofa.IsTransparent());
    second.SetPosition({100, 0, 0});
    Frame(2);
    EXPECT_FALSE(sofa.IsTransparent());
}

}  // namespace game
