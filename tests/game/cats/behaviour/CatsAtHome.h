#pragma once
// The real house of a new player, for tests of cats that live there.

#include "engine/core/Random.h"
#include "engine/staging/ScreenPoints.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/RoomKitties.h"
#include "game/house/camera/MasterCamera.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

// The player looks at the living room, where Dive lives.
class CatsAtHome : public HouseFixture {
protected:
    CatsAtHome() {
        std::vector<std::string> order;
        engine::ReadValue(engine::Templates::File("order-of-creation").json, order, engine::Place("order-of-creation"));
        engine::ComponentTypes::SetOrder(order);
        engine.scenes.Load("Home");
        Frame(3);
        MasterCamera::Instance()->EnterRoomCam(&Room("R01"), instantly);
        Frame(2);
    }

    RuredController& Dive() { return *Room("R01").RoomKitties()->KittiesInRoom().front(); }
    // Another cat that lives in the living room.
    RuredController& MoveIn(const std::string& name) {
        const CatRecord cat = CustomRuredAttributes::FromTemplate(*RuredManager::Instance()->GetRuredAttributes(name));
        PlayerKitties::Instance()->AddToCatCollection(cat);
        return *HouseCats::LoadRured(cat, &Room("R01"))->Get<RuredController>();
    }

    static engine::Vector2 OnScreen(const engine::Vector3& place) {
        return engine::Vector2(engine::PointOnScreen(*engine::Camera::Main(), place));
    }
    // Takes the cat by a finger, which stays down over that place.
    void Carry(const RuredController& cat, const engine::Vector3& to) {
        const engine::Vector2 from = OnScreen(cat.CameraNodeRef()->Object().Position());
        engine.input.Press(1, from);
        Frame();
        for (int step = 1; step <= 10; ++step) {
            finger = glm::mix(from, OnScreen(to), step / 10.f);
            engine.input.Move(1, finger);
            Frame();
        }
    }
    void LetGo() {
        engine.input.Lift(1, finger);
        Frame();
    }
    engine::Vector2 finger{0, 0};

    // A piece that cats use.
    FurnitureItem& Sofa() { return *Furniture("R01").LoadedItems().front(); }
};

}  // namespace game
