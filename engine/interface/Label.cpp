/*
 * Lays out a text in a style of the theme, and takes its size, its painting and the places of its
 * letters from that layout. The layout isn't kept but made anew for each question. Painting and
 * caret both use Layout and TopOf, so the caret stands where the letters are painted.
 */
#include "engine/interface/Label.h"

#include "engine/Engine.h"

namespace engine {

REGISTER_COMPONENT(Label)

TextLayout Label::Layout(const std::string& of, float width) const {
    const Theme& theme = Engine::Current().interface.Look();
    TextStyle own = theme.Text(style);
    if (align) own.align = *align;
    return TextLayout(theme, own, plain ? RichText::Plain(of) : RichText::Parse(of),
                      {.width = width, .label = !wraps, .typed = plain});
}

template <class Ask>
Rect Label::InBox(Ask&& ask) const {
    // With a box 100 high, margins of 10 and a text 40 high, a centred text starts at 10 + (80 -
    // 40) / 2 = 30.
    const Vector2 room = OwnBox().Size() - margins.Size();
    const TextLayout layout = Layout(room.x);
    Rect place = ask(layout);
    place.x += margins.left;
    place.y += margins.top + TopOf(layout.Size().y, room.y);
    return place;
}

Rect Label::CaretAt(size_t index) const {
    return InBox([&](const TextLayout& layout) { return layout.CaretAt(index); });
}

Rect Label::PlaceOf(size_t from, size_t to) const {
    return InBox([&](const TextLayout& layout) { return layout.PlaceOf(from, to); });
}

size_t Label::IndexAt(Vector2 point) const {
    const Vector2 room = OwnBox().Size() - margins.Size();
    const TextLayout layout = Layout(room.x);
    return layout.IndexAt(point - Vector2(margins.left, margins.top + TopOf(layout.Size().y, room.y)));
}

Vector2 Label::WantedSize(float room) {
    std::string widest = text;
    if (Engine::Current().interface.Look().Text(style).steady)
        for (char& letter : widest)
            if (letter >= '0' && letter <= '9') letter = '4';  // the widest digit
    return glm::ceil(Layout(widest, room - margins.Size().x).Size()) + margins.Size();
}

std::string Label::PaintingName() const {
    // An empty name makes Draw show nothing.
    if (text.empty()) return "";
    // Paintings are shared by name, so whatever changes the look must be in it. A plain "Hello" in
    // Body gives "text Body +--Hello".
    std::string name = "text " + style + " ";
    if (align) name += EnumName(*align);
    for (bool choice : {plain, wraps, fromTop}) name += choice ? '+' : '-';
    return name + text;
}

Painting Label::Paint(const Theme& theme, const Wish& wish) const {
    const TextLayout layout = Layout(wish.size.x);
    Painting painting = layout.Paint(theme.Colors(wish.colors), wish.scale);
    // The wished size is already without margins.
    painting.corner.y += static_cast<int>(std::round(TopOf(layout.Size().y, wish.size.y) * wish.scale));
    return painting;
}

}  // namespace engine
