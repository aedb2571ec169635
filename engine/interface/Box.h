#pragma once
// Where a part of the interface stands within the one around it, and how large it is. Every object below a canvas
// has a box; one that content does not describe fills the box around it.

#include <limits>
#include <optional>
#include <vector>

#include "engine/content/ComponentTypes.h"
#include "engine/math/Rect.h"

namespace engine {

class Arrangement;
class Widget;

class Box : public Component {
public:
    static constexpr float endless = std::numeric_limits<float>::infinity();

    // --- Where it stands. Lengths are in units of the canvas; x grows to the right and y upwards.

    // Its size. Brings the layout up to date first.
    Vector2 Size();
    void SetSize(Vector2 to);
    void SetWidth(float to);
    void SetHeight(float to);
    // Makes it reach from edge to edge of the box around it, but for these distances.
    void SetMargins(float left, float top, float right, float bottom);
    // Moves its upper and right edges outwards, where it keeps a distance from those around it.
    void Extend(float up, float right);

    // How large each of its units is in the box around it: less than 1 where it had to shrink.
    float Shrink() const { return shrink; }

    // How far it is moved from the place that the above gives it.
    Vector2 Position() const { return position; }
    void SetPosition(Vector2 to);

    // Takes points to the screen that are seen from its upper left corner, as pictures are: with y downwards.
    FlatMatrix ToScreen() const;
    // Whether it covers a point of the screen.
    bool Covers(Vector2 point) const;
    // Its corners in the world: lower left, upper left, upper right, lower right.
    std::array<Vector3, 4> Corners() const;
    // Its middle there. For a box of the screen, that is in pixels.
    Vector3 Middle() const;

    // --- For the layout

    const std::vector<Box*>& Children();
    const std::vector<Widget*>& Widgets();

    // The size it would like to have, with at most that much room from side to side.
    Vector2 Wanted(float room = endless);
    // What a row or column gives it of the room that is left, compared with the others there.
    float Grow() const { return grow; }

    // Stands at a place of its parent, counted from that one's lower left corner.
    void Stand(Vector2 corner, Vector2 size);
    // Stands where its own distances put it in a parent of that size.
    void StandIn(Vector2 room);
    // Stands on no other box: fills a place of that size in the world, where each of its units is so large.
    void StandAlone(Vector2 room, float unit);
    // Stands on no other box either, but where its object is, as large as it wants to be. It is seen through a matrix
    // that takes the world to the pixels of the screen.
    void StandInWorld(const Matrix* toPixels);
    // Gives all below it their places again, where something changed.
    void Settle();
    bool IsSettled() const { return !stale && !staleBelow; }

    // --- What changes

    // Its content may want another size now.
    void ContentChanged();
    // Its children need new places.
    void PlacesChanged();
    // Other widgets than before stand on its object.
    void WidgetsChanged();

    // Counts whatever changes which boxes there are, and in which order.
    static uint64_t TreeChanges() { return treeChanges; }
    static void CountTreeChange() { ++treeChanges; }

    void OnEnabled() override { TreeChanged(); }
    void OnDisabled() override { TreeChanged(); }
    void OnMovedInTree() override { TreeChanged(); }
    void OnDestroyed() override;
    void OnAnimated() override { PlaceChanged(); }

protected:
    // Distances from the edges of the box around it. With a width (or height) one side is enough, and with neither
    // or both it stands in the middle. Without, it reaches from side to side.
    std::optional<float> left, top, right, bottom, width, height;
    // Whether it is as wide or high as its content, but no narrower than that.
    bool fitWidth = false, fitHeight = false;
    float leastWidth = 0;
    // Whether it becomes smaller as a whole where there is less room between its distances than it needs.
    bool shrinks = false;
    float grow = 0;
    // The point of it that turns and growing leave in place; its corners count as 0 and 1.
    Vector2 pivot{0.5f, 0.5f};
    Vector2 position{0, 0};

    BOOST_DESCRIBE_CLASS(Box, (), (),
                         (left, top, right, bottom, width, height, fitWidth, fitHeight, leastWidth, shrinks, grow,
                          pivot, position),
                         (size, shrink))

private:
    void Resize(Vector2 to);
    void ShrinkTo(float part);
    void PlaceChildren();
    Vector2 ContentSize(float room);
    FlatMatrix ThroughView(const Matrix& toPixels) const;
    void TreeChanged();
    void PlaceChanged();

    static inline uint64_t treeChanges = 0;

    Box* parent = nullptr;
    const Matrix* view = nullptr;  // of the outermost box in the world
    std::vector<Box*> children;
    std::vector<Widget*> widgets;
    Arrangement* arrangement = nullptr;
    Vector2 corner{0, 0}, size{0, 0};  // as the layout has given them to it
    float shrink = 1;                  // and what is left of each of its units

    std::optional<Vector2> wanted;
    float wantedRoom = 0;
    bool childrenStale = true, widgetsStale = true;
    bool stale = true, staleBelow = false;  // its children need new places; something further down does
};

}  // namespace engine
