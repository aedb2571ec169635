#pragma once
// Finds quickly what a short ray meets among many triangles: they lie in boxes within boxes.

#include <array>
#include <cstdint>
#include <span>
#include <vector>

#include "engine/math/Vector.h"

namespace engine {

class TriangleTree {
public:
    using Triangle = std::array<Vector3, 3>;
    explicit TriangleTree(const std::vector<Triangle>& triangles);

    // Shortens rays from one place to where each meets the front of a triangle. Directions have the length 1.
    void Shorten(const Vector3& from, std::span<const Vector3> directions, std::span<float> reaches) const;

    // The box around all triangles.
    Vector3 Low() const { return nodes.front().low; }
    Vector3 High() const { return nodes.front().high; }

private:
    struct Node {
        Vector3 low, high;
        uint32_t first;  // triangle, or the first of two nodes that follow each other
        uint32_t count;  // of triangles; none in a node that holds other nodes
    };

    // Much smaller than what it stands for, so that it is sorted quickly.
    struct Place {
        Vector3 middle;
        uint32_t triangle;
    };

    void Split(uint32_t node, std::span<Place> places, const std::vector<Triangle>& all);

    std::vector<Triangle> triangles;
    std::vector<Node> nodes;
};

}  // namespace engine
