// The patterns that parts wear: each layer recolours where its rule holds, with an edge that is soft, but never
// softer than needed and never sharper than the pixels. A layer is four vectors:
//   a  a direction or a middle, and the kind    b  sizes, and the softness    c  a second direction    the colour
in vec3 patternPlace;
flat in ivec2 layersWorn;  // the first and how many

uniform vec4 layers[96];

#ifdef FLOOR

float Random(vec2 cell) {
    vec3 mixed = fract(vec3(cell.xyx) * vec3(0.1031, 0.1030, 0.0973));
    mixed += dot(mixed, mixed.yzx + 33.33);
    return fract((mixed.x + mixed.y) * mixed.z);
}

// How much of the layer's colour there is: boards, squares or the joints between them.
float Cover(int layer, vec3 p, vec3 dx, vec3 dy) {
    float kind = layers[layer].w;
    vec4 b = layers[layer + 1];
    vec2 pixel = 0.7 * (abs(dx.xz) + abs(dy.xz)) + 0.0005;
    if (kind == 5.0) {
        const float width = 0.17, length = 1.1, joint = 0.007;
        float row = floor(p.z / width);
        float along = p.x / length + row * 0.37;
        vec2 toJoint = (0.5 - abs(fract(vec2(along, p.z / width)) - 0.5)) * vec2(length, width);
        vec2 joints = clamp((joint * 0.5 - toJoint) / pixel + 0.5, 0.0, 1.0);
        // Thinner than a pixel, a joint grows fainter instead.
        joints *= min(vec2(1.0), joint / pixel);
        return max(0.3 * Random(vec2(row, floor(along))), 0.75 * max(joints.x, joints.y));
    }
    vec2 cell = p.xz / b.x;
    if (kind == 6.0) return mod(floor(cell.x) + floor(cell.y), 2.0);
    vec2 joints = clamp((b.y * 0.5 - (0.5 - abs(fract(cell) - 0.5)) * b.x) / pixel + 0.5, 0.0, 1.0);
    joints *= min(vec2(1.0), b.y / pixel);
    return max(joints.x, joints.y);
}

#else

float Cover(int layer, vec3 p, vec3 dx, vec3 dy) {
    vec4 a = layers[layer], b = layers[layer + 1], c = layers[layer + 2];
    float along = dot(p, a.xyz);
    float pixel = abs(dot(dx, a.xyz)) + abs(dot(dy, a.xyz));  // the step from pixel to pixel
    float inside, strength = 1.0;
    if (a.w == 0.0) {  // beyond a level
        inside = along - b.x;
    } else if (a.w == 2.0) {  // bands
        float width = b.y * sqrt(clamp(dot(p, c.xyz) + c.w, 0.0, 1.0));
        inside = width - abs(fract(along + b.x) - 0.5);
        strength = min(1.0, 2.0 * width / max(b.w, 0.7 * pixel));  // thinner than its edge, it grows fainter
    } else if (a.w == 3.0) {  // dots
        float row = dot(p, c.xyz);
        inside = b.x - length(fract(vec2(along + 0.5 * mod(floor(row), 2.0), row)) - 0.5);
        pixel = max(pixel, abs(dot(dx, c.xyz)) + abs(dot(dy, c.xyz)));
    } else {
        pixel = max(length(dx), length(dy));
        float away = length(a.w == 1.0 ? p - a.xyz : vec3(p.xz, 0.0));
        inside = a.w == 1.0 ? b.x - away : min(away - b.x, b.y - away);  // a ball, a ring
    }
    return strength * clamp(inside / max(b.w, 0.7 * pixel) + 0.5, 0.0, 1.0);
}

#endif

vec3 WithPattern(vec3 base) {
    vec3 dx = dFdx(patternPlace), dy = dFdy(patternPlace);
    for (int i = layersWorn.x; i < layersWorn.x + layersWorn.y; i++) {
        base = mix(base, layers[i * 4 + 3].rgb, Cover(i * 4, patternPlace, dx, dy));
    }
    return base;
}
