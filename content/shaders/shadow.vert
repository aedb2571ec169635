// How far everything is from the sun.
#include "frame.glsl"
#include "joints.glsl"

void main() {
    gl_Position = toShadow * (PlaceOfPoint() * vec4(point, 1.0)) * vec4(2.0, 2.0, 2.0, 1.0) - vec4(1.0, 1.0, 1.0, 0.0);
}
