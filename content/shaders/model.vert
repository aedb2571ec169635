// A model in the light of the house. Light changes slowly over soft shapes, so most of it is worked out here.
#include "frame.glsl"
#include "joints.glsl"

uniform vec3 colors[40];
#ifdef MOVES
uniform float ground;  // the height of what it stands on
uniform float size;    // how many units one of its metres takes
#else
layout(location = 5) in vec2 shade;  // how open the point lies, light thrown back by walls
#endif

out vec4 color;     // and the strength of the rim
out vec4 light;     // of the sky and its own; how far the point faces the sun
out vec4 shadowPlace;  // and how far the point faces the eye
#if defined(PATTERN) || defined(FLOOR)
out vec3 patternPlace;
flat out ivec2 layersWorn;
#endif

void main() {
    mat4 toWorld = PlaceOfPoint();
    vec3 world = (toWorld * vec4(point, 1.0)).xyz;
    vec3 facing = normalize(mat3(toWorld) * normal);
    gl_Position = toScreen * vec4(world, 1.0);

#ifdef MOVES
    vec2 shade = vec2(mix(0.55, 1.0, clamp((world.y - ground) / (0.15 * size), 0.0, 1.0)), 0.0);
#endif
    float toSun = dot(facing, sunDirection);
    vec3 sky = mix(skyBelow, skyAbove, facing.y * 0.5 + 0.5);
    sky += fillColor * (fill * (toSun * 0.5 + 0.5) + finish.z * (1.0 - abs(facing.y)));
    light = vec4(sky * mix(shadeColor, vec3(1.0), shade.x) + finish.y + shade.y, toSun);
    color = vec4(colors[part.x], finish.x);

    vec3 lit = world + facing * shadowBias;
    shadowPlace = vec4((toShadow * vec4(lit, 1.0)).xyz, dot(facing, normalize(eye - world)));
#if defined(PATTERN) || defined(FLOOR)
    patternPlace = patternPoint;
    layersWorn = ivec2(part.zw);
#endif
}
