#include "engine/draw/stage/Sight.h"

#include <algorithm>
#include <glm/gtc/matrix_transform.hpp>
#include <limits>
#include <utility>

#include "engine/core/Contains.h"
#include "engine/draw/stage/ShadowFall.h"

namespace engine {

namespace {

constexpr float spotHeight = 0.004f;  // above what it lies on, in metres
constexpr int aWhile = 30;            // looks in which a thing has not moved
constexpr int aLongWhile = 300;       // the same for what can, which mostly moves again

// How finely something has to be drawn where a pixel is so many units wide.
Distance DistanceFor(float pixel) {
    const float metreInPixels = unitsPerMetre / pixel;
    return metreInPixels > 400 ? Distance::cat : metreInPixels > 65 ? Distance::room : Distance::house;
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

constexpr float paleEnough = 0.6f;  // from here on, what pales grows fainter, too, until it has gone

float OpacityOf(const Figure& figure) {
    return figure.opacity * std::min(1.f, (1 - figure.pale.part) / (1 - paleEnough));
}

// Of a ghost, it would be the last to be seen.
bool ThrowsShadow(const SeenFigure& seen) {
    const bool isGhost = seen.pale.part > paleEnough || seen.opacity < (seen.model->Joints() ? 0.5f : 0.25f);
    return !isGhost && seen.surface->Has(ModelMesh::Shadow);
}

// Whatever is drawn in one go, without anything that lies on top of others.
bool IsPartOfBackdrop(const SeenFigure& seen) {
    return seen.opacity >= 1 && !seen.spot && !seen.surface->Has(ModelMesh::Outline);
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
    toScreen = ToPicture(view);
    ++looks;

    Glance glance = LookAtFigures(stage, placed);
    FitShadows();
    std::erase_if(glance.moving, [&](const SeenFigure* seen) { return !seen->onScreen && !ShowsShadowOf(*seen); });
    resting.Take(std::move(glance.resting));
    moving.Take(std::move(glance.moving));

    // Large things mostly lie behind small ones. Drawn last, their hidden parts cost little.
    std::stable_sort(all.begin(), all.end(), [](const SeenFigure* a, const SeenFigure* b) {
        return glm::distance(a->space.low, a->space.high) < glm::distance(b->space.low, b->space.high);
    });

    PixelParts parts(width, height);
    const PictureValues now = ValuesIn(stage.light.value_or(light));
    if (turned || now != values || background != stage.background) {
        parts.AddAll();
        changesAtRest = parts;
    } else {
        changesAtRest = PixelParts(width, height);
        for (const auto& [before, after] : glance.changes) {
            const SeenFigure* const then = before ? &*before : nullptr;
            AddChange(then, after, parts);
            AddChange(then && then->rests ? then : nullptr, after && after->rests ? after : nullptr, changesAtRest);
        }
    }
    values = now;
    background = stage.background;
    return parts;
}

Sight::Glance Sight::LookAtFigures(const Stage& stage, PlacedFigures& placed) {
    const Stage::Figures figures = stage.Present();
    const Stage::Figures shading = stage.softShade ? figures : Stage::Figures();
    Glance glance;
    all.clear();
    for (const auto& figure : figures) {
        const auto before = known.find(figure.get());
        std::optional<SeenFigure> now =
            Seen(figure, before == known.end() || turned ? nullptr : &before->second, placed, shading);
        if (!now) continue;
        Known& entry = before == known.end() ? known[figure.get()] : before->second;
        entry.lastLook = looks;
        const bool isNew = !entry.seen.model, moves = now->model->Moves();
        // What is new most likely stays where it is. What can move has to show that for a while.
        if (isNew) {
            entry.looksAtRest = moves ? aLongWhile - aWhile : aLongWhile;
        } else {
            entry.looksAtRest = entry.seen.joints == now->joints ? entry.looksAtRest + 1 : 0;
        }
        now->rests = looksAgain && entry.looksAtRest >= (moves ? aLongWhile : aWhile) && IsPartOfBackdrop(*now);
        if (entry.seen != *now) {
            glance.changes.push_back({isNew ? std::nullopt : std::optional(std::move(entry.seen)), &entry.seen});
            entry.seen = std::move(*now);
        }
        all.push_back(&entry.seen);
        if (!ThrowsShadow(entry.seen)) continue;
        (entry.seen.rests ? glance.resting : glance.moving).push_back(&entry.seen);
    }
    std::erase_if(known, [&](auto& entry) {
        if (entry.second.lastLook == looks) return false;
        glance.changes.push_back({std::move(entry.second.seen), nullptr});
        return true;
    });
    return glance;
}

std::optional<SeenFigure> Sight::Seen(const std::shared_ptr<const Figure>& figure, const Known* before,
                                      PlacedFigures& placed, const Stage::Figures& shading) const {
    const float scale = glm::length(Vector3(figure->place[1]));
    if (!figure->shown || OpacityOf(*figure) <= 0 || scale <= 0 || IsSeenAlong(*figure)) return std::nullopt;
    SeenFigure seen{.model = figure->model,
                    .joints = JointsInWorld(*figure),
                    .size = unitsPerMetre * scale,
                    .ground = figure->place[3].y,
                    .opacity = OpacityOf(*figure),
                    .haze = figure->haze,
                    .pale = figure->pale};
    if (figure->model->Joints()) {
        // A cat reaches no farther beyond its joints.
        for (const Matrix& joint : seen.joints) seen.space.Include(Vector3(joint[3]), 0.2f * seen.size);
    } else {
        seen.space = placed.BoundsOf(*figure);
    }
    if (seen.model->HasSpot()) seen.spot = SpotBelow(*figure, seen);
    if (before) KeepWhatHardlyMoved(before->seen, seen);
    // What stands a little beyond the edge may still throw its shadow into the picture.
    if (seen.space.IsOutside(toScreen, 1.6f)) return std::nullopt;
    seen.onScreen = !figure->onlyShadow && !seen.space.IsOutside(toScreen);
    const bool maySoonBeSeen = !seen.space.IsOutside(toScreen, 1.3f);  // a shadow shows no details
    seen.distance = maySoonBeSeen ? DistanceFor(PixelAt(MiddleOf(seen.space))) : Distance::house;
    seen.surface = placed.SurfaceOf(figure, seen.distance, shading);
    if (!seen.surface) return std::nullopt;
    seen.clothes = placed.ClothesOf(figure);
    if (before && before->seen.surface->Model() == seen.surface->Model() && before->seen.joints == seen.joints &&
        before->seen.spot == seen.spot) {
        seen.body = before->seen.body;
        seen.parts = before->seen.parts;
        seen.part = before->seen.part;
        return seen;
    }

    const std::vector<Bounds>& spaces = seen.surface->Model()->Spaces();
    for (size_t i = 0; i < spaces.size(); ++i) {
        if (spaces[i].low.x > spaces[i].high.x) continue;  // nothing hangs on it
        BodyPart& part = seen.parts.emplace_back(BodyPart{i, {}});
        for (int corner = 0; corner < 8; ++corner) {
            const Vector3 place = Transform(seen.joints[i], spaces[i].Corner(corner));
            part.corners[static_cast<size_t>(corner)] = place;
            seen.body.Include(place);
        }
        seen.part = seen.part.With(PartOf(part.corners));
    }
    if (seen.spot) seen.part = seen.part.With(PartOf(SpotOf(seen)));
    return seen;
}

bool Sight::IsSeenAlong(const Figure& figure) const {
    constexpr float flat = 0.02f;  // the sine of the angle between them
    if (!figure.model->IsSheet()) return false;
    // From behind it has no face, but what hangs there still has edges.
    const Vector3 sight = glm::normalize(view.place - Vector3(figure.place[3]));
    return glm::dot(sight, glm::normalize(Vector3(figure.place[2]))) < flat;
}

std::array<Vector3, 4> Sight::SpotOf(const SeenFigure& seen) const {
    const float reach = light.catSpotRadius * seen.size;
    return {*seen.spot + Vector3(-reach, 0, -reach), *seen.spot + Vector3(reach, 0, -reach),
            *seen.spot + Vector3(-reach, 0, reach), *seen.spot + Vector3(reach, 0, reach)};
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
    const Matrix toOther = ToPicture(other);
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

// A thing is drawn where it was until it has moved by that part of a pixel, and so is each part of a cat: a tree in a
// breeze would else have to be drawn in every picture, and nobody could tell.
void Sight::KeepWhatHardlyMoved(const SeenFigure& before, SeenFigure& now) const {
    if (before.model != now.model || before.joints.size() != now.joints.size()) return;
    const float pixel = PixelAt(MiddleOf(now.space));
    const float visible = DistanceFor(pixel) == Distance::house ? 2 / 3.f : 1 / 3.f;
    const float enough = visible * pixel;
    // How far its points lie from the place or joint that they hang on, before that makes them larger.
    float reach = 0.2f * unitsPerMetre;
    if (!now.model->Joints()) {
        const Vector3 place(now.joints[0][3]);
        reach = glm::length(glm::max(glm::abs(now.space.low - place), glm::abs(now.space.high - place))) /
                glm::length(Vector3(now.joints[0][1]));
    }
    std::vector<float> ways;
    for (size_t i = 0; i < now.joints.size(); ++i) {
        const Matrix &a = before.joints[i], &b = now.joints[i];
        float way = glm::distance(Vector3(a[3]), Vector3(b[3]));
        for (int axis = 0; axis < 3; ++axis) way += reach * glm::distance(Vector3(a[axis]), Vector3(b[axis]));
        ways.push_back(way);
    }
    // A breath moves all of a cat, each part a little more or less. Drawn together, they have to be drawn less often.
    const bool someMoved = std::ranges::any_of(ways, [&](float way) { return way > enough; });
    const float least = someMoved ? enough / 2 : enough;
    for (size_t i = 0; i < ways.size(); ++i)
        if (ways[i] <= least) now.joints[i] = before.joints[i];
    if (before.spot && now.spot && glm::distance(*before.spot, *now.spot) <= enough) now.spot = before.spot;
    if (std::abs(before.ground - now.ground) <= enough) now.ground = before.ground;
    if (std::abs(before.size - now.size) * reach <= enough) now.size = before.size;
    if (before.joints == now.joints) now.space = before.space;
}

void Sight::FitShadows() {
    std::vector<Bounds> spaces;
    Bounds together;
    for (const SeenFigure* seen : all) {
        if (!ThrowsShadow(*seen)) continue;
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

    // A room needs the least: one cat shows every edge, and on the whole house falls a lot of shadow. A small picture
    // shows no more, either.
    constexpr int small = 256;
    const Distance distance = DistanceFor(PixelAt(corners.front()));
    if (turned) isFar = distance == Distance::house;
    const bool isSmall = std::max(width, height) <= small * pixelsForEach;
    if (shadow.Fit(spaces, corners, distance == Distance::room || isSmall ? 512 : 1024))
        resting.Forget(), moving.Forget();
}

ShadowFall Sight::ShadowOf(const SeenFigure& caster) const {
    return {caster, all, glm::normalize(ToWorld(light.sunFrom)), ShadowBlur()};
}

bool Sight::ShowsShadowOf(const SeenFigure& caster) const {
    const ShadowFall shadowFall = ShadowOf(caster);
    const auto isSeen = [&](const ShadowFall::Piece& piece) { return !PartOf(piece, ShadowBlur()).IsEmpty(); };
    return std::ranges::any_of(caster.parts,
                               [&](const BodyPart& part) { return std::ranges::any_of(shadowFall.Of(part), isSeen); });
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
    const float ground = GroundBehind(part);
    Figures figures;
    std::ranges::copy_if(all, std::back_inserter(figures), [&](const SeenFigure* seen) {
        return seen->onScreen && seen->part.Meets(part) && seen->body.high.y >= ground;
    });
    return figures;
}

float Sight::GroundBehind(const PixelPart& part) const {
    float highest = std::numeric_limits<float>::lowest();
    for (const SeenFigure* seen : all) {
        // What may soon be gone must not leave a hole in a backdrop.
        if (looksAgain && !seen->rests) continue;
        const std::optional<PlacedGround> ground = PlacedGround::Of(*seen);
        if (!ground || ground->Height() < highest) continue;
        bool fills = true;
        for (const Vector2 corner : {Vector2(part.left, part.top), Vector2(part.right, part.top),
                                     Vector2(part.left, part.bottom), Vector2(part.right, part.bottom)}) {
            const Vector2 inPicture = corner / Vector2(width, height) * 2.f - 1.f;
            const Vector3 ray = view.OneUnitBehind(inPicture * Vector2(1, -1), WidthByHeight()) - view.place;
            const float away = (ground->Height() - view.place.y) / ray.y;
            fills &= ray.y < 0 && away > 0 && ground->Holds(view.place + away * ray);
        }
        if (fills) highest = ground->Height();
    }
    return highest;
}

void Sight::AddChange(const SeenFigure* before, const SeenFigure* now, PixelParts& parts) const {
    if (before) AddPartsOf(*before, now, parts);
    if (now) AddPartsOf(*now, before, parts);
}

void Sight::AddPartsOf(const SeenFigure& seen, const SeenFigure* other, PixelParts& parts) const {
    const auto both = [&](auto... members) { return other && ((seen.*members == other->*members) && ...); };
    const bool looksAlike =
        both(&SeenFigure::surface, &SeenFigure::clothes, &SeenFigure::size, &SeenFigure::ground, &SeenFigure::opacity,
             &SeenFigure::haze, &SeenFigure::pale, &SeenFigure::distance, &SeenFigure::onScreen);
    const bool hasSameShape = other && seen.surface->Model() == other->surface->Model();
    if (seen.onScreen && seen.spot && !(looksAlike && both(&SeenFigure::spot))) parts.Add(PartOf(SpotOf(seen)));

    std::optional<ShadowFall> shadowFall;
    if (ThrowsShadow(seen)) shadowFall = ShadowOf(seen);
    const bool hasSameShadow = other && ThrowsShadow(seen) == ThrowsShadow(*other);
    for (const BodyPart& part : seen.parts) {
        const bool stays = hasSameShape && seen.joints[part.joint] == other->joints[part.joint];
        if (seen.onScreen && !(stays && looksAlike)) parts.Add(PartOf(part.corners));
        if ((stays && hasSameShadow) || !shadowFall) continue;
        for (const ShadowFall::Piece& piece : shadowFall->Of(part)) parts.Add(PartOf(piece, ShadowBlur()));
    }
}

PixelPart Sight::PartOf(std::span<const Vector3> corners, float blur) const {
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

Matrix Sight::FromPixel() const {
    // Near its far end, what a depth lacks to 1 says more than the depth itself.
    const glm::dvec3 size(width, height, -1);
    const glm::dmat4 onScreen = glm::scale(glm::translate(glm::dmat4(1), glm::dvec3(-1, -1, 1)), 2.0 / size);
    return Matrix(glm::inverse(glm::dmat4(values.toScreen)) * onScreen);
}

Matrix Sight::ToPicture(const View& from) const {
    return glm::scale(Matrix(1), Vector3(1, -1, 1)) * from.ToScreen(WidthByHeight());
}

float Sight::PixelAt(const Vector3& place) const {
    const float away = std::max(view.nearest, glm::distance(view.place, place));
    return view.Height() * away / static_cast<float>(height);
}

void Sight::Casters::Take(Figures now) {
    figures = std::move(now);
    Shadows wanted;
    for (const SeenFigure* seen : figures) wanted.push_back({seen->surface->Model(), seen->joints, seen->body});
    changed = wanted != drawn;
    before = std::exchange(drawn, std::move(wanted));
}

std::optional<std::vector<Bounds>> Sight::Casters::Changes() const {
    if (!before) return std::nullopt;
    std::vector<Bounds> spaces;
    const auto addWhatLacks = [&](const Shadows& these, const Shadows& others) {
        for (const Shadow& shadow : these)
            if (!Contains(others, shadow)) spaces.push_back(shadow.body);
    };
    addWhatLacks(*before, *drawn);
    addWhatLacks(*drawn, *before);
    return spaces;
}

}  // namespace engine
