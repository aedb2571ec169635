#pragma once
// The pictures of the map, which are taken ahead.

#include "game/house/PicturesAhead.h"

namespace game {

class MapScenery;
struct MapPlace;

class MapPictures : public PicturesAhead {
public:
    // By its file in content/map.
    static MapScenery& SceneryOf(const std::string& look);

    // The look of the island on which a place lies, and that of the place; none for an unknown one.
    static std::string IslandOf(const std::string& place);
    static const MapPlace* LookOf(const std::string& place);

    // What the path of a picture ends with while an event has dressed the island of a place: " at Christmas".
    static std::string SeasonAt(const std::string& place);
    static std::string SeasonOf(const std::string& look);

    // The paths of all pictures that the map may show.
    static std::vector<std::string> Paths();

    BOOST_DESCRIBE_CLASS(MapPictures, (PicturesAhead), (), (), ())

private:
    std::vector<std::string> Wanted() const override { return Paths(); }
    void OnAllTaken() override;
};

}  // namespace game
