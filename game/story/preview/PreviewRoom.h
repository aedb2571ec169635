#pragma once
// One room in the preview of the house. Its object bears the room's id. When that is switched on, one piece of
// furniture after the other appears in the room, and then its cats, who are playing there already: the first on the
// first piece. Nothing of it belongs to the player.

#include "engine/content/ComponentTypes.h"
#include "game/house/RoomManager.h"
#include "game/house/furniture/FurnitureAttributes.h"

namespace game {

class PreviewRoom : public engine::Component {
public:
    void OnFirstFrame() override { StartTask(Furnish()); }
    void OnFrame() override;

protected:
    // Each with its place in the room, as layouts have it.
    std::vector<FurnitureAttributes> items;
    BOOST_DESCRIBE_CLASS(PreviewRoom, (), (), (items), ())

private:
    engine::Task Furnish();

    engine::Ref<RoomManager> room;
    bool hasCats = false;
};

}  // namespace game
