#include "engine/draw/stage/TriangleTree.h"

#include <algorithm>
#include <cmath>

namespace engine {

TriangleTree::TriangleTree(std::vector<Triangle> given) : triangles(std::move(given)) {
    nodes.push_back({{}, {}, 0, static_cast<uint32_t>(triangles.size())});
    Split(0);
    nodes.shrink_to_fit();
}

void TriangleTree::Split(uint32_t index) {
    constexpr uint32_t enough = 4;
    auto [first, count] = std::pair(nodes[index].first, nodes[index].count);
    Vector3 low(1e9f), high(-1e9f);
    for (uint32_t i = first; i < first + count; i++) {
        for (const Vector3& corner : triangles[i]) {
            low = glm::min(low, corner);
            high = glm::max(high, corner);
        }
    }
    nodes[index].low = low;
    nodes[index].high = high;
    if (count <= enough) return;

    Vector3 size = high - low;
    int axis = size.x > size.y && size.x > size.z ? 0 : size.y > size.z ? 1 : 2;
    uint32_t half = count / 2;
    auto start = triangles.begin() + first;
    std::nth_element(start, start + half, start + count, [axis](const Triangle& a, const Triangle& b) {
        return a[0][axis] + a[1][axis] + a[2][axis] < b[0][axis] + b[1][axis] + b[2][axis];
    });

    auto children = static_cast<uint32_t>(nodes.size());
    nodes[index].first = children;
    nodes[index].count = 0;
    nodes.push_back({{}, {}, first, half});
    nodes.push_back({{}, {}, first + half, count - half});
    Split(children);
    Split(children + 1);
}

void TriangleTree::Shorten(const Vector3& from, std::span<const Vector3> directions, std::span<float> reaches) const {
    std::array<uint32_t, 64> open;
    for (size_t ray = 0; ray < directions.size(); ray++) {
        const Vector3 direction = directions[ray];
        float reach = reaches[ray];
        Vector3 inverse = 1.f / direction;
        size_t openCount = 0;
        open[openCount++] = 0;
        while (openCount > 0) {
            const Node& node = nodes[open[--openCount]];
            Vector3 a = (node.low - from) * inverse, b = (node.high - from) * inverse;
            Vector3 enter = glm::min(a, b), leave = glm::max(a, b);
            float entered = std::max(std::max(std::max(enter.x, enter.y), enter.z), 0.f);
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
                if (v < 0 || u + v > 1) continue;
                float distance = glm::dot(other, up) / area;
                if (distance > 0 && distance < reach) reach = distance;
            }
        }
        reaches[ray] = reach;
    }
}

}  // namespace engine
