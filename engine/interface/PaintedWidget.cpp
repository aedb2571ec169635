/*
 * Shows a widget as a painting that is fetched by name and kept until its look, size, scale or the
 * colours around it change. Until the new one is ready, the old one is drawn.
 */
#include "engine/interface/PaintedWidget.h"

namespace engine {

// In pixels, along its longer side.
constexpr float largestPainting = 8192;
constexpr float largestScale = 16;  // no screen is as fine

void PaintedWidget::SetColors(const std::string& to) {
    if (colors == to) return;
    colors = to;
    LookChanged();
    SurroundingsChanged();
}

// Lets go of the painting, so that an outdated one doesn't appear when the widget comes back.
void PaintedWidget::OnDisabled() {
    Widget::OnDisabled();
    painted.reset();
    looksOld = true;
    isLate = false;
}

std::string PaintedWidget::ColorsOn(const std::string& around) const {
    return colors.empty() ? around : around + " " + colors;
}

void PaintedWidget::Draw(Brush& brush) {
    const Vector2 size = brush.Size() - margins.Size();
    const std::string& around = brush.Around().colors;
    isLate = false;
    if (looksOld || last.size != size || last.scale != brush.Scale() || last.colors != around) {
        // Stays set until a painting arrives, so each later Draw asks again.
        looksOld = true;
        const std::string name = PaintingName();
        // What floats right before the camera would be larger than any screen, and than the memory.
        const bool isTooNear =
            brush.Scale() > largestScale || std::max(size.x, size.y) * brush.Scale() > largestPainting;
        // A width of 1000 at scale 10 makes 10000 pixels, which is too many.
        if (name.empty() || size.x <= 0 || size.y <= 0 || isTooNear) return painted.reset();
        const Wish wish{size, brush.Scale(), ColorsOn(around)};
        // Holds all that Paint is given, so that equal names mean equal paintings.
        const std::string full = name + "|" + wish.colors + "|" + std::to_string(size.x) + "|" +
                                 std::to_string(size.y) + "|" + std::to_string(wish.scale);
        if (auto now = brush.paintings.Get(full, [&] { return Paint(brush.theme, wish); })) {
            painted = std::move(now);
            last = {size, brush.Scale(), around};
            looksOld = false;
        }
        isLate = looksOld;
    }
    if (painted) brush.Draw(*painted, {margins.left, margins.top}, tint);
}

}  // namespace engine
