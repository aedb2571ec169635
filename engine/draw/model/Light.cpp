/*
 * Turns each channel of a screen colour into linear light by the sRGB curve: 0.5 becomes about
 * 0.214, and 1 stays 1.
 */
#include "engine/draw/model/Light.h"

namespace engine {

Vector3 ToLight(const Color& color) {
    auto light = [](float channel) {
        return channel <= 0.04045f ? channel / 12.92f : std::pow((channel + 0.055f) / 1.055f, 2.4f);
    };
    return {light(color.r), light(color.g), light(color.b)};
}

}  // namespace engine
