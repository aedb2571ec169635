/*
 * Checks that a new inventory joins its first things with the saved ones, and that it shows toys
 * held by ToyInventory.
 */
#include "game/economy/inventory/PlayerInventory.h"

#include <gtest/gtest.h>

#include "engine/Engine.h"

namespace game {

TEST(PlayerInventoryTest, StartsWithTheFirstThingsAndKeepsWhatCame) {
    engine::Engine engine;
    // Saved before the inventory is created, so that it finds them; they keep their places in
    // front of what is added.
    CVPlayerPrefs::SetString("PlayerInventory_Locations", R"({"Items":["Moon Beach","High Perch"]})");
    PlayerInventory& inventory = engine::SceneObject::Create("Inventory").Add<PlayerInventory>();
    engine.Frame(0.1);
    EXPECT_EQ(inventory.Keepsakes(), (std::vector<std::string>{"KU001", "KU002", "KU003"}));
    EXPECT_EQ(CVPlayerPrefs::GetString("PlayerInventory_Locations"),
              R"({"Items":["Moon Beach","High Perch","Waverly Park","Mlem Oasis","Paw Paw Temple"]})");

    // An empty name is ignored and leaves no blank scrap.
    inventory.AddScrapbook("");
    EXPECT_TRUE(inventory.Scraps().empty());
    ToyInventory::Instance()->AddItem("Ball");
    EXPECT_EQ(inventory.Toys(), std::vector<std::string>{"Ball"});
    EXPECT_EQ(inventory.ShowMapCharacterDate().Value(), engine::DateTime::Max());
}

}  // namespace game
