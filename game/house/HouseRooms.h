#pragma once
// The rooms of the house, and how far each of them is: locked, open, under renovation or done. What the player has
// reached is kept for good. HouseController offers the same under its own name.

#include "engine/content/References.h"
#include "engine/core/Contains.h"
#include "engine/core/Present.h"
#include "game/app/persist/KeptWait.h"
#include "game/app/persist/ObservablePrefDictionary.h"
#include "game/house/RoomIdentifiers.h"

namespace game {

class RoomManager;

class HouseRooms : public RoomIdentifiers {
public:
    HouseRooms();

    // All of them, in the order of the scene.
    std::vector<RoomManager*> AllRooms() const;
    // By its id; none for an unknown one.
    RoomManager* GetRoom(std::string_view id) const;
    // In which a place lies, or else the nearest one.
    RoomManager* RoomNearest(const engine::Vector3& place) const;
    RoomManager* DefaultRoom() const { return GetRoom(LivingRoomR01Identifier); }

    // --- Those that are done

    std::vector<RoomManager*> RoomsRenovated() const { return Present(roomsRenovated); }
    // Rooms ask this in each frame.
    bool HasRenovated(const RoomManager& room) const { return engine::Contains(roomsRenovated, &room); }
    // What is stored about a room, whether there is such a room or not.
    bool GetRenovatedRoom(const std::string& id) const;
    bool IsRoomRenovated(const std::string& id) const;

    // --- Those that are not

    // Neither the player's level nor the cats' levels have opened it, and no renovation was begun.
    bool IsRoomLocked(const std::string& id) const;
    std::vector<RoomManager*> AllUnlockedRooms() const;
    // In UTC; "never" when none was begun.
    engine::DateTime GetRenovationStartTime(const std::string& id) const;
    // How long the work still takes.
    KeptWait& Renovation(const std::string& id) const;
    // A renovation begins now.
    void SetRenovationStartTime(const std::string& id);

    // For each room, how many days and sessions the player had played when it became open.
    ObservablePrefDictionary<ObservablePrefInt>& RenovateStartPlayerAgeDict() { return renovateStartPlayerAgeDict; }
    ObservablePrefDictionary<ObservablePrefInt>& RenovateStartPlayerSessionsDict() {
        return renovateStartPlayerSessionsDict;
    }

    // --- What is seen of that

    // Lets every room show how far it is.
    void ConfigureRoomStatuses();
    // The same for those that cats of high levels have opened.
    void OpenRoomsToCats();

protected:
    // Those that are stored as done belong to the house.
    void ListRenovatedRooms();
    // One more does from now on, for good.
    void AddRenovatedRoom(RoomManager& room);

    engine::Ref<engine::SceneObject> roomTransform;
    BOOST_DESCRIBE_CLASS(HouseRooms, (), (), (roomTransform), (RenovatedRoomIds))

private:
    void ListAsRenovated(RoomManager& room);
    std::vector<std::string> RenovatedRoomIds() const;  // for journeys

    // Each value is read when it is first asked for.
    mutable ObservablePrefDictionary<ObservablePrefBool> renovatedRoomsDict;
    mutable std::map<std::string, KeptWait> renovateStartTimeDict;
    ObservablePrefDictionary<ObservablePrefInt> renovateStartPlayerAgeDict, renovateStartPlayerSessionsDict;

    std::vector<engine::Ref<RoomManager>> roomsRenovated;
    mutable std::vector<engine::Ref<RoomManager>> allRooms;  // since they were first asked for
};

}  // namespace game
