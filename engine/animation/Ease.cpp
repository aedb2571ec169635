#include "engine/animation/Ease.h"

#include <cmath>
#include <numbers>

namespace engine {

namespace {

constexpr float pi = std::numbers::pi_v<float>;

// The gentle starts, in the order of the enumeration. The other two of each kind are made of them.
float Sine(float part) {
    return 1 - std::cos(part * pi / 2);
}
float Quad(float part) {
    return part * part;
}
float Cubic(float part) {
    return part * part * part;
}
float Expo(float part) {
    return std::exp2(10 * (part - 1));
}
float Back(float part) {
    constexpr float reach = 1.70158f;  // a tenth too far
    return part * part * ((reach + 1) * part - reach);
}
float Elastic(float part) {
    constexpr float swing = 0.3f;
    return -Expo(part) * std::sin((part - 1 - swing / 4) * 2 * pi / swing);
}

constexpr float (*starts[])(float) = {Sine, Quad, Cubic, Expo, Back, Elastic};

}  // namespace

float Eased(Ease ease, float part) {
    if (ease == Ease::Linear || part <= 0 || part >= 1) return part;
    const int number = static_cast<int>(ease) - 1;
    auto start = starts[number / 3];
    switch (number % 3) {
        case 0:
            return start(part);
        case 1:
            return 1 - start(1 - part);
        default:
            return part < 0.5f ? start(2 * part) / 2 : 1 - start(2 - 2 * part) / 2;
    }
}

}  // namespace engine
