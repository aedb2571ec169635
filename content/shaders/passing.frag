// What the shadows of all that moves leave of the sun on a backdrop. With RESTING, how much of it arrives there at all.
#include "frame.glsl"
#include "sun.glsl"

uniform sampler2D lit, shaded;
uniform highp sampler2D depth;
uniform sampler2DShadow shadowMap;
uniform mat4 toWorld;  // from a pixel, and from how much its depth lacks to 1

out vec4 seen;

void main() {
    ivec2 here = ivec2(gl_FragCoord.xy);
    vec4 place = toWorld * vec4(gl_FragCoord.xy, 1.0 - texelFetch(depth, here, 0).r, 1.0);
    vec3 world = place.xyz / place.w;
    vec3 facing = normalize(cross(dFdx(world), dFdy(world)));
    float sun = SunAt(shadowMap, (toShadow * vec4(world + facing * shadowBias, 1.0)).xyz);
#ifdef RESTING
    seen = vec4(sun);
#else
    vec4 bright = texelFetch(lit, here, 0), dark = texelFetch(shaded, here, 0);
    // Where no more shadow falls than at rest, nothing changes, though the amount kept is a little rough.
    const float rough = 0.5 / 255.0;
    float left = min((sun + rough) / max(dark.a, rough), 1.0);
    // Amounts of light are nearly the squares of what a screen shows of them.
    seen = vec4(sqrt(mix(dark.rgb * dark.rgb, bright.rgb * bright.rgb, left)), bright.a);
#endif
}
