/*
 * Keeps the list of cats that are in one room, without doubles, and writes the number of extra
 * places through to the room's stored preference.
 */
#include "game/house/RoomKitties.h"

#include "engine/core/Contains.h"
#include "engine/core/Log.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/RoomManager.h"

namespace game {

using namespace engine;

void RoomKitties::SetRoom(RoomManager& to) {
    room = &to;
}

bool RoomKitties::ContainsCat(std::string_view catId) const {
    const std::vector<RuredController*> cats = KittiesInRoom();
    // An empty id matches nobody, and a cat without attributes is passed over.
    return !catId.empty() && std::any_of(cats.begin(), cats.end(), [&](const RuredController* cat) {
        return cat->Attributes() && cat->Attributes()->catId == catId;
    });
}

void RoomKitties::EnterRoom(RuredController& kitty) {
    if (Contains(kittiesInRoom, &kitty)) return Log::Info("Already in room");
    Log::Info("[RoomKitties] EnterRoom(): " + kitty.Object().name);
    kittiesInRoom.push_back(&kitty);
}

void RoomKitties::LeaveRoom(RuredController& kitty) {
    if (!std::erase(kittiesInRoom, &kitty)) return Log::Info("Not in room");
    Log::Info("[RoomKitties] LeaveRoom(): " + kitty.Object().name);
}

void RoomKitties::SetAdditionalCats(int count) {
    additionalNumberOfCats = count;
    // The room makes this preference in its first frame and hands itself over by SetRoom() before
    // that, so both must have happened by now.
    room->AdditionalNumberOfCats() = count;
}

REGISTER_COMPONENT(RoomKitties)

}  // namespace game
