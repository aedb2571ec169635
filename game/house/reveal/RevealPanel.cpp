#include "game/house/reveal/RevealPanel.h"

#include "engine/interface/Label.h"
#include "game/ui/panels/Translation.h"

namespace game {

REGISTER_COMPONENT(RevealPanel)

void RevealPanel::ShowForRoom(const std::string& room) {
    roomNumber = room;
    roomName->SetText(Translation::Get("Rooms/{0}/Name", {roomNumber}));
    Show();
}

}  // namespace game
