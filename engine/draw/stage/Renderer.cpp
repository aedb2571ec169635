#include "engine/draw/stage/Renderer.h"

#include <algorithm>

namespace engine {

namespace {

// What all shaders know about a picture; content/shaders/frame.glsl lists the same.
struct Frame {
    Matrix toScreen, toShadow;
    Vector3 eye;
    float pixelSize;
    Vector3 sunDirection;
    float shadowBias;
    Vector3 sun;
    float fill;
    Vector3 skyBelow;
    float shadowTexel;
    Vector4 skyAbove, fillColor, shade, rim;
};

float WidthByHeight(const Target& target) {
    return static_cast<float>(target.width) / static_cast<float>(target.height);
}

// How finely something so many units away has to be drawn.
Distance DistanceOf(const View& view, const Target& target, float away) {
    float metreInPixels = unitsPerMetre * static_cast<float>(target.height) / (view.Height() * away);
    return metreInPixels > 400 ? Distance::cat : metreInPixels > 90 ? Distance::room : Distance::house;
}

// Whether a box lies wholly beyond one edge of the screen, or of a picture that many times larger.
bool IsOutside(const Bounds& box, const Matrix& toScreen, float larger) {
    std::array<int, 5> beyond{};
    for (int corner = 0; corner < 8; corner++) {
        Vector4 at = toScreen * Vector4(box.Corner(corner), 1);
        float edge = at.w * larger;
        beyond[0] += at.x > edge;
        beyond[1] += at.x < -edge;
        beyond[2] += at.y > edge;
        beyond[3] += at.y < -edge;
        beyond[4] += at.w < 0;
    }
    return std::any_of(beyond.begin(), beyond.end(), [](int corners) { return corners == 8; });
}

std::vector<Matrix> JointsInWorld(const Figure& figure) {
    const Skeleton* skeleton = figure.model->Joints();
    if (!skeleton) return {figure.place};
    std::vector<Matrix> joints = figure.joints.empty() ? skeleton->Place({}) : figure.joints;
    for (Matrix& joint : joints) joint = figure.place * joint;
    return joints;
}

}  // namespace

Renderer::Renderer(const Light& light, int samples)
    : light(light), placed(light), shadow(ToWorld(light.sunFrom)), smooth(samples) {}

void Renderer::Draw(const Stage& stage, const View& view, const Target& target) {
    if (target.width <= 0 || target.height <= 0) return;  // a window may be shrunk to nothing
    std::vector<Seen> all = FindSeen(stage, view, target);
    bool keepShadows = FitShadows(all, view, target);
    SetFrame(stage.light.value_or(light), view, target);
    glEnable(GL_DEPTH_TEST);
    glEnable(GL_CULL_FACE);
    glDepthFunc(GL_LEQUAL);
    if (!keepShadows) {
        shadow.BeginStill();
        DrawShadows(all, false);
    }
    shadow.BeginMoving();
    DrawShadows(all, true);

    smooth.Begin(target);
    const Color& back = stage.background;
    glClearColor(back.r * back.a, back.g * back.a, back.b * back.a, back.a);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);

    std::erase_if(all, [](const Seen& seen) { return !seen.onScreen; });
    auto faded = std::stable_partition(all.begin(), all.end(), [](const Seen& s) { return s.figure->opacity >= 1; });
    std::for_each(all.begin(), faded, [&](const Seen& seen) { DrawSurface(seen); });
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    for (const Seen& seen : all) DrawSpot(seen);
    std::for_each(faded, all.end(), [&](const Seen& seen) { DrawFaded(seen); });
    for (const Seen& seen : all) DrawOutline(seen);
    smooth.End();

    glDisable(GL_BLEND);
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    glBindVertexArray(0);
}

std::vector<Renderer::Seen> Renderer::FindSeen(const Stage& stage, const View& view, const Target& target) {
    Stage::Figures figures = stage.Present();
    const Stage::Figures shading = stage.softShade ? figures : Stage::Figures();
    if (placed.Notice(figures, hurries)) stillCasters.clear();
    Matrix toScreen = view.ToScreen(WidthByHeight(target));
    std::vector<Seen> all;
    for (const auto& figure : figures) {
        if (!figure->shown || figure->opacity <= 0) continue;
        Seen seen{.figure = figure,
                  .joints = JointsInWorld(*figure),
                  .size = unitsPerMetre * glm::length(Vector3(figure->place[1])),
                  .space = {}};
        if (figure->model->Joints()) {
            // A cat reaches no farther beyond its joints.
            for (const Matrix& joint : seen.joints) seen.space.Include(Vector3(joint[3]), 0.2f * seen.size);
        } else {
            seen.space = placed.BoundsOf(*figure);
        }
        // What stands a little beyond the edge may still throw its shadow into the picture.
        if (IsOutside(seen.space, toScreen, 1.6f)) continue;
        seen.onScreen = !figure->onlyShadow && !IsOutside(seen.space, toScreen, 1);
        float away = std::max(view.nearest, glm::distance(view.place, (seen.space.low + seen.space.high) / 2.f));
        seen.distance = DistanceOf(view, target, away);
        seen.surface = &placed.SurfaceOf(figure, seen.distance, shading);
        all.push_back(std::move(seen));
    }
    // Large things mostly lie behind small ones. Drawn last, their hidden parts cost little.
    std::sort(all.begin(), all.end(), [](const Seen& a, const Seen& b) {
        return glm::distance(a.space.low, a.space.high) < glm::distance(b.space.low, b.space.high);
    });
    return all;
}

// Returns whether the shadows of what stands still can be kept.
bool Renderer::FitShadows(const std::vector<Seen>& all, const View& view, const Target& target) {
    std::vector<Bounds> spaces;
    std::vector<std::pair<const Figure*, Matrix>> still;
    Bounds together;
    for (const Seen& seen : all) {
        if (!seen.surface->Has(ModelMesh::Shadow)) continue;
        spaces.push_back(seen.space);
        together.Include(seen.space.low);
        together.Include(seen.space.high);
        if (!seen.figure->model->Moves()) still.emplace_back(seen.figure.get(), seen.figure->place);
    }

    // Where the corners of the screen meet the height of the lowest and of the highest thing.
    std::vector<Vector3> corners;
    for (Vector2 corner : {Vector2(-1, -1), Vector2(1, -1), Vector2(-1, 1), Vector2(1, 1)}) {
        Vector3 ray = view.OneUnitBehind(corner, WidthByHeight(target)) - view.place;
        for (float height : {together.low.y, together.high.y}) {
            float away = (height - view.place.y) / ray.y;
            corners.push_back(view.place + ray * (away > 0 && away < view.farthest ? away : view.farthest));
        }
    }

    // A room is the smallest: one cat shows every edge, and on the whole house falls a lot of shadow.
    bool isRoom = DistanceOf(view, target, glm::distance(view.place, corners.front())) == Distance::room;
    bool fits = !shadow.Fit(spaces, corners, isRoom ? 512 : 1024);
    bool same = still == stillCasters;
    stillCasters = std::move(still);
    return fits && same;
}

void Renderer::SetFrame(const Light& light, const View& view, const Target& target) {
    Frame block{
        .toScreen = view.ToScreen(WidthByHeight(target)),
        .toShadow = shadow.ToMap(),
        .eye = view.place,
        .pixelSize = view.Height() / static_cast<float>(target.height),
        .sunDirection = glm::normalize(ToWorld(light.sunFrom)),
        .shadowBias = shadow.Bias(),
        .sun = ToLight(light.sun) * light.sunStrength,
        .fill = light.fillStrength,
        .skyBelow = ToLight(light.skyBelow) * light.skyBelowStrength,
        .shadowTexel = shadow.Texel(),
        .skyAbove = Vector4(ToLight(light.skyAbove) * light.skyAboveStrength, 0),
        .fillColor = Vector4(ToLight(light.fill), 0),
        .shade = Vector4(light.shade, 0),
        .rim = Vector4(light.rim, 0),
    };
    glBindBuffer(GL_UNIFORM_BUFFER, frame);
    glBufferData(GL_UNIFORM_BUFFER, sizeof block, &block, GL_STREAM_DRAW);
    glBindBufferBase(GL_UNIFORM_BUFFER, 0, frame);
}

void Renderer::DrawShadows(const std::vector<Seen>& all, bool moving) {
    for (const Seen& seen : all) {
        if (seen.figure->model->Moves() != moving || !seen.surface->Has(ModelMesh::Shadow)) continue;
        Use("shadow", seen);
        seen.surface->Draw(ModelMesh::Shadow);
    }
}

void Renderer::DrawSurface(const Seen& seen) {
    const Clothes& clothes = placed.ClothesOf(seen.figure);
    const char* shadows = !seen.figure->model->TakesShadows() ? ""
                          : seen.distance == Distance::house  ? "FAR_SHADOW"
                                                              : "SHADOW";
    for (auto [group, pattern] :
         {std::pair(ModelMesh::Plain, ""), {ModelMesh::Patterned, "PATTERN"}, {ModelMesh::Floor, "FLOOR"}}) {
        if (!seen.surface->Has(group)) continue;
        Shader& shader = Use("model", seen, {shadows, pattern});
        glBindTexture(GL_TEXTURE_2D, shadow.Map());
        shader.Set("colors", clothes.colors);
        shader.Set("opacity", seen.figure->opacity);
        if (group != ModelMesh::Plain) shader.Set("layers", clothes.layers);
        seen.surface->Draw(group);
    }
}

void Renderer::DrawFaded(const Seen& seen) {
    // First only how far away it is, so that its own far side does not shine through.
    glColorMask(GL_FALSE, GL_FALSE, GL_FALSE, GL_FALSE);
    DrawSurface(seen);
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
    DrawSurface(seen);
}

void Renderer::DrawSpot(const Seen& seen) {
    if (!seen.figure->model->HasSpot()) return;
    // Under the middle of all joints, on what the cat stands on.
    Vector3 middle(0);
    for (const Matrix& joint : seen.joints) middle += Vector3(joint[3]) / static_cast<float>(seen.joints.size());
    middle.y = seen.figure->place[3].y - seen.figure->aboveGround + 0.004f * seen.size;

    Shader& shader = Use("spot", seen);
    shader.Set("middle", middle);
    shader.Set("radius", light.catSpotRadius * seen.size);
    shader.Set("color", Vector4(light.catSpot.r, light.catSpot.g, light.catSpot.b,
                                light.catSpotStrength * seen.figure->opacity));
    glDepthMask(GL_FALSE);
    glDisable(GL_CULL_FACE);
    glBindVertexArray(noPoints);
    glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
    glEnable(GL_CULL_FACE);
    glDepthMask(GL_TRUE);
}

void Renderer::DrawOutline(const Seen& seen) {
    if (!seen.surface->Has(ModelMesh::Outline)) return;
    Shader& shader = Use("outline", seen);
    shader.Set("color", placed.ClothesOf(seen.figure).outline * seen.figure->opacity);
    glCullFace(GL_FRONT);
    seen.surface->Draw(ModelMesh::Outline);
    glCullFace(GL_BACK);
}

Shader& Renderer::Use(const std::string& name, const Seen& seen, const std::vector<std::string_view>& switches) {
    bool moves = seen.figure->model->Moves();
    std::string key = name + (moves ? " MOVES" : "");
    for (std::string_view word : switches) (key += " ") += word;
    auto found = shaders.find(key);
    if (found == shaders.end()) {
        std::vector<std::string_view> all = switches;
        if (moves) all.push_back("MOVES");
        found = shaders.emplace(key, Shader(name, all)).first;
    }

    Shader& shader = found->second;
    shader.Use();
    shader.Set("size", seen.size);
    if (moves) {
        shader.Set("joints", seen.joints);
        // What is worn or carried is nowhere near the ground.
        shader.Set("ground", seen.figure->model->Joints() ? seen.figure->place[3].y : -1e9f);
    } else {
        shader.Set("place", seen.figure->place);
    }
    return shader;
}

}  // namespace engine
