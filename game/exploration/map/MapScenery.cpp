/*
 * Builds small stages of models and photographs them as pictures for the map. A request first goes
 * through Dress, which picks the season; then Add sets up the figures, and Photograph turns a
 * rectangle in units of the screen into a camera and a bitmap. The ground is costly enough to be
 * shared between requests and is built anew after a change of season or PutAway, while other
 * scenes last for one picture. In the shared ground the places normally throw only their shadows,
 * because their own pictures are taken separately.
 */
#include "game/exploration/map/MapScenery.h"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/Engine.h"
#include "engine/staging/Theatre.h"

namespace game {

using namespace engine;

namespace {

constexpr float unitsOfScreen = 60;  // that a metre takes from side to side
constexpr float above = 42;          // how many degrees over the ground the camera stands
constexpr float fieldOfView = 0.2f;  // from so far away that neighbouring pictures fit together
constexpr float depth = 80;          // of all that stands there, in the world
constexpr float worldOfUnit = unitsPerMetre / unitsOfScreen;
const Vector3 table(0, -2000, 0);  // far from the house, so that neither throws its shade on the other

// In which all pictures are taken.
View FromAbove() {
    return {.turn = FromEuler({above, -180, 0}), .fieldOfView = fieldOfView};
}

// Where a place of the map lies in the world.
Vector3 OnTable(Vector2 at, float height) {
    // The camera looks down at a slant, which shortens the ground from top to bottom. Dividing by
    // the sine of 42 degrees, about 0.67, makes up for it: 60 units down the screen are about 1.49
    // metres of ground, while 60 units sideways are one metre.
    return table + ToWorld({at.x / unitsOfScreen, height, at.y / unitsOfScreen / std::sin(glm::radians(above))});
}

// More pixels for a unit of the screen where the screen has more.
float PixelsOfUnit() {
    const Display* display = Engine::Current().display.get();
    return display && display->Screen().height > 1000 ? 2 : 1;
}

// The position is counted from the place, so the caller passes that as the origin. Empty colours
// leave the model its own.
std::vector<MapThing> LandmarkOf(const MapPlace& place, const Colors& colors) {
    constexpr float heightOfDisc = 0.15f;
    return {{.model = place.landmark,
             .at = {{0, 0}},
             .above = heightOfDisc,
             .scale = place.scale,
             .turn = {0, place.turn, 0},
             .colors = colors}};
}

// What has a colour of its own here keeps it, but for the ground.
void Wear(Figure& figure, const MapSeason& season) {
    constexpr float covered = 0.75f;
    // Mixed before the season's colours come in, so that only what the thing itself brought is
    // blended, three quarters of it towards the season.
    for (const char* name : {"ground", "top"})
        if (const auto own = figure.colors.find(name); own != figure.colors.end())
            own->second = Mix(own->second, season.ground, covered);
    // Insert skips names that are already there, which is how a thing's own colours win over those
    // of the season.
    figure.colors.insert(season.colors.begin(), season.colors.end());
}

}  // namespace

// The figures are held beside the stage because ShowPlaces changes them, and HeightOf measures
// them, after they were added.
struct MapScenery::Scene {
    Scene() {
        stage.background = {0, 0, 0, 0};
        stage.softShade = false;  // nobody misses it from so far away
    }

    Stage stage;
    std::vector<std::shared_ptr<Figure>> figures;
};

// Only a reference is kept, and the season points into it too, so the look must outlive this
// object.
MapScenery::MapScenery(const MapLook& look) : look(look) {}
// Defined here, where Scene is complete, as the unique_ptr to it needs for deletion.
MapScenery::~MapScenery() = default;

void MapScenery::Add(Scene& scene, const std::vector<MapThing>& things, Vector2 origin) {
    const Looks& looks = Engine::Current().theatre->looks;
    for (const MapThing& thing : things)
        for (const Vector2& at : thing.at) {
            const auto model = Engine::Current().theatre->looks.FindModel(thing.model, thing.coat);
            // Read from the right: scaled and turned about its own origin first, and only then
            // moved, so that a turn doesn't shift the thing from its place.
            const Matrix place = glm::translate(Matrix(1), OnTable(origin + at, thing.above)) *
                                 glm::mat4_cast(ToWorldTurn(thing.turn)) * glm::scale(Matrix(1), Vector3(thing.scale));
            const auto figure = scene.figures.emplace_back(scene.stage.Add(model, place));
            figure->colors = thing.colors;
            // A thing painted in one colour throughout, like the landmark of a closed place, isn't
            // dressed for the season.
            if (season && !thing.colors.contains(Model::all)) Wear(*figure, *season);
            if (!thing.pose.empty()) figure->joints = model->Joints()->Place(looks.FindPose(thing.pose));
        }
}

void MapScenery::Add(Scene& scene, const MapPlace& place, bool closed) {
    constexpr auto color = [](const char* hex) { return *Color::FromHex(hex); };
    Colors ground{{"ground", place.ground}}, plinth{{"top", place.top}}, landmark;
    // A closed place gives up its own colours for these. The landmark gets one for all its parts,
    // which makes it a mere silhouette.
    if (closed) {
        ground = {{"ground", color("#D2C7EB")}};
        plinth = {{"top", color("#E7DFF4")}, {"rim", color("#E6DDF3")}};
        landmark = {{Model::all, color("#A194CB")}};
    }
    // Ground of no certain shape.
    const std::pair<Vector2, float> discs[] = {{{0, 2}, 1.36f}, {{-34, 6}, 1.1f}, {{32, -6}, 1.14f}, {{14, 12}, 1.2f}};
    // Four overlapping patches, each a little off the middle, give the ground its uneven edge.
    for (const auto& [at, radius] : discs)
        Add(scene, {{.model = "patch", .at = {at}, .scale = radius, .colors = ground}}, place.at);
    Add(scene, {{.model = "plinth", .at = {{0, 0}}, .colors = plinth}}, place.at);
    Add(scene, LandmarkOf(place, landmark), place.at);
    if (closed) Add(scene, {{.model = "dusk tree", .at = {{-78, 6}, {-64, -12}, {76, -4}}, .scale = 0.42f}}, place.at);
    Add(scene, closed ? place.lit : place.around, place.at);
}

MapScenery::Scene& MapScenery::Ground() {
    if (ground) return *ground;
    ground = std::make_unique<Scene>();
    Add(*ground, look.things, {0, 0});
    if (season) Add(*ground, season->things, {0, 0});
    // Marks where the island ends and the places begin, so the places must be added last. After 45
    // figures of island and season, ShowPlaces starts at index 45.
    firstOfPlaces = ground->figures.size();
    for (const auto& [name, place] : look.places) Add(*ground, place, false);
    ShowPlaces(false);
    return *ground;
}

void MapScenery::ShowPlaces(bool show) {
    // Needs a ground that has been built: Ground() must have run since the last PutAway.
    for (size_t i = firstOfPlaces; i < ground->figures.size(); ++i) ground->figures[i]->onlyShadow = !show;
}

Bitmap MapScenery::Photograph(const Scene& scene, const Rect& part, float larger) {
    View camera = FromAbove();
    const Vector2 middle = Vector2(part.x + part.width / 2, part.y + part.height / 2) * worldOfUnit;
    // Far enough that the height of the part just fills the view; a part twice as high is taken
    // from twice as far.
    const float away = part.height * worldOfUnit / camera.Height();
    // The shift lies in the plane of the picture, not on the ground. Its y is negated because
    // units of the screen count downwards and the camera counts upwards.
    camera.place = table + camera.turn * Vector3(middle.x, -middle.y, -away);
    camera.nearest = away - depth;
    camera.farthest = away + depth;
    const float pixels = PixelsOfUnit() * larger;
    // A piece of ground, 401 by 278 units, becomes 802 by 556 pixels at two pixels for a unit.
    return Engine::Current().theatre->TakePicture(scene.stage, camera,
                                                  static_cast<int>(std::lround(part.width * pixels)),
                                                  static_cast<int>(std::lround(part.height * pixels)));
}

// Counted from the middle of the island. With four columns, piece 6 lies in column 2 of row 1, and
// its corner is (800, 277) less (800, 415.5), which is (0, -138.5).
Rect MapScenery::PlaceOfPiece(int number) {
    const int columns = static_cast<int>(size.x / piece.x);
    const Vector2 corner = Vector2(number % columns, number / columns) * piece - size / 2.f;
    return {corner.x, corner.y, piece.x + 1, piece.y + 1};
}

std::string MapScenery::Dress(const std::string& name) {
    constexpr std::string_view at = " at ";
    // The last " at " counts, so one within the name of a place does no harm before a season. If
    // no known season follows, the name stays whole and the island undressed.
    const size_t end = name.rfind(at);
    const auto found = end == name.npos ? look.seasons.end() : look.seasons.find(name.substr(end + at.size()));
    const MapSeason* wanted = found == look.seasons.end() ? nullptr : &found->second;
    // The kept ground wears the former season, so it goes when the season changes, and only then.
    if (std::exchange(season, wanted) != wanted) PutAway();
    return wanted ? name.substr(0, end) : name;
}

std::optional<Bitmap> MapScenery::Take(const std::string& nameInSeason) {
    const std::string name = Dress(nameInSeason);
    constexpr std::string_view groundName = "ground ", closedName = " closed";
    // The rest of the name must begin with a number, since stoi throws otherwise.
    if (name.starts_with(groundName))
        return Photograph(Ground(), PlaceOfPiece(std::stoi(name.substr(groundName.size()))), 1);
    Scene scene;
    if (const auto mover = look.movers.find(name); mover != look.movers.end()) {
        Add(scene, mover->second.things, {0, 0});
        const Vector2 whole = mover->second.size;
        return Photograph(scene, {-whole.x / 2, -whole.y / 2, whole.x, whole.y}, 1);
    }

    const bool closed = name.ends_with(closedName);
    const auto place = look.places.find(closed ? name.substr(0, name.size() - closedName.size()) : name);
    if (place == look.places.end()) return std::nullopt;
    Add(scene, place->second, closed);
    // For a place at (100, 50) the picture begins at (-25, -100).
    Rect part = aroundPlace;
    part.x += place->second.at.x;
    part.y += place->second.at.y;
    return Photograph(scene, part, 1);
}

float MapScenery::HeightOf(const MapPlace& place) {
    Scene scene;
    Add(scene, LandmarkOf(place, {}), place.at);
    Add(scene, place.around, place.at);
    // Height is measured along the camera's upward direction, as it appears in the picture: a
    // metre straight up counts about 45 units, and things farther back count as higher too.
    const Vector3 up = FromAbove().turn * Vector3(0, 1, 0), middle = OnTable(place.at, 0);
    float highest = 0;
    for (const auto& figure : scene.figures) {
        const auto mesh = figure->model->Mesh(Distance::house);
        for (const ModelPoint& point : mesh->points) {
            const Matrix joint = figure->joints.empty() ? Matrix(1) : figure->joints[point.joint];
            const Vector3 at(figure->place * joint * Vector4(point.place, 1));
            highest = std::max(highest, glm::dot(at - middle, up) / worldOfUnit);
        }
    }
    return highest;
}

std::optional<Bitmap> MapScenery::TakeCloseUp(const std::string& name, Vector2 whole) {
    const auto found = look.places.find(Dress(name));
    if (found == look.places.end()) return std::nullopt;
    // The landmark stands in the upper half: before it sit the cats that are there. A tall one is seen from farther
    // away.
    constexpr float largest = 2.2f, middleFromTop = 0.46f, sky = 6;
    // At a height of 400 the landmark has 184 to fill. One that reaches 86 units is enlarged 184 /
    // 92 = 2 times; one of 60 would give 2.79 and is held at 2.2.
    const float larger = std::min(largest, whole.y * middleFromTop / (HeightOf(found->second) + sky));
    const Vector2 middle = found->second.at, seen = whole / larger;
    const Scene& scene = Ground();
    ShowPlaces(true);
    const Bitmap picture =
        Photograph(scene, {middle.x - seen.x / 2, middle.y - seen.y * middleFromTop, seen.x, seen.y}, larger);
    // The ground is shared, and its pieces must show the places as shadows only, so this has to
    // follow the picture.
    ShowPlaces(false);
    return picture;
}

std::optional<Bitmap> MapScenery::TakeIcon(const std::string& name) {
    const auto found = look.places.find(Dress(name));
    if (found == look.places.end()) return std::nullopt;
    Scene scene;
    Add(scene, {{.model = "plinth", .at = {{0, 0}}, .colors = {{"top", found->second.top}}}}, {0, 0});
    Add(scene, LandmarkOf(found->second, {}), {0, 0});
    // Three quarters of the square lie above the middle of the disc, where the landmark rises. The
    // place's position plays no part, so one window serves for each icon.
    return Photograph(scene, {-78, -117, 156, 156}, 1);
}

void MapScenery::PutAway() {
    ground.reset();
}

}  // namespace game
