#pragma once

#include "engine/content/ComponentTypes.h"

namespace game {

// A room of the toy home. Cats of one room in the house play here.
class ToyRoom : public engine::Component {
public:
    const std::string& RoomId() const { return roomId; }
    engine::SceneObject& InteractionSpawnPoint() const { return *interactionSpawnPoint; }

    static constexpr auto needs = {"interactionSpawnPoint"};

protected:
    std::string roomId;
    engine::Ref<engine::SceneObject> interactionSpawnPoint;
    BOOST_DESCRIBE_CLASS(ToyRoom, (), (), (roomId, interactionSpawnPoint), ())
};

}  // namespace game
