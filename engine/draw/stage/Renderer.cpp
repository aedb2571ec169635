#include "engine/draw/stage/Renderer.h"

#include <algorithm>

namespace engine {

namespace {

// From the whole picture to a part of it.
Matrix ZoomTo(const PixelPart& part, int width, int height) {
    const Vector2 size(width, height), low(part.left, part.bottom), high(part.right, part.top);
    const Vector2 larger = size / (high - low), middle = (low + high) / size - 1.f;
    Matrix zoom(1);
    zoom[0][0] = larger.x;
    zoom[1][1] = larger.y;
    zoom[3][0] = -middle.x * larger.x;
    zoom[3][1] = -middle.y * larger.y;
    return zoom;
}

}  // namespace

Renderer::Renderer(const Light& light, int samples) : light(light), placed(light), smooth(samples) {}

void Renderer::Draw(const Stage& stage, const View& view, const Target& target, Edges edges) {
    if (target.width <= 0 || target.height <= 0) return;  // a window may be shrunk to nothing
    Sight sight(light);
    DrawParts(sight, target, Look(sight, stage, view, target).Rectangles(), edges);
}

void Renderer::DrawStrips(const Stage& stage, const View& view, int width, int height, int rows,
                          const std::function<void(const Bitmap& strip)>& take) {
    const TextureTarget canvas(width, rows);
    const Target strip = canvas;
    Sight sight(light);
    Look(sight, stage, view, {0, width, height});
    for (int top = height; top > 0; top -= rows) {
        strip.Bind();
        DrawParts(sight, {{0, top - rows, width, top}}, top - rows);
        take(strip.ReadPixels());
    }
}

void Renderer::Draw(const Stage& stage, const View& view, KeptPicture& picture) {
    DrawParts(picture, Look(picture.sight, stage, view, picture.canvas).Rectangles());
}

void Renderer::DrawAgain(KeptPicture& picture) {
    const Target target = picture.canvas;
    picture.sight.resting.Renew();
    picture.sight.moving.Renew();
    DrawShadows(picture.sight);
    DrawParts(picture, {{0, 0, target.width, target.height}});
}

void Renderer::DrawParts(KeptPicture& picture, std::vector<PixelPart> parts) {
    const Target target = picture.canvas;
    if (!smooth.HasSamples()) return DrawParts(picture.sight, target, parts, Edges::rough);
    if (!picture.rough) picture.rough.emplace(target.width, target.height);
    const Target rough = *picture.rough;
    DrawParts(picture.sight, rough, parts, Edges::rough);
    // While the camera moves, nobody sees how smooth the edges are. Once it rests, they become so row by row.
    if (hurries && picture.sight.HasTurned()) {
        picture.rowsToSmooth = target.height;
        return rough.CopyTo(target);
    }
    if (const int top = picture.rowsToSmooth; top > 0) {
        picture.rowsToSmooth = hurries ? std::max(0, top - (target.height + 7) / 8) : 0;
        parts.push_back({0, picture.rowsToSmooth, target.width, top});
    }
    edgeSmoother.Smooth(*picture.rough, target, parts);
}

PixelParts Renderer::Look(Sight& sight, const Stage& stage, const View& view, const Target& target) {
    using Pace = PlacedFigures::Pace;
    placed.Notice(stage.Present(), isCovered ? Pace::covered : hurries ? Pace::hurried : Pace::patient);
    PixelParts changed = sight.Look(stage, view, target.width, target.height, placed);
    DrawShadows(sight);
    return changed;
}

void Renderer::DrawShadows(Sight& sight) {
    glBindBuffer(GL_UNIFORM_BUFFER, values);
    glBufferData(GL_UNIFORM_BUFFER, sizeof(PictureValues), &sight.Values(), GL_STREAM_DRAW);
    glBindBufferBase(GL_UNIFORM_BUFFER, 0, values);
    const bool anyRest = !sight.resting.All().empty();
    if (!sight.resting.HaveChanged() && !sight.moving.HaveChanged()) return;
    glEnable(GL_DEPTH_TEST);
    glEnable(GL_CULL_FACE);
    glDepthFunc(GL_LEQUAL);
    if (sight.resting.HaveChanged() && anyRest) {
        sight.shadow.BeginResting();
        DrawShadows(sight.resting.All());
    }
    sight.shadow.BeginMoving(anyRest);
    DrawShadows(sight.moving.All());
}

void Renderer::DrawParts(const Sight& sight, const Target& target, const std::vector<PixelPart>& parts, Edges edges) {
    if (parts.empty()) return;
    if (edges == Edges::smooth) {
        smooth.Begin(target);
    } else {
        target.Bind();
    }
    DrawParts(sight, parts);
    if (edges == Edges::smooth) smooth.End(parts);
}

void Renderer::DrawParts(const Sight& sight, const std::vector<PixelPart>& parts, int skipped) {
    glViewport(0, -skipped, sight.Width(), sight.Height());
    glEnable(GL_DEPTH_TEST);
    glEnable(GL_CULL_FACE);
    glDepthFunc(GL_LEQUAL);
    glEnable(GL_SCISSOR_TEST);
    glBindTexture(GL_TEXTURE_2D, sight.shadow.Map());
    const Color& back = sight.Background();
    glClearColor(back.r * back.a, back.g * back.a, back.b * back.a, back.a);
    for (const PixelPart& part : parts) {
        glScissor(part.left, part.bottom - skipped, part.right - part.left, part.top - part.bottom);
        glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
        constexpr int edge = 4;  // outlines reach a little farther
        const PixelPart around{part.left - edge, part.bottom - edge, part.right + edge, part.top + edge};
        toPart = ZoomTo(around, sight.Width(), sight.Height()) * sight.Values().toScreen;
        DrawAll(sight.SeenIn(part));
    }
    glDisable(GL_SCISSOR_TEST);
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    glBindVertexArray(0);
}

void Renderer::DrawAll(Sight::Figures figures) {
    const auto faded = std::stable_partition(figures.begin(), figures.end(),
                                             [](const SeenFigure* seen) { return seen->opacity >= 1; });
    std::for_each(figures.begin(), faded, [&](const SeenFigure* seen) { DrawSurface(*seen); });
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    for (const SeenFigure* seen : figures) DrawSpot(*seen);
    std::for_each(faded, figures.end(), [&](const SeenFigure* seen) { DrawFaded(*seen); });
    for (const SeenFigure* seen : figures) DrawOutline(*seen);
    glDisable(GL_BLEND);
}

void Renderer::DrawShadows(const Sight::Figures& casters) {
    for (const SeenFigure* seen : casters) {
        Use("shadow", *seen);
        seen->surface->Draw(ModelMesh::Shadow);
    }
}

void Renderer::DrawSurface(const SeenFigure& seen) {
    const Clothes& clothes = *seen.clothes;
    const std::vector<Matrix> fromJoints = ToPart(seen);
    // On a cat that is no close-up, one look at the shadows is as good as four.
    const bool isFar = seen.distance == Distance::house || (seen.model->Joints() && seen.distance == Distance::room);
    const char* shadows = !seen.model->TakesShadows() ? "" : isFar ? "FAR_SHADOW" : "SHADOW";
    for (auto [group, pattern] :
         {std::pair(ModelMesh::Plain, ""), {ModelMesh::Patterned, "PATTERN"}, {ModelMesh::Floor, "FLOOR"}}) {
        if (!seen.surface->Has(group)) continue;
        Shader& shader = Use("model", seen, {shadows, pattern});
        shader.Set("colors", clothes.colors);
        shader.Set("opacity", seen.opacity);
        if (group != ModelMesh::Plain) shader.Set("layers", clothes.layers);
        seen.surface->Draw(group, fromJoints);
    }
}

std::vector<Matrix> Renderer::ToPart(const SeenFigure& seen) const {
    std::vector<Matrix> joints = seen.joints;
    for (Matrix& joint : joints) joint = toPart * joint;
    return joints;
}

void Renderer::DrawFaded(const SeenFigure& seen) {
    // First only how far away it is, so that its own far side does not shine through.
    glColorMask(GL_FALSE, GL_FALSE, GL_FALSE, GL_FALSE);
    DrawSurface(seen);
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
    DrawSurface(seen);
}

void Renderer::DrawSpot(const SeenFigure& seen) {
    if (!seen.spot) return;
    Shader& shader = Use("spot", seen);
    shader.Set("middle", *seen.spot);
    shader.Set("radius", light.catSpotRadius * seen.size);
    shader.Set("color",
               Vector4(light.catSpot.r, light.catSpot.g, light.catSpot.b, light.catSpotStrength * seen.opacity));
    glDepthMask(GL_FALSE);
    glDisable(GL_CULL_FACE);
    glBindVertexArray(noPoints);
    glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
    glEnable(GL_CULL_FACE);
    glDepthMask(GL_TRUE);
}

void Renderer::DrawOutline(const SeenFigure& seen) {
    if (!seen.surface->Has(ModelMesh::Outline)) return;
    Shader& shader = Use("outline", seen);
    shader.Set("color", seen.clothes->outline * seen.opacity);
    glCullFace(GL_FRONT);
    seen.surface->Draw(ModelMesh::Outline, ToPart(seen));
    glCullFace(GL_BACK);
}

Shader& Renderer::Use(const std::string& name, const SeenFigure& seen, const std::vector<std::string_view>& switches) {
    bool moves = seen.model->Moves();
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
        shader.Set("ground", seen.model->Joints() ? seen.ground : -1e9f);
    } else {
        shader.Set("place", seen.joints[0]);
    }
    return shader;
}

}  // namespace engine
