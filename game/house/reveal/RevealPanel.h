#pragma once
// Celebrates a room that was just renovated. Any tap closes it.

#include "game/ui/panels/Panel.h"

namespace engine {
class Label;
}

namespace game {

class RevealPanel : public Panel {
public:
    void ShowForRoom(const std::string& roomNumber);

protected:
    engine::Ref<engine::Label> roomName;
    BOOST_DESCRIBE_CLASS(RevealPanel, (Panel), (), (roomName), (roomNumber))

private:
    std::string roomNumber;
};

}  // namespace game
