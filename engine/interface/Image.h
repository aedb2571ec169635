#pragma once
// Shows a picture as large as its box allows.

#include "engine/interface/PaintedWidget.h"
#include "engine/interface/Sprite.h"

namespace engine {

class Image : public PaintedWidget {
public:
    Image() : PaintedWidget(true) {}

    const std::shared_ptr<const Sprite>& Shown() const { return picture; }
    void Show(std::shared_ptr<const Sprite> sprite);

    // How much of it is seen, from the left (or the bottom) on: 0 to 1.
    float Amount() const { return amount; }
    void SetAmount(float to) { amount = std::clamp(to, 0.f, 1.f); }

    // Pictures made of pixels keep their shape, or fill the box.
    void SetKeepShape(bool to) { keepShape = to; }

    // Fingers go through where the picture is less opaque than this.
    void SetTouchedAbove(float alpha) { touchedAbove = alpha; }

    void Draw(Brush& brush) override;
    bool IsHit(Vector2 point) override;

protected:
    std::string PaintingName() const override { return picture ? "picture " + picture->Name() : ""; }
    Painting Paint(const Theme& theme, const Wish& wish) const override;

    std::shared_ptr<const Sprite> picture;
    float amount = 1;
    bool upwards = false;
    bool keepShape = true;
    bool standing = false;  // on the lower edge of its box, rather than in the middle
    float touchedAbove = 0;
    // What clips do to the picture alone, not to all that stands in its box.
    Vector2 shift{0, 0};
    float turn = 0, scale = 1;

    BOOST_DESCRIBE_CLASS(Image, (PaintedWidget), (),
                         (picture, tint, amount, upwards, keepShape, standing, touchedAbove, shift, turn, scale), ())

private:
    // The part of the box that a picture made of pixels fills.
    Rect PlaceIn(Vector2 box) const;
    float AlphaAt(Vector2 point) const;
};

}  // namespace engine
