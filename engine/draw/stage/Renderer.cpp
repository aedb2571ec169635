/*
 * Draws a stage with OpenGL, either straight into a target or into a kept picture, of which only
 * changed parts are drawn. Both ways begin with Look, which brings the sight, its shadow map and
 * the shared uniform values up to date; DrawParts relies on all three. In a kept picture, what is
 * new at rest is drawn directly, and elsewhere a backdrop, passing shadows and moving figures are
 * laid over each other before the edges are smoothed. Within a part, opaque surfaces come before
 * all that is blended.
 */
#include "engine/draw/stage/Renderer.h"

#include <algorithm>

namespace engine {

namespace {

constexpr float flat = 0.05f;      // metres: as high as a mat or a light on the floor
constexpr int looksToSettle = 32;  // then all that rests has shown it

// From the whole picture to a part of it.
Matrix ZoomTo(const PixelPart& part, int width, int height) {
    // In a picture 800 wide, a part from 300 to 400 gets larger.x = 8 and middle.x = -0.125. Its
    // edges at -0.25 and 0 then land on -1 and 1. The part must not be empty, or this divides by
    // zero.
    const Vector2 size(width, height), low(part.left, part.top), high(part.right, part.bottom);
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
    // A new sight has no figures yet by which to compare views, so it counts as turned, and Look
    // returns the whole picture.
    DrawParts(sight, target, Look(sight, stage, view, target).Rectangles(), edges);
}

void Renderer::DrawStrips(const Stage& stage, const View& view, int width, int height, int rows,
                          const std::function<void(const Bitmap& strip)>& take, int pixelsForEach) {
    const TextureTarget canvas(width, rows);
    const Target strip = canvas;
    Sight sight(light, pixelsForEach);
    // Looks once at the whole picture, not at a strip, so that all strips share the same shadows,
    // values and level of detail.
    Look(sight, stage, view, {0, width, height});
    // With 300 rows and a height of 1000, strips begin at 0, 300, 600 and 900, and the last
    // reaches down to 1200. The rows have to be more than 0, or the loop would not end.
    for (int top = 0; top < height; top += rows) {
        strip.Bind();
        DrawParts(sight, {{0, top, width, top + rows}}, Which::all, top);
        take(strip.ReadPixels());
    }
}

void Renderer::Draw(const Stage& stage, const View& view, KeptPicture& picture) {
    picture.undrawn.Add(Look(picture.sight, stage, view, picture.canvas));
    // The same changes are owed twice, since they are settled at different times: newAtRest when
    // the part is next drawn directly, oldBackdrop only when the backdrop is next needed there.
    picture.newAtRest.Add(picture.sight.ChangesAtRest());
    picture.oldBackdrop.Add(picture.sight.ChangesAtRest());
    const PixelParts now = picture.TakeUndrawn(isCovered);
    // Has to be known before DrawParts, which asks ShowsMoreNextTime whether edges below a cover
    // may stay rough.
    leavesUndrawn = !picture.undrawn.IsEmpty();
    DrawParts(picture, now);
}

void Renderer::DrawAgain(KeptPicture& picture) {
    // DrawParts adds all that it draws to the changes. They are put back at the end, since drawing
    // the same once more is no news.
    const PixelParts changes = picture.changes;
    picture.sight.resting.Renew();
    picture.sight.moving.Renew();
    picture.newAtRest.AddAll();
    DrawShadows(picture.sight);
    // Handed over as a copy, because DrawParts adds to newAtRest and takes from it while it still
    // reads these parts.
    DrawParts(picture, PixelParts(picture.newAtRest));
    picture.changes = changes;
}

void Renderer::DrawParts(KeptPicture& picture, const PixelParts& now) {
    const Target drawn = picture.drawn, canvas = picture.canvas;
    const std::vector<PixelPart> parts = now.Rectangles();
    // A backdrop takes a while, and pays off only where what rests stays the same. Below a cover, it keeps coming, and
    // whoever has just turned may soon turn again.
    picture.looksFromHere = isCovered || picture.sight.HasTurned() ? 0 : picture.looksFromHere + 1;
    // The count is 0 at a turn, so the 32nd call after it is the first that may use the backdrop.
    // Until then all parts count as new and are drawn directly.
    if (picture.looksFromHere < looksToSettle || !picture.sight.AnyRest()) picture.newAtRest.Add(now);
    const std::vector<PixelPart> unknown = picture.newAtRest.Take(now).Rectangles();
    DrawParts(picture.sight, drawn, unknown, Edges::rough);
    PixelParts known = now;
    for (const PixelPart& part : unknown) known.Take(part);
    DrawOnBackdrop(picture, known.Rectangles());
    PixelParts changed(canvas.width, canvas.height);
    // While the camera moves, nobody sees how smooth the edges are. Once it rests, they become so row by row. Below a
    // cover, all do when everything has come.
    const bool isUnseen = picture.sight.HasTurned() || (isCovered && ShowsMoreNextTime());
    // Without samples, edges stay rough for good. Otherwise that is only put off, and only in a
    // hurry.
    const bool staysRough = !smooth.HasSamples() || (hurries && isUnseen);
    if (staysRough) {
        for (const PixelPart& part : parts) changed.Add(part);
        drawn.CopyTo(canvas, parts);
        // Marks every row as rough, so that smoothing starts again from the top once it is
        // allowed.
        picture.roughRows = canvas.height;
    } else {
        constexpr int reach = EdgeSmoother::reach;
        for (const auto& [left, top, right, bottom] : parts)
            changed.Add({left - reach, top - reach, right + reach, bottom + reach});
        const int first = canvas.height - picture.roughRows;
        // Of 720 rows, each picture smooths 90 more: first 0 to 90, then 90 to 180, until none is
        // left after eight. Rounding up keeps it at eight for other heights, too. Without hurry,
        // or below a cover, all come at once.
        const int last =
            hurries && !isCovered ? std::min(canvas.height, first + (canvas.height + 7) / 8) : canvas.height;
        changed.Add({0, first, canvas.width, last});
        picture.roughRows = canvas.height - last;
        edgeSmoother.Smooth(picture.drawn, canvas, changed.Rectangles());
    }
    if (changed.IsEmpty()) return;
    picture.changes.Add(changed);
    picture.canvas.CountChange();
}

void Renderer::DrawOnBackdrop(KeptPicture& picture, const std::vector<PixelPart>& parts) {
    if (parts.empty()) return;
    const Sight& sight = picture.sight;
    if (!picture.backdrop) picture.backdrop.emplace(sight.Width(), sight.Height());
    PixelParts old(sight.Width(), sight.Height());
    // Only what is asked for now is brought up to date. Other old parts of the backdrop stay
    // marked until they are needed.
    for (const PixelPart& part : parts) old.Add(picture.oldBackdrop.Take(part));
    if (!old.IsEmpty()) {
        const std::vector<PixelPart> rectangles = old.Rectangles();
        picture.backdrop->BindLit();
        DrawParts(sight, rectangles, Which::resting);
        picture.backdrop->BindShaded(rectangles);
        PictureValues withoutSun = sight.Values();
        withoutSun.sun = Vector3(0);
        SetValues(withoutSun);
        // This pass clears nothing and leaves out models that take no shadows, so it needs the
        // picture that is already there.
        DrawParts(sight, rectangles, Which::restingInShade);
        // The values are shared by all shaders. Left as they were, the moving figures below would
        // be drawn without sun.
        SetValues(sight.Values());
        passingShadows.KeepSun(sight, *picture.backdrop, rectangles);
    }
    // The order counts: the copy replaces what was there, shadows of moving figures darken it, and
    // the figures themselves go on top. The last call binds no target of its own.
    picture.backdrop->CopyTo(picture.drawn, parts);
    passingShadows.Draw(sight, *picture.backdrop, parts);
    DrawParts(sight, parts, Which::moving);
}

PixelParts Renderer::Look(Sight& sight, const Stage& stage, const View& view, const Target& target) {
    using Pace = PlacedFigures::Pace;
    leavesUndrawn = false;
    // Has to come before sight.Look, which asks placed for surfaces, clothes and bounds. A cover
    // wins over hurry.
    placed.Notice(stage.Present(), isCovered ? Pace::covered : hurries ? Pace::hurried : Pace::patient, staysInMoment);
    PixelParts changed = sight.Look(stage, view, target.width, target.height, placed);
    DrawShadows(sight);
    return changed;
}

void Renderer::SetValues(const PictureValues& now) {
    // This also binds the buffer to the general target, which glBufferData fills.
    glBindBufferBase(GL_UNIFORM_BUFFER, 0, values);
    glBufferData(GL_UNIFORM_BUFFER, sizeof now, &now, GL_STREAM_DRAW);
}

void Renderer::DrawShadows(Sight& sight) {
    // Set even if no shadow has changed, since another sight may have left its values in the
    // shared buffer.
    SetValues(sight.Values());
    if (!sight.resting.HaveChanged() && !sight.moving.HaveChanged()) return;
    glEnable(GL_DEPTH_TEST);
    glEnable(GL_CULL_FACE);
    glDepthFunc(GL_LEQUAL);
    if (sight.looksAgain && sight.resting.HaveChanged()) {
        sight.shadow.BeginResting();
        DrawShadows(sight.resting.All());
    }
    // New shadows at rest lie below all others, so they make the whole map due. Otherwise only the
    // places where moving casters came, went or changed are drawn again; nullopt stands for
    // everywhere.
    const auto changes = sight.resting.HaveChanged() ? std::nullopt : sight.moving.Changes();
    glEnable(GL_SCISSOR_TEST);
    for (const PixelPart& part : changes ? sight.shadow.PartsWith(*changes) : std::vector{sight.shadow.Whole()}) {
        sight.shadow.BeginMoving(part, sight.looksAgain);
        Sight::Figures there = sight.moving.All();
        std::erase_if(there, [&](const SeenFigure* seen) { return !sight.shadow.PartOf(seen->body).Meets(part); });
        DrawShadows(there);
    }
    glDisable(GL_SCISSOR_TEST);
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

void Renderer::DrawParts(const Sight& sight, const std::vector<PixelPart>& parts, Which which, int skipped) {
    const bool isOfRest = which == Which::resting || which == Which::restingInShade;
    // For a strip that skips 300 rows, the viewport starts at -300, so that row 300 of the picture
    // becomes row 0 of the strip.
    glViewport(0, -skipped, sight.Width(), sight.Height());
    glEnable(GL_DEPTH_TEST);
    glEnable(GL_CULL_FACE);
    glDepthFunc(GL_LEQUAL);
    glFrontFace(GL_CW);  // since the highest row comes first
    glEnable(GL_SCISSOR_TEST);
    // A backdrop must not hold shadows of what moves, or they would stay behind when it has gone.
    glBindTexture(GL_TEXTURE_2D, isOfRest ? sight.shadow.RestingMap() : sight.shadow.Map());
    const Color& back = sight.Background();
    // Multiplied by its alpha, as the blending in DrawAll expects of all colours.
    glClearColor(back.r * back.a, back.g * back.a, back.b * back.a, back.a);
    for (const PixelPart& part : parts) {
        glScissor(part.left, part.top - skipped, part.right - part.left, part.bottom - part.top);
        // The scissor keeps this within the part. The other two kinds need what has been drawn
        // there before.
        if (which == Which::all || which == Which::resting) glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
        constexpr int edge = 4;  // outlines reach a little farther
        const PixelPart around{part.left - edge, part.top - edge, part.right + edge, part.bottom + edge};
        // DrawAll passes this on to the surfaces through ToPart, so it has to be set anew for each
        // part. It reaches no shader.
        toPart = ZoomTo(around, sight.Width(), sight.Height()) * sight.Values().toScreen;
        Sight::Figures figures = sight.SeenIn(part);
        std::erase_if(figures, [&](const SeenFigure* seen) { return !IsOf(which, *seen); });
        DrawAll(std::move(figures));
    }
    glDisable(GL_SCISSOR_TEST);
    glFrontFace(GL_CCW);
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    glBindVertexArray(0);
}

bool Renderer::IsOf(Which which, const SeenFigure& seen) {
    if (which == Which::all) return true;
    if (which == Which::moving) return !seen.rests;
    return seen.rests && (which == Which::resting || seen.model->TakesShadows());
}

void Renderer::DrawAll(Sight::Figures figures) {
    // Both partitions are stable, so opaque figures keep the order of the sight, small ones first,
    // and hide much of the large ones behind them.
    const auto faded = std::stable_partition(figures.begin(), figures.end(),
                                             [](const SeenFigure* seen) { return seen->opacity >= 1; });
    // What lies flat comes last, or it would shine through what stands on it and tint that.
    std::stable_partition(faded, figures.end(),
                          [](const SeenFigure* seen) { return seen->space.high.y - seen->space.low.y > flat; });
    std::for_each(figures.begin(), faded, [&](const SeenFigure* seen) { DrawSurface(*seen); });
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    // Spots and outlines are blended over the opaque surfaces, whose depths must be there by now
    // to hide what lies behind them.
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
    const bool isPale = seen.haze > 0 || seen.pale.part > 0;
    // Holds on to the paled copy until the end of the method, as the reference below does not.
    const std::shared_ptr<const Clothes> worn = isPale ? std::make_shared<Clothes>(Pale(seen)) : seen.clothes;
    const Clothes& clothes = *worn;
    const std::vector<Matrix> fromJoints = ToPart(seen);
    // On a cat that is no close-up, one look at the shadows is as good as four.
    const bool isFar = seen.distance == Distance::house || (seen.model->Joints() && seen.distance == Distance::room);
    // What pales loses the shadows on it with its colours.
    const bool takesShadows = seen.model->TakesShadows() && (seen.opacity >= 1 || seen.pale.part == 0);
    const char* shadows = !takesShadows ? "" : isFar ? "FAR_SHADOW" : "SHADOW";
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

Clothes Renderer::Pale(const SeenFigure& seen) const {
    const Vector3 into = ToLight(seen.pale.into), haze = ToLight(light.haze);
    const auto pale = [&](const Vector3& color) {
        // From 0.8, half way into 0.2 gives 0.5, and half way into a haze of 1 then gives 0.75.
        // Haze comes second, so it also covers what has paled.
        return glm::mix(glm::mix(color, into, seen.pale.part), haze, seen.haze);
    };
    Clothes clothes = *seen.clothes;
    for (Vector3& color : clothes.colors) color = pale(color);
    // Only layers 3, 7, 11 and so on are mixed as colours, and their fourth number becomes 0. The
    // others stay as they are.
    for (size_t i = 3; i < clothes.layers.size(); i += 4)
        clothes.layers[i] = Vector4(pale(Vector3(clothes.layers[i])), 0);
    return clothes;
}

std::vector<Matrix> Renderer::ToPart(const SeenFigure& seen) const {
    std::vector<Matrix> joints = seen.joints;
    for (Matrix& joint : joints) joint = toPart * joint;
    return joints;
}

void Renderer::DrawFaded(const SeenFigure& seen) {
    // First only how far away it is, so that its own far side does not shine through. Of a pale one, nobody could tell.
    if (seen.pale.part == 0) {
        glColorMask(GL_FALSE, GL_FALSE, GL_FALSE, GL_FALSE);
        DrawSurface(seen);
        glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
    }
    // After the first pass, GL_LEQUAL lets only the nearest surface through, so each pixel is
    // blended with it once.
    DrawSurface(seen);
}

void Renderer::DrawSpot(const SeenFigure& seen) {
    if (!seen.spot) return;
    Shader& shader = Use("spot", seen);
    shader.Set("middle", *seen.spot);
    shader.Set("radius", light.catSpotRadius * seen.size);
    shader.Set("color", Vector4(light.catSpot.r, light.catSpot.g, light.catSpot.b,
                                light.catSpotStrength * seen.opacity * (1 - seen.pale.part)));
    // A spot must leave no depth behind, or it could hide faded things that are drawn later.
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
    // It would be the last to be seen of a pale cat.
    shader.Set("color", seen.clothes->outline * (seen.opacity * (1 - seen.haze) * (1 - seen.pale.part)));
    // Only the far sides of the outline are drawn, so that it shows around the figure and not
    // across it.
    glCullFace(GL_FRONT);
    seen.surface->Draw(ModelMesh::Outline, ToPart(seen));
    glCullFace(GL_BACK);
}

Shader& Renderer::Use(const std::string& name, const SeenFigure& seen, const std::vector<std::string_view>& switches) {
    bool moves = seen.model->Moves();
    // The key holds all that tells programs apart, such as "model MOVES SHADOW PATTERN". A program
    // is made when its key first comes up, and the map keeps references to it valid as others are
    // added.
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
    // Figures share programs, so whatever belongs to one figure is set again at each use.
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
