#pragma once
// A model as content/looks describes it: a handful of soft shapes with their colours and patterns.

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/draw/model/Palette.h"
#include "engine/draw/model/PatternLook.h"

namespace engine {

enum class ShapeKind { ellipsoid, capsule, box, cylinder, cone, torus, lathe, ground, strip };
BOOST_DESCRIBE_ENUM(ShapeKind, ellipsoid, capsule, box, cylinder, cone, torus, lathe, ground, strip)

// Whether a shape follows a curve.
constexpr bool NeedsPoints(ShapeKind shape) {
    return shape == ShapeKind::lathe || shape == ShapeKind::ground || shape == ShapeKind::strip;
}

// How far away the viewer stands: before one cat, before a room, before the whole house.
enum class Distance { cat, room, house };
BOOST_DESCRIBE_ENUM(Distance, cat, room, house)

// One shape of a model.
struct PartLook {
    std::string name;  // by which a coat finds it
    ShapeKind shape{};
    std::vector<float> size;      // as the shape takes it: see content/looks/furniture.json
    std::vector<Vector2> points;  // of a lathe, instead of a size; of ground and strips, beside one
    Vector3 at{}, turn{};         // in its joint, or in the model
    std::string joint;            // of the model's skeleton; one that ends in _LR bears a part on each side
    std::string mirror;           // "x", "z" or "xz": the part stands on the other side too
    std::string color;
    std::vector<PatternLook> patterns;
    std::string finish;  // the model's own, unless named here

    std::string grows;                        // "x", "z" or "xz": where a box is stretched with the model
    int sides = 0;                            // steps around when seen close up, for small parts that matter much
    std::optional<Direction> seen;            // only the half that faces this way is ever seen
    std::optional<Direction> covered;         // something lies on its flat face there, so that this is never seen
    bool openStart = false, openEnd = false;  // a capsule without its lower or upper end
    bool shadow = true;                       // whether it casts one
    Distance farthest = Distance::house;      // it is too small to be drawn from farther away

    Matrix within{1};  // where the small model that it comes from lies in this one; content does not say it

    static constexpr auto required = {"shape", "color"};
};
BOOST_DESCRIBE_STRUCT(PartLook, (),
                      (name, shape, size, points, at, turn, joint, mirror, color, patterns, finish, grows, sides, seen,
                       covered, openStart, openEnd, shadow, farthest))

// A smaller model that is part of another: the leg of a table, a cushion, a row of books.
struct UsedModel {
    std::string model;
    Vector3 at{}, turn{}, scale{1};
    std::string mirror;                         // as for a part
    std::string grows;                          // "x", "z" or "xz": where its place counts in parts of the model's size
    int count = 1;                              // a row of them
    Vector3 step{}, turnStep{};                 // from each to the next
    float every = 0;                            // metres: a row from edge to edge, along the axis on which it grows
    std::map<std::string, std::string> colors;  // what its colour names mean here

    static constexpr auto required = {"model"};
};
BOOST_DESCRIBE_STRUCT(UsedModel, (), (model, at, turn, scale, mirror, grows, count, step, turnStep, every, colors))

struct ModelLook {
    std::vector<PartLook> parts;
    std::vector<UsedModel> uses;
    std::vector<Vector2> points;  // of those parts that need some and give none
    ColorNames colors;            // what colour names mean here
    std::string finish = "furniture";
    std::string coat;  // worn when nobody chooses one
    std::string skeleton;
    bool moves = false;   // it walks about or is carried, so its shade and shadow are new in every frame
    bool wall = false;    // it throws light back on what stands near it
    bool sheet = false;   // it has no depth: of who looks along it, it would only draw a line across the picture
    bool spot = false;    // a soft dark spot lies below it
    bool shadows = true;  // whether shadows fall on it
    float opacity = 1;    // below 1 it is see-through
};
BOOST_DESCRIBE_STRUCT(ModelLook, (),
                      (parts, uses, points, colors, finish, coat, skeleton, moves, wall, sheet, spot, shadows, opacity))

// What a model can put on: colours, and patterns for its parts by their names. A cat's fur, a room's wallpaper.
struct Coat {
    Colors colors;
    std::map<std::string, std::vector<PatternLook>> patterns;
};
BOOST_DESCRIBE_STRUCT(Coat, (), (colors, patterns))

}  // namespace engine
