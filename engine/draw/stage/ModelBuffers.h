#pragma once
// The surface of a model in the memory of the graphics chip, and the shade that lies on it where it stands.

#include <vector>

#include "engine/draw/GlHandle.h"
#include "engine/draw/model/Model.h"
#include "engine/draw/stage/SoftShade.h"

namespace engine {

class ModelBuffers {
public:
    explicit ModelBuffers(const ModelMesh& mesh);

    bool Has(ModelMesh::Group group) const { return groups[group].count > 0; }
    // The space that its points take up, for each joint that they hang on.
    const std::vector<Bounds>& Spaces() const { return spaces; }

private:
    friend class PlacedSurface;
    struct Group {
        GLsizei count;
        size_t start;  // in bytes
    };

    GlBuffer points, triangles;
    std::array<Group, ModelMesh::GroupCount> groups{};
    std::vector<Bounds> spaces;
};

// One placed copy of a surface, ready to be drawn.
class PlacedSurface {
public:
    // What moves has no shade.
    explicit PlacedSurface(std::shared_ptr<const ModelBuffers> model, const std::vector<PointShade>& shade = {});

    const std::shared_ptr<const ModelBuffers>& Model() const { return model; }
    void Draw(ModelMesh::Group group) const;
    bool Has(ModelMesh::Group group) const { return model->Has(group); }

private:
    std::shared_ptr<const ModelBuffers> model;
    GlVertexArray layout;
    GlBuffer shade;
};

}  // namespace engine
