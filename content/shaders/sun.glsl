// How much of the sun arrives at a place on a shadow map.
float SunAt(sampler2DShadow map, vec3 at) {
#ifdef FAR_SHADOW
    return texture(map, at);
#else
    // Four looks around the place, turned so that neither rows nor columns of the map show.
    vec2 near = vec2(0.4, 1.2) * shadowTexel;
    return 0.25 * (texture(map, at + vec3(near.x, near.y, 0.0)) + texture(map, at + vec3(-near.y, near.x, 0.0)) +
                   texture(map, at - vec3(near.x, near.y, 0.0)) + texture(map, at + vec3(near.y, -near.x, 0.0)));
#endif
}
