#pragma once
// All that lies flat on the screen: gives every box its place, finds what a finger touches, and draws.

#include <vector>

#include "engine/Screen.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Pointers.h"

namespace engine {

class Interface {
public:
    // Tells the widgets what the fingers do in this frame.
    void SendTouches(const Input& input, const Screen& screen) { pointers.Run(input, screen); }

    // Gives every box whose surroundings changed its place.
    void Arrange(const Screen& screen);

    // All objects that a finger at this point of the screen touches, the topmost first.
    std::vector<SceneObject*> At(Vector2 point);

    Pointers pointers{[this](Vector2 point) { return TopAt(point); }};

private:
    // A widget in the order of drawing, and what the boxes around it do to it.
    struct Shown {
        Widget* widget;
        const Box* box;
        size_t surroundings;
    };
    // What one canvas shows, without the canvases in it.
    struct Layer {
        const Canvas* canvas;
        std::vector<Shown> shown;
    };

    SceneObject* TopAt(Vector2 point);
    template <class Visit>
    void VisitAt(Vector2 point, Visit visit);

    // Lists all widgets again, should there be others than before.
    void Collect();
    void Collect(Box& box, Surroundings around, std::vector<Layer>& layers, size_t layer);

    std::vector<Shown> shown;
    std::vector<Surroundings> surroundings;
    uint64_t collected = ~uint64_t{0};  // at which count of changes
};

}  // namespace engine
