#include "game/house/camera/RoomHaze.h"

#include "engine/Engine.h"
#include "engine/core/Time.h"
#include "engine/staging/ModelView.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"

namespace game {

using namespace engine;

void RoomHaze::OnFrame() {
    const HouseController* house = HouseController::Instance();
    if (!house || !Engine::Current().theatre) return;
    const bool looksForNewThings = newThings.IsOver(Time::RealDelta());
    const float step = most * Time::RealDelta() / seconds;
    for (const RoomManager* room : house->AllRooms()) {
        const bool isElsewhere = house->CurrentRoom() && room != house->CurrentRoom() && !room->IsOutsideRoom();
        float& haze = hazes[room];
        const float before = std::exchange(haze, std::clamp(haze + (isElsewhere ? step : -step), 0.f, most));
        if (haze == before && !(looksForNewThings && haze > 0)) continue;
        for (const ModelView* view : room->Object().GetAllInChildren<ModelView>(true))
            if (view->Shown()) view->Shown()->haze = haze;
    }
}

REGISTER_COMPONENT(RoomHaze)

}  // namespace game
