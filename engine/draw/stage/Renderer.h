#pragma once
// Draws a stage as it is seen through a view, in the light of the house.

#include <map>
#include <string>
#include <vector>

#include "engine/draw/Shader.h"
#include "engine/draw/SmoothTarget.h"
#include "engine/draw/stage/PlacedFigures.h"
#include "engine/draw/stage/Stage.h"
#include "engine/draw/stage/SunShadow.h"
#include "engine/draw/stage/View.h"

namespace engine {

class Renderer {
public:
    // Edges are smooth with 4 samples a pixel; none is quicker.
    explicit Renderer(const Light& light, int samples = 0);

    // Fills the target with what is seen.
    void Draw(const Stage& stage, const View& view, const Target& target);

    // While the game runs, much that is new at once gets its details bit by bit. Otherwise all are there in the first
    // picture, however long that takes.
    bool hurries = false;
    // Whether the next picture of the same will show more.
    bool ShowsMoreNextTime() const { return placed.SomeWait(); }

private:
    // A figure that takes part in one picture.
    struct Seen {
        std::shared_ptr<const Figure> figure;
        std::vector<Matrix> joints;  // in the world; without joints, only its own place
        float size;                  // how many units one of its metres takes
        Bounds space;
        const PlacedSurface* surface = nullptr;
        Distance distance = Distance::house;
        bool onScreen = false;  // otherwise only its shadow may be
    };

    std::vector<Seen> FindSeen(const Stage& stage, const View& view, const Target& target);
    bool FitShadows(const std::vector<Seen>& all, const View& view, const Target& target);
    void SetFrame(const Light& light, const View& view, const Target& target);

    void DrawShadows(const std::vector<Seen>& all, bool moving);
    void DrawSurface(const Seen& seen);
    void DrawFaded(const Seen& seen);
    void DrawSpot(const Seen& seen);
    void DrawOutline(const Seen& seen);

    // The program of that name, with its switches on, ready for the points of a figure.
    Shader& Use(const std::string& name, const Seen& seen, const std::vector<std::string_view>& switches = {});

    Light light;
    PlacedFigures placed;
    SunShadow shadow;
    std::vector<std::pair<const Figure*, Matrix>> stillCasters;  // of the shadows that are kept
    SmoothTarget smooth;
    GlBuffer frame;
    GlVertexArray noPoints;  // for shapes that a shader makes up by itself
    std::map<std::string, Shader> shaders;
};

}  // namespace engine
