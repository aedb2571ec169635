// One pixel of a picture whose edges become smooth. What lies at no edge stays as it was copied.
uniform sampler2D drawn;

out vec4 color;

const int farthest = 8;  // to which an edge is followed, in pixels

vec4 At(ivec2 place) {
    return texelFetch(drawn, clamp(place, ivec2(0), textureSize(drawn, 0) - 1), 0);
}

// How bright a place looks: mostly by its green. What is see-through counts as darker than any line.
float Light(ivec2 place) {
    vec4 seen = At(place);
    return seen.g + seen.a * 0.5;
}

void main() {
    ivec2 here = ivec2(gl_FragCoord.xy);
    float middle = Light(here);
    float up = Light(here + ivec2(0, 1)), down = Light(here - ivec2(0, 1));
    float right = Light(here + ivec2(1, 0)), left = Light(here - ivec2(1, 0));
    float brightest = max(middle, max(max(up, down), max(right, left)));
    float contrast = brightest - min(middle, min(min(up, down), min(right, left)));
    if (contrast < 0.04) discard;

    // Across the edge lies the neighbour that differs most.
    bool lies = abs(up + down - 2.0 * middle) >= abs(left + right - 2.0 * middle);
    ivec2 along = lies ? ivec2(1, 0) : ivec2(0, 1);
    ivec2 across = lies ? ivec2(0, 1) : ivec2(1, 0);
    float after = (lies ? up : right) - middle, before = (lies ? down : left) - middle;
    if (abs(before) > abs(after)) across = -across;
    float jump = abs(before) > abs(after) ? before : after;

    // The edge ends where the mean of both sides becomes another one. Both ways are followed at once, each as long as it
    // goes on.
    float edge = middle + jump / 2.0;
    vec2 ways = vec2(0.0), ends = vec2(0.0), goes = vec2(1.0);
    for (int way = 1; way <= farthest; ++way) {
        ivec2 away = along * way;
        vec2 change = (vec2(Light(here - away), Light(here + away)) +
                       vec2(Light(here - away + across), Light(here + away + across))) / 2.0 - edge;
        ends = mix(ends, change, goes);
        ways += goes;
        goes *= vec2(lessThan(abs(change), vec2(abs(jump) / 4.0)));
        if (goes.x + goes.y == 0.0) break;
    }
    bool isFirst = ways.x < ways.y;
    float nearest = isFirst ? ways.x : ways.y, end = isFirst ? ends.x : ends.y;
    // Only the side into which the line leans takes from the other.
    float part = (end < 0.0) == (jump > 0.0) ? 0.0 : 0.5 - nearest / (ways.x + ways.y);
    // What is thinner than a pixel was drawn too strongly, or not at all.
    float alone = clamp(abs((up + down + left + right) / 4.0 - middle) / contrast, 0.0, 1.0);
    color = mix(At(here), At(here + across), max(part, 0.6 * alone * alone));
}
