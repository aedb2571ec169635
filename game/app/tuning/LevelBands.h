#pragma once

#include <array>

#include "engine/data/JsonForm.h"
#include "engine/data/Place.h"

namespace game {

// A value that changes with the player's level. Content lists eight: for the levels 1 to 11, 12 to 21, 22 to 31, 32 to
// 41, 42 to 51, 52 to 61, 62 to 71, and all above.
class LevelBands {
public:
    int At(int level) const;

private:
    std::array<int32_t, 8> values{};

    friend void ReadValue(const engine::Json& json, LevelBands& out, const engine::Place& place);
    friend engine::Json WriteValue(const LevelBands& value, engine::JsonForm form);
};

}  // namespace game
