/*
 * Gives each test its own content folder and engine, writes the scene of the small house into that
 * folder, and offers helpers to load a house, let time pass and reach its rooms. The constructor
 * loads nothing: EnterHouse or EnterHome has to come first, since House, Room, Furniture and Place
 * all go through the controller that the scene creates. Entering again loads the scene anew while
 * stored values stay, which is how tests play a second visit.
 */
#pragma once
// A small house for tests: two rooms and a garden, with all that belongs to them, and a new player, whom nobody asks
// for anything.

#include "engine/content/Scenes.h"
#include "engine/core/Time.h"
#include "game/economy/ItemManager.h"
#include "game/economy/PlayerCurrency.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/economy/materials/HardwareManager.h"
#include "game/house/HouseController.h"
#include "game/house/RoomFurniture.h"
#include "game/house/RoomManager.h"
#include "game/house/choosing/RoomSelectorPanel.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/house/furniture/RoomFurnitureLoader.h"
#include "game/house/states/GameState.h"
#include "game/quests/RuredQuestManager.h"
#include "tests/engine/interface/InterfaceFixture.h"
#include "tests/game/ui/panels/Panels.h"

namespace game {

class HouseFixture : public testing::Test {
protected:
    explicit HouseFixture(const engine::Engine::Options& options = {}) : engine(options) {
        *RuredQuestManager::silenced = true;
        // The stream is a temporary that closes at the end of this statement, so the file is
        // complete before a scene is loaded from it. Positions are the high corners of the rooms:
        // the bedroom covers x from -10 to 0 and the living room 0 to 11, side by side at z from 8
        // to 17. Tests rely on these numbers, and on the name Bedroom, which is part of the key
        // its furniture is stored under.
        std::ofstream(content.Path() / "scenes/SmallHouse.json") << R"({ "children": {
            "Managers": { "children": {
                "ItemManager": { "use": "managers/ItemManager" },
                "HardwareManager": { "use": "managers/HardwareManager" },
                "PlayerCurrency": { "use": "managers/PlayerCurrency" },
                "PlayerLevel": { "use": "managers/PlayerLevel" } } },
            "Panels": { "use": "managers/PanelManager", "children": {
                "CollectableInfoPanel": { "use": "panels/CollectableInfoPanel" },
                "RenovatePanel": { "use": "panels/RenovatePanel" },
                "RevealPanel": { "use": "panels/RevealPanel" } } },
            "House": { "HouseController": { "roomTransform": "Rooms" }, "children": { "Rooms": { "children": {
                "LivingRoom": { "use": "house/Room", "position": [11, 0, 17],
                    "RoomManager": { "roomNumber": "R01", "roomSize": [11, 9] },
                    "RoomKeepsake": { "keepsake": "MantelClock" } },
                "Bedroom": { "use": "house/Room", "position": [0, 0, 17],
                    "RoomManager": { "roomNumber": "R02", "roomSize": [10, 9],
                                     "catLevelUnlock": [{ "numberOfCats": 1, "levelRequired": 3 }] },
                    "RoomKeepsake": { "keepsake": "LoveLetter" },
                    "RoomUnlock": { "renovationCost": 500, "unlockTimeSeconds": 3600,
                                    "requiredMaterials": { "Planks": 5, "Paint": 1 } } },
                "Garden": { "use": "house/Room", "position": [20, 0, 29],
                    "RoomManager": { "roomNumber": "FY02", "roomSize": [11, 10] } } } } } } } })";
    }

    // As the player does, also for the second time.
    void EnterHouse() {
        engine.scenes.Load("SmallHouse");
        Frame(2);
    }

    // The real one, with everything in it.
    void EnterHome() {
        std::vector<std::string> order;
        engine::ReadValue(engine::Templates::File("order-of-creation").json, order, engine::Place("order-of-creation"));
        // Has to be set before the scene is loaded, because loading is what creates the
        // components.
        engine::ComponentTypes::SetOrder(order);
        engine.scenes.Load("Home");
        Frame(3);
    }

    // Until the house has done all that it does before the player's turn.
    void WaitUntilIdle() {
        // Gives up silently after 50 steps of 0.1, about five seconds, so a test that depends on
        // the idle state should check it afterwards.
        for (int i = 0; i < 50 && !House().StateMachine().IsState<GameState>(); ++i) Wait(0.1);
    }

    void Frame(int count = 1, double seconds = 1 / 30.0) {
        while (count-- > 0) engine.Frame(seconds);
    }
    // Real time, in frames short enough for tasks.
    void Wait(double seconds) {
        // Splits the time into frames of at most 0.1: a wait of 0.25 runs frames of 0.1, 0.1 and
        // 0.05. It goes on at a time scale of 0 as well.
        for (; seconds > 0; seconds -= 0.1) engine.Frame(std::min(0.1, seconds));
    }

    static HouseController& House() { return *HouseController::Instance(); }
    // The id must exist, in the right case, because the pointer is followed without a check.
    static RoomManager& Room(std::string_view id) { return *House().GetRoom(id); }
    static RoomFurniture& Furniture(std::string_view id) { return *Room(id).RoomFurniture(); }
    // What asks the player for a room.
    static RoomSelectorPanel& RoomChooser() { return PanelOf<RoomSelectorPanel>(); }
    // Selects first and confirms after, as a player would, then leaves a second for what follows
    // from the choice.
    void ChooseRoom(std::string_view id) {
        RoomChooser().SelectedRoom = &Room(id);
        RoomChooser().OnConfirm();
        Wait(1);
    }

    // Puts a new piece into a room.
    static FurnitureItem& Place(std::string_view room, std::string_view itemId, engine::Vector3 at, float yaw = 0) {
        // The place is relative to the room, whose origin is its high corner, so places inside
        // have negative x and z: (-1, 0, -1) in R01 is (10, 0, 16) in the world. The yaw is in
        // degrees. Nothing here keeps a piece inside the walls.
        FurnitureItem& item = RoomFurnitureLoader::CreateFurnitureItem(
            *RoomFurnitureLoader::GetFurnitureDataItemForId(itemId), &Room(room).Object(), at, yaw);
        // Makes the piece one of the room's own, which is what saving and GetLoadedFurniture go
        // by.
        Furniture(room).AddItemToRoom(&item);
        return item;
    }

    // Declared before the engine, so it is built first and destroyed last, and the folder is there
    // for as long as the engine is.
    engine::TestContent content;
    engine::Engine engine;
};

}  // namespace game
