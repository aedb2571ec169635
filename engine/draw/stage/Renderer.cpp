#include "engine/draw/stage/Renderer.h"

#include <algorithm>

namespace engine {

struct Renderer::Known {
    std::weak_ptr<const Figure> figure;
    std::shared_ptr<const Model> model;
    std::array<std::unique_ptr<PlacedSurface>, 3> surfaces;  // by distance
    std::array<bool, 3> shadeIsOld{true, true, true};

    // Where it stood in the last picture, and where when its neighbours' shade was last found.
    std::optional<Matrix> lastPlace, settledPlace;
    Bounds settledSpace{};

    // The colours it wears, as the programs take them.
    std::optional<Colors> colors;
    std::vector<Vector3> pointColors;
    std::vector<Vector4> layers;  // four for each
    Vector4 outline{};

    void Dress(const Figure& figure);
};

struct Renderer::Visible {
    std::shared_ptr<const Figure> figure;
    Known* known;
    const PlacedSurface* surface;
    Bounds space;
    bool onScreen;  // otherwise only its shadow may be seen
};

namespace {

constexpr float unitsPerMetre = 3;

// As content/shaders/frame.glsl lists it.
struct FrameBlock {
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

// How many units one metre of the figure takes in the world.
float SizeOf(const Figure& figure) {
    return unitsPerMetre * glm::length(Vector3(figure.place[1]));
}

// Where the figure's joints lie in the world; a thing without joints hangs on its own place.
std::vector<Matrix> JointsInWorld(const Figure& figure) {
    const Skeleton* skeleton = figure.model->Joints();
    if (!skeleton) return {figure.place};
    std::vector<Matrix> joints = figure.joints.empty() ? skeleton->Place({}) : figure.joints;
    for (Matrix& joint : joints) joint = figure.place * joint;
    return joints;
}

// How finely something so many units away has to be drawn.
Distance DistanceOf(const View& view, const Target& target, float away) {
    float height = 2 * std::tan(glm::radians(view.fieldOfView) / 2) * away;  // of what the screen shows
    float metreInPixels = unitsPerMetre * static_cast<float>(target.height) / height;
    return metreInPixels > 400 ? Distance::cat : metreInPixels > 90 ? Distance::room : Distance::house;
}

// Whether a box lies wholly beyond one edge of the screen, or of a picture that many times larger.
bool IsOutside(const Bounds& box, const Matrix& toScreen, float larger) {
    std::array<bool, 5> beyond;
    beyond.fill(true);
    for (int corner = 0; corner < 8; corner++) {
        Vector4 at = toScreen * Vector4(box.Corner(corner), 1);
        float edge = at.w * larger;
        std::array<bool, 5> here{at.x<-edge, at.x> edge, at.y<-edge, at.y> edge, at.w < 0};
        for (size_t i = 0; i < here.size(); i++) beyond[i] = beyond[i] && here[i];
    }
    return std::any_of(beyond.begin(), beyond.end(), [](bool all) { return all; });
}

Vector4 Premultiplied(const Color& color) {
    return Vector4(color.r, color.g, color.b, 1) * color.a;
}

}  // namespace

void Renderer::Known::Dress(const Figure& figure) {
    if (colors == figure.colors) return;
    colors = figure.colors;
    pointColors = model->PointColors(*colors);
    outline = Premultiplied(model->FindColor("outline", *colors));
    layers.clear();
    std::vector<Vector3> layerColors = model->LayerColors(*colors);
    for (size_t i = 0; i < layerColors.size(); i++) {
        const PatternLayer& layer = model->Layers()[i];
        layers.insert(layers.end(), {Vector4(layer.a, static_cast<float>(layer.kind)), Vector4(layer.b, layer.softness),
                                     layer.c, Vector4(layerColors[i], 0)});
    }
}

Renderer::Renderer(const Light& light, int samples)
    : light(light), shade(light), shadow(ToWorld(light.sunFrom)), smooth(samples) {}

Renderer::~Renderer() = default;

void Renderer::Draw(const Stage& stage, const View& view, const Target& target) {
    Figures figures = stage.Figures();
    NoticeChanges(figures);
    std::vector<Visible> visible = FindVisible(figures, view, target);
    FitShadows(visible, view, target);
    SetFrame(view, target);
    glEnable(GL_DEPTH_TEST);
    glEnable(GL_CULL_FACE);
    glDepthFunc(GL_LEQUAL);
    DrawShadows(visible);
    std::erase_if(visible, [](const Visible& v) { return !v.onScreen; });

    smooth.Begin(target);
    Vector4 background = Premultiplied(stage.background);
    glClearColor(background.r, background.g, background.b, background.a);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);

    auto isSolid = [](const Visible& v) { return v.figure->opacity >= 1; };
    auto firstFaded = std::stable_partition(visible.begin(), visible.end(), isSolid);
    for (auto v = visible.begin(); v != firstFaded; v++) DrawSurface(*v);

    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    for (const Visible& v : visible) DrawSpot(v);
    for (auto v = firstFaded; v != visible.end(); v++) DrawFaded(*v);
    for (const Visible& v : visible) DrawOutline(v);

    smooth.End();
    glDisable(GL_BLEND);
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    glBindVertexArray(0);
}

void Renderer::NoticeChanges(const Figures& figures) {
    std::vector<Bounds> changed;  // where things came, went or moved
    std::erase_if(known, [&](const auto& entry) {
        if (!entry.first.expired()) return false;
        if (entry.second->settledPlace) changed.push_back(entry.second->settledSpace);
        return true;
    });
    std::erase_if(buffers, [](const auto& entry) { return entry.first.expired(); });

    for (const auto& figure : figures) {
        auto& entry = known[figure];
        if (!entry || entry->model != figure->model) {
            entry = std::make_unique<Known>();
            entry->figure = figure;
            entry->model = figure->model;
        }
        if (figure->model->Moves()) continue;
        // While a thing is on its way, its shade stays as it was.
        bool rests = !entry->lastPlace || *entry->lastPlace == figure->place;
        entry->lastPlace = figure->place;
        if (!rests || entry->settledPlace == figure->place) continue;
        if (entry->settledPlace) changed.push_back(entry->settledSpace);
        entry->settledPlace = figure->place;
        entry->settledSpace = shade.BoundsOf(*figure);
        changed.push_back(entry->settledSpace);
    }
    if (changed.empty()) return;
    for (auto& [figure, entry] : known) {
        bool touched = std::any_of(
            changed.begin(), changed.end(),
            [&, space = entry->settledSpace](const Bounds& place) { return place.IsWithin(SoftShade::reach, space); });
        if (touched) entry->shadeIsOld.fill(true);
    }
}

std::vector<Renderer::Visible> Renderer::FindVisible(const Figures& figures, const View& view, const Target& target) {
    Matrix toScreen = view.ToScreen(static_cast<float>(target.width) / static_cast<float>(target.height));
    std::vector<Visible> visible;
    for (const auto& figure : figures) {
        if (!figure->shown || figure->opacity <= 0) continue;
        Bounds space = shade.BoundsOf(*figure);
        if (figure->model->Joints()) {
            space = {Vector3(1e9f), Vector3(-1e9f)};
            float around = 0.2f * SizeOf(*figure);  // a cat reaches no farther beyond its joints
            for (const Matrix& joint : JointsInWorld(*figure)) {
                space = {glm::min(space.low, Vector3(joint[3]) - around),
                         glm::max(space.high, Vector3(joint[3]) + around)};
            }
        }

        if (IsOutside(space, toScreen, 1.6f)) continue;

        float away = std::max(view.nearest, glm::distance(view.place, (space.low + space.high) / 2.f));
        Distance distance = DistanceOf(view, target, away);
        Known& entry = *known[figure];
        entry.Dress(*figure);
        visible.push_back(
            {figure, &entry, &SurfaceOf(entry, distance, figures), space, !IsOutside(space, toScreen, 1)});
    }
    // Large things mostly lie behind small ones. Drawn last, their hidden parts cost little.
    std::sort(visible.begin(), visible.end(), [](const Visible& a, const Visible& b) {
        return glm::distance(a.space.low, a.space.high) < glm::distance(b.space.low, b.space.high);
    });
    return visible;
}

const PlacedSurface& Renderer::SurfaceOf(Known& entry, Distance distance, const Figures& figures) {
    auto level = static_cast<size_t>(distance);
    const ModelMesh& mesh = entry.model->Mesh(distance);
    auto& surface = entry.surfaces[level];
    if (!surface) {
        auto& model = buffers[entry.model][level];
        if (!model) model = std::make_shared<ModelBuffers>(mesh);
        surface = std::make_unique<PlacedSurface>(model);
    }
    if (entry.shadeIsOld[level] && !entry.model->Moves()) {
        surface->SetShade(shade.Find(*entry.figure.lock(), mesh, figures));
        entry.shadeIsOld[level] = false;
    }
    return *surface;
}

void Renderer::SetFrame(const View& view, const Target& target) {
    FrameBlock block{
        .toScreen = view.ToScreen(static_cast<float>(target.width) / static_cast<float>(target.height)),
        .toShadow = shadow.ToMap(),
        .eye = view.place,
        .pixelSize = 2 * std::tan(glm::radians(view.fieldOfView) / 2) / static_cast<float>(target.height),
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

void Renderer::FitShadows(const std::vector<Visible>& all, const View& view, const Target& target) {
    std::vector<Bounds> casters;
    std::vector<std::pair<const Figure*, Matrix>> still;
    float low = 1e9f, high = -1e9f;
    for (const Visible& v : all) {
        if (!v.surface->Has(ModelMesh::Shadow)) continue;
        casters.push_back(v.space);
        low = std::min(low, v.space.low.y);
        high = std::max(high, v.space.high.y);
        if (!v.figure->model->Moves()) still.emplace_back(v.figure.get(), v.figure->place);
    }

    // Where the corners of the screen meet the lowest and the highest thing.
    std::vector<Vector3> seen;
    float up = std::tan(glm::radians(view.fieldOfView) / 2);
    float right = up * static_cast<float>(target.width) / static_cast<float>(target.height);
    for (Vector3 corner :
         {Vector3(-right, -up, 1), Vector3(right, -up, 1), Vector3(-right, up, 1), Vector3(right, up, 1)}) {
        Vector3 ray = view.turn * corner;
        for (float height : {low, high}) {
            float away = (height - view.place.y) / ray.y;
            seen.push_back(view.place + ray * (away > 0 && away < view.farthest ? away : view.farthest));
        }
    }

    bool closeUp = DistanceOf(view, target, glm::distance(view.place, seen.front())) == Distance::cat;
    if (shadow.Fit(casters, seen, closeUp ? 1024 : 512) || still != stillShadows) stillShadows.clear();
}

void Renderer::DrawShadows(const std::vector<Visible>& all) {
    auto draw = [&](bool moving) {
        for (const Visible& v : all) {
            if (v.figure->model->Moves() != moving || !v.surface->Has(ModelMesh::Shadow)) continue;
            Use("shadow", *v.figure);
            v.surface->Draw(ModelMesh::Shadow);
            if (!moving) stillShadows.emplace_back(v.figure.get(), v.figure->place);
        }
    };
    if (stillShadows.empty()) {
        shadow.BeginStill();
        draw(false);
    }
    shadow.BeginMoving();
    draw(true);
}

void Renderer::DrawSurface(const Visible& visible) {
    const Figure& figure = *visible.figure;
    const Known& clothes = *visible.known;
    for (auto [group, pattern] :
         {std::pair(ModelMesh::Plain, ""), {ModelMesh::Patterned, "PATTERN"}, {ModelMesh::Floor, "FLOOR"}}) {
        if (!visible.surface->Has(group)) continue;
        Shader& shader = Use("model", figure, {figure.model->TakesShadows() ? "SHADOW" : "", pattern});
        glBindTexture(GL_TEXTURE_2D, shadow.Map());
        shader.Set("colors", clothes.pointColors);
        shader.Set("opacity", figure.opacity);
        if (group != ModelMesh::Plain) shader.Set("layers", clothes.layers);
        visible.surface->Draw(group);
    }
}

void Renderer::DrawFaded(const Visible& visible) {
    // First only how far away it is, so that its own far side does not shine through.
    glColorMask(GL_FALSE, GL_FALSE, GL_FALSE, GL_FALSE);
    DrawSurface(visible);
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
    DrawSurface(visible);
}

void Renderer::DrawSpot(const Visible& visible) {
    if (!visible.figure->model->HasSpot()) return;
    // Under the middle of all joints, on what the cat stands on.
    Vector3 middle(0);
    std::vector<Matrix> joints = JointsInWorld(*visible.figure);
    for (const Matrix& joint : joints) middle += Vector3(joint[3]) / static_cast<float>(joints.size());
    float size = SizeOf(*visible.figure);
    middle.y = visible.figure->place[3].y + 0.004f * size;

    Shader& shader = Use("spot", *visible.figure);
    shader.Set("middle", middle);
    shader.Set("radius", light.catSpotRadius * size);
    shader.Set("color", Vector4(light.catSpot.r, light.catSpot.g, light.catSpot.b,
                                light.catSpotStrength * visible.figure->opacity));
    glDepthMask(GL_FALSE);
    glDisable(GL_CULL_FACE);
    glBindVertexArray(nothing);
    glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
    glEnable(GL_CULL_FACE);
    glDepthMask(GL_TRUE);
}

void Renderer::DrawOutline(const Visible& visible) {
    if (!visible.surface->Has(ModelMesh::Outline)) return;
    Shader& shader = Use("outline", *visible.figure);
    shader.Set("color", visible.known->outline * visible.figure->opacity);
    glCullFace(GL_FRONT);
    visible.surface->Draw(ModelMesh::Outline);
    glCullFace(GL_BACK);
}

Shader& Renderer::Use(const std::string& name, const Figure& figure, std::vector<std::string_view> switches) {
    bool moves = figure.model->Moves();
    if (moves) switches.push_back("MOVES");
    std::erase(switches, "");
    std::string key = name;
    for (std::string_view word : switches) key += " " + std::string(word);
    auto shader = shaders.find(key);
    if (shader == shaders.end()) shader = shaders.emplace(key, Shader(name, switches)).first;

    shader->second.Use();
    shader->second.Set("size", SizeOf(figure));
    if (moves) {
        shader->second.Set("joints", JointsInWorld(figure));
        // What is worn or carried is nowhere near the ground.
        shader->second.Set("ground", figure.model->Joints() ? figure.place[3].y : -1e9f);
    } else {
        shader->second.Set("place", figure.place);
    }
    return shader->second;
}

}  // namespace engine
