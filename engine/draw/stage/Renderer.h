#pragma once
// Draws a stage as it is seen through a view, in the light of the house.

#include <map>
#include <memory>

#include "engine/draw/Shader.h"
#include "engine/draw/SmoothTarget.h"
#include "engine/draw/stage/ModelBuffers.h"
#include "engine/draw/stage/Stage.h"
#include "engine/draw/stage/SunShadow.h"
#include "engine/draw/stage/View.h"

namespace engine {

class Renderer {
public:
    // Edges are smooth with 4 samples a pixel, and drawn at once with none.
    explicit Renderer(const Light& light, int samples = 0);
    ~Renderer();

    // Fills the target with what is seen.
    void Draw(const Stage& stage, const View& view, const Target& target);

private:
    struct Known;    // what is remembered about a figure from picture to picture
    struct Visible;  // a figure that is drawn in this picture

    using Figures = std::vector<std::shared_ptr<const Figure>>;

    void NoticeChanges(const Figures& figures);
    std::vector<Visible> FindVisible(const Figures& figures, const View& view, const Target& target);
    const PlacedSurface& SurfaceOf(Known& known, Distance distance, const Figures& figures);
    void SetFrame(const View& view, const Target& target);

    void FitShadows(const std::vector<Visible>& all, const View& view, const Target& target);
    void DrawShadows(const std::vector<Visible>& all);
    void DrawSurface(const Visible& visible);
    void DrawFaded(const Visible& visible);
    void DrawSpot(const Visible& visible);
    void DrawOutline(const Visible& visible);

    // The program of that name for a figure, ready for its points.
    Shader& Use(const std::string& name, const Figure& figure, std::vector<std::string_view> switches = {});

    Light light;
    SoftShade shade;
    SunShadow shadow;
    SmoothTarget smooth;
    std::vector<std::pair<const Figure*, Matrix>> stillShadows;  // whose shadows are kept, and where they stood
    GlBuffer frame;
    GlVertexArray nothing;  // for shapes that the program makes up by itself
    std::map<std::string, Shader> shaders;
    std::map<std::weak_ptr<const Figure>, std::unique_ptr<Known>, std::owner_less<>> known;
    std::map<std::weak_ptr<const Model>, std::array<std::shared_ptr<const ModelBuffers>, 3>, std::owner_less<>> buffers;
};

}  // namespace engine
