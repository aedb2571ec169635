#pragma once
// A model ready to be placed on a stage: its surface at three distances, its colours and its patterns.

#include <array>
#include <memory>
#include <string>
#include <vector>

#include "engine/draw/model/Finish.h"
#include "engine/draw/model/ModelLook.h"
#include "engine/draw/model/Skeleton.h"

namespace engine {

// One point of a surface, as the graphics chip reads it.
struct ModelPoint {
    Vector3 place;  // in its joint, or in the model; world units
    Vector3 normal;
    Vector3 patternPlace;  // where the part's patterns are measured
    uint8_t color;         // among the model's colours
    uint8_t joint;
    uint8_t firstLayer, layerCount;  // the part's patterns, among the model's layers
    uint8_t rim, glow, side, unused;
};

struct ModelMesh {
    // Triangles that are drawn in one go. Outline and shadow repeat triangles of the others.
    enum Group { Plain, Patterned, Floor, Outline, Shadow, GroupCount };

    std::vector<ModelPoint> points;
    std::array<std::vector<uint32_t>, GroupCount> triangles;  // three points each
};

class Model {
public:
    // What all models share.
    struct Materials {
        Palette palette;
        std::map<std::string, Finish> finishes;
    };
    // All that its look says, gathered from the places where content says it.
    struct Recipe {
        ModelLook look;  // with the parts of the models that it uses
        Coat coat;
        Vector3 size{1};  // of the parts that grow, in metres
        std::shared_ptr<const Materials> materials;
        std::shared_ptr<const Skeleton> skeleton;  // none for a model that cannot bend
    };

    // Throws ContentError when a look asks for something that is not there.
    explicit Model(Recipe recipe);

    // The surface, which is large. Who needs it again soon holds it: once nobody does, the next one makes it anew.
    std::shared_ptr<const ModelMesh> Mesh(Distance distance) const;

    // A colour by the name that it has in the look.
    Color FindColor(const std::string& name, const Colors& chosen) const;

    // Its colours as amounts of light, and those of its patterns' layers. What is chosen comes before the coat; a
    // colour chosen for all makes a silhouette of it.
    static constexpr const char* all = "all";
    std::vector<Vector3> PointColors(const Colors& chosen) const { return Lights(pointColors, chosen); }
    std::vector<Vector3> LayerColors(const Colors& chosen) const { return Lights(layerColors, chosen); }
    const std::vector<PatternLayer>& Layers() const { return layers; }

    const Skeleton* Joints() const { return recipe.skeleton.get(); }
    bool Moves() const { return recipe.look.moves; }
    bool IsWall() const { return recipe.look.wall; }
    bool IsSheet() const { return recipe.look.sheet; }
    bool HasSpot() const { return recipe.look.spot; }
    bool TakesShadows() const { return recipe.look.shadows; }
    float Opacity() const { return recipe.look.opacity; }

private:
    // One shape at its place: a part of the look, or a mirror picture of it.
    struct Piece {
        const PartLook* look;
        const Finish* finish;
        Matrix place{1};  // in its joint, or in the model, as looks count
        int joint = 0, color = 0, firstLayer = 0, layerCount = 0;
        ModelMesh::Group group = ModelMesh::Plain;
        bool patternInMetres = false;
    };

    void AddPart(const PartLook& part);
    void AddPiece(const PartLook& part, const std::string& side, const Matrix& place, int joint);
    // Where the points of a model find a colour.
    int PointColor(const std::string& name);
    void PutOn(Piece& piece, const std::vector<PatternLook>& patterns);
    void AddPattern(Piece& piece, const PatternLook& look);
    // Gives it another colour, whatever it has worn so far.
    void CoverWith(Piece& piece, const std::string& color);
    void CheckItCanBeDrawn() const;
    // How much longer than in its look a part is.
    Vector3 StretchOf(const PartLook& part) const;
    void AddSurface(ModelMesh& mesh, const Piece& piece, Distance distance) const;
    static ModelPoint WhatAllPointsShare(const Piece& piece);
    std::vector<Vector3> Lights(const std::vector<std::string>& names, const Colors& chosen) const;

    Recipe recipe;
    std::vector<Piece> pieces;
    std::vector<std::string> pointColors, layerColors;
    std::vector<PatternLayer> layers;
    mutable std::array<std::weak_ptr<const ModelMesh>, 3> meshes;  // by distance
};

}  // namespace engine
