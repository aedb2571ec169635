#pragma once
// Finds quickly what a short ray meets among many triangles: they lie in boxes within boxes.

#include <array>
#include <cstdint>
#include <vector>

#include "engine/math/Vector.h"

namespace engine {

class TriangleTree {
public:
    using Triangle = std::array<Vector3, 3>;
    explicit TriangleTree(std::vector<Triangle> triangles);

    // How far the ray comes, at most `reach`, until it meets the front of a triangle. The direction has the length 1.
    float Reach(const Vector3& from, const Vector3& direction, float reach) const;

    // The box around all triangles.
    Vector3 Low() const { return nodes.front().low; }
    Vector3 High() const { return nodes.front().high; }

private:
    struct Node {
        Vector3 low, high;
        uint32_t first;  // triangle, or the first of two nodes that follow each other
        uint32_t count;  // of triangles; none in a node that holds other nodes
    };

    void Split(uint32_t node);

    std::vector<Triangle> triangles;
    std::vector<Node> nodes;
};

}  // namespace engine
