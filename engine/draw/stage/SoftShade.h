#pragma once
// The soft shade that still things lie in: darker in corners and below furniture, lighter beside walls.
// It takes a while to find, so it is kept with the points of a surface until something moves.

#include <map>
#include <memory>
#include <vector>

#include "engine/draw/model/Light.h"
#include "engine/draw/stage/Bounds.h"
#include "engine/draw/stage/Stage.h"
#include "engine/draw/stage/TriangleTree.h"

namespace engine {

// The shade at one point, in 255 steps.
struct PointShade {
    uint8_t open = 255;  // how much of the sky's light arrives
    uint8_t glow = 0;    // light that walls throw back
};

// A figure nearby, and how to get into the space of its triangles.
struct ShadingNeighbour {
    std::shared_ptr<const TriangleTree> tree;
    Matrix toModel;
    Bounds bounds;
};

class SoftShade {
public:
    // How far a thing darkens others, in world units.
    static constexpr float reach = 0.9f;

    explicit SoftShade(const Light& light) : light(light) {}

    // Whether others lie in its shade.
    static bool Throws(const Figure& figure) { return !figure.model->Moves() && figure.shown && figure.opacity > 0; }

    // Finds the shade of every point of a figure's surface as things stood at its beginning, some at a time.
    class Search {
    public:
        // Goes on with so many points at most, and takes them off.
        void GoOn(int& points);
        bool IsDone() const { return found.size() == mesh->points.size(); }
        const std::vector<PointShade>& Found() const { return found; }

    private:
        friend class SoftShade;
        PointShade At(const ModelPoint& point) const;

        std::shared_ptr<const ModelMesh> mesh;
        Matrix place;
        std::vector<ShadingNeighbour> neighbours;
        std::vector<Bounds> walls;  // that throw back light
        float glow = 0, glowReach = 0;
        std::vector<PointShade> found;
    };
    // Among all figures of its stage.
    Search Begin(const Figure& figure, std::shared_ptr<const ModelMesh> mesh, const Stage::Figures& all);

    // The space of a figure that does not move.
    Bounds BoundsOf(const Figure& figure);
    // The surface of a model that cannot bend, in its own space.
    std::shared_ptr<const TriangleTree> TreeOf(const std::shared_ptr<const Model>& model);
    // Frees the points of all models that have a tree. Before that, whoever draws them needs not make them again.
    void ForgetPoints();

private:
    // The surface of a model as rays meet it.
    struct Shape {
        Bounds box;
        std::shared_ptr<const ModelMesh> mesh;     // for its tree, and a while longer
        std::shared_ptr<const TriangleTree> tree;  // made when the first ray comes near
    };

    Shape& ShapeOf(const std::shared_ptr<const Model>& model);

    Light light;
    std::map<std::weak_ptr<const Model>, Shape, std::owner_less<>> shapes;
};

}  // namespace engine
