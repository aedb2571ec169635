#pragma once
// A widget whose look comes from the theme. It is painted when it is first seen, and again when something about it
// changed.

#include "engine/interface/Brush.h"
#include "engine/interface/Margins.h"
#include "engine/interface/Widget.h"

namespace engine {

class PaintedWidget : public Widget {
public:
    // Its colours in the theme's words, over those of what it stands on.
    const std::string& Colors() const { return colors; }
    void SetColors(const std::string& to);

    // Multiplies the colours that it is painted in: black makes a silhouette of a picture.
    const Color& Tint() const { return tint; }
    void SetTint(const Color& to) { tint = to; }

    // Whether fingers touch it, or go through to what lies behind.
    bool Touchable() const { return touchable; }
    void SetTouchable(bool to) { touchable = to; }

    // In the last picture it was missing, or looked as before: there was too much to paint.
    bool IsLate() const { return isLate; }

    void Draw(Brush& brush) override;
    bool IsHit(Vector2 point) override { return touchable && IsInBox(point); }
    void OnDisabled() override;
    void OnAnimated() override {
        Widget::OnAnimated();
        LookChanged();
    }

protected:
    // What it is painted for.
    struct Wish {
        Vector2 size{0, 0};  // without the margins
        float scale = 1;     // pixels for each unit
        std::string colors;  // its own, and those of what it stands on

        bool operator==(const Wish&) const = default;
    };

    explicit PaintedWidget(bool touchable) : touchable(touchable) {}

    // All that decides on its look beside the wish; empty when there is nothing to see.
    virtual std::string PaintingName() const = 0;
    virtual Painting Paint(const Theme& theme, const Wish& wish) const = 0;
    // Its own colours on something that has these.
    virtual std::string ColorsOn(const std::string& around) const;
    void LookChanged() { looksOld = true; }

    std::string colors;
    bool touchable;
    Margins margins;  // between the edges of its box and its own
    Color tint;

    BOOST_DESCRIBE_CLASS(PaintedWidget, (), (), (colors, touchable, margins), ())

private:
    Wish last;                               // but for the colours, which are those around it
    std::shared_ptr<const Painted> painted;  // as it looked before, while its new look has to wait
    bool looksOld = true, isLate = false;
};

}  // namespace engine
