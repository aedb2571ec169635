#pragma once
// Has the pictures of the map taken while nobody waits for them: one a frame, as long as the house is idle. They are
// kept on the device, so that the map opens at once.

#include "engine/content/ComponentTypes.h"

namespace game {

class MapScenery;

class MapPictures : public engine::Component {
public:
    // By its file in content/map.
    static MapScenery& SceneryOf(const std::string& look);

    // What the path of a picture ends with while an event has dressed the island of a place: " at Christmas".
    static std::string SeasonAt(const std::string& place);
    static std::string SeasonOf(const std::string& look);

    // The paths of all pictures that the map may show.
    static std::vector<std::string> Paths();
    // Takes the next one that is missing. False when all are there.
    bool TakeNext();

    void OnFrame() override;

    BOOST_DESCRIBE_CLASS(MapPictures, (), (), (), ())

private:
    std::vector<std::string> missing;
    bool searched = false;
};

}  // namespace game
