/*
 * Takes the pictures of the map from two modelled sceneries, Town and Isle, and hands them out by
 * path. At program start it registers a photographer for each picture folder; a request then
 * reaches SceneryOf, which builds the scenery from its content file on first use and keeps it.
 * Paths lists what is to be taken, with the running season as a suffix of the names that depend on
 * it. OnAllTaken puts the sceneries away afterwards.
 */
#include "game/exploration/map/MapPictures.h"

#include "engine/content/ContentValue.h"
#include "engine/paint/Painter.h"
#include "engine/staging/Theatre.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/exploration/LocationManager.h"
#include "game/exploration/map/MapScenery.h"
#include "game/ui/pictures/PictureFolders.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(MapPictures)

namespace {

void CheckModels(const std::vector<MapThing>& things, const Json& row, const Place& place) {
    for (const MapThing& thing : things) Theatre::NeedModel(thing.model, thing.coat, row, place);
}
// Runs through everything in a look that names a model: loose things, the landmark and
// surroundings of each place, and the things of each season. Each is passed on with its row and
// its place in the file, so a missing model can be traced to where it is named.
void CheckModels(const MapLook& look, const ContentFile& file) {
    const Place top(file), places = top.Field("places");
    // The list is only looked up if the look has such things, so a file may leave it out.
    if (!look.things.empty()) CheckModels(look.things, file.json["things"], top.Field("things"));
    for (const auto& [name, place] : look.places) {
        const Json& row = file.json["places"][name];
        Theatre::NeedModel(place.landmark, "", row, places.Field(name));
        for (const auto* things : {&place.around, &place.lit}) CheckModels(*things, row, places.Field(name));
    }
    for (const auto& [name, season] : look.seasons)
        CheckModels(season.things, file.json["seasons"][name], top.Field("seasons").Field(name));
}
const ContentValue<MapLook> townLook("map/Town", CheckModels), isleLook("map/Isle", CheckModels);

// What the card of a place shows.
constexpr Vector2 sizeOnCard(540, 440);
constexpr float radiusOnCard = 30;

// The islands, and the pictures of their places by folder.
const std::string islands[] = {"Town", "Isle"};
using TakePlace = std::optional<Bitmap> (*)(MapScenery&, const std::string&);

std::optional<Bitmap> TakeForCard(MapScenery& scenery, const std::string& place) {
    std::optional<Bitmap> picture = scenery.TakeCloseUp(place, sizeOnCard);
    if (!picture) return picture;
    // The radius is given in the units of the card, but the picture may be larger. One 1080 pixels
    // wide has 1080 / 540 = 2 pixels to a unit, so its corners are cut with a radius of 60.
    const float pixels = static_cast<float>(picture->width) / sizeOnCard.x;
    return CutRound(std::move(*picture), radiusOnCard * pixels);
}

// Asks the town first and then the isle; the first that has a picture wins, and none is left if
// neither knows the place.
std::optional<Bitmap> TakeWhereItIs(const std::string& place, TakePlace take) {
    for (const std::string& island : islands)
        if (std::optional<Bitmap> picture = take(MapPictures::SceneryOf(island), place)) return picture;
    return std::nullopt;
}

// Initialising this constant is what registers the folders, before anybody can ask for a picture.
// The sceneries themselves wait until one is asked for.
[[maybe_unused]] const bool mapFoldersKnown = [] {
    // The function keeps its own copy of the island's name, since it is called after the loop has
    // ended.
    for (const std::string& island : {std::string("Town"), std::string("Isle")})
        PictureFolders::AddPhotographer(
            island + "/", [island](const std::string& name) { return MapPictures::SceneryOf(island).Take(name); });
    PictureFolders::AddPhotographer("MapLocations/",
                                    [](const std::string& place) { return TakeWhereItIs(place, TakeForCard); });
    return PictureFolders::AddPhotographer("MapIcons/", [](const std::string& place) {
        return TakeWhereItIs(place,
                             [](MapScenery& scenery, const std::string& name) { return scenery.TakeIcon(name); });
    });
}();

}  // namespace

MapScenery& MapPictures::SceneryOf(const std::string& look) {
    static PerRun<std::unique_ptr<MapScenery>> town, isle;
    const bool isTown = look == "Town";
    // Every name but Town leads to the isle, so callers with a name that may be empty have to
    // check it first.
    std::unique_ptr<MapScenery>& scenery = isTown ? *town : *isle;
    if (!scenery) scenery = std::make_unique<MapScenery>(isTown ? *townLook : *isleLook);
    return *scenery;
}

std::string MapPictures::IslandOf(const std::string& place) {
    for (const std::string& island : islands)
        if (SceneryOf(island).Look().places.contains(place)) return island;
    return "";
}

const MapPlace* MapPictures::LookOf(const std::string& place) {
    const std::string island = IslandOf(place);
    // Without the check an empty name would lead to the isle, and at() would throw there. The
    // result points into the look, so the caller doesn't own it.
    return island.empty() ? nullptr : &SceneryOf(island).Look().places.at(place);
}

std::string MapPictures::SeasonAt(const std::string& place) {
    const std::string island = IslandOf(place);
    return island.empty() ? "" : SeasonOf(island);
}

std::string MapPictures::SeasonOf(const std::string& look) {
    const std::optional<EventCategory> event = Ask(rewardFeatures->currentEvent, {});
    const std::string season(event ? EnumName(*event) : "");
    // Only a season for which this look has an entry changes the names. During an event X that the
    // town lists but the isle doesn't, the town's suffix is " at X" and the isle keeps its usual
    // pictures.
    return SceneryOf(look).Look().seasons.contains(season) ? " at " + season : "";
}

std::vector<std::string> MapPictures::Paths() {
    std::vector<std::string> paths;
    const LocationManager* manager = LocationManager::Instance();
    for (const std::string& island : islands) {
        const MapLook& look = SceneryOf(island).Look();
        const std::string season = SeasonOf(island);
        for (int i = 0; i < MapScenery::pieces; ++i) paths.push_back(island + "/ground " + std::to_string(i) + season);
        for (const auto& [name, mover] : look.movers) paths.push_back(island + "/" + name);
        for (const auto& [name, place] : look.places) {
            const LocationItem* item = manager ? manager->GetLocationWithName(name) : nullptr;
            paths.push_back(island + "/" + name + season);
            // A place that needs no level is never seen closed, so it gets one picture. For a
            // place P of the town that opens at level 5, in season X, the paths are "Town/P at X"
            // and "Town/P closed at X".
            if (manager && manager->GetUnlockedLevel(item) > 0)
                paths.push_back(island + "/" + name + " closed" + season);
        }
    }
    // Icons look the same all year and carry no season; the pictures for the cards do.
    for (const std::string& island : islands)
        for (const auto& [name, place] : SceneryOf(island).Look().places)
            paths.insert(paths.end(), {"MapIcons/" + name, "MapLocations/" + name + SeasonOf(island)});
    return paths;
}

void MapPictures::OnAllTaken() {
    // The sceneries stay in memory, so their looks and seasons can still be asked for.
    for (const std::string& island : islands) SceneryOf(island).PutAway();
}

}  // namespace game
