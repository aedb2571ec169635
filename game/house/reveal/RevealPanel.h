#pragma once
// Celebrates rooms that were just renovated. Any tap closes it, and leads into a room whose ribbon is cut.

#include "game/ui/panels/Panel.h"

namespace engine {
class Label;
}

namespace game {

class ManagedImage;
class RoomManager;

class RevealPanel : public Panel {
public:
    // Rooms that are ready at once are celebrated together.
    void ShowForRoom(const std::string& roomNumber);
    void GoOn();

    void Hide() override;
    void OnHide() override;

protected:
    engine::Ref<ManagedImage> roomImage;
    engine::Ref<engine::SceneObject> door;  // stands for several rooms
    engine::Ref<engine::Label> roomName, invitation;
    BOOST_DESCRIBE_CLASS(RevealPanel, (Panel), (GoOn), (roomImage, door, roomName, invitation), (rooms))

private:
    // The room that it celebrates, if nothing hangs before it any more.
    RoomManager* OpenRoom() const;

    std::vector<std::string> rooms, next;  // that it names, and that came while it was closing
    bool closes = false;
};

}  // namespace game
