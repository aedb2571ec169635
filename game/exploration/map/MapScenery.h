#pragma once
// What an island of the map looks like. Models stand on it as on a table, and are photographed from far above: the
// ground piece by piece, every place as open and as closed, and what moves on its own. Each picture then lies where it
// belongs on the screen. They can be had by path, "Town/ground 3" or "Town/Waverly Park closed at Christmas";
// content/map says what stands where.

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/data/ReadValue.h"
#include "engine/data/WriteValue.h"
#include "engine/math/Rect.h"
#include "engine/paint/Bitmap.h"

namespace engine {
class Stage;
struct Figure;
}  // namespace engine

namespace game {

// A thing on the map, or several that are alike.
struct MapThing {
    std::string model, coat, pose;
    std::vector<engine::Vector2> at;  // on the ground, in units of the screen, y downwards
    float above = 0;                  // metres over the ground
    float scale = 1;
    engine::Vector3 turn{0, 0, 0};
    std::map<std::string, engine::Color> colors;
};
BOOST_DESCRIBE_STRUCT(MapThing, (), (model, coat, pose, at, above, scale, turn, colors))

// A place that cats explore: its landmark on a disc, with ground of its own around.
struct MapPlace {
    engine::Vector2 at{0, 0};
    std::string landmark;
    float scale = 1, turn = 0;
    engine::Color ground, top;
    std::vector<MapThing> around;  // counted from the place
    std::vector<MapThing> lit;     // what still shines in the dusk of a closed place
    float facesLower = 0;          // how much lower its explorers stand, so as not to cover the name above them
};
BOOST_DESCRIBE_STRUCT(MapPlace, (), (at, landmark, scale, turn, ground, top, around, lit, facesLower))

// A picture that the panel moves about.
struct MapMover {
    engine::Vector2 size{0, 0};
    std::vector<MapThing> things;  // counted from its middle
};
BOOST_DESCRIBE_STRUCT(MapMover, (), (size, things))

// What an event changes about an island.
struct MapSeason {
    // By the names that models have for them, or by what they are otherwise.
    std::map<std::string, engine::Color> colors;
    engine::Color ground;          // what the ground of all places nearly becomes
    std::vector<MapThing> things;  // what stands there besides
};
BOOST_DESCRIBE_STRUCT(MapSeason, (), (colors, ground, things))

struct MapLook {
    std::vector<MapThing> things;
    std::map<std::string, MapPlace> places;
    std::map<std::string, MapMover> movers;
    std::map<std::string, MapSeason> seasons;
};
BOOST_DESCRIBE_STRUCT(MapLook, (), (things, places, movers, seasons))

class MapScenery {
public:
    // The ground covers every screen. Its pieces lie in rows, from the upper left to the lower right; each is a unit
    // wider and higher than its place, so that no gap can show.
    static constexpr engine::Vector2 size{1600, 831}, piece{400, 277};
    static constexpr int pieces = 12;
    static engine::Rect PlaceOfPiece(int number);
    // What the picture of a place shows around the middle of its disc.
    static constexpr engine::Rect aroundPlace{-125, -150, 250, 235};

    // One of the files in content/map.
    explicit MapScenery(const MapLook& look);
    ~MapScenery();

    const MapLook& Look() const { return look; }

    // Nothing for an unknown name. Only where something is drawn.
    std::optional<engine::Bitmap> Take(const std::string& name);
    // A place as seen by those who come there, with all that stands near it.
    std::optional<engine::Bitmap> TakeCloseUp(const std::string& place, engine::Vector2 size);
    // The landmark alone.
    std::optional<engine::Bitmap> TakeIcon(const std::string& place);
    // Ends the session: what stands there is kept until then, since the next picture may need it.
    void PutAway();

private:
    struct Scene;
    // Takes the season out of a name, and dresses the island for it.
    std::string Dress(const std::string& name);
    void Add(Scene& scene, const std::vector<MapThing>& things, engine::Vector2 origin);
    void Add(Scene& scene, const MapPlace& place, bool closed);
    // How far its landmark, and what stands around it, reach above the middle of its disc, in units of the screen.
    float HeightOf(const MapPlace& place);
    // The ground and all that never changes, with the shadows of the landmarks on it.
    Scene& Ground();
    void ShowPlaces(bool show);
    static engine::Bitmap Photograph(const Scene& scene, const engine::Rect& part, float larger);

    const MapLook& look;
    const MapSeason* season = nullptr;
    std::unique_ptr<Scene> ground;  // while its pictures are taken
    size_t firstOfPlaces = 0;       // among its figures
};

}  // namespace game
