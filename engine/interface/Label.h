#pragma once
// A text in one of the theme's styles. It may hold tags; see RichText.

#include "engine/interface/PaintedWidget.h"
#include "engine/paint/TextLayout.h"

namespace engine {

class Label : public PaintedWidget {
public:
    Label() : PaintedWidget(false) {}

    const std::string& Text() const { return text; }
    // Setting the same text again costs nothing.
    void SetText(const std::string& to) { Change(text, to); }
    void SetStyle(const std::string& to) { Change(style, to); }

    // The text as it lies in a place of that width.
    TextLayout Layout(float width) const { return Layout(text, width); }
    // Where a caret stands before a letter, what letters of a line cover, and the letter nearest to a point; all as
    // IsHit counts.
    Rect CaretAt(size_t index) const;
    Rect PlaceOf(size_t from, size_t to) const;
    size_t IndexAt(Vector2 point) const;

    Vector2 WantedSize(float room) override;

protected:
    std::string PaintingName() const override;
    Painting Paint(const Theme& theme, const Wish& wish) const override;

    std::string text;
    std::string style = "Body";
    std::optional<TextAlign> align;  // if not given: as the style says
    bool plain = false;              // shows the text as it stands, tags and all: fields need that
    bool wraps = false;              // goes on in the next line; else it shrinks a little, and is cut in the end
    bool fromTop = false;            // starts at the top of the box; else it stands in the middle

    BOOST_DESCRIBE_CLASS(Label, (PaintedWidget), (), (text, style, align, plain, wraps, fromTop), ())

private:
    TextLayout Layout(const std::string& of, float width) const;
    // Asks the text as it lies in the box now for a place in it, and tells where that is in the box.
    template <class Ask>
    Rect InBox(Ask&& ask) const;
    // How far below the box's upper edge a text of that height starts.
    float TopOf(float height, float boxHeight) const { return fromTop ? 0 : (boxHeight - height) / 2; }

    template <class T>
    void Change(T& field, const T& to) {
        if (field == to) return;
        field = to;
        LookChanged();
        ContentChanged();
    }
};

}  // namespace engine
