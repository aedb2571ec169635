#include "game/economy/materials/HardwareManager.h"

#include <gtest/gtest.h>

#include "engine/Engine.h"

namespace game {

TEST(HardwareManagerTest, CountsMaterials) {
    engine::Engine engine;
    HardwareManager& hardware = engine::SceneObject::Create("Hardware").Add<HardwareManager>();
    const MaterialItem* planks = hardware.GetHardwareItem("Planks");
    int added = 0, removed = 0;
    hardware.onHardwareAdded.Add([&](const MaterialItem*, int count) { added += count; });
    hardware.onHardwareRemoved.Add([&](const MaterialItem*, int count) { removed += count; });

    hardware.AddHardware(planks, 4);
    hardware.SpendHardware(planks, 5);
    EXPECT_EQ(CVPlayerPrefs::GetInt("HardwareManager_Owned_Hardware_Planks"), 4);
    EXPECT_EQ(hardware.GetHardwareDictionary()["Planks"], "4");
    EXPECT_EQ(removed, 0);
    hardware.RemoveHardware(planks, 10);
    EXPECT_EQ(removed, 4);
    EXPECT_EQ(hardware.GetHardwareCount("Planks"), 0);
    hardware.SetHardware(planks, 7);
    EXPECT_EQ(added, 4);
    EXPECT_TRUE(hardware.CanRemoveHardware(planks, 7));
    EXPECT_FALSE(hardware.CanRemoveHardware(nullptr, 0));
    hardware.AddHardware(nullptr, 1);

    engine::SceneObject::Create("Another").Add<HardwareManager>();
    EXPECT_EQ(HardwareManager::Instance(), &hardware);
}

TEST(HardwareManagerTest, PicksByChance) {
    engine::Engine engine;
    HardwareManager& hardware = engine::SceneObject::Create("Hardware").Add<HardwareManager>();
    HardwareManager::Materials omit = hardware.AllHardware();
    const MaterialItem* last = omit.back();
    omit.pop_back();
    for (int i = 0; i < 20; ++i) EXPECT_EQ(hardware.GetRandomItem(omit), last);
    EXPECT_TRUE(hardware.GetRandomItem(hardware.AllHardware())) << "those who ask need something";
}

}  // namespace game
