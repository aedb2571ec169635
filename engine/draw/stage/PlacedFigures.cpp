#include "engine/draw/stage/PlacedFigures.h"

#include <algorithm>
#include <limits>
#include <utility>

namespace engine {

namespace {
constexpr int pointsPerPicture = 700;
constexpr int newcomersBelowACover = 12;
}  // namespace

// A surface that can stand in for the one at a level: itself with its old shade, or that of another distance.
std::shared_ptr<const PlacedSurface> PlacedFigures::Entry::Ready(size_t level) const {
    if (surfaces[level]) return surfaces[level];
    for (const auto& other : surfaces) {
        if (other) return other;
    }
    return nullptr;
}

void PlacedFigures::Notice(const Stage::Figures& figures, Pace newPace, bool isSameMoment) {
    pace = newPace;
    constexpr int all = std::numeric_limits<int>::max();
    // Two separate counts, so that those who begin can't use up what is meant for those who have
    // waited.
    pointsToShade = patientPoints = pace == Pace::patient ? all : pointsPerPicture;
    newcomers = pace == Pace::covered ? newcomersBelowACover : all;
    if (!std::exchange(someWait, false)) {
        meshes.clear();
        shade.ForgetPoints();
    }
    std::vector<Bounds> changed;
    std::erase_if(entries, [&](const auto& entry) {
        if (!entry.first.expired()) return false;
        if (entry.second.restPlace) changed.push_back(entry.second.restSpace);
        return true;
    });
    std::erase_if(buffers, [](const auto& entry) { return entry.first.expired(); });

    for (const auto& figure : figures) NoticeRest(*figure, entries[figure], isSameMoment, changed);
    for (auto& [figure, entry] : entries) {
        auto isNear = [&space = entry.restSpace](const Bounds& place) {
            return place.IsWithin(SoftShade::reach, space);
        };
        // The space of a thing that has just come to rest is among the changed ones, so its own
        // shade grows old too. One that has never rested has an empty box and is near nothing.
        if (std::any_of(changed.begin(), changed.end(), isNear)) entry.shadeIsOld.fill(true);
    }
}

void PlacedFigures::NoticeRest(const Figure& figure, Entry& entry, bool isSameMoment, std::vector<Bounds>& changed) {
    if (entry.model != figure.model) {
        if (entry.restPlace) changed.push_back(entry.restSpace);
        entry = Entry();
        entry.model = figure.model;
    }
    if (figure.model->Moves()) return;
    if (!SoftShade::Throws(figure)) {
        if (std::exchange(entry.restPlace, std::nullopt)) changed.push_back(entry.restSpace);
        entry.lastPlace.reset();
        return;
    }
    // While a thing is on its way, the shade around it stays as it was.
    const bool rests = !entry.lastPlace || (entry.lastPlace == figure.place && !isSameMoment);
    entry.lastPlace = figure.place;
    if (!rests || (entry.restPlace == figure.place && !entry.wasLeftOut)) return;
    if (entry.restPlace) changed.push_back(entry.restSpace);
    entry.restPlace = figure.place;
    entry.wasLeftOut = false;
    entry.restSpace = shade.BoundsOf(figure);
    changed.push_back(entry.restSpace);
}

Stage::Figures PlacedFigures::AroundIt(const std::shared_ptr<const Figure>& figure, const Stage::Figures& among) {
    Stage::Figures around;
    for (const auto& other : among) {
        Entry& entry = entries[other];
        const bool counts = entry.restPlace == other->place || other == figure;
        // If a thing goes away and comes back, its restPlace may never change. Without this mark
        // NoticeRest would see nothing new, and shade found meanwhile would go on lacking it.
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
    auto& surface = entry.surfaces[level];
    // A search under way counts as well, as FindShade clears the mark of old shade when it begins.
    const bool needsShade = !moves && (entry.shadeIsOld[level] || entry.searches[level]);
    if (surface && !needsShade) return surface;
    const std::shared_ptr<const PlacedSurface> ready = entry.Ready(level);
    if (!ready && newcomers-- <= 0) {
        someWait = true;
        return nullptr;
    }
    const bool waits = needsShade && !FindShade(figure, level, among);
    if (waits && ready) return ready;

    // Held weakly: the buffers last as long as some surface uses them, and figures of one model
    // share them.
    auto& known = buffers[figure->model][level];
    std::shared_ptr<const ModelBuffers> model = known.lock();
    // The mesh is needed only to make new buffers or to count the points for a blank shade.
    const std::shared_ptr<const ModelMesh> mesh =
        model && !waits ? nullptr : figure->model->Mesh(static_cast<Distance>(level));
    if (!model) known = model = std::make_shared<ModelBuffers>(*mesh);
    if (!needsShade) return surface = std::make_shared<PlacedSurface>(model);
    // Shown with zero shade for now; the next call finds the search unfinished, or the shade still
    // old, and goes on.
    if (waits) return surface = std::make_shared<PlacedSurface>(model, std::vector<PointShade>(mesh->points.size()));
    surface = std::make_shared<PlacedSurface>(model, entry.searches[level]->Found());
    entry.searches[level].reset();
    return surface;
}

bool PlacedFigures::FindShade(const std::shared_ptr<const Figure>& figure, size_t level, const Stage::Figures& among) {
    Entry& entry = entries[figure];
    std::optional<SoftShade::Search>& search = entry.searches[level];
    int& points = entry.hasWaited ? patientPoints : pointsToShade;
    if (points > 0) {
        // Whoever has begun goes on, though things have moved meanwhile: something may never rest.
        if (!search || (pace == Pace::patient && entry.shadeIsOld[level])) {
            const std::shared_ptr<const ModelMesh> mesh = figure->model->Mesh(static_cast<Distance>(level));
            meshes.insert(mesh);  // others of its kind are next
            search = shade.Begin(*figure, mesh, AroundIt(figure, among));
            // Cleared at the start: if something changes during the search, the mark comes back
            // and leads to another one.
            entry.shadeIsOld[level] = false;
        }
        search->GoOn(points);
    }
    entry.hasWaited = !search || !search->IsDone();
    someWait |= entry.hasWaited;
    return !entry.hasWaited;
}

std::shared_ptr<const Clothes> PlacedFigures::ClothesOf(const std::shared_ptr<const Figure>& figure) {
    Entry& entry = entries[figure];
    if (entry.chosen == figure->colors) return entry.clothes;
    entry.chosen = figure->colors;
    const Model& model = *figure->model;
    Color outline = model.FindColor("outline", figure->colors);
    auto clothes = std::make_shared<Clothes>();
    clothes->colors = model.PointColors(figure->colors);
    clothes->outline = {outline.r, outline.g, outline.b, 1};
    std::vector<Vector3> layerColors = model.LayerColors(figure->colors);
    for (size_t i = 0; i < layerColors.size(); i++) {
        const PatternLayer& layer = model.Layers()[i];
        // Four vectors for each layer, with its kind and softness as the last numbers of the first
        // two.
        clothes->layers.insert(clothes->layers.end(),
                               {Vector4(layer.a, static_cast<float>(layer.kind)), Vector4(layer.b, layer.softness),
                                layer.c, Vector4(layerColors[i], 0)});
    }
    return entry.clothes = std::move(clothes);
}

}  // namespace engine
