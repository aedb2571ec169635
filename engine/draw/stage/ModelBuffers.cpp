#include "engine/draw/stage/ModelBuffers.h"

#include <cmath>
#include <cstddef>
#include <map>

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
            if (a.y != b.y || a.y != c.y || mesh.points[corners[i]].normal.y <= 0) continue;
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
        if (level.area < area || std::abs(level.area - size.x * size.y) > 0.001f * level.area) continue;
        area = level.area;
        largest = level.face;
    }
    return largest;
}

}  // namespace

ModelBuffers::ModelBuffers(const ModelMesh& mesh) {
    std::vector<uint32_t> all;
    for (size_t i = 0; i < groups.size(); i++) {
        groups[i] = {static_cast<GLsizei>(mesh.triangles[i].size()), all.size() * sizeof(uint32_t)};
        all.insert(all.end(), mesh.triangles[i].begin(), mesh.triangles[i].end());
    }
    for (const ModelPoint& point : mesh.points) {
        if (spaces.size() <= point.joint) spaces.resize(size_t{point.joint} + 1);
        spaces[point.joint].Include(point.place);
    }
    ground = GroundOf(mesh);
    glBindVertexArray(0);
    auto fill = [](GLenum kind, GLuint buffer, const auto& data) {
        glBindBuffer(kind, buffer);
        glBufferData(kind, static_cast<GLsizeiptr>(data.size() * sizeof data[0]), data.data(), GL_STATIC_DRAW);
    };
    fill(GL_ARRAY_BUFFER, points, mesh.points);
    fill(GL_ELEMENT_ARRAY_BUFFER, triangles, all);
}

PlacedSurface::PlacedSurface(std::shared_ptr<const ModelBuffers> given, const std::vector<PointShade>& shades)
    : model(std::move(given)) {
    glBindVertexArray(layout);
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
    if (!shades.empty()) {
        glBindBuffer(GL_ARRAY_BUFFER, shade);
        glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(shades.size() * sizeof(PointShade)), shades.data(),
                     GL_STATIC_DRAW);
        glVertexAttribPointer(5, 2, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(PointShade), nullptr);
        glEnableVertexAttribArray(5);
    }
    glBindVertexArray(0);
}

void PlacedSurface::Draw(ModelMesh::Group group) const {
    const ModelBuffers::Group& part = model->groups[group];
    if (part.count == 0) return;
    glBindVertexArray(layout);
    glDrawElements(GL_TRIANGLES, part.count, GL_UNSIGNED_INT, reinterpret_cast<void*>(part.start));
}

}  // namespace engine
