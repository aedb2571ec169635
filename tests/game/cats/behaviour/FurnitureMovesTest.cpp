// What cats do at one piece of furniture and at no other.

#include "engine/animation/Animator.h"
#include "engine/navigation/NavAgent.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/furniture/FurnitureMoves.h"
#include "tests/game/cats/behaviour/CatsAtHome.h"

namespace game {

using namespace engine;

// Gazing and sitting are what cats do anywhere.
TEST_F(CatsAtHome, DoSomethingOfItsOwnAtEachPiece) {
    for (const ShopItem* entry : ItemManager::Instance()->ShopItems()) {
        FurnitureItem& item = Place("R01", entry->ItemId(), {-5, 0, -5});
        std::set<std::string> seen;
        for (int visit = 0; visit < 2; ++visit) {
            item.InteractionBegan(&Dive(), FurnitureItem::PropInteractionTypes::WalkUp);
            seen.insert(item.WalkUpTrigger());
        }
        EXPECT_FALSE(seen.contains("Watch") || seen == std::set<std::string>{"Sit"}) << entry->ItemName();
        Furniture("R01").ClearRoom(true);
    }
}

TEST_F(CatsAtHome, SitBeforeAScreenIfThereIsRoomAndElseBesideIt) {
    Furniture("R01").ClearRoom(true);
    Dive().SetPosition({-9, 0, -7});
    FurnitureItem& television = Place("R01", "00009a", {-5, 0, -5});
    Frame(2);
    television.OpenFreeSide(&Dive());
    EXPECT_GT(television.EntryPosition().position.z, television.Object().Position().z + 1);

    Place("R01", "00028a", {-5, 0, -3});
    Frame(2);
    television.OpenFreeSide(&Dive());
    EXPECT_TRUE(television.IsAvailableForDrop());
    EXPECT_TRUE(Dive().NavMeshAgent()->Reaches(television.EntryPosition().position));
    EXPECT_LT(television.EntryPosition().position.z, television.Object().Position().z + 1) << "within the sofa";
}

TEST_F(CatsAtHome, SwingWithTheSwing) {
    FurnitureItem& swing = Place("R01", "00054a", {-5, 0, -5});
    Frame(2);
    const SceneObject& body = Dive().Animator()->Object();
    Dive().Play().InstantFurnitureInteraction(&swing);
    float farthest = 0;
    for (int i = 0; i < 30; ++i) {
        Wait(0.1);
        farthest = std::max(farthest, glm::length(body.LocalPosition()));
    }
    EXPECT_GT(farthest, 0.3f);
    EXPECT_EQ(Dive().Object().Position(), swing.AnimationOffsetAnchor().position) << "what floats above it holds still";
    Dive().PickUp();
    Frame(2);
    EXPECT_EQ(body.LocalPosition(), Vector3(0));
}

TEST_F(CatsAtHome, LetGoOfWhatFurnitureGaveThem) {
    FurnitureItem& fridge = Place("R01", "00010a", {-5, 0, -5});
    Frame(2);
    const SceneObject& body = Dive().Animator()->Object();
    Dive().Play().InstantFurnitureInteraction(&fridge);
    Wait(3);
    EXPECT_TRUE(body.Find("Bite/Thing"));
    Dive().PickUp();
    Frame(3);
    EXPECT_FALSE(body.Find("Bite"));
    EXPECT_EQ(body.LocalRotation(), Quaternion(1, 0, 0, 0)) << "it had turned to the player";
}

}  // namespace game
