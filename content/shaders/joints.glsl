// Where a point of a model lies in the world. A model that moves hangs on joints.
layout(location = 0) in vec3 point;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec3 patternPoint;
layout(location = 3) in uvec4 part;    // colour, joint, first pattern layer, count of layers
layout(location = 4) in vec4 finish;   // rim, glow, light from the side

#ifdef MOVES
uniform mat4 joints[40];
#else
uniform mat4 place;
#endif

mat4 PlaceOfPoint() {
#ifdef MOVES
    return joints[part.y];
#else
    return place;
#endif
}
