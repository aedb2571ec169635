#include "engine/interface/Skin.h"

#include "engine/Engine.h"
#include "engine/paint/Painter.h"

namespace engine {

REGISTER_COMPONENT(Skin)

void Skin::Change(std::string& field, const std::string& to) {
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
    surroundings.darker = 1 - (1 - surroundings.darker) * (1 - change.darker);
}

Painting Skin::Paint(const Theme& theme, const Wish& wish) const {
    return PaintSkin(theme, look, wish.size, state, wish.colors, wish.scale);
}

}  // namespace engine
