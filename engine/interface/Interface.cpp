/*
 * Keeps one list of all widgets in drawing order and answers from it what to paint, what a finger
 * hits and whether the world behind can be skipped. Drawing and hit tests call Collect first,
 * which lists anew only when the count of tree changes has moved, but checks the order of the
 * layers each time. Draw walks the list forwards and VisitAt backwards, so what is painted last is
 * touched first. Each entry refers to its surroundings by index, so the layers can be sorted
 * without touching those.
 */
#include "engine/interface/Interface.h"

#include <algorithm>
#include <array>
#include <ranges>

#include "engine/Engine.h"
#include "engine/content/ContentCheck.h"
#include "engine/content/Templates.h"
#include "engine/interface/Behind.h"
#include "engine/interface/Brush.h"
#include "engine/interface/Clip.h"
#include "engine/interface/FloatingThings.h"
#include "engine/interface/OverlappingThings.h"
#include "engine/interface/PointerHandler.h"
#include "engine/interface/ScreenPicture.h"
#include "engine/paint/Theme.h"
#include "engine/physics/Physics.h"
#include "engine/staging/Portrait.h"
#include "engine/staging/ScreenPoints.h"
#include "engine/staging/Theatre.h"

namespace engine {

namespace {

// The thing in the world that a finger means, such as a cat that can be picked up; none when there is none.
SceneObject* ThingAt(Vector2 point) {
    // Without colliders no ray could hit, so neither the camera nor findMeant is asked.
    const Camera* camera = Physics::Colliders().empty() ? nullptr : Camera::Main();
    if (!camera) return nullptr;
    const auto& findMeant = *OverlappingThings::findMeant;
    if (SceneObject* meant = findMeant ? findMeant(point) : nullptr) return meant;
    // The first hit with a PointerHandler found by GetInParents wins. The touched object is
    // returned, not the one that holds the handler.
    for (const RayHit& hit : Physics::RayCastAll(RayThrough(*camera, point))) {
        SceneObject& touched = hit.collider->Object();
        if (touched.GetInParents<PointerHandler>()) return &touched;
    }
    return nullptr;
}

bool LiesBehind(Box* box) {
    return std::ranges::any_of(box->Widgets(), [](Widget* widget) { return As<Behind>(widget) != nullptr; });
}

// Draw and VisitAt both ask this, so what isn't painted can't be touched either.
bool IsHidden(const Canvas& canvas) {
    return *FloatingThings::hidden && canvas.InWorld();
}

// The first photo of a model that there isn't.
const Photo* FindLost(const std::vector<PaintLayer>& layers) {
    // Goes depth first, a layer's own photo before those inside it. The result points into these
    // layers and lives no longer than they do.
    for (const PaintLayer& layer : layers) {
        if (layer.photo && !Theatre::KnownLooks().HasModel(layer.photo->model, layer.photo->coat)) return &*layer.photo;
        if (const Photo* inside = FindLost(layer.inside)) return inside;
    }
    return nullptr;
}

void CheckPhotos(const Theme& theme) {
    // A picture doesn't know its file, so the files are searched for its name. If several files
    // hold that name, the model is asked for once with each of them.
    for (const auto& [name, picture] : theme.Pictures())
        if (const Photo* lost = FindLost(picture.layers))
            for (const std::string& path : Templates::In("theme/pictures"))
                if (const ContentFile& file = Templates::File(path); file.json.contains(name))
                    Theatre::NeedModel(lost->model, lost->coat, file.json[name], Place(file).Field(name));
}

}  // namespace

static const bool themeKnown = ContentCheck::Add("theme", [] { CheckPhotos(Engine::Current().interface.Look()); });

struct Interface::Drawing {
    PictureList pictures;  // of this frame, and then of the one before
    ScreenPicture screen;
    Paintings paintings;
};

// Both stand here because the unique pointers need the whole types Theme and Drawing, which the
// header only announces.
Interface::Interface() = default;
Interface::~Interface() = default;

const Theme& Interface::Look() {
    // The theatre and the ink colour are taken at the first call and kept in the photographing
    // function, so a later theatre isn't noticed here.
    if (theme) return *theme;
    theme = std::make_unique<Theme>(Templates::ContentFolder() + "/theme");
    if (Theatre* theatre = Engine::Current().theatre.get())
        theme->PhotographWith([theatre, ink = theme->Colors().Get(Tone("ink"))](const Photo& photo, int pixels) {
            return TakePhoto(*theatre, photo, pixels, ink);
        });
    return *theme;
}

void Interface::Arrange(const Screen& screen) {
    for (Canvas* canvas : Canvas::Outermost()) {
        canvas->Fill(screen);
        canvas->OwnBox().Settle();
    }
}

bool Interface::HidesWorld(const Target& target) {
    Collect();
    return FindCover(target) != nullptr;
}

bool Interface::IsCover(const Shown& at, const Target& target) const {
    const Surroundings& around = surroundings[at.surroundings];
    // Anything clipped counts as no cover, even if the clip is larger than the target: that costs
    // some drawing, but leaves no hole.
    if (!at.widget->IsOpaque() || around.opacity < 1 || around.clip) return false;
    // The corners are taken one pixel inside. For 1080 x 1920 they are (1, 1), (1079, 1919), (1,
    // 1919) and (1079, 1). Four are enough for a rectangle, even a turned one.
    const Vector2 far(target.width - 1, target.height - 1);
    return std::ranges::all_of(std::array<Vector2, 4>{{{1, 1}, far, {1, far.y}, {far.x, 1}}},
                               [&](Vector2 corner) { return at.box->Covers(corner); });
}

const Widget* Interface::FindCover(const Target& target) const {
    for (const Layer& layer : layers | std::views::reverse)
        for (const Shown& at : layer.shown | std::views::reverse)
            if (IsCover(at, target)) return at.widget;
    return nullptr;
}

bool Interface::Draw(const Target& screen, KeptPicture* house) {
    Collect();
    if (!drawing) drawing = std::make_unique<Drawing>();
    drawing->pictures.Clear();
    Paintings& paintings = drawing->paintings;
    const Widget* cover = FindCover(screen);
    paintings.BeginPicture();
    paintings.areCovered = cover != nullptr;
    Brush brush(drawing->pictures, screen, paintings, Look());
    for (const Layer& layer : layers) {
        if (IsHidden(*layer.outermost)) continue;
        for (const Shown& at : layer.shown) {
            // The flag is set for what comes before the cover in the list and falls as the cover's
            // own turn comes, so the cover and all above it are drawn as visible.
            if (at.widget == cover) paintings.areCovered = false;
            if (brush.Begin(*at.box, surroundings[at.surroundings], layer.outermost->Scale())) at.widget->Draw(brush);
        }
    }
    drawing->screen.Show(drawing->pictures, house, screen);
    paintings.ForgetUnused();
    return paintings.SomeWait();
}

void Interface::DrawAgain(const Target& screen) {
    // Draw must have run before: until then there is no drawing to show again.
    drawing->screen.ShowAgain(screen);
}

std::optional<Still> Interface::TakeStill(const SceneObject& part, const SceneObject* without) {
    Engine& engine = Engine::Current();
    const Target screen{.width = engine.screen.width, .height = engine.screen.height};
    if (!engine.theatre || screen.width <= 0 || screen.height <= 0) return {};
    // Who draws only now and then has nothing ready yet.
    const bool isDrawn = engine.display != nullptr;
    if (!isDrawn) engine.theatre->Draw(screen, true);
    Collect();
    if (!drawing) drawing = std::make_unique<Drawing>();
    Paintings& paintings = drawing->paintings;
    const auto isIn = [](const SceneObject& object, const SceneObject& whole) {
        return &object == &whole || object.IsUnder(whole);
    };
    Still still;
    // A list of its own, so that the one Draw left for DrawAgain stays as it is.
    PictureList pictures;
    // With a display one pass must do, with whatever is painted by now. Without one no later frame
    // would complete the still, so passes are repeated until no painting waits; each starts with
    // an empty list.
    do {
        pictures.Clear();
        paintings.BeginPicture();
        paintings.areCovered = false;
        Brush brush(pictures, screen, paintings, Look());
        for (const Layer& layer : layers)
            for (const Shown& at : layer.shown) {
                const SceneObject& object = at.box->Object();
                if (!isIn(object, part) || (without && isIn(object, *without))) continue;
                // One widget that covers the whole screen makes the whole still opaque.
                still.isOpaque |= IsCover(at, screen);
                if (brush.Begin(*at.box, surroundings[at.surroundings], layer.outermost->Scale()))
                    at.widget->Draw(brush);
            }
    } while (!isDrawn && paintings.SomeWait());
    still.picture = drawing->screen.Alone(pictures, screen);
    return still;
}

void Interface::Collect() {
    // Listing may give boxes to objects that have none.
    while (std::exchange(collected, Box::TreeChanges()) != Box::TreeChanges()) {
        // The count is noted before the walk. Say 7 was noted and it is 9 now: the walk starts
        // with 9 noted, and if it creates a box, the count becomes 10, differs again and causes a
        // second walk.
        surroundings.clear();
        layers.clear();
        for (Canvas* canvas : Canvas::Outermost()) {
            // The layer is handed on by index, since the recursion may add layers and so move the
            // vector.
            layers.push_back({canvas, canvas, {}});
            Collect(canvas->OwnBox(), {}, layers.size() - 1);
        }
    }
    // Canvases in the world come before those on the screen, then the lower order, then the
    // farther: distances 10 and 3 give -10 and -3, so the one at 10 is drawn first. The sort is
    // stable, so a nested canvas of equal order stays above the one around it.
    const auto height = [](const Layer& layer) {
        const bool inWorld = layer.outermost->InWorld();
        return std::tuple(!inWorld, layer.canvas->Order(), inWorld ? -layer.outermost->Distance() : 0);
    };
    // Asked for several times a frame, and hardly ever has anything moved meanwhile.
    if (!std::ranges::is_sorted(layers, {}, height)) std::ranges::stable_sort(layers, {}, height);
}

void Interface::Collect(Box& box, Surroundings around, size_t layer) {
    // It lifts all that stands on its object, wherever it stands among them.
    for (Widget* widget : box.Widgets())
        if (auto* canvas = As<Canvas>(widget); canvas && canvas != layers[layer].canvas) {
            // The index is this call's own copy: the new layer takes this box and what is below
            // it, while its siblings go on in the old one.
            layers.push_back({canvas, layers[layer].outermost, {}});
            layer = layers.size() - 1;
        }
    // Children that lie behind are listed before the box's own widgets, yet need the effect of all
    // of these, so it is worked out ahead on a copy.
    Surroundings inside = around;
    for (Widget* widget : box.Widgets()) widget->Surround(inside);
    for (Box* child : box.Children())
        if (LiesBehind(child)) Collect(*child, inside, layer);
    for (Widget* widget : box.Widgets()) {
        // Noted before the widget adds its own effect. With widgets A and B on a box, A is subject
        // to neither, B to A, and the children to both.
        surroundings.push_back(around);
        layers[layer].shown.push_back({widget, &box, surroundings.size() - 1});
        widget->Surround(around);
    }
    for (Box* child : box.Children())
        if (!LiesBehind(child)) Collect(*child, inside, layer);
}

template <class Visit>
void Interface::VisitAt(Vector2 point, Visit visit) {
    Collect();
    for (auto layer = layers.rbegin(); layer != layers.rend(); ++layer) {
        if (IsHidden(*layer->outermost)) continue;
        for (auto at = layer->shown.rbegin(); at != layer->shown.rend(); ++at) {
            const Surroundings& around = surroundings[at->surroundings];
            // The point is taken back through the box's transformation, as IsHit counts within the
            // box. Clips are looked at only after a hit, and each one outwards must cover the
            // point.
            if (!around.touchable || !at->widget->IsHit(PointBefore(at->box->ToScreen(), point))) continue;
            bool seen = true;
            for (const Clip* clip = around.clip; clip && seen; clip = clip->Outer())
                seen = clip->OwnBox().Covers(point);
            if (seen && !visit(at->box->Object())) return;
        }
    }
}

std::vector<SceneObject*> Interface::At(Vector2 point) {
    std::vector<SceneObject*> all;
    VisitAt(point, [&](SceneObject& object) {
        // Widgets of one object follow each other in the list, so comparing with the last entry
        // keeps out duplicates.
        if (all.empty() || all.back() != &object) all.push_back(&object);
        return true;
    });
    return all;
}

SceneObject* Interface::TopAt(Vector2 point) {
    SceneObject* top = nullptr;
    VisitAt(point, [&](SceneObject& object) {
        top = &object;
        return false;
    });
    // The world is asked only if no widget is hit.
    return top ? top : ThingAt(point);
}

}  // namespace engine
