#pragma once
// A named group of colliders, such as all walls. `content/layers.json` lists the names.

#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>

#include "engine/data/Json.h"
#include "engine/data/JsonForm.h"
#include "engine/data/Place.h"

namespace engine {

class Layer {
public:
    // Where all belong that content puts nowhere else, and those that no ray finds unless it asks for them.
    static const Layer Default, IgnoreRaycast;

    Layer() = default;
    // Throws std::out_of_range for a name that isn't listed.
    Layer(std::string_view name);

    const std::string& Name() const;
    uint32_t Bit() const { return 1u << number; }
    bool operator==(const Layer&) const = default;

private:
    explicit constexpr Layer(uint8_t number) : number(number) {}
    uint8_t number = 0;
};

// Some of the layers. If nothing is said: all but "Ignore Raycast".
class LayerMask {
public:
    LayerMask() : bits(~Layer::IgnoreRaycast.Bit()) {}
    LayerMask(Layer layer) : bits(layer.Bit()) {}
    LayerMask(std::string_view name) : LayerMask(Layer(name)) {}
    LayerMask(const char* name) : LayerMask(Layer(name)) {}
    LayerMask(std::initializer_list<std::string_view> names) : bits(0) {
        for (std::string_view name : names) bits |= Layer(name).Bit();
    }

    static LayerMask None() { return LayerMask(uint32_t{0}); }
    bool Has(Layer layer) const { return bits & layer.Bit(); }
    LayerMask With(Layer layer) const { return LayerMask(bits | layer.Bit()); }
    // All layers that these are not.
    LayerMask Others() const { return LayerMask(~bits); }

private:
    explicit LayerMask(uint32_t bits) : bits(bits) {}
    uint32_t bits;
};

// In content a layer is its name, and several are a list of names.
void ReadValue(const Json& json, Layer& out, const Place& place);
Json WriteValue(const Layer& value, JsonForm);
void ReadValue(const Json& json, LayerMask& out, const Place& place);
Json WriteValue(const LayerMask& value, JsonForm);

}  // namespace engine
