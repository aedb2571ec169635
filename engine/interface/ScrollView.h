#pragma once
// A window on something larger, which follows the finger, glides on, and stops softly at its ends. Of several fingers
// it follows the one that came last; when that one lets go, the one before has it again. A mouse may also pull the
// thumb of the scroll bar.
//
// The content is an object named "Content", in a box with a clip; it starts at that one's upper left corner. A scroll
// bar shows by itself when there is more than can be seen.

#include "engine/core/Event.h"
#include "engine/interface/PointerHandler.h"
#include "engine/interface/ScrollBar.h"

namespace engine {

class ScrollView : public Component, public PointerHandler {
public:
    // The content moved.
    Event<> onScrolled;

    Box* Content() const { return content.Get(); }
    bool Horizontal() const { return horizontal; }
    bool Vertical() const { return vertical; }
    // Whether the content may move beyond its ends, for lists without any.
    void SetEndless(bool to) { endless = to; }

    // Which part is seen: 0 is the left or lower end, 1 the right or upper one.
    float HorizontalPosition() const;
    float VerticalPosition() const;
    void SetHorizontalPosition(float to);
    void SetVerticalPosition(float to);

    // How fast the content moves by itself, in units a second, to the right and up.
    Vector2 Velocity() const { return velocity; }
    void SetVelocity(Vector2 to) { velocity = to; }

    // How far a finger has moved in a direction in which the list scrolls, in its units.
    float MovedAlong(const Pointer& pointer) const;

    void OnAfterFrame() override;
    void OnDisabled() override;
    // A tap that stops it chooses nothing.
    bool OnPointerCatch(const Pointer& pointer) override;
    void OnPointerEnter(const Pointer&) override { velocity = {0, 0}; }
    bool OnBeginDrag(const Pointer& pointer) override;
    bool OnDrag(const Pointer& pointer) override;
    bool OnEndDrag(const Pointer& pointer) override;
    bool OnWheel(const Pointer& pointer) override;

protected:
    bool horizontal = false, vertical = true, endless = false;
    Ref<Box> content;
    Ref<ScrollBar> bar;

    BOOST_DESCRIBE_CLASS(ScrollView, (), (), (horizontal, vertical, endless, content, bar), (velocity))

private:
    // How much larger the content is than the window.
    Vector2 Excess() const;
    // The content's offset from its upper left place, to the right and up.
    void MoveTo(Vector2 offset);
    // The nearest offset at which no end is passed.
    Vector2 Within(Vector2 offset) const;
    // Where a finger is, in the window's units, to the right and up.
    Vector2 FingerPlace(Vector2 onScreen) const;
    // Follows a finger from that point of the screen on.
    void Follow(const Pointer& finger, Vector2 from);
    // How far the content goes for each unit of the finger's way.
    float Pull() const;
    void Glide(float seconds);
    void ShowBar();

    Vector2 velocity{0, 0};
    std::vector<int64_t> fingers;       // that drag it
    int64_t followed = 0;               // one of them
    bool pullsBar = false;              // it is a mouse on the bar
    Vector2 hold{0, 0}, grabbed{0, 0};  // where that one took hold, and the content's offset then
    Vector2 lastSeen{0, 0};             // the offset in the last frame
};

}  // namespace engine
