#pragma once
// The patterns that a part of a model can wear. Each recolours the part where its rule holds.
// Some measure along the part's own box, which runs from -1 to 1 on every axis; the others measure in metres
// from the part's origin. In content a pattern stands by its kind: {"stripes": {"along": "x", "every": 0.05, ...}}.

#include <array>
#include <optional>
#include <string>
#include <variant>

#include "engine/data/ReadValue.h"
#include "engine/data/WriteValue.h"

namespace engine {

// The sides of a thing, for who looks at its front.
enum class Direction { right, left, up, down, front, back };
BOOST_DESCRIBE_ENUM(Direction, right, left, up, down, front, back)
Vector3 ToVector(Direction direction);

// One pattern as the graphics chip works with it; content/shaders/pattern.glsl says what the numbers mean.
struct PatternLayer {
    enum class Kind { Slope, Ball, Bands, Dots, Ring, Planks, Chequer, Grid };
    Kind kind{};
    Vector3 a{};
    Vector3 b{};
    float softness = 0;
    Vector4 c{};
    bool operator==(const PatternLayer&) const = default;
};

namespace pattern {

// The whole part.
struct Everywhere {
    static constexpr std::string_view name = "everywhere";
    std::string color;

    static constexpr auto required = {"color"};
    PatternLayer Layer() const { return {PatternLayer::Kind::Slope, {}, {-1, 0, 0}, 1}; }
};

// One side of a level: the part's box beyond it.
struct Beyond {
    static constexpr std::string_view name = "beyond";
    Direction side{};
    float level = 0, softness = 0.04f;
    std::string color;

    static constexpr bool inMetres = false;
    static constexpr auto required = {"side", "color"};
    PatternLayer Layer() const { return {PatternLayer::Kind::Slope, ToVector(side), {level, 0, 0}, softness}; }
};

// What lies close to a point of the part's box.
struct Spot {
    static constexpr std::string_view name = "spot";
    Vector3 center{};
    float radius = 1, softness = 0.04f;
    std::string color;

    static constexpr bool inMetres = false;
    static constexpr auto required = {"center", "radius", "color"};
    PatternLayer Layer() const { return {PatternLayer::Kind::Ball, center, {radius, 0, 0}, softness}; }
};

// A number of bands across the part's box; they may grow thinner away from one side and end at a level.
struct Bands {
    static constexpr std::string_view name = "bands";
    Direction along{};
    float count = 1, width = 0.5f;    // the width is a part of the distance between two bands
    std::optional<Direction> widest;  // the side where they are at their full width
    float end = -1;                   // the level on that axis where they end
    std::string color;

    static constexpr bool inMetres = false;
    static constexpr auto required = {"along", "color"};
    PatternLayer Layer() const {
        Vector4 thinning = widest ? Vector4(ToVector(*widest), -end) / (1 - end) : Vector4(0, 0, 0, 1);
        return {PatternLayer::Kind::Bands, ToVector(along) * (count / 2), {count / 2, width / 2, 0}, 0.04f, thinning};
    }
};

struct Stripes {
    static constexpr std::string_view name = "stripes";
    Direction along{};
    float every = 0.1f, width = 0.5f;  // metres; the width is a part of that distance
    std::string color;

    static constexpr bool inMetres = true;
    static constexpr auto required = {"along", "every", "color"};
    PatternLayer Layer() const {
        return {PatternLayer::Kind::Bands, ToVector(along) / every, {0, width / 2, 0}, 0.04f, {0, 0, 0, 1}};
    }
};

// Rows of dots, every second row shifted by half a distance.
struct Dots {
    static constexpr std::string_view name = "dots";
    std::array<Direction, 2> along{};
    float every = 0.1f, radius = 0.02f;
    std::string color;

    static constexpr bool inMetres = true;
    static constexpr auto required = {"along", "every", "radius", "color"};
    PatternLayer Layer() const {
        return {PatternLayer::Kind::Dots,
                ToVector(along[0]) / every,
                {radius / every, 0, 0},
                0.04f,
                Vector4(ToVector(along[1]) / every, 0)};
    }
};

// A ring about the upright axis.
struct Ring {
    static constexpr std::string_view name = "ring";
    float inner = 0, outer = 0.1f;  // radii; an inner one below 0 makes it a disc
    std::string color;

    static constexpr bool inMetres = true;
    static constexpr auto required = {"inner", "outer", "color"};
    PatternLayer Layer() const { return {PatternLayer::Kind::Ring, {}, {inner, outer, 0}, 0.002f}; }
};

// Wooden boards along x, each a little different, with joints between them. This and the next two are for floors,
// and never go together with the patterns above.
struct Planks {
    static constexpr std::string_view name = "planks";
    std::string color;

    static constexpr bool inMetres = true;
    static constexpr auto required = {"color"};
    PatternLayer Layer() const { return {PatternLayer::Kind::Planks}; }
};

// Every second square.
struct Chequer {
    static constexpr std::string_view name = "chequer";
    float every = 0.3f;
    std::string color;

    static constexpr bool inMetres = true;
    static constexpr auto required = {"color"};
    PatternLayer Layer() const { return {PatternLayer::Kind::Chequer, {}, {every, 0, 0}}; }
};

// The joints between squares.
struct Grid {
    static constexpr std::string_view name = "grid";
    float every = 0.3f, width = 0.008f;
    std::string color;

    static constexpr bool inMetres = true;
    static constexpr auto required = {"color"};
    PatternLayer Layer() const { return {PatternLayer::Kind::Grid, {}, {every, width, 0}}; }
};

BOOST_DESCRIBE_STRUCT(Everywhere, (), (color))
BOOST_DESCRIBE_STRUCT(Beyond, (), (side, level, softness, color))
BOOST_DESCRIBE_STRUCT(Spot, (), (center, radius, softness, color))
BOOST_DESCRIBE_STRUCT(Bands, (), (along, count, width, widest, end, color))
BOOST_DESCRIBE_STRUCT(Stripes, (), (along, every, width, color))
BOOST_DESCRIBE_STRUCT(Dots, (), (along, every, radius, color))
BOOST_DESCRIBE_STRUCT(Ring, (), (inner, outer, color))
BOOST_DESCRIBE_STRUCT(Planks, (), (color))
BOOST_DESCRIBE_STRUCT(Chequer, (), (every, color))
BOOST_DESCRIBE_STRUCT(Grid, (), (every, width, color))

}  // namespace pattern

// One pattern of a part.
struct PatternLook {
    std::variant<pattern::Everywhere, pattern::Beyond, pattern::Spot, pattern::Bands, pattern::Stripes, pattern::Dots,
                 pattern::Ring, pattern::Planks, pattern::Chequer, pattern::Grid>
        kind;

    std::string& ColorName() {
        return std::visit([](auto& pattern) -> std::string& { return pattern.color; }, kind);
    }
};
void ReadValue(const Json& json, PatternLook& out, const Place& place);
Json WriteValue(const PatternLook& value, JsonForm form);

}  // namespace engine
