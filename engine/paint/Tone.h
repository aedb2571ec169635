#pragma once
// A colour in a designer's words: a name of the theme or "#RRGGBB", and how much of it: "ink", "white 60%".

#include <string>
#include <string_view>

#include "engine/data/JsonForm.h"
#include "engine/data/Place.h"

namespace engine {

struct Tone {
    std::string name;
    float strength = 1;  // how opaque

    Tone() = default;
    explicit Tone(std::string_view text);

    bool IsSet() const { return !name.empty(); }
};

void ReadValue(const Json& json, Tone& out, const Place& place);
Json WriteValue(const Tone& tone, JsonForm form);

}  // namespace engine
