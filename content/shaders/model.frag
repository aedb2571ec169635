// A model in the light of the house: colour, pattern, shadow, rim and the soft end of bright colours.
#include "frame.glsl"
#include "sun.glsl"

in vec4 color;
in vec4 light;
in vec4 shadowPlace;
#if defined(PATTERN) || defined(FLOOR)
#include "pattern.glsl"
#endif

uniform sampler2DShadow shadowMap;
uniform float opacity;

out vec4 seen;

float SunThatArrives() {
#if defined(SHADOW) || defined(FAR_SHADOW)
    return SunAt(shadowMap, shadowPlace.xyz);
#else
    return 1.0;
#endif
}

void main() {
    vec3 base = color.rgb;
#if defined(PATTERN) || defined(FLOOR)
    base = WithPattern(base);
#endif
    // At the corners of smooth edges values may run beyond those of the surface.
    float edge = 1.0 - clamp(shadowPlace.w, 0.0, 1.0);
    vec3 all = light.rgb + sun * (max(light.w, 0.0) * SunThatArrives()) + rimColor * (color.a * edge * edge * sqrt(edge));
    vec3 bright = max(base * all, 0.0);

    // Above 0.7 it grows ever slower and never ends in plain white.
    bright = min(bright, 0.7) + 0.3 * (1.0 - exp(min(0.7 - bright, 0.0) / 0.3));
    // From amounts of light to what a screen shows.
    vec3 root = sqrt(bright), root2 = sqrt(root), root3 = sqrt(root2);
    vec3 shown = 0.662002687 * root + 0.684122060 * root2 - 0.323583601 * root3 - 0.0225411470 * bright;
#if (defined(SHADOW) || defined(FAR_SHADOW)) && !defined(MOVES)
    // See-through furniture is glass of its own colour: clear in the middle, strong towards its edges, and lit, since
    // the floor below it lies in its shade. Half gone, it is still easy to see. Below a quarter, it throws no shade, and
    // the glass itself goes.
    float clear = 1.0 - smoothstep(0.0, 0.85, opacity);
    float cover = 1.0 - clear * (1.0 - 0.5 * edge * edge);
    float glow = 0.25 * clear * step(0.25, opacity);
    seen = vec4(shown * min(1.0, cover + glow), cover) * min(1.0, 4.0 * opacity);
#else
    seen = vec4(shown * opacity, opacity);
#endif
}
