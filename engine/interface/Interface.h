#pragma once
// All that lies flat on the screen: gives every box its place, finds what a finger touches, and draws.

#include <memory>
#include <vector>

#include "engine/Screen.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Pointers.h"
#include "engine/interface/Still.h"

namespace engine {

class KeptPicture;
class Theme;
struct Target;

class Interface {
public:
    Interface();
    ~Interface();

    // How all of it looks, read when it is first asked for.
    const Theme& Look();

    // Tells the widgets what the fingers do in this frame.
    void SendTouches(const Input& input, const Screen& screen) { pointers.Run(input, screen); }

    // Gives every box whose surroundings changed its place.
    void Arrange(const Screen& screen);

    // Whether it covers the whole target, so that nothing behind it needs to be drawn.
    bool HidesWorld(const Target& target);
    // Shows it on the screen, in front of the house if there is one. Returns whether the next picture of the same will
    // show more: much that is new at once is painted bit by bit.
    bool Draw(const Target& screen, KeptPicture* house = nullptr);
    // Draws all that it has just shown once more. Should that ever change a pixel, something has been overlooked.
    void DrawAgain(const Target& screen);

    // What a part of it looks like at the moment, but for something in it. None where the game draws nothing.
    std::optional<Still> TakeStill(const SceneObject& part, const SceneObject* without = nullptr);

    // All objects that a finger at this point of the screen touches, the topmost first.
    std::vector<SceneObject*> At(Vector2 point);

    Pointers pointers{[this](Vector2 point) { return TopAt(point); }};

private:
    // A widget in the order of drawing, and what the boxes around it do to it.
    struct Shown {
        Widget* widget;
        Box* box;
        size_t surroundings;
    };
    // What one canvas shows, without the canvases in it.
    struct Layer {
        const Canvas *canvas, *outermost;
        std::vector<Shown> shown;
    };

    // Whether it covers the whole target.
    bool IsCover(const Shown& at, const Target& target) const;
    // The highest that does; none if something of the world can be seen.
    const Widget* FindCover(const Target& target) const;

    SceneObject* TopAt(Vector2 point);
    template <class Visit>
    void VisitAt(Vector2 point, Visit visit);

    // Lists all widgets again, should there be others than before.
    void Collect();
    void Collect(Box& box, Surroundings around, size_t layer);

    struct Drawing;
    std::unique_ptr<Theme> theme;
    std::unique_ptr<Drawing> drawing;  // what it takes to draw, from the first time on

    std::vector<Layer> layers;  // the lowest first
    std::vector<Surroundings> surroundings;
    uint64_t collected = ~uint64_t{0};  // at which count of changes
};

}  // namespace engine
