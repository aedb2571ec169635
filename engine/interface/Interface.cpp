#include "engine/interface/Interface.h"

#include <algorithm>

#include "engine/interface/Clip.h"

namespace engine {

void Interface::Arrange(const Screen& screen) {
    for (Canvas* canvas : Canvas::Outermost()) {
        canvas->Fill(screen);
        canvas->OwnBox().Settle();
    }
}

void Interface::Collect() {
    // Listing may give boxes to objects that have none.
    while (std::exchange(collected, Box::TreeChanges()) != Box::TreeChanges()) {
        surroundings.clear();
        std::vector<Layer> layers;
        for (Canvas* canvas : Canvas::Outermost()) {
            layers.push_back({canvas, {}});
            Collect(canvas->OwnBox(), {}, layers, layers.size() - 1);
        }
        std::stable_sort(layers.begin(), layers.end(),
                         [](auto& a, auto& b) { return a.canvas->Order() < b.canvas->Order(); });
        shown.clear();
        for (const Layer& layer : layers) shown.insert(shown.end(), layer.shown.begin(), layer.shown.end());
    }
}

void Interface::Collect(Box& box, Surroundings around, std::vector<Layer>& layers, size_t layer) {
    for (Widget* widget : box.Widgets()) {
        if (auto* canvas = dynamic_cast<Canvas*>(widget); canvas && canvas != layers[layer].canvas) {
            layer = layers.size();
            layers.push_back({canvas, {}});
        }
        surroundings.push_back(around);
        layers[layer].shown.push_back({widget, &box, surroundings.size() - 1});
        widget->Surround(around);
    }
    for (Box* child : box.Children()) Collect(*child, around, layers, layer);
}

template <class Visit>
void Interface::VisitAt(Vector2 point, Visit visit) {
    Collect();
    for (size_t i = shown.size(); i-- > 0;) {
        const Shown& at = shown[i];
        const Surroundings& around = surroundings[at.surroundings];
        if (!around.touchable) continue;
        if (!at.widget->IsHit(PointBefore(at.box->ToScreen(), point))) continue;
        bool seen = true;
        for (const Clip* clip = around.clip; clip && seen; clip = clip->Outer()) seen = clip->OwnBox().Covers(point);
        if (seen && !visit(at.box->Object())) return;
    }
}

std::vector<SceneObject*> Interface::At(Vector2 point) {
    std::vector<SceneObject*> all;
    VisitAt(point, [&](SceneObject& object) {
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
    return top;
}

}  // namespace engine
