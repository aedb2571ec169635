/*
 * Turns a mesh into buffers on the graphics chip and draws from them, leaving out what lies beyond
 * the edge. The constructor of ModelBuffers sorts the triangles of each group by joint, divides
 * them into small clusters with a box around each and writes all their corners into one index
 * buffer; it also looks for a ground face. A PlacedSurface ties these shared buffers to shades of
 * its own in a vertex array. Its Draw tests the boxes and joins clusters that follow each other
 * into one call.
 */
#include "engine/draw/stage/ModelBuffers.h"

#include <algorithm>
#include <cmath>
#include <cstddef>
#include <functional>
#include <limits>
#include <map>
#include <span>

namespace engine {

namespace {

// The faces of a height together are one without a hole if they fill the rectangle around them.
std::optional<GroundFace> GroundOf(const ModelMesh& mesh) {
    constexpr float least = 4 * unitsPerMetre * unitsPerMetre;  // no shelf is as large
    struct Level {
        GroundFace face;
        float area = 0;
    };
    std::map<int, Level> levels;
    for (const ModelMesh::Group group : {ModelMesh::Plain, ModelMesh::Patterned, ModelMesh::Floor}) {
        const std::vector<uint32_t>& corners = mesh.triangles[group];
        for (size_t i = 0; i < corners.size(); i += 3) {
            const Vector3 &a = mesh.points[corners[i]].place, &b = mesh.points[corners[i + 1]].place,
                          &c = mesh.points[corners[i + 2]].place;
            // Only triangles that are exactly level and face upwards count; the normal of the
            // first corner speaks for all three.
            if (a.y != b.y || a.y != c.y || mesh.points[corners[i]].normal.y <= 0) continue;
            // Heights are filed as whole thousandths, so that tiny differences don't split a face:
            // 0.25 goes under 250.
            Level& level = levels[static_cast<int>(std::lround(a.y * 1000))];
            level.face.height = a.y;
            level.area += glm::length(glm::cross(b - a, c - a)) / 2;
            for (const Vector3& corner : {a, b, c}) {
                const Vector2 place(corner.x, corner.z);
                level.face.low = glm::min(level.face.low, place);
                level.face.high = glm::max(level.face.high, place);
            }
        }
    }
    std::optional<GroundFace> largest;
    float area = least;
    for (const auto& [height, level] : levels) {
        const Vector2 size = level.face.high - level.face.low;
        // A face of 3 by 2 has to add up to 6: with a corner of 1 missing the sum is 5, which is
        // off by more than a thousandth. Of two equal areas the higher one stays, since the map
        // runs upwards.
        if (level.area < area || std::abs(level.area - size.x * size.y) > 0.001f * level.area) continue;
        area = level.area;
        largest = level.face;
    }
    return largest;
}

struct Triangle {
    std::array<uint32_t, 3> corners;
    uint8_t joint;
    Vector3 middle;  // three times as far from the origin
};
using Triangles = std::span<Triangle>;

// Those of one group, joint by joint.
void Collect(const ModelMesh& mesh, const std::vector<uint32_t>& corners, std::vector<Triangle>& triangles) {
    triangles.clear();
    for (size_t i = 0; i < corners.size(); i += 3) {
        const std::array triangle{corners[i], corners[i + 1], corners[i + 2]};
        const ModelPoint &a = mesh.points[triangle[0]], &b = mesh.points[triangle[1]], &c = mesh.points[triangle[2]];
        // Undivided, the sum orders triangles just as their true middle would. The first corner's
        // joint stands for the whole triangle, so its corners have to share one.
        triangles.push_back({triangle, a.joint, a.place + b.place + c.place});
    }
    if (!std::ranges::is_sorted(triangles, {}, &Triangle::joint))
        std::ranges::stable_sort(triangles, {}, &Triangle::joint);
}

// Hands over all triangles in clusters, each on one joint. Sorts them for that.
void Divide(Triangles triangles, const std::function<void(Triangles)>& take) {
    constexpr size_t most = 160;
    if (triangles.empty()) return;
    size_t first = triangles.size() / 2;
    const uint8_t joint = triangles.front().joint;
    if (joint != triangles.back().joint) {
        // The span, sorted by joint, is cut behind the run of the first one, whatever its size, so
        // no cluster mixes joints.
        const auto next = std::ranges::upper_bound(triangles, joint, {}, &Triangle::joint);
        first = static_cast<size_t>(next - triangles.begin());
    } else if (triangles.size() <= most) {
        return take(triangles);
    } else {
        Bounds middles;
        for (const Triangle& triangle : triangles) middles.Include(triangle.middle);
        const Vector3 size = middles.high - middles.low;
        const int longest = size.x >= size.y && size.x >= size.z ? 0 : size.y >= size.z ? 1 : 2;
        // The half with the smaller middles goes in front, without a full sort. From 400 triangles
        // on one joint come two times 200, and as that is above 160, four clusters of 100.
        std::ranges::nth_element(triangles, triangles.begin() + static_cast<ptrdiff_t>(first), {},
                                 [longest](const Triangle& triangle) { return triangle.middle[longest]; });
    }
    Divide(triangles.first(first), take);
    Divide(triangles.subspan(first), take);
}

}  // namespace

ModelBuffers::ModelBuffers(const ModelMesh& mesh) {
    std::vector<uint32_t> all;
    std::vector<Triangle> ofGroup;
    for (size_t i = 0; i < groups.size(); i++) {
        Collect(mesh, mesh.triangles[i], ofGroup);
        Divide(ofGroup, [&](Triangles cluster) {
            Cluster& made = groups[i].emplace_back();
            // Counted in corners: after a cluster of 100 triangles at 0 the next starts at 300.
            made.start = all.size();
            made.count = cluster.size() * 3;
            made.joint = cluster.front().joint;
            for (const Triangle& triangle : cluster) {
                all.insert(all.end(), triangle.corners.begin(), triangle.corners.end());
                for (const uint32_t corner : triangle.corners) made.space.Include(mesh.points[corner].place);
            }
        });
    }
    for (const ModelPoint& point : mesh.points) {
        if (spaces.size() <= point.joint) spaces.resize(size_t{point.joint} + 1);
        spaces[point.joint].Include(point.place);
    }
    ground = GroundOf(mesh);
    // A bound vertex array would take over the index buffer that is bound below, so none may be
    // bound here.
    glBindVertexArray(0);
    auto fill = [](GLenum kind, GLuint buffer, const auto& data) {
        glBindBuffer(kind, buffer);
        glBufferData(kind, static_cast<GLsizeiptr>(data.size() * sizeof data[0]), data.data(), GL_STATIC_DRAW);
    };
    fill(GL_ARRAY_BUFFER, points, mesh.points);
    // Most models have few points: half the memory will do.
    hasFewPoints = mesh.points.size() <= std::numeric_limits<uint16_t>::max();
    if (hasFewPoints)
        fill(GL_ELEMENT_ARRAY_BUFFER, triangles, std::vector<uint16_t>(all.begin(), all.end()));
    else
        fill(GL_ELEMENT_ARRAY_BUFFER, triangles, all);
}

PlacedSurface::PlacedSurface(std::shared_ptr<const ModelBuffers> given, const std::vector<PointShade>& shades)
    : model(std::move(given)) {
    glBindVertexArray(layout);
    // The vertex array remembers this buffer, and for each attribute the array buffer that is
    // bound when it is set; Draw therefore binds nothing else.
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, model->triangles);
    glBindBuffer(GL_ARRAY_BUFFER, model->points);
    auto place = [](size_t offset) { return reinterpret_cast<void*>(offset); };
    auto vector = [&](GLuint slot, size_t offset) {
        glVertexAttribPointer(slot, 3, GL_FLOAT, GL_FALSE, sizeof(ModelPoint), place(offset));
    };
    vector(0, offsetof(ModelPoint, place));
    vector(1, offsetof(ModelPoint, normal));
    vector(2, offsetof(ModelPoint, patternPlace));
    glVertexAttribIPointer(3, 4, GL_UNSIGNED_BYTE, sizeof(ModelPoint), place(offsetof(ModelPoint, color)));
    glVertexAttribPointer(4, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(ModelPoint), place(offsetof(ModelPoint, rim)));
    for (GLuint slot = 0; slot < 5; slot++) glEnableVertexAttribArray(slot);
    // One shade for each point, in the order of the mesh, as the same index fetches both. Without
    // shades slot 5 stays off, and the shader gets one constant value for all points.
    if (!shades.empty()) {
        glBindBuffer(GL_ARRAY_BUFFER, shade);
        glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(shades.size() * sizeof(PointShade)), shades.data(),
                     GL_STATIC_DRAW);
        glVertexAttribPointer(5, 2, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(PointShade), nullptr);
        glEnableVertexAttribArray(5);
    }
    glBindVertexArray(0);
}

void PlacedSurface::Draw(ModelMesh::Group group, std::span<const Matrix> toPart) const {
    glBindVertexArray(layout);
    size_t start = 0, count = 0;
    const GLenum kind = model->hasFewPoints ? GL_UNSIGNED_SHORT : GL_UNSIGNED_INT;
    const size_t size = model->hasFewPoints ? sizeof(uint16_t) : sizeof(uint32_t);
    const auto draw = [&] {
        if (count > 0)
            glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(count), kind, reinterpret_cast<void*>(start * size));
    };
    for (const ModelBuffers::Cluster& cluster : model->groups[group]) {
        if (!toPart.empty() && cluster.space.IsOutside(toPart[cluster.joint])) continue;
        // Clusters that touch are gathered into one run. With 300 corners each at 0, 300, 600 and
        // 900 and the third left out, this draws 600 corners from 0 and then 300 from 900.
        if (cluster.start != start + count) {
            draw();
            start = cluster.start;
            count = 0;
        }
        count += cluster.count;
    }
    draw();
}

}  // namespace engine
