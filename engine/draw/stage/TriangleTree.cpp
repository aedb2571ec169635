/*
 * Sorts triangles into a binary tree of boxes and cuts rays at the nearest hit. The constructor
 * makes the root and Split fills it, halving the list until four or fewer remain, which are copied
 * side by side into triangles. Shorten then walks the nodes from index 0 and skips boxes that the
 * ray misses or reaches too late.
 */
#include "engine/draw/stage/TriangleTree.h"

#include <algorithm>
#include <cmath>

namespace engine {

TriangleTree::TriangleTree(const std::vector<Triangle>& all) {
    std::vector<Place> places;
    places.reserve(all.size());
    // The sum of the corners is three times the middle. Places are just compared with each other,
    // so no division is needed.
    for (const auto& [a, b, c] : all) places.push_back({a + b + c, static_cast<uint32_t>(places.size())});
    triangles.reserve(all.size());
    nodes.reserve(all.size());
    nodes.emplace_back();
    Split(0, places, all);
    nodes.shrink_to_fit();
}

void TriangleTree::Split(uint32_t index, std::span<Place> places, const std::vector<Triangle>& all) {
    constexpr size_t enough = 4;
    Vector3 low(1e9f), high(-1e9f);
    if (places.size() <= enough) {
        nodes[index].first = static_cast<uint32_t>(triangles.size());
        nodes[index].count = static_cast<uint32_t>(places.size());
        for (const Place& place : places) {
            for (const Vector3& corner : triangles.emplace_back(all[place.triangle])) {
                low = glm::min(low, corner);
                high = glm::max(high, corner);
            }
        }
        nodes[index].low = low;
        nodes[index].high = high;
        return;
    }

    for (const Place& place : places) {
        low = glm::min(low, place.middle);
        high = glm::max(high, place.middle);
    }
    const Vector3 size = high - low;
    const int axis = size.x > size.y && size.x > size.z ? 0 : size.y > size.z ? 1 : 2;
    const size_t half = places.size() / 2;
    // Halving by count comes to an end even when all middles coincide. Five places become two and
    // three.
    std::nth_element(places.begin(), places.begin() + static_cast<std::ptrdiff_t>(half), places.end(),
                     [axis](const Place& a, const Place& b) { return a.middle[axis] < b.middle[axis]; });

    const auto children = static_cast<uint32_t>(nodes.size());
    // This may move the nodes in memory, so they are reached by index and no reference is held
    // across it. The two children lie together, so one index finds both.
    nodes.resize(nodes.size() + 2);
    Split(children, places.first(half), all);
    Split(children + 1, places.subspan(half), all);
    nodes[index] = {glm::min(nodes[children].low, nodes[children + 1].low),
                    glm::max(nodes[children].high, nodes[children + 1].high), children, 0};
}

void TriangleTree::Shorten(const Vector3& from, std::span<const Vector3> directions, std::span<float> reaches) const {
    // A node taken off puts back two at most, so the stack grows by one per level, and halving
    // keeps the depth far below 64.
    std::array<uint32_t, 64> open;
    for (size_t ray = 0; ray < directions.size(); ray++) {
        const Vector3 direction = directions[ray];
        float reach = reaches[ray];
        // A zero component becomes infinity: a box strictly around the ray on that axis then sets
        // no limit, and one beside it is ruled out.
        Vector3 inverse = 1.f / direction;
        size_t openCount = 0;
        open[openCount++] = 0;
        while (openCount > 0) {
            const Node& node = nodes[open[--openCount]];
            Vector3 a = (node.low - from) * inverse, b = (node.high - from) * inverse;
            Vector3 enter = glm::min(a, b), leave = glm::max(a, b);
            float entered = std::max(std::max(std::max(enter.x, enter.y), enter.z), 0.f);
            // Hits found so far have shortened reach, so boxes beyond the nearest one are skipped.
            float left = std::min(std::min(std::min(leave.x, leave.y), leave.z), reach);
            if (!(entered <= left)) continue;
            if (node.count == 0) {
                open[openCount++] = node.first;
                open[openCount++] = node.first + 1;
                continue;
            }
            for (uint32_t i = node.first; i < node.first + node.count; i++) {
                const Triangle& corner = triangles[i];
                Vector3 side = corner[1] - corner[0], other = corner[2] - corner[0];
                Vector3 across = glm::cross(direction, other);
                float area = glm::dot(side, across);
                if (area > -1e-12f) continue;  // it looks the other way
                Vector3 toRay = from - corner[0];
                float u = glm::dot(toRay, across) / area;
                if (u < 0 || u > 1) continue;
                Vector3 up = glm::cross(toRay, side);
                float v = glm::dot(direction, up) / area;
                // u and v are shares of the two sides: 0.7 and 0.5 add up to 1.2, which lies
                // beyond the third edge.
                if (v < 0 || u + v > 1) continue;
                float distance = glm::dot(other, up) / area;
                if (distance > 0 && distance < reach) reach = distance;
            }
        }
        reaches[ray] = reach;
    }
}

}  // namespace engine
