/*
 * Gathers rooms into one panel: each call of ShowForRoom adds a name and draws everything anew.
 * From Hide until OnHide the panel is closing, and rooms that come then wait in a second list,
 * which OnHide shows as the next celebration. GoOn closes the panel and may lead into the room.
 */
#include "game/house/reveal/RevealPanel.h"

#include "engine/interface/Label.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/renovation/RoomPictures.h"
#include "game/house/reveal/RevealPopup.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

REGISTER_COMPONENT(RevealPanel)

void RevealPanel::ShowForRoom(const std::string& roomNumber) {
    if (closes) return next.push_back(roomNumber);
    rooms.push_back(roomNumber);
    // A picture is shown for a single room, and if it can be set. In any other case the door takes
    // its place.
    const bool showsRoom = rooms.size() == 1 && roomImage->SetSprite(RoomPictures::PathOf(roomNumber));
    roomImage->Object().SetActive(showsRoom);
    door->SetActive(!showsRoom);
    // Many of them share lines, or the last ones would stand below the screen.
    constexpr size_t mostLines = 4;
    // Four names stand on four lines; with a fifth, all are joined by commas.
    const char* between = rooms.size() > mostLines ? ", " : "\n";
    std::string names;
    for (const std::string& room : rooms)
        names += (names.empty() ? "" : between) + Translation::Get("Rooms/{0}/Name", {room});
    roomName->SetText(names);
    const char* ribbon = rooms.size() > 1 ? "Panels/RevealPanel/Ribbons" : "Panels/RevealPanel/Ribbon";
    invitation->SetText(Translation::Get(OpenRoom() ? "Panels/RevealPanel/Invitation" : ribbon));
    Show();
}

RoomManager* RevealPanel::OpenRoom() const {
    const HouseController* house = HouseController::Instance();
    RoomManager* room = house && rooms.size() == 1 ? house->GetRoom(rooms.front()) : nullptr;
    return room && room->RevealPopup() && !room->RevealPopup()->Ribbon()->ActiveSelf() ? room : nullptr;
}

void RevealPanel::GoOn() {
    // Found before hiding, because OnHide clears the list that OpenRoom reads.
    RoomManager* room = OpenRoom();
    Hide();
    MasterCamera* camera = MasterCamera::Instance();
    if (room && MasterCamera::ShowsHouse()) camera->EnterRoomCam(room);
}

void RevealPanel::Hide() {
    closes = true;
    Panel::Hide();
}

void RevealPanel::OnHide() {
    closes = false;
    rooms.clear();
    // The flag is down already, so these rooms are shown and don't go back into the waiting list,
    // which is emptied before the loop begins.
    for (const std::string& room : std::exchange(next, {})) ShowForRoom(room);
}

}  // namespace game
