#include "game/house/reveal/RevealPanel.h"

#include "engine/interface/Label.h"
#include "game/ui/panels/Translation.h"

namespace game {

REGISTER_COMPONENT(RevealPanel)

void RevealPanel::ShowForRoom(const std::string& roomNumber) {
    if (closes) return next.push_back(roomNumber);
    rooms.push_back(roomNumber);
    std::string names;
    for (const std::string& room : rooms)
        names += (names.empty() ? "" : "\n") + Translation::Get("Rooms/{0}/Name", {room});
    roomName->SetText(names);
    Show();
}

void RevealPanel::Hide() {
    closes = true;
    Panel::Hide();
}

void RevealPanel::OnHide() {
    closes = false;
    rooms.clear();
    for (const std::string& room : std::exchange(next, {})) ShowForRoom(room);
}

}  // namespace game
