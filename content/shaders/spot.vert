// The soft dark spot below a cat: a square on the ground.
#include "frame.glsl"

uniform vec3 middle;
uniform float radius;

out vec2 place;

void main() {
    place = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0 - 1.0;
    gl_Position = toScreen * vec4(middle + radius * vec3(place.x, 0.0, place.y), 1.0);
}
