#include "game/app/util/Currency.h"

#include "engine/math/Rounding.h"

namespace game::Utils {

int Currency::CalculateGemCost(float hours) {
    if (hours <= 0) return 0;
    if (hours < 1) {
        if (hours >= 0.67f) return 7;
        if (hours >= 0.5f) return 6;
        if (hours >= 0.42f) return 5;
        if (hours >= 0.33f) return 4;
        if (hours >= 0.25f) return 3;
        return hours >= 0.08 ? 2 : 1;
    }
    // Beyond this the formula falls again, and in the end would pay the player for waiting.
    constexpr float dearest = 84.45f;
    hours = std::min(hours, dearest);
    return engine::FloorToInt(LogarithmicEquation(hours) * hours);
}

float Currency::LogarithmicEquation(float x) {
    return -1.33f * std::log(x) + 7.23f;
}

}  // namespace game::Utils
