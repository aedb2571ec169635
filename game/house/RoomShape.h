#pragma once
// What is seen of an empty room: its floor, its walls, and what lies about in it until it is renovated.
//
// The room's template arranges all parts round the middle of a room, and those that cover its floor or stand as walls
// take the room's size here. So one template serves all rooms.

#include "engine/content/ComponentTypes.h"
#include "engine/core/Present.h"

namespace engine {
class BoxCollider;
class ModelView;
}  // namespace engine

namespace game {

class RoomShape : public engine::Component {
public:
    // Gives all parts their places and sizes. The room does this first of all.
    void LayOut();

    enum class State { Untidy, UnderRenovation, Renovated };
    void Show(State state);

protected:
    engine::Ref<engine::SceneObject> backWall, sideWall, leftWall;
    engine::Ref<engine::ModelView> floor, rubble;
    engine::Ref<engine::SceneObject> things;  // of a garden
    std::vector<engine::Ref<engine::BoxCollider>> asWideAsFloor, asHighAsWalls;
    BOOST_DESCRIBE_CLASS(RoomShape, (), (),
                         (backWall, sideWall, leftWall, floor, rubble, things, asWideAsFloor, asHighAsWalls), ())

private:
    void PlaceWall(engine::SceneObject& wall, const engine::Vector3& at, float width);
};

}  // namespace game
