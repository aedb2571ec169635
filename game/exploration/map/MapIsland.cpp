/*
 * Builds the island the first time its places are asked for, and after that only swaps the
 * pictures of its ground. Those are set when it is enabled and give way to a transparent one when
 * it is disabled. The list of places keeps the order of LocationManager, while the order of
 * drawing is settled apart from it.
 */
#include "game/exploration/map/MapIsland.h"

#include "engine/content/Templates.h"
#include "game/exploration/LocationManager.h"
#include "game/exploration/map/MapLocation.h"
#include "game/exploration/map/MapPictures.h"
#include "game/exploration/map/MapScenery.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(MapIsland)

const std::vector<Ref<MapLocation>>& MapIsland::Locations() {
    // Filled pieces mean that all is built. MapManager may ask before OnCreated has run; whoever
    // comes first builds.
    if (pieces.empty()) {
        LayGround();
        PutPlaces();
    }
    return locations;
}

void MapIsland::LayGround() {
    for (int i = 0; i < MapScenery::pieces; ++i) {
        SceneObject& object = SceneObject::Create("Piece", ground.Get());
        const Rect place = MapScenery::PlaceOfPiece(i);
        Box& box = object.Add<Box>();
        box.SetSize({place.width, place.height});
        // The scenery measures y downward and the box upward, hence the changed sign.
        box.SetPosition({place.Center().x, -place.Center().y});
        pieces.emplace_back(&object.Add<ManagedImage>())->SetTouchable(false);
    }
}

void MapIsland::PutPlaces() {
    const MapLook& town = MapPictures::SceneryOf(look).Look();
    const LocationManager* manager = LocationManager::Instance();
    if (!manager) return;
    for (const LocationItem* item : manager->Locations()) {
        const auto place = town.places.find(item->Id());
        if (place == town.places.end()) continue;
        auto& location = Templates::MakeInactive<MapLocation>("map/Place", places.Get());
        // Must come before SetActive(true): enabling runs ConfigureLocation, which reads the item.
        location.SetLocation(*item, look + "/");
        const Vector2 middle = MapScenery::aroundPlace.Center() + place->second.at;
        location.Object().Get<Box>()->SetPosition({middle.x, -middle.y});
        Box& faces = *location.RuredIcon()->Object().Get<Box>();
        faces.SetPosition(faces.Position() - Vector2(0, place->second.facesLower));
        location.Object().SetActive(true);
        locations.emplace_back(&location);
    }
    // What stands nearer hides what stands behind it.
    std::vector<Ref<MapLocation>> byNearness = locations;
    // Boxes at y -300, -100 and -200 come out as -100, -200, -300, so the lowest is moved last and
    // lies on top. A copy is sorted because the story's indexes rest on the order in locations.
    std::stable_sort(byNearness.begin(), byNearness.end(), [](const auto& a, const auto& b) {
        return a->Object().template Get<Box>()->Position().y > b->Object().template Get<Box>()->Position().y;
    });
    for (const Ref<MapLocation>& location : byNearness) location->Object().SetAsLastSibling();
}

void MapIsland::OnEnabled() {
    const std::string season = MapPictures::SeasonOf(look);
    for (size_t i = 0; i < pieces.size(); ++i) pieces[i]->SetSprite(look + "/ground " + std::to_string(i) + season);
}

void MapIsland::OnDisabled() {
    for (const Ref<ManagedImage>& piece : pieces)
        if (piece) piece->SetSpriteAsTransparent();
}

}  // namespace game
