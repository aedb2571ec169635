#pragma once
// A text laid out in a style: how large it is, where its letters stand, and what it looks like.

#include <limits>
#include <string>
#include <string_view>
#include <vector>

#include "engine/paint/Fonts.h"
#include "engine/paint/Painting.h"
#include "engine/paint/RichText.h"
#include "engine/paint/Theme.h"

namespace engine {

// The room that a text has.
struct TextRoom {
    float width = std::numeric_limits<float>::infinity();
    int lines = 0;  // at most; 0: as many as the text needs

    // A label stays on one line: too long, it shrinks to eight tenths, then takes as many lines as its style
    // allows, then is cut with an ellipsis. Other texts go on in the next line.
    bool label = false;

    // Sentences run from left to right, whatever name they begin with. What somebody types runs as its first letter
    // does.
    bool typed = false;
};

class TextLayout {
public:
    TextLayout(const Theme& theme, const TextStyle& style, RichText text, const TextRoom& room = {});

    // The text without tags. All indices below count its bytes.
    const std::string& Text() const { return rich.text; }

    // The widest line and the height of all lines.
    Vector2 Size() const { return size; }
    size_t LineCount() const { return lines.size(); }
    // Whether an ellipsis stands for a part of the text.
    bool IsCut() const;

    // Where the caret stands before the letter at the index: a line without width. Positions are seen from the
    // upper left corner of the room, or of the widest line when the room has no width.
    Rect CaretAt(size_t index) const;
    // What the letters from one index up to another cover, as far as they stand in the line of the first.
    Rect PlaceOf(size_t from, size_t to) const;
    // The caret's index nearest to a point.
    size_t IndexAt(const Vector2& point) const;
    // The next index where a caret may stand; an emoji of several characters is one step.
    size_t NextIndex(size_t index) const;
    size_t PreviousIndex(size_t index) const;
    // The next one on the screen. In Hebrew, the one to the left is the next of the text.
    size_t IndexToLeft(size_t index) const { return IndexBeside(index, -1); }
    size_t IndexToRight(size_t index) const { return IndexBeside(index, 1); }

    // Paints the text, `scale` pixels for each unit.
    Painting Paint(const ThemeColors& palette, float scale) const;

private:
    struct Outline {
        Color color;
        float width;
    };
    struct Line {
        PangoLayoutLine* line;
        float left, width, top, height, baseline;
        float indent;  // how far the layout itself moves it to the right
    };

    // Shows the tag itself where the theme has no such picture.
    void ShowMissingPictures();
    void AddAttributes();
    // Breaks the text at the width and cuts it after so many lines; 0: never.
    void Break(float width, int lineCount);
    void FitLabel();
    // Makes the lines of a centred text about equally long, so that no word stands alone in the last one.
    void Balance();
    void PlaceLines();

    const Line& LineOf(size_t index) const;
    float LetterSize(const TextLook& look) const;
    const TextLook& LookAt(size_t index) const;
    size_t StepFrom(size_t index, int step) const;
    size_t IndexBeside(size_t index, int direction) const;

    // Calls draw(run, look, x, baseline) for each stretch of letters that look alike.
    template <class Draw>
    void ForEachRun(Draw&& draw) const;
    Color ColorOf(const TextLook& look, const ThemeColors& palette) const;
    // The outline of such letters, if they have one.
    std::optional<Outline> OutlineOf(const TextLook& look, const ThemeColors& palette) const;
    void DrawOutlines(cairo_t* context, const ThemeColors& palette) const;
    void DrawLetters(cairo_t* context, const ThemeColors& palette) const;

    const Theme* theme;
    TextStyle style;
    RichText rich;
    LayoutPointer layout;
    std::vector<Line> lines;  // in the layout's units
    Vector2 size{0, 0};
    float roomWidth;
    float shrink = 1;  // our units for each one of the layout
};

}  // namespace engine
