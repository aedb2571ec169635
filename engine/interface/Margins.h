#pragma once
// The room between the edges of a box and what stands in it. Content writes one number, or all four.

#include "engine/data/ReadValue.h"
#include "engine/data/WriteValue.h"

namespace engine {

struct Margins {
    float left = 0, top = 0, right = 0, bottom = 0;

    // What they take away together.
    Vector2 Size() const { return {left + right, top + bottom}; }

    bool operator==(const Margins&) const = default;
};

inline void ReadValue(const Json& json, Margins& out, const Place& place) {
    if (json.is_number()) {
        ReadValue(json, out.left, place);
        out.top = out.right = out.bottom = out.left;
        return;
    }
    std::array<float, 4> all{};
    ReadValue(json, all, place);
    out = {all[0], all[1], all[2], all[3]};
}

inline Json WriteValue(const Margins& value, JsonForm) {
    return Json::array({value.left, value.top, value.right, value.bottom});
}

}  // namespace engine
