#pragma once
// The surface of a model in the memory of the graphics chip, and the shade that lies on it where it stands.

#include <optional>
#include <span>
#include <vector>

#include "engine/draw/GlHandle.h"
#include "engine/draw/model/Model.h"
#include "engine/draw/stage/SoftShade.h"

namespace engine {

// A level face without a hole, such as a floor or a lawn: whatever lies below it is hidden from above. It counts in the
// model.
struct GroundFace {
    float height = 0;
    Vector2 low{1e9f}, high{-1e9f};  // x and z
};

class ModelBuffers {
public:
    explicit ModelBuffers(const ModelMesh& mesh);

    bool Has(ModelMesh::Group group) const { return !groups[group].empty(); }
    // The space that its points take up, for each joint that they hang on.
    const std::vector<Bounds>& Spaces() const { return spaces; }
    // The largest, if it has one.
    const std::optional<GroundFace>& Ground() const { return ground; }

private:
    friend class PlacedSurface;
    // Triangles that lie together on one joint, so that those beyond the edge of what is drawn can be left out.
    struct Cluster {
        size_t start, count;  // among all corners of triangles
        uint8_t joint;
        Bounds space;
    };

    GlBuffer points, triangles;
    bool hasFewPoints = false;  // so that two bytes name each
    std::array<std::vector<Cluster>, ModelMesh::GroupCount> groups;
    std::vector<Bounds> spaces;
    std::optional<GroundFace> ground;
};

// One placed copy of a surface, ready to be drawn.
class PlacedSurface {
public:
    // What moves has no shade.
    explicit PlacedSurface(std::shared_ptr<const ModelBuffers> model, const std::vector<PointShade>& shade = {});

    const std::shared_ptr<const ModelBuffers>& Model() const { return model; }
    // All of it, or what may be seen in a part of the picture that reaches from -1 to 1, where each joint leads.
    void Draw(ModelMesh::Group group, std::span<const Matrix> toPart = {}) const;
    bool Has(ModelMesh::Group group) const { return model->Has(group); }

private:
    std::shared_ptr<const ModelBuffers> model;
    GlVertexArray layout;
    GlBuffer shade;
};

}  // namespace engine
