// The dark line around cats: the model once more, a little thicker, seen from behind.
#include "frame.glsl"
#include "joints.glsl"

uniform float size;  // how many units one metre of the model takes

void main() {
    mat4 toWorld = PlaceOfPoint();
    vec3 world = (toWorld * vec4(point, 1.0)).xyz;
    float pixel = pixelSize * distance(eye, world);
    float width = clamp(0.0042 * size, 1.2 * pixel, 2.5 * pixel);
    // A little farther away, it shows only around parts that stand out clearly from what is behind them.
    vec3 behind = normalize(world - eye) * 0.003 * size;
    gl_Position = toScreen * vec4(world + behind + normalize(mat3(toWorld) * normal) * width, 1.0);
}
