/*
 * Turns a recipe of look, coat and materials into surfaces that can be drawn. The constructor
 * makes pieces of the parts and looks up joints, finishes and colours, so that bad content throws
 * there. Pieces point into the recipe's parts, which must therefore stay where they are. Mesh
 * makes the triangles for one distance from the pieces when asked. Points hold numbers into the
 * lists of colours and layers, and Lights answers in the same order, so another choice of colours
 * needs no new mesh.
 */
#include "engine/draw/model/Model.h"

#include <algorithm>
#include <cmath>
#include <glm/gtc/matrix_inverse.hpp>

#include "engine/draw/model/Composition.h"
#include "engine/draw/model/Light.h"
#include "engine/draw/model/Shapes.h"

namespace engine {

namespace {

// How many numbers of each shape's size content has to give, and may give.
struct SizeRule {
    ShapeKind shape;
    size_t least, most;
};
// SizeOf uses the row it finds without checking that there is one, so a new kind of shape needs a
// row here. Four numbers are the most that its array has room for.
constexpr SizeRule sizeRules[] = {{ShapeKind::ellipsoid, 3, 3}, {ShapeKind::capsule, 3, 4}, {ShapeKind::box, 4, 4},
                                  {ShapeKind::cylinder, 3, 4},  {ShapeKind::cone, 3, 3},    {ShapeKind::torus, 2, 3},
                                  {ShapeKind::ground, 3, 3},    {ShapeKind::strip, 2, 2},   {ShapeKind::lathe, 0, 0}};

// A part's size from content, checked, with what may be left out filled in.
std::array<float, 4> SizeOf(const PartLook& part) {
    const auto [shape, least, most] = *std::ranges::find(sizeRules, part.shape, &SizeRule::shape);
    const std::vector<float>& given = part.size;
    bool positive = std::all_of(given.begin(), given.begin() + std::min<ptrdiff_t>(2, std::ssize(given)),
                                [](float number) { return number > 0; });
    // Shapes that follow a curve need at least two points, and the others must have fewer than
    // two. Of the numbers, just the first two have to be above 0.
    if (given.size() < least || given.size() > most || !positive || NeedsPoints(part.shape) != (part.points.size() > 1))
        throw ContentError("the size of its part \"" + part.name + "\" does not fit a " + std::string(EnumName(shape)));

    std::array<float, 4> size{};
    std::copy(given.begin(), given.end(), size.begin());
    // A torus of two numbers gets 360 as its third, and a cylinder of three gets its first again
    // as its fourth.
    if (given.size() == least) {
        if (part.shape == ShapeKind::capsule) size[3] = 1;
        if (part.shape == ShapeKind::cylinder) size[3] = size[0];
        if (part.shape == ShapeKind::torus) size[2] = 360;
    }
    return size;
}

// One with few sides has edges between them, however far away it is.
bool IsCutGem(const PartLook& part) {
    constexpr int mostSides = 8;
    return part.shape == ShapeKind::cylinder && part.sides > 0 && part.sides <= mostSides;
}

Surface MakeShape(const PartLook& part, const Vector3& stretch, const Roundness& roundness, float grid) {
    auto size = SizeOf(part);
    switch (part.shape) {
        case ShapeKind::ellipsoid:
            return Ellipsoid({size[0], size[1], size[2]}, roundness, part.seen == Direction::front);
        case ShapeKind::capsule:
            return Capsule({size[0], size[1], size[2], size[3], part.openStart, part.openEnd}, roundness);
        case ShapeKind::box:
            return RoundedBox(Vector3(size[0], size[1], size[2]) + stretch, size[3], roundness, grid);
        case ShapeKind::cylinder: {
            // The fourth number goes second: a size of 0.1, 0.5, 0.02 becomes Cylinder(0.1, 0.1,
            // 0.5, 0.02).
            const Surface cylinder = Cylinder(size[0], size[3], size[1], size[2], roundness);
            return IsCutGem(part) ? Faceted(cylinder) : cylinder;
        }
        case ShapeKind::cone:
            return Cone(size[0], size[1], size[2], roundness);
        case ShapeKind::torus:
            return Torus(size[0], size[1], size[2], roundness);
        case ShapeKind::lathe:
            return Lathe(part.points, roundness);
        case ShapeKind::ground:
            return Ground({size[0], size[1], size[2]}, part.points, roundness, grid);
        case ShapeKind::strip:
            return Strip(size[0], size[1], part.points);
    }
    return {};
}

// Of a copy of a part that is so many times as large.
Roundness RoundnessFor(const PartLook& part, bool moves, Distance distance, float scale) {
    auto level = static_cast<size_t>(distance);
    // Cats are looked at closely, furniture never is.
    constexpr float ofCats[] = {0.0008f, 0.003f, 0.014f}, ofFurniture[] = {0.002f, 0.002f, 0.013f};
    constexpr float sidesOfCats[] = {1, 0.5f, 0.3f}, sidesOfFurniture[] = {1, 0.625f, 0.3f};
    const float tolerance = (moves ? ofCats[level] : ofFurniture[level]) / scale;  // small copies need fewer sides
    // A cut gem keeps its number of sides at all distances, since fewer would change its shape.
    if (part.sides == 0 || IsCutGem(part)) return {tolerance, part.sides};
    // A part of 24 sides in a moving model, at half size and seen at room distance, keeps 24 * 0.5
    // * 0.707, cut down to 8. Enlarged copies get no extra sides, as the scale counts for at most
    // 1.
    const float kept = (moves ? sidesOfCats[level] : sidesOfFurniture[level]) * std::sqrt(std::min(1.f, scale));
    return {tolerance, std::max(4, static_cast<int>(static_cast<float>(part.sides) * kept))};
}

// Starts inside out, so that the first place sets both corners. Without places it stays so, and
// its negative size counts as thin.
struct Box {
    Vector3 low{1e9f}, high{-1e9f};
};

Box Around(const std::vector<Vector3>& places) {
    Box box;
    for (const Vector3& place : places) box = {glm::min(box.low, place), glm::max(box.high, place)};
    return box;
}

// Whether a shape is so small, or so thin a thread, that it is lost between the pixels.
bool IsThinnerThan(float width, const Box& box) {
    Vector3 size = box.high - box.low;
    // This is the median of the three sizes. A thread of 0.5 by 0.002 by 0.001 gives 0.002 and is
    // lost at a width of 0.013, while a flat sheet of 1 by 1 by 0 gives 1 and stays.
    float middle = std::max(std::min(size.x, size.y), std::min(std::max(size.x, size.y), size.z));
    return middle < width;
}

uint8_t Byte(float part) {
    return static_cast<uint8_t>(std::clamp(part, 0.f, 1.f) * 255 + 0.5f);
}

}  // namespace

Model::Model(Recipe given) : recipe(std::move(given)) {
    // Shrinking may move the parts, so it has to come before pieces keep pointers to them.
    recipe.look.parts.shrink_to_fit();
    for (const PartLook& part : recipe.look.parts) AddPart(part);
    CheckItCanBeDrawn();
    // The results are dropped: these two calls look up the colour names once, so that one without
    // a meaning throws now and not when a caller first asks for colours.
    PointColors({});
    LayerColors({});

    // Hundreds of models are kept, and have layers instead of patterns from now on.
    for (PartLook& part : recipe.look.parts) part.patterns = {};
    recipe.coat.patterns = {};
    recipe.look.uses = {};
    pieces.shrink_to_fit();
}

void Model::AddPart(const PartLook& part) {
    // Called for its check alone, which would otherwise wait until a mesh is made.
    SizeOf(part);
    for (const Side& side : SidesOf(part.joint)) {
        int joint = 0;
        if (!side.name.empty()) joint = recipe.skeleton ? recipe.skeleton->Find(side.name) : -1;
        if (joint < 0) throw ContentError("there is no joint \"" + side.name + "\"");

        bool onX = part.mirror.find('x') != std::string::npos, onZ = part.mirror.find('z') != std::string::npos;
        bool both = onX || part.joint.ends_with("_LR");
        Matrix place = LookPlace(part.at, part.turn);
        if (side.mirrored) place = MirrorPlace(place, 0);
        // With "xz" as its mirror, a part gets four pieces for one side: the place itself, and its
        // pictures across x, across z and across both.
        AddPiece(part, !both ? "" : side.mirrored ? "right " : "left ", place, joint);
        if (onX) AddPiece(part, "right ", MirrorPlace(place, 0), joint);
        if (!onZ) continue;
        place = MirrorPlace(place, 2);
        AddPiece(part, "left ", place, joint);
        if (onX) AddPiece(part, "right ", MirrorPlace(place, 0), joint);
    }
}

void Model::AddPiece(const PartLook& part, const std::string& side, const Matrix& place, int joint) {
    const std::string& finishName = part.finish.empty() ? recipe.look.finish : part.finish;
    const auto& finishes = recipe.materials->finishes;
    auto finish = finishes.find(finishName);
    if (finish == finishes.end()) throw ContentError("there is no finish \"" + finishName + "\"");

    // Mirroring is done by now, in the space of the small model; within comes last and carries the
    // result into the larger one.
    Piece piece{.look = &part,
                .finish = &finish->second,
                .place = part.within * place,
                .joint = joint,
                .color = PointColor(part.color)};

    // The coat's patterns come instead of the part's own.
    const auto& worn = recipe.coat.patterns;
    // The name with its side goes first, so that a coat can dress "left ear" differently from
    // "ear". An empty list in the coat counts too, and leaves the piece without patterns.
    auto patterns = worn.find(side + part.name);
    if (patterns == worn.end()) patterns = worn.find(part.name);
    PutOn(piece, patterns == worn.end() ? part.patterns : patterns->second);
    // Comes after PutOn, which would otherwise find the piece itself among the earlier ones.
    pieces.push_back(piece);
}

int Model::PointColor(const std::string& name) {
    const auto known = std::ranges::find(pointColors, name);
    if (known != pointColors.end()) return static_cast<int>(known - pointColors.begin());
    pointColors.push_back(name);
    return static_cast<int>(pointColors.size()) - 1;
}

// What several pieces wear, such as both ears or the coins of a heap, takes room once.
void Model::PutOn(Piece& piece, const std::vector<PatternLook>& patterns) {
    // New layers go to the end of both lists, and are cut off again if an earlier piece has the
    // same run. When one ear has layers 3 and 4, the other first gets 5 and 6, then drops them and
    // starts at 3 as well.
    piece.firstLayer = static_cast<int>(layers.size());
    for (const PatternLook& look : patterns) AddPattern(piece, look);
    const auto wearsTheSame = [&](const Piece& other) {
        const auto same = [&](const auto& list) {
            const auto first = list.begin() + other.firstLayer;
            return std::equal(first, first + other.layerCount, list.begin() + piece.firstLayer, list.end());
        };
        // Layers hold no colour, so equal stripes in different colours must be told apart by the
        // second list.
        return same(layers) && same(layerColors);
    };
    const auto other = std::ranges::find_if(pieces, wearsTheSame);
    if (other == pieces.end()) return;
    layers.resize(static_cast<size_t>(piece.firstLayer));
    layerColors.resize(layers.size());
    piece.firstLayer = other->firstLayer;
}

void Model::AddPattern(Piece& piece, const PatternLook& look) {
    const auto add = [&](const auto& pattern) {
        const PatternLayer layer = pattern.Layer();
        // A point has one patternPlace for all its layers, so the last pattern that names a unit
        // decides for the whole piece.
        if constexpr (requires { pattern.inMetres; }) piece.patternInMetres = pattern.inMetres;
        // Relies on the order of Kind, in which the floor patterns stand last, from Planks on.
        piece.group = layer.kind >= PatternLayer::Kind::Planks ? ModelMesh::Floor : ModelMesh::Patterned;
        piece.layerCount++;
        layers.push_back(layer);
        layerColors.push_back(pattern.color);
    };
    std::visit(add, look.kind);
    // Its own layer, added just above, goes again together with the piece's earlier ones: of
    // stripes, everywhere and dots, only the dots remain, on the new colour.
    if (const auto* cover = std::get_if<pattern::Everywhere>(&look.kind)) CoverWith(piece, cover->color);
}

// That is quicker to draw than a pattern.
void Model::CoverWith(Piece& piece, const std::string& color) {
    piece.color = PointColor(color);
    piece.group = ModelMesh::Plain;
    piece.layerCount = 0;
    layers.resize(static_cast<size_t>(piece.firstLayer));
    layerColors.resize(layers.size());
}

// The shaders have room for so many, in content/shaders/model.vert and pattern.glsl.
void Model::CheckItCanBeDrawn() const {
    constexpr size_t mostColors = 40, mostLayers = 24;
    const auto check = [](size_t count, size_t most, const std::string& what) {
        if (count > most)
            throw ContentError("it has " + std::to_string(count) + " " + what + ", and more than " +
                               std::to_string(most) + " can't be drawn");
    };
    check(pointColors.size(), mostColors, "colours");
    check(layers.size(), mostLayers, "patterns");
}

std::shared_ptr<const ModelMesh> Model::Mesh(Distance distance) const {
    auto& known = meshes[static_cast<size_t>(distance)];
    if (auto mesh = known.lock()) return mesh;
    const auto mesh = std::make_shared<ModelMesh>();
    for (const Piece& piece : pieces) {
        if (piece.look->farthest >= distance) AddSurface(*mesh, piece, distance);
    }
    known = mesh;
    return mesh;
}

ModelPoint Model::WhatAllPointsShare(const Piece& piece) {
    ModelPoint point{};
    point.color = static_cast<uint8_t>(piece.color);
    point.joint = static_cast<uint8_t>(piece.joint);
    point.firstLayer = static_cast<uint8_t>(piece.firstLayer);
    point.layerCount = static_cast<uint8_t>(piece.layerCount);
    point.rim = Byte(piece.finish->rim);
    point.glow = Byte(piece.finish->glow);
    point.side = Byte(piece.finish->side);
    return point;
}

Vector3 Model::StretchOf(const PartLook& part) const {
    Vector3 stretch{0};
    // A size of 1 stretches nothing; at 1.6, a part that grows along x becomes 0.6 longer there.
    for (int axis = 0; axis < 3; axis++)
        if (part.grows.find("xyz"[axis]) != std::string::npos) stretch[axis] = recipe.size[axis] - 1;
    return stretch;
}

void Model::AddSurface(ModelMesh& mesh, const Piece& piece, Distance distance) const {
    const PartLook& part = *piece.look;
    const Finish& finish = *piece.finish;
    // The length of the first column serves as the scale of the whole piece, so a place is taken
    // to scale alike on all axes.
    const Roundness roundness = RoundnessFor(part, Moves(), distance, glm::length(Vector3(piece.place[0])));
    Surface surface =
        MakeShape(part, StretchOf(part), roundness, distance == Distance::house ? 4 * finish.grid : finish.grid);
    Box box = Around(surface.places);
    // Both are in the part's own units: the box is measured before placing, and the tolerance is
    // already divided by the scale.
    if (IsThinnerThan(roundness.tolerance, box)) return;
    // The lower limit keeps a flat shape from dividing by 0 below: on its flat axis, place minus
    // center is 0 and stays 0.
    Vector3 center = (box.low + box.high) / 2.f, half = glm::max((box.high - box.low) / 2.f, Vector3(1e-6f));

    glm::mat3 turn = glm::inverseTranspose(glm::mat3(piece.place));
    const ModelPoint same = WhatAllPointsShare(piece);
    std::vector<int> kept(surface.places.size(), -1);  // where each point went
    // Adds a point when a remaining triangle first needs it, and returns its new number. Shared
    // corners are stored once, and points that belong to dropped triangles alone stay out of the
    // mesh.
    auto keep = [&](uint32_t index) {
        if (kept[index] >= 0) return static_cast<uint32_t>(kept[index]);
        Vector3 place = surface.places[index], normal = surface.normals[index];
        if (part.shape == ShapeKind::box) normal = glm::mix(normal, glm::normalize(place - center), finish.bend);
        kept[index] = static_cast<int>(mesh.points.size());
        ModelPoint& point = mesh.points.emplace_back(same);
        point.place = ToWorld(Transform(piece.place, place));
        point.normal = glm::normalize(ToWorld(turn * normal));
        // A shape that runs from 0.2 to 0.6 has its center at 0.4 and a half of 0.2, so these ends
        // become -1 and 1.
        point.patternPlace = piece.patternInMetres ? place : (place - center) / half;
        return static_cast<uint32_t>(kept[index]);
    };

    for (size_t i = 0; i < surface.triangles.size(); i += 3) {
        const uint32_t* corner = &surface.triangles[i];
        // Summed before placing, so that the directions in seen and covered turn and mirror along
        // with the piece.
        Vector3 facing = surface.normals[corner[0]] + surface.normals[corner[1]] + surface.normals[corner[2]];
        if (part.seen && glm::dot(facing, ToVector(*part.seen)) < 0.01f) continue;
        // With normals of length 1 the sum reaches 3 when they all point that way. One tilted by
        // 10 degrees gives 2.985, so the triangle stays: this drops the flat face and not the
        // rounding around it.
        if (part.covered && glm::dot(facing, ToVector(*part.covered)) > 2.99f) continue;
        std::array triangle{keep(corner[0]), keep(corner[1]), keep(corner[2])};
        auto addTo = [&](ModelMesh::Group group) {
            mesh.triangles[group].insert(mesh.triangles[group].end(), triangle.begin(), triangle.end());
        };
        addTo(piece.group);
        if (finish.outline) addTo(ModelMesh::Outline);
        // Walls cast no shadows, so those of what hangs on them would fall into the next room.
        if (part.shadow && !IsWall()) addTo(ModelMesh::Shadow);
    }
}

Color Model::FindColor(const std::string& name, const Colors& chosen) const {
    // What is chosen goes in first, because insert leaves names that are already there as they
    // are.
    Colors colors = chosen;
    colors.insert(recipe.coat.colors.begin(), recipe.coat.colors.end());
    return recipe.materials->palette.Find(name, colors, recipe.look.colors);
}

std::vector<Vector3> Model::Lights(const std::vector<std::string>& names, const Colors& chosen) const {
    // Names are not looked up here, but there is still one light for each, since points find
    // theirs by number.
    if (const auto one = chosen.find(all); one != chosen.end())
        return std::vector<Vector3>(names.size(), ToLight(one->second));
    std::vector<Vector3> lights;
    for (const std::string& name : names) lights.push_back(ToLight(FindColor(name, chosen)));
    return lights;
}

}  // namespace engine
