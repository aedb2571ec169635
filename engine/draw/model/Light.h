#pragma once
// The light of the house. Colours are given as seen on the screen, strengths multiply them.

#include "engine/data/ReadValue.h"
#include "engine/data/WriteValue.h"

namespace engine {

struct Light {
    Vector3 sunFrom{0, 1, 0};  // as looks count directions
    Color sun, skyBelow, skyAbove, fill;
    float sunStrength = 0, skyBelowStrength = 0, skyAboveStrength = 0, fillStrength = 0;
    Vector3 shade{1};                       // what is left of the sky's light in narrow places
    Vector3 rim{1};                         // the light that surrounds outlines
    float wallGlow = 0, wallGlowReach = 1;  // light that walls throw back, and how far, in metres

    // The soft spot below a cat.
    Color catSpot;
    float catSpotStrength = 0, catSpotRadius = 0;

    Color haze;  // what colours go over into, where something lies in it
};
BOOST_DESCRIBE_STRUCT(Light, (),
                      (sunFrom, sun, skyBelow, skyAbove, fill, sunStrength, skyBelowStrength, skyAboveStrength,
                       fillStrength, shade, rim, wallGlow, wallGlowReach, catSpot, catSpotStrength, catSpotRadius,
                       haze))

// A colour of the screen as amounts of light, which can be added and multiplied.
Vector3 ToLight(const Color& color);

}  // namespace engine
