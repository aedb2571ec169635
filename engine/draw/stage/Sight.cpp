#include "engine/draw/stage/Sight.h"

#include <algorithm>

namespace engine {

namespace {

constexpr float spotHeight = 0.004f;  // above what it lies on, in metres
constexpr int aWhile = 30;            // looks in which a thing has not moved

// How finely something so many units away has to be drawn.
Distance DistanceFor(float pixel) {
    const float metreInPixels = unitsPerMetre / pixel;
    return metreInPixels > 400 ? Distance::cat : metreInPixels > 90 ? Distance::room : Distance::house;
}

// Whether a box lies wholly beyond one edge of the screen, or of a picture that many times larger.
bool IsOutside(const Bounds& box, const Matrix& toScreen, float larger) {
    std::array<int, 5> beyond{};
    for (int corner = 0; corner < 8; corner++) {
        Vector4 at = toScreen * Vector4(box.Corner(corner), 1);
        float edge = at.w * larger;
        beyond[0] += at.x > edge;
        beyond[1] += at.x < -edge;
        beyond[2] += at.y > edge;
        beyond[3] += at.y < -edge;
        beyond[4] += at.w < 0;
    }
    return std::any_of(beyond.begin(), beyond.end(), [](int corners) { return corners == 8; });
}

std::vector<Matrix> JointsInWorld(const Figure& figure) {
    const Skeleton* skeleton = figure.model->Joints();
    if (!skeleton) return {figure.place};
    std::vector<Matrix> joints = figure.joints.empty() ? skeleton->Place({}) : figure.joints;
    for (Matrix& joint : joints) joint = figure.place * joint;
    return joints;
}

// Under the middle of all joints, on what the cat stands on.
Vector3 SpotBelow(const Figure& figure, const SeenFigure& seen) {
    Vector3 middle(0);
    for (const Matrix& joint : seen.joints) middle += Vector3(joint[3]) / static_cast<float>(seen.joints.size());
    middle.y = figure.place[3].y - figure.aboveGround + spotHeight * seen.size;
    return middle;
}

Vector3 MiddleOf(const Bounds& space) {
    return (space.low + space.high) / 2.f;
}

}  // namespace

PixelParts Sight::Look(const Stage& stage, const View& from, int newWidth, int newHeight, PlacedFigures& placed) {
    turned = width != newWidth || height != newHeight || !IsAsGoodAs(from);
    if (turned) view = from;
    width = newWidth;
    height = newHeight;
    toScreen = view.ToScreen(WidthByHeight());
    ++looks;

    const Stage::Figures figures = stage.Present();
    const Stage::Figures shading = stage.softShade ? figures : Stage::Figures();
    std::vector<SeenFigure> changed;
    all.clear();
    Figures rested, others;
    for (const auto& figure : figures) {
        const auto before = known.find(figure.get());
        std::optional<SeenFigure> now =
            Seen(figure, before == known.end() || turned ? nullptr : &before->second, placed, shading);
        if (!now) continue;
        Known& entry = before == known.end() ? known[figure.get()] : before->second;
        entry.lastLook = looks;
        // What is new most likely stays where it is.
        const bool isNew = !entry.seen.model;
        entry.looksAtRest = isNew ? aWhile - 1 : entry.seen.joints == now->joints ? entry.looksAtRest + 1 : 0;
        if (entry.seen != *now) {
            if (entry.seen.model) changed.push_back(std::move(entry.seen));
            changed.push_back(*now);
            entry.seen = std::move(*now);
        }
        all.push_back(&entry.seen);
        if (!entry.seen.surface->Has(ModelMesh::Shadow)) continue;
        const bool rests = !entry.seen.model->Moves() && entry.looksAtRest >= aWhile;
        (rests ? rested : others).push_back(&entry.seen);
    }
    std::erase_if(known, [&](auto& entry) {
        if (entry.second.lastLook == looks) return false;
        changed.push_back(std::move(entry.second.seen));
        return true;
    });

    FitShadows();
    resting.Take(std::move(rested));
    moving.Take(std::move(others));
    // Large things mostly lie behind small ones. Drawn last, their hidden parts cost little.
    std::stable_sort(all.begin(), all.end(), [](const SeenFigure* a, const SeenFigure* b) {
        return glm::distance(a->space.low, a->space.high) < glm::distance(b->space.low, b->space.high);
    });

    PixelParts parts(width, height);
    const PictureValues now = ValuesIn(stage.light.value_or(light));
    if (turned || now != values || background != stage.background) {
        parts.AddAll();
    } else {
        for (const SeenFigure& seen : changed) AddPartsOf(seen, parts);
    }
    values = now;
    background = stage.background;
    return parts;
}

std::optional<SeenFigure> Sight::Seen(const std::shared_ptr<const Figure>& figure, const Known* before,
                                      PlacedFigures& placed, const Stage::Figures& shading) const {
    if (!figure->shown || figure->opacity <= 0) return std::nullopt;
    SeenFigure seen{.model = figure->model,
                    .joints = JointsInWorld(*figure),
                    .size = unitsPerMetre * glm::length(Vector3(figure->place[1])),
                    .ground = figure->place[3].y,
                    .opacity = figure->opacity};
    if (figure->model->Joints()) {
        // A cat reaches no farther beyond its joints.
        for (const Matrix& joint : seen.joints) seen.space.Include(Vector3(joint[3]), 0.2f * seen.size);
    } else {
        seen.space = placed.BoundsOf(*figure);
    }
    if (seen.model->HasSpot()) seen.spot = SpotBelow(*figure, seen);
    if (before && HardlyMoved(before->seen, seen)) {
        seen.joints = before->seen.joints;
        seen.size = before->seen.size;
        seen.ground = before->seen.ground;
        seen.space = before->seen.space;
        seen.spot = before->seen.spot;
    }
    // What stands a little beyond the edge may still throw its shadow into the picture.
    if (IsOutside(seen.space, toScreen, 1.6f)) return std::nullopt;
    seen.onScreen = !figure->onlyShadow && !IsOutside(seen.space, toScreen, 1);
    seen.distance = DistanceFor(PixelAt(MiddleOf(seen.space)));
    seen.surface = placed.SurfaceOf(figure, seen.distance, shading);
    seen.clothes = placed.ClothesOf(figure);

    const std::vector<Bounds>& spaces = seen.surface->Model()->Spaces();
    for (size_t i = 0; i < spaces.size(); ++i)
        for (int corner = 0; corner < 8 && spaces[i].low.x <= spaces[i].high.x; ++corner)
            seen.corners.push_back(Transform(seen.joints[i], spaces[i].Corner(corner)));
    for (const Vector3& corner : seen.corners) seen.body.Include(corner);
    std::vector<Vector3> corners = seen.corners;
    if (seen.spot)
        for (const int x : {-1, 1})
            for (const int z : {-1, 1})
                corners.push_back(*seen.spot + Vector3(x, 0, z) * light.catSpotRadius * seen.size);
    seen.part = PartOf(corners);
    return seen;
}

// Compares where they show what lies in the corners of the picture, as near and as far as anything.
bool Sight::IsAsGoodAs(const View& other) const {
    constexpr float visible = 1 / 4.f;
    float nearest = view.farthest, farthest = 0;
    for (const SeenFigure* seen : all) {
        if (!seen->onScreen) continue;
        const float away = glm::distance(view.place, MiddleOf(seen->body));
        nearest = std::min(nearest, away / 2);
        farthest = std::max(farthest, away * 2);
    }
    const Matrix toOther = other.ToScreen(WidthByHeight());
    const auto pixel = [&](const Matrix& matrix, const Vector3& place) {
        const Vector4 at = matrix * Vector4(place, 1);
        return Vector2(at) / at.w / 2.f * Vector2(width, height);
    };
    for (const Vector2 corner : {Vector2(-1, -1), Vector2(1, -1), Vector2(-1, 1), Vector2(1, 1)})
        for (const float away : {nearest, farthest}) {
            const Vector3 place = glm::mix(view.place, view.OneUnitBehind(corner, WidthByHeight()), away);
            if (!(glm::distance(pixel(toScreen, place), pixel(toOther, place)) < visible)) return false;
        }
    return farthest > 0;
}

// The thing is drawn where it was until it has moved by that part of a pixel: a tree in a breeze would else have to be
// drawn in every picture, and nobody could tell.
bool Sight::HardlyMoved(const SeenFigure& before, const SeenFigure& now) const {
    constexpr float visible = 1 / 3.f;
    if (before.model != now.model || before.joints.size() != now.joints.size()) return false;
    const float enough = visible * PixelAt(MiddleOf(now.space));
    const auto moved = [&](const Vector3& from, const Vector3& to) { return glm::distance(from, to) > enough; };
    if (before.spot && now.spot && moved(*before.spot, *now.spot)) return false;
    // How far its points lie from the place or joint that they hang on, before that makes them larger.
    float reach = 0.2f * unitsPerMetre;
    if (!now.model->Joints()) {
        const Vector3 place(now.joints[0][3]);
        reach = glm::length(glm::max(glm::abs(now.space.low - place), glm::abs(now.space.high - place))) /
                glm::length(Vector3(now.joints[0][1]));
    }
    for (size_t i = 0; i < now.joints.size(); ++i) {
        const Matrix &a = before.joints[i], &b = now.joints[i];
        float way = glm::distance(Vector3(a[3]), Vector3(b[3]));
        for (int axis = 0; axis < 3; ++axis) way += reach * glm::distance(Vector3(a[axis]), Vector3(b[axis]));
        if (way > enough) return false;
    }
    return true;
}

void Sight::FitShadows() {
    std::vector<Bounds> spaces;
    Bounds together;
    for (const SeenFigure* seen : all) {
        if (!seen->surface->Has(ModelMesh::Shadow)) continue;
        spaces.push_back(seen->space);
        together.Include(seen->space.low);
        together.Include(seen->space.high);
    }

    // Lines through the corners of the screen, between the heights of the lowest and of the highest thing. Whoever
    // looks along the ground has some of it right before his eyes.
    std::vector<Vector3> corners;
    for (Vector2 corner : {Vector2(-1, -1), Vector2(1, -1), Vector2(-1, 1), Vector2(1, 1)}) {
        const Vector3 ray = view.OneUnitBehind(corner, WidthByHeight()) - view.place;
        const auto [enters, leaves] =
            std::minmax({(together.low.y - view.place.y) / ray.y, (together.high.y - view.place.y) / ray.y});
        for (const float away : {leaves, enters}) {
            const bool meets = leaves > 0;
            corners.push_back(view.place +
                              ray * (meets ? std::clamp(away, view.nearest, view.farthest) : view.farthest));
        }
    }

    // A room is the smallest: one cat shows every edge, and on the whole house falls a lot of shadow.
    const bool isRoom = DistanceFor(PixelAt(corners.front())) == Distance::room;
    if (shadow.Fit(spaces, corners, isRoom ? 512 : 1024)) resting.Forget(), moving.Forget();
}

PictureValues Sight::ValuesIn(const Light& now) const {
    return {
        .toScreen = toScreen,
        .toShadow = shadow.ToMap(),
        .eye = view.place,
        .pixelSize = view.Height() / static_cast<float>(height),
        .sunDirection = glm::normalize(ToWorld(now.sunFrom)),
        .shadowBias = shadow.Bias(),
        .sun = ToLight(now.sun) * now.sunStrength,
        .fill = now.fillStrength,
        .skyBelow = ToLight(now.skyBelow) * now.skyBelowStrength,
        .shadowTexel = shadow.Texel(),
        .skyAbove = Vector4(ToLight(now.skyAbove) * now.skyAboveStrength, 0),
        .fillColor = Vector4(ToLight(now.fill), 0),
        .shade = Vector4(now.shade, 0),
        .rim = Vector4(now.rim, 0),
    };
}

Sight::Figures Sight::SeenIn(const PixelPart& part) const {
    Figures figures;
    std::ranges::copy_if(all, std::back_inserter(figures),
                         [&](const SeenFigure* seen) { return seen->onScreen && seen->part.Meets(part); });
    return figures;
}

void Sight::AddPartsOf(const SeenFigure& seen, PixelParts& parts) const {
    if (seen.onScreen) parts.Add(seen.part);
    if (seen.surface->Has(ModelMesh::Shadow)) parts.Add(ShadowOf(seen));
}

PixelPart Sight::ShadowOf(const SeenFigure& caster) const {
    const Vector3 toSun = glm::normalize(ToWorld(light.sunFrom));
    const auto fall = [&](const Vector3& corner, float height) {
        return corner - toSun * (std::max(0.f, corner.y - height) / toSun.y);
    };
    const float blur = 5 * shadow.TexelInWorld();
    // It ends at the foot of the lowest thing that it meets, unless a floor catches all of it.
    const float nowhere = caster.body.high.y;
    float lowest = nowhere, floor = std::numeric_limits<float>::lowest();
    for (const SeenFigure* other : all) {
        if (!other->onScreen || !other->model->TakesShadows()) continue;
        const Bounds& space = other->body;
        Bounds end;
        for (int number = 0; number < 8; ++number) end.Include(fall(caster.body.Corner(number), space.low.y), blur);
        Bounds way = caster.body;
        way.Include(end.low);
        way.Include(end.high);
        if (!way.IsWithin(0, space)) continue;
        lowest = std::min(lowest, space.low.y);
        const bool holdsAll = end.low.x > space.low.x && end.low.z > space.low.z && end.high.x < space.high.x &&
                              end.high.z < space.high.z;
        if (holdsAll && other->surface->Has(ModelMesh::Floor)) floor = std::max(floor, space.low.y);
    }
    if (lowest == nowhere) return {};
    std::vector<Vector3> corners = caster.corners;
    for (const Vector3& corner : caster.corners) corners.push_back(fall(corner, std::max(lowest, floor)));
    return PartOf(corners, blur);
}

PixelPart Sight::PartOf(const std::vector<Vector3>& corners, float blur) const {
    constexpr float edge = 4;  // outlines and smooth edges reach a little farther
    const Vector2 size(width, height);
    Vector2 low(1e9f), high(-1e9f);
    for (const Vector3& corner : corners) {
        const Vector4 at = toScreen * Vector4(corner, 1);
        if (at.w <= 0) return {0, 0, width, height};
        const Vector2 pixel = (Vector2(at) / at.w + 1.f) / 2.f * size;
        const float around = edge + blur / PixelAt(corner);
        low = glm::min(low, pixel - around);
        high = glm::max(high, pixel + around);
    }
    low = glm::floor(glm::clamp(low, Vector2(0), size));
    high = glm::ceil(glm::clamp(high, Vector2(0), size));
    return {static_cast<int>(low.x), static_cast<int>(low.y), static_cast<int>(high.x), static_cast<int>(high.y)};
}

float Sight::PixelAt(const Vector3& place) const {
    const float away = std::max(view.nearest, glm::distance(view.place, place));
    return view.Height() * away / static_cast<float>(height);
}

void Sight::Casters::Take(Figures now) {
    figures = std::move(now);
    Shadows wanted;
    for (const SeenFigure* seen : figures) wanted.emplace_back(seen->surface->Model(), seen->joints);
    changed = wanted != drawn;
    drawn = std::move(wanted);
}

}  // namespace engine
