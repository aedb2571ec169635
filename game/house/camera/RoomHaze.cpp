/*
 * Moves a haze value between 0 and 1 for each room, once per frame, and writes it into the shown
 * models. OnAfterFrame picks the visited room, steps the value kept in parts and calls LieOver and
 * PaleWhoLivesIn where it changed. With the whole house in view there is no visited room, so every
 * value goes down to 0.
 */
#include "game/house/camera/RoomHaze.h"

#include "engine/Engine.h"
#include "engine/core/Time.h"
#include "engine/staging/ModelView.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/HouseController.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/furniture/FurnitureItem.h"

namespace game {

using namespace engine;

void RoomHaze::OnAfterFrame() {
    HouseController* house = HouseController::Instance();
    const MasterCamera* camera = MasterCamera::Instance();
    if (!house || !camera) return;
    const bool looksForNewThings = newThings.IsOver(Time::RealDelta());
    // It comes and goes on the way. Where the camera has jumped, there was none.
    const float step = camera->Moving() ? Time::RealDelta() / seconds : 1;
    // Who sees the whole house may have come from a room that still is the current one.
    const RoomManager* visited = MasterCamera::ShowsHouse() ? nullptr : house->CurrentRoom();
    for (RoomManager* room : house->AllRooms()) {
        const bool isElsewhere = visited && room != visited;
        // Repeated in each frame in which the camera rests, so cats that enter later are hidden as
        // well; this also goes on without a theatre.
        if (isElsewhere && !camera->Moving()) house->RevealCatsForRoom(false, room);
        if (!Engine::Current().theatre) continue;
        float& part = parts[room];
        // With 0.45 seconds, a frame of 0.045 moves the value by 0.1. A step of 1 reaches the end
        // at once, as clamp cuts off the rest.
        const float before = std::exchange(part, std::clamp(part + (isElsewhere ? step : -step), 0.f, 1.f));
        if (!room->IsOutsideRoom() && (part != before || (looksForNewThings && part > 0))) LieOver(*room, part);
        if (part != before) PaleWhoLivesIn(*room, part);
    }
}

void RoomHaze::LieOver(const RoomManager& room, float part) const {
    for (const ModelView* view : room.Object().GetAllInChildren<ModelView>(true))
        if (view->Shown()) view->Shown()->haze = part * most;
}

void RoomHaze::PaleWhoLivesIn(const RoomManager& room, float part) {
    const SceneObject* floor = room.Object().Find("Floor");
    const Figure* ground = floor ? floor->Get<ModelView>()->Shown() : nullptr;
    if (!ground) return;
    // Takes the part itself, not scaled by most as the haze is.
    const Paleness pale{part, ground->model->FindColor("floor", ground->colors)};
    std::vector<const Component*> inhabitants;
    for (const FurnitureItem* item : room.GetLoadedFurniture()) inhabitants.push_back(item);
    for (const RuredController* cat : room.RoomKitties()->KittiesInRoom()) inhabitants.push_back(cat);
    for (const Component* one : inhabitants)
        for (const ModelView* view : one->Object().GetAllInChildren<ModelView>(true))
            if (view->Shown()) view->Shown()->pale = pale;
}

REGISTER_COMPONENT(RoomHaze)

}  // namespace game
