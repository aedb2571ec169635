/*
 * Paints the background that the theme knows by its look and state, and passes its effect on to
 * what stands on it. Both setters go through Change, which announces a new painting and new
 * surroundings. Surround then adds the colours, the sinking and the darkening of the state to what
 * came from outside.
 */
#include "engine/interface/Skin.h"

#include "engine/Engine.h"
#include "engine/paint/Painter.h"

namespace engine {

REGISTER_COMPONENT(Skin)

void Skin::Change(std::string& field, const std::string& to) {
    // An equal value ends here, so setting the same state again announces nothing.
    if (field == to) return;
    field = to;
    LookChanged();
    SurroundingsChanged();
}

const Drawing& Skin::InTheme() const {
    return Engine::Current().interface.Look().Skin(look);
}

std::string Skin::ColorsOn(const std::string& around) const {
    return InTheme().colors.empty() ? PaintedWidget::ColorsOn(around) : colors;
}

void Skin::Surround(Surroundings& surroundings) {
    if (look.empty()) return;
    const Drawing& drawing = InTheme();
    const DrawingState change = drawing.InState(state);
    for (const std::string& words : {drawing.colors, colors, change.colors, drawing.contentColors})
        if (!words.empty()) surroundings.colors += " " + words;
    surroundings.sink += change.sink;
    // What is left of the light is multiplied, so darkening adds up without passing 1: 0.5 within
    // 0.5 gives 0.75.
    surroundings.darker = 1 - (1 - surroundings.darker) * (1 - change.darker);
}

bool Skin::IsHit(Vector2 point) {
    if (state != "pressed") return PaintedWidget::IsHit(point);
    constexpr float shrinks = 0.04f;  // on each side, from the height of a pulse
    // A pressed skin 100 wide takes touches from -4 up to 104.
    const Vector2 size = OwnBox().Size(), more = size * shrinks;
    return touchable && Rect{-more.x, -more.y, size.x + 2 * more.x, size.y + 2 * more.y}.Contains(point);
}

Painting Skin::Paint(const Theme& theme, const Wish& wish) const {
    return PaintSkin(theme, look, wish.size, state, wish.colors, wish.scale);
}

}  // namespace engine
