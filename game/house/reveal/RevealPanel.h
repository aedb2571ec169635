#pragma once
// Celebrates rooms that were just renovated. Any tap closes it.

#include "game/ui/panels/Panel.h"

namespace engine {
class Label;
}

namespace game {

class RevealPanel : public Panel {
public:
    // Rooms that are ready at once are celebrated together.
    void ShowForRoom(const std::string& roomNumber);

    void Hide() override;
    void OnHide() override;

protected:
    engine::Ref<engine::Label> roomName;
    BOOST_DESCRIBE_CLASS(RevealPanel, (Panel), (), (roomName), (rooms))

private:
    std::vector<std::string> rooms, next;  // that it names, and that came while it was closing
    bool closes = false;
};

}  // namespace game
