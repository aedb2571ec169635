#pragma once
// Shows the boxes below it.
//
// On the screen, its height stays that of the reference while the width grows with a wide screen; on a narrower one
// both give a little. Its object, and all below, stand in pixels of the screen.
//
// In the world it stands where its object is, as large as its box says, and shows below all canvases on the screen.
//
// A canvas within another one lifts its part of the interface to a place of its own in the order of all canvases.

#include "engine/Screen.h"
#include "engine/interface/Widget.h"
#include "engine/staging/Camera.h"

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

    bool InWorld() const { return inWorld; }
    // The camera that shows it, if it stands in the world; the main one if none is set.
    Camera* SeenBy() const { return camera ? camera.Get() : Camera::Main(); }

    // How many pixels one unit takes, more or less for one in the world.
    float Scale() const { return scale; }
    // How far it is from its camera. What is nearer lies on top.
    float Distance() const { return distance; }

    // Takes its place on the screen.
    void Fill(const Screen& screen);

    // All that stand in no other.
    static const std::vector<Canvas*>& Outermost() { return outermost; }

    void OnEnabled() override;
    void OnDisabled() override;

protected:
    int order = 0;
    Vector2 reference{1280, 720};
    std::optional<float> heightMatch;  // if not given: by the shape of the screen
    bool inWorld = false;
    Ref<Camera> camera;

    BOOST_DESCRIBE_CLASS(Canvas, (), (), (order, reference, heightMatch, inWorld, camera), (scale))

private:
    static inline std::vector<Canvas*> outermost;

    void StandInWorld(const Screen& screen);

    float scale = 1, distance = 0;
    Matrix toPixels{1};
};

}  // namespace engine
