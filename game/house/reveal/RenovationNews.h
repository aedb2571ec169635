#pragma once
// Tells the player that a room is done: dust settles, a ribbon hangs across it, and he celebrates it when he has time.
// What the end of the game has cut short goes on after the next start, until he has been there.

#include "engine/core/Task.h"
#include "game/app/persist/ObservablePrefDictionary.h"

namespace engine {
class SceneObject;
}

namespace game {

class HouseController;
class RoomManager;

class RenovationNews {
public:
    explicit RenovationNews(HouseController& house);

    // Nobody has heard of this room yet.
    void Note(const RoomManager& room);
    // The room shows itself when the dust has settled.
    void Tell(RoomManager& room);
    // The same for all rooms that were noted and not told. The ribbons of the others hang again.
    void TellRest();
    // He stands in it. Nobody needs to tell him any more.
    void NoteVisit(const RoomManager& room);

    void CelebrateLater(const RoomManager& room);
    bool IsCelebrationDue() const { return !newRooms.Value().empty(); }
    void Celebrate();

private:
    bool HasRibbon(const RoomManager& room);
    engine::Task Reveal(RoomManager& room);
    void HideSigns(RoomManager& room);
    engine::SceneObject* ShowRoomRenovationAnimation(RoomManager& room);

    HouseController& house;
    ObservablePrefDictionary<ObservablePrefBool> untoldRooms, unvisitedRooms;
    ObservablePrefString newRooms{"HouseController_NewRooms", ""};  // "R02 FY01"
};

}  // namespace game
