#include "engine/draw/stage/PlacedFigures.h"

#include <algorithm>
#include <limits>
#include <utility>

namespace engine {

namespace {
constexpr int pointsPerPicture = 700;
}

// A surface that can stand in for the one at a level: itself with its old shade, or that of another distance.
std::shared_ptr<const PlacedSurface> PlacedFigures::Entry::Ready(size_t level) const {
    if (surfaces[level]) return surfaces[level];
    for (const auto& other : surfaces) {
        if (other) return other;
    }
    return nullptr;
}

void PlacedFigures::Notice(const Stage::Figures& figures, bool hurries) {
    pointsToShade = patientPoints = hurries ? pointsPerPicture : std::numeric_limits<int>::max();
    if (!std::exchange(someWait, false)) meshes.clear();
    std::vector<Bounds> changed;
    std::erase_if(entries, [&](const auto& entry) {
        if (!entry.first.expired()) return false;
        if (entry.second.restPlace) changed.push_back(entry.second.restSpace);
        return true;
    });
    std::erase_if(buffers, [](const auto& entry) { return entry.first.expired(); });

    for (const auto& figure : figures) {
        Entry& entry = entries[figure];
        if (entry.model != figure->model) {
            if (entry.restPlace) changed.push_back(entry.restSpace);
            entry = Entry();
            entry.model = figure->model;
        }
        if (figure->model->Moves()) continue;
        if (!SoftShade::Throws(*figure)) {
            if (std::exchange(entry.restPlace, std::nullopt)) changed.push_back(entry.restSpace);
            entry.lastPlace.reset();
            continue;
        }
        // While a thing is on its way, the shade around it stays as it was.
        bool rests = !entry.lastPlace || entry.lastPlace == figure->place;
        entry.lastPlace = figure->place;
        if (!rests || (entry.restPlace == figure->place && !entry.wasLeftOut)) continue;
        if (entry.restPlace) changed.push_back(entry.restSpace);
        entry.restPlace = figure->place;
        entry.wasLeftOut = false;
        entry.restSpace = shade.BoundsOf(*figure);
        changed.push_back(entry.restSpace);
    }

    for (auto& [figure, entry] : entries) {
        auto isNear = [&space = entry.restSpace](const Bounds& place) {
            return place.IsWithin(SoftShade::reach, space);
        };
        if (std::any_of(changed.begin(), changed.end(), isNear)) entry.shadeIsOld.fill(true);
    }
}

Stage::Figures PlacedFigures::AroundIt(const std::shared_ptr<const Figure>& figure, const Stage::Figures& among) {
    Stage::Figures around;
    for (const auto& other : among) {
        Entry& entry = entries[other];
        const bool counts = entry.restPlace == other->place || other == figure;
        entry.wasLeftOut |= !counts && entry.restPlace;
        if (counts) around.push_back(other);
    }
    return around;
}

std::shared_ptr<const PlacedSurface> PlacedFigures::SurfaceOf(const std::shared_ptr<const Figure>& figure,
                                                              Distance distance, const Stage::Figures& among) {
    Entry& entry = entries[figure];
    bool moves = figure->model->Moves();
    // Close up, furniture is the same as in a room.
    auto level = static_cast<size_t>(moves ? distance : std::max(distance, Distance::room));
    bool findShade = !moves && entry.shadeIsOld[level];
    int& points = entry.hasWaited ? patientPoints : pointsToShade;
    const bool waits = findShade && points <= 0;
    someWait |= waits;
    if (findShade) entry.hasWaited = waits;
    if (waits) {
        if (auto ready = entry.Ready(level)) return ready;
    }
    auto& surface = entry.surfaces[level];
    if (surface && !findShade) return surface;

    const auto seenFrom = static_cast<Distance>(level);
    auto& known = buffers[figure->model][level];
    std::shared_ptr<const ModelBuffers> model = known.lock();
    if (model && !findShade) return surface = std::make_shared<PlacedSurface>(model);
    const std::shared_ptr<const ModelMesh> mesh = figure->model->Mesh(seenFrom);
    if (!model) known = model = std::make_shared<ModelBuffers>(*mesh);
    if (!findShade) return surface = std::make_shared<PlacedSurface>(model);
    meshes.insert(mesh);  // others of its kind are next
    if (waits) return surface = std::make_shared<PlacedSurface>(model, std::vector<PointShade>(mesh->points.size()));
    surface = std::make_shared<PlacedSurface>(model, shade.Find(*figure, *mesh, AroundIt(figure, among)));
    entry.shadeIsOld[level] = false;
    points -= static_cast<int>(mesh->points.size());
    return surface;
}

std::shared_ptr<const Clothes> PlacedFigures::ClothesOf(const std::shared_ptr<const Figure>& figure) {
    Entry& entry = entries[figure];
    if (entry.chosen == figure->colors) return entry.clothes;
    entry.chosen = figure->colors;
    const Model& model = *figure->model;
    Color outline = model.FindColor("outline", figure->colors);
    auto clothes =
        std::make_shared<Clothes>(Clothes{model.PointColors(figure->colors), {}, {outline.r, outline.g, outline.b, 1}});
    std::vector<Vector3> layerColors = model.LayerColors(figure->colors);
    for (size_t i = 0; i < layerColors.size(); i++) {
        const PatternLayer& layer = model.Layers()[i];
        clothes->layers.insert(clothes->layers.end(),
                               {Vector4(layer.a, static_cast<float>(layer.kind)), Vector4(layer.b, layer.softness),
                                layer.c, Vector4(layerColors[i], 0)});
    }
    return entry.clothes = std::move(clothes);
}

}  // namespace engine
