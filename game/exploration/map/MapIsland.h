#pragma once
// An island of the map: its ground, and the places on it. What moves there lies between the two in content.

#include "engine/content/References.h"
#include "engine/interface/Box.h"

namespace game {

class ManagedImage;
class MapLocation;

class MapIsland : public engine::Component {
public:
    // Its places, in the order in which the player meets them.
    const std::vector<engine::Ref<MapLocation>>& Locations();

    void OnCreated() override { Locations(); }
    void OnEnabled() override;
    void OnDisabled() override;

protected:
    std::string look;  // a file of content/map
    engine::Ref<engine::SceneObject> ground, places;

    BOOST_DESCRIBE_CLASS(MapIsland, (), (), (look, ground, places), ())

private:
    void LayGround();
    void PutPlaces();

    std::vector<engine::Ref<ManagedImage>> pieces;
    std::vector<engine::Ref<MapLocation>> locations;
};

}  // namespace game
