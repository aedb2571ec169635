#pragma once
// Shows the boxes below it on the screen. On a wide screen its height stays that of the reference and its width
// grows; on a narrower one both give a little. Its object, and all below, stand in pixels of the screen.
//
// A canvas within another one lifts its part of the interface to a place of its own in the order of all canvases.

#include "engine/Screen.h"
#include "engine/interface/Widget.h"

namespace engine {

class Canvas : public Widget {
public:
    // Canvases of a higher order lie on top.
    int Order() const { return order; }
    void SetOrder(int to) {
        order = to;
        SurroundingsChanged();
    }

    // How much the screen's height decides on the size of all, and how much its width: 1 is the height alone.
    void SetHeightMatch(float to) { heightMatch = to; }

    // How many pixels one unit takes.
    float Scale() const { return scale; }

    // Fills the screen.
    void Fill(const Screen& screen);

    // All that stand in no other.
    static const std::vector<Canvas*>& Outermost() { return outermost; }

    void OnEnabled() override;
    void OnDisabled() override;

protected:
    int order = 0;
    Vector2 reference{1280, 720};
    std::optional<float> heightMatch;  // if not given: by the shape of the screen

    BOOST_DESCRIBE_CLASS(Canvas, (), (), (order, reference, heightMatch), (scale))

private:
    static inline std::vector<Canvas*> outermost;

    float scale = 1;
};

}  // namespace engine
