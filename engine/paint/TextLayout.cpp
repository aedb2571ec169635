/*
 * Lays a tagged text out with Pango, answers where its carets and letters are, and paints it with
 * cairo. The constructor does all the layout: it settles the text, hands it over with its
 * attributes, breaks or shrinks it, evens out the lines and then places them by the style's own
 * line height. The questions and Paint only read that result. Lines stay in the layout's units,
 * and `shrink` turns them into ours on the way out. Indices are bytes of `rich.text`, which is
 * also the text Pango holds.
 */
#include "engine/paint/TextLayout.h"

#include <hb-ot.h>

#include "engine/paint/PaintSurface.h"
#include "engine/paint/Painter.h"

namespace engine {

namespace {

constexpr float smallestShrink = 0.8f;

// A picture among letters of size 1: its size, and the height of its middle above the line.
constexpr float pictureSize = 1.2f, pictureMiddle = 0.35f;

// No screen shows more of a text than this; graphics cards take no larger pictures either.
constexpr int largestBitmap = 4096;

// Rounds up, so that a width which went through a division is not a hair too narrow for the text
// measured with it.
int ToPango(float units) {
    return static_cast<int>(std::ceil(units * PANGO_SCALE));
}

float FromPango(int units) {
    return static_cast<float>(units) / PANGO_SCALE;
}

// The weights add up to 1, so white gives 1 and black 0. OutlineOf compares with it.
float Brightness(const Color& color) {
    return 0.3f * color.r + 0.59f * color.g + 0.11f * color.b;
}

// Glyphs that are PNG images have no path to stroke or fill, so both drawing passes ask this
// first.
bool IsEmojiFont(PangoFont* font) {
    return hb_ot_color_has_png(hb_font_get_face(pango_font_get_hb_font(font)));
}

// Strokes the path with round joins and keeps it.
void StrokeSoftly(cairo_t* context, float width) {
    // Round joins keep sharp corners of letters from growing spikes. The path stays for a fill to
    // follow; who wants none must clear it.
    cairo_set_line_join(context, CAIRO_LINE_JOIN_ROUND);
    cairo_set_line_width(context, width);
    cairo_stroke_preserve(context);
}

}  // namespace

// The order matters. Missing pictures change the text and its byte offsets, so they come before
// Pango gets either. PlaceLines keeps pointers to Pango's lines, which any later change of the
// layout would make invalid, so it comes last.
TextLayout::TextLayout(const Theme& theme, const TextStyle& style, RichText text, const TextRoom& room)
    : theme(&theme),
      style(style),
      rich(std::move(text)),
      layout(theme.Letters().MakeLayout(style.size)),
      roomWidth(room.width) {
    ShowMissingPictures();
    if (room.typed) pango_layout_set_auto_dir(layout.get(), true);
    pango_layout_set_text(layout.get(), rich.text.data(), static_cast<int>(rich.text.size()));
    pango_layout_set_wrap(layout.get(), PANGO_WRAP_WORD_CHAR);
    AddAttributes();
    if (room.label)
        FitLabel();
    else
        Break(room.width, room.lines);
    // What players type has no number of lines: it must not move while they do.
    if (style.align == TextAlign::Center || style.lines > 1) Balance();
    PlaceLines();
}

void TextLayout::ShowMissingPictures() {
    for (size_t i = 0; i < rich.spans.size(); ++i) {
        TextSpan& span = rich.spans[i];
        if (span.look.picture.empty() || theme->HasPicture(span.look.picture)) continue;
        const std::string tag = "<sprite name=\"" + span.look.picture + "\">";
        // All later spans move by this much. A placeholder of 3 bytes that becomes <sprite
        // name="Coin">, 20 bytes, moves them by 17.
        const size_t longer = tag.size() - (span.end - span.start);
        rich.text.replace(span.start, span.end - span.start, tag);
        // Without a picture the span is measured and drawn as letters, in the size and colour it
        // had.
        span.look.picture.clear();
        span.end += longer;
        for (size_t later = i + 1; later < rich.spans.size(); ++later) {
            rich.spans[later].start += longer;
            rich.spans[later].end += longer;
        }
    }
}

void TextLayout::AddAttributes() {
    PangoAttrList* attributes = pango_attr_list_new();
    const auto add = [&](PangoAttribute* attribute, const TextSpan& span) {
        attribute->start_index = static_cast<guint>(span.start);
        attribute->end_index = static_cast<guint>(span.end);
        // The list owns the attribute from here on.
        pango_attr_list_insert(attributes, attribute);
    };
    for (size_t i = 0; i < rich.spans.size(); ++i) {
        const TextSpan& span = rich.spans[i];
        // Its colour is never seen: it only keeps Pango from making one run of two spans.
        add(pango_attr_foreground_new(i % 2, 0, 0), span);
        const float letters = LetterSize(span.look);
        if (letters != style.size) add(pango_attr_size_new_absolute(ToPango(letters)), span);
        if (span.look.picture.empty()) continue;
        // Keeps a place free on the line. For letters of 40 it is 48 wide and reaches 40 up from
        // the baseline. The picture itself is 48 high and hangs a little below, but does not make
        // the line higher.
        PangoRectangle box = {0, ToPango(-letters), ToPango(letters * pictureSize), ToPango(letters)};
        add(pango_attr_shape_new(&box, &box), span);
    }
    // A number stays with what it counts.
    const std::string& text = rich.text;
    const auto isDigit = [](char letter) { return letter >= '0' && letter <= '9'; };
    // Starts at 1 and stops before the last byte, so that both neighbours of the space exist. In
    // an empty text the limit wraps around to the very value that find returns for nothing, and
    // the loop does not run.
    for (size_t space = text.find(' ', 1); space < text.size() - 1; space = text.find(' ', space + 1)) {
        // Both "5 coins" and "Coins (5)" hold together.
        if (!isDigit(text[space - 1]) && text[space + 1] != '(') continue;
        PangoAttribute* together = pango_attr_allow_breaks_new(false);
        together->start_index = static_cast<guint>(space);
        // Up to the end of the character after the space, which may have several bytes. In "5
        // coins" the range goes from 1 to 3.
        together->end_index = static_cast<guint>(g_utf8_next_char(&text[space + 1]) - text.data());
        pango_attr_list_insert(attributes, together);
    }
    pango_layout_set_attributes(layout.get(), attributes);
    // The layout holds its own reference.
    pango_attr_list_unref(attributes);
}

void TextLayout::Break(float width, int lineCount) {
    // Pango takes a negative width for none at all, hence the 0. An infinite width is left unset,
    // and only the text's own line breaks count.
    if (std::isfinite(width)) pango_layout_set_width(layout.get(), ToPango(std::max(width, 0.f)));
    if (lineCount <= 0) return;
    // A negative height is a number of lines to Pango, not a distance.
    pango_layout_set_height(layout.get(), -lineCount);
    pango_layout_set_ellipsize(layout.get(), PANGO_ELLIPSIZE_END);
}

// Measures before any width is set, so the natural width is that of the unbroken text. With 100
// natural units, a room of 90 shrinks it to 0.9 and it stays on one line. A room of 60 would need
// 0.6, so it stops at 0.8 and breaks at 60 / 0.8 = 75 units.
void TextLayout::FitLabel() {
    int natural = 0;
    pango_layout_get_size(layout.get(), &natural, nullptr);
    if (FromPango(natural) <= roomWidth) return;
    shrink = std::max(roomWidth / FromPango(natural), smallestShrink);
    Break(roomWidth / shrink, style.lines);
}

namespace {

// How many lines begin within a word, where nothing says that it may be parted.
int CountTornWords(PangoLayout& layout) {
    const std::string_view text = pango_layout_get_text(&layout);
    constexpr std::string_view partings[] = {" ", "\n", "-", "\u00AD"};
    int count = 0;
    for (int i = 1; i < pango_layout_get_line_count(&layout); ++i) {
        const auto start = static_cast<size_t>(pango_layout_get_line_readonly(&layout, i)->start_index);
        const std::string_view before = text.substr(0, start);
        count += std::ranges::none_of(partings, [&](std::string_view end) { return before.ends_with(end); });
    }
    return count;
}

}  // namespace

// Looks for the narrowest width that keeps the number of lines, by halving. `wide` is a width that
// fits and `tooNarrow` one that is taken not to. From 400 units it takes seven trials to come
// within 4.
void TextLayout::Balance() {
    constexpr int most = 4;  // a longer text is a paragraph
    constexpr int close = PANGO_SCALE * 4;
    const int count = pango_layout_get_line_count(layout.get());
    // A single line has nothing to even out, and a text already cut would only lose more.
    if (count < 2 || count > most || IsCut()) return;
    int tooNarrow = 0, wide = pango_layout_get_width(layout.get());
    if (wide < 0) return;  // the text itself says where its lines end
    const int torn = CountTornWords(*layout);
    // Each trial leaves its width set in the layout. Words may be torn as often as before, but not
    // more.
    const auto fits = [&](int width) {
        pango_layout_set_width(layout.get(), width);
        return pango_layout_get_line_count(layout.get()) == count && !IsCut() && CountTornWords(*layout) <= torn;
    };
    while (wide - tooNarrow > close) {
        const int middle = (wide + tooNarrow) / 2;
        (fits(middle) ? wide : tooNarrow) = middle;
    }
    // The last trial may have been one that failed.
    pango_layout_set_width(layout.get(), wide);
}

// Pango decides what stands in each line, but not how high it is: the largest letters times the
// style's line height do. The baseline is set so that ascent and descent lie in the middle of
// that. With letters of 20, a line height of 1.5, an ascent of 1 and a descent of 0.2, the line is
// 30 high, 3 are left above, and the baseline is at 23.
void TextLayout::PlaceLines() {
    const Fonts& fonts = theme->Letters();
    float top = 0;
    const std::unique_ptr<PangoLayoutIter, decltype(&pango_layout_iter_free)> at(pango_layout_get_iter(layout.get()),
                                                                                 pango_layout_iter_free);
    do {
        PangoLayoutLine* line = pango_layout_iter_get_line_readonly(at.get());
        const size_t start = line->start_index, end = start + line->length;
        float letters = 0;
        for (const TextSpan& span : rich.spans)
            if (span.start < end && span.end > start) letters = std::max(letters, LetterSize(span.look));
        // An empty text, or an empty line at its end, touches no span.
        if (letters == 0) letters = style.size;
        PangoRectangle extents;
        pango_layout_iter_get_line_extents(at.get(), nullptr, &extents);
        const float height = letters * style.lineHeight;
        const float above = (height - letters * (fonts.Ascent() + fonts.Descent())) / 2;
        const float baseline = top + above + letters * fonts.Ascent();
        lines.push_back({line, 0, FromPango(extents.width), top, height, baseline, FromPango(extents.x)});
        size.x = std::max(size.x, lines.back().width);
        top += height;
    } while (pango_layout_iter_next_line(at.get()));
    // The room in the layout's units: 60 at a shrink of 0.8 are 75, and a centred line of 55 then
    // begins at 10. Without a width, the widest line is the room.
    const float room = std::isfinite(roomWidth) ? roomWidth / shrink : size.x;
    const float part = style.align == TextAlign::Left ? 0 : style.align == TextAlign::Center ? 0.5f : 1;
    for (Line& line : lines) line.left = (room - line.width) * part;
    // Only the size is kept in our units.
    size = Vector2(size.x, top) * shrink;
}

// A size of 40 with 8 added gives 48. The theme's smallest size holds for what tags ask for, not
// for the style's own size.
float TextLayout::LetterSize(const TextLook& look) const {
    if (!look.size && look.larger == 0) return style.size;
    return std::max(look.size.value_or(style.size) + look.larger, theme->Basics().smallestText);
}

// The spans cover the text in order, so the first that ends after the index holds it. The end of
// the text looks like the last span.
const TextLook& TextLayout::LookAt(size_t index) const {
    static const TextLook none;
    for (const TextSpan& span : rich.spans)
        if (index < span.end) return span.look;
    return rich.spans.empty() ? none : rich.spans.back().look;
}

bool TextLayout::IsCut() const {
    return pango_layout_is_ellipsized(layout.get());
}

// An index where a line begins belongs to that line, not to the end of the one before. PlaceLines
// makes at least one line, even of an empty text, so there is a first to start with.
const TextLayout::Line& TextLayout::LineOf(size_t index) const {
    const Line* found = &lines.front();
    for (const Line& line : lines)
        if (static_cast<size_t>(line.line->start_index) <= index) found = &line;
    return *found;
}

Rect TextLayout::CaretAt(size_t index) const {
    const size_t at = std::min(index, rich.text.size());
    const Line& line = LineOf(at);
    PangoRectangle caret;
    pango_layout_get_cursor_pos(layout.get(), static_cast<int>(at), &caret, nullptr);
    // Pango's x contains its own indent, which is exchanged for ours. Its y is not used, since the
    // lines have heights of their own. With left 10, no indent, a caret at 30 and a shrink of 0.8,
    // x is 32.
    return {(line.left - line.indent + FromPango(caret.x)) * shrink, line.top * shrink, 0, line.height * shrink};
}

Rect TextLayout::PlaceOf(size_t from, size_t to) const {
    const Line& line = LineOf(from);
    const int end = std::min(static_cast<int>(to), line.line->start_index + line.line->length);
    int *edges = nullptr, count = 0;
    // Letters of both directions can give several ranges, each with two edges. The result goes
    // from the leftmost to the rightmost edge, with any gap between them.
    pango_layout_line_get_x_ranges(line.line, static_cast<int>(from), end, &edges, &count);
    const std::unique_ptr<int, decltype(&g_free)> owned(edges, g_free);
    if (count == 0) return CaretAt(from);
    const auto [low, high] = std::minmax_element(edges, edges + 2 * count);
    return {(line.left - line.indent + FromPango(*low)) * shrink, line.top * shrink, FromPango(*high - *low) * shrink,
            line.height * shrink};
}

// Where letters of both directions meet, only the caret's own places tell which is nearest.
size_t TextLayout::IndexAt(const Vector2& point) const {
    // A point above all lines counts for the first, one below them for the last.
    const Line* line = &lines.front();
    for (const Line& other : lines)
        if (other.top * shrink <= point.y) line = &other;
    size_t nearest = static_cast<size_t>(line->line->start_index);
    const auto distance = [&](size_t index) { return std::abs(CaretAt(index).x - point.x); };
    // Steps through the carets until one lies in another line or the text ends. With carets at 0,
    // 12 and 20, a point at 15 gets the one at 12; of two equally near, the earlier stays.
    for (size_t index = nearest, last = rich.text.size(); index < last && &LineOf(index = NextIndex(index)) == line;)
        if (distance(index) < distance(nearest)) nearest = index;
    return nearest;
}

size_t TextLayout::NextIndex(size_t index) const {
    return StepFrom(index, 1);
}

size_t TextLayout::PreviousIndex(size_t index) const {
    return StepFrom(index, -1);
}

// Pango has one entry for each character and one for the end, so the byte index becomes a number
// of characters and back. It moves at least once, then on past places where no caret may stand:
// from before an "e" with a separate accent, it goes over both, 3 bytes. At either end of the text
// it stays there.
size_t TextLayout::StepFrom(size_t index, int step) const {
    int count = 0;
    const PangoLogAttr* attributes = pango_layout_get_log_attrs_readonly(layout.get(), &count);
    const char* text = rich.text.c_str();
    long letter = g_utf8_pointer_to_offset(text, text + std::min(index, rich.text.size()));
    do letter += step;
    while (letter > 0 && letter < count - 1 && !attributes[letter].is_cursor_position);
    return g_utf8_offset_to_pointer(text, std::clamp<long>(letter, 0, count - 1)) - text;
}

size_t TextLayout::IndexBeside(size_t index, int direction) const {
    int next = 0, letters = 0;
    pango_layout_move_cursor_visually(layout.get(), true, static_cast<int>(index), 0, direction, &next, &letters);
    const char* text = rich.text.c_str();
    // Pango answers with a negative or a huge index when the caret would leave the text. That must
    // be known before the index is used as an offset.
    const bool isOutside = next < 0 || next > static_cast<int>(rich.text.size());
    return isOutside ? index : static_cast<size_t>(g_utf8_offset_to_pointer(text + next, letters) - text);
}

template <class Draw>
void TextLayout::ForEachRun(Draw&& draw) const {
    for (const Line& line : lines) {
        // Summed in Pango's whole units and turned into ours for each run, so no rounding adds up
        // along the line.
        int x = 0;
        for (const GSList* item = line.line->runs; item; item = item->next) {
            const auto* run = static_cast<const PangoGlyphItem*>(item->data);
            draw(*run, LookAt(run->item->offset), line.left + FromPango(x), line.baseline);
            x += pango_glyph_string_get_width(run->glyphs);
        }
    }
}

// A material colours white letters, whatever lies below them.
Color TextLayout::ColorOf(const TextLook& look, const ThemeColors& palette) const {
    const auto& materials = theme->Basics().materials;
    const auto material = materials.find(look.material);
    // A material the theme does not know leaves the choice to the colour tag, and then to the
    // style.
    return material != materials.end() ? palette.Get(material->second) : look.color.value_or(palette.Get(style.color));
}

std::optional<TextLayout::Outline> TextLayout::OutlineOf(const TextLook& look, const ThemeColors& palette) const {
    if (!style.outline.IsSet()) return std::nullopt;
    const Color outline = palette.Get(style.outline);
    // Letters darker than their outline go without: pure red, 0.3, gets no white one, while pure
    // green, 0.59, keeps a black one.
    if (Brightness(ColorOf(look, palette)) < Brightness(outline)) return std::nullopt;
    return Outline{outline, style.outlineWidth};
}

// A pass of its own before the letters, or the outline of one run would cover the edge of the
// letters beside it. Half of each stroke lies inside the letters, where their fill hides it.
void TextLayout::DrawOutlines(cairo_t* context, const ThemeColors& palette) const {
    ForEachRun([&](const PangoGlyphItem& run, const TextLook& look, float x, float y) {
        const std::optional<Outline> outline = OutlineOf(look, palette);
        if (!outline || !look.picture.empty() || IsEmojiFont(run.item->analysis.font)) return;
        cairo_move_to(context, x, y);
        pango_cairo_glyph_string_path(context, run.item->analysis.font, run.glyphs);
        SetColor(context, outline->color);
        StrokeSoftly(context, outline->width);
        // Otherwise the next run would stroke this one again in its own colour.
        cairo_new_path(context);
    });
}

void TextLayout::DrawLetters(cairo_t* context, const ThemeColors& palette) const {
    ForEachRun([&](const PangoGlyphItem& run, const TextLook& look, float x, float y) {
        const float letters = LetterSize(look);
        const Color color = ColorOf(look, palette);
        SetColor(context, color);
        cairo_move_to(context, x, y);
        if (!look.picture.empty()) {
            // The upper left corner. For letters of 40 it lies 40 * 0.95 = 38 above the baseline,
            // so the picture ends 10 below it.
            const Vector2 corner(x, y - letters * (pictureMiddle + pictureSize / 2));
            ThemeColors own = palette;  // signs look like letters
            own.Set("sign", color);
            DrawPicture(context, *theme, look.picture,
                        {corner.x, corner.y, letters * pictureSize, letters * pictureSize}, own);
        } else if (IsEmojiFont(run.item->analysis.font)) {
            pango_cairo_show_glyph_string(context, run.item->analysis.font, run.glyphs);
        } else {
            pango_cairo_glyph_string_path(context, run.item->analysis.font, run.glyphs);
            const float thicker = look.thick ? theme->Basics().boldThicker : style.thicker;
            // Half of the stroke shows outside: 0.05 at letters of 40 is 2 wide and adds 1 on each
            // side. Outlined letters keep their shape, or they would eat into the outline.
            if (thicker > 0 && !OutlineOf(look, palette)) StrokeSoftly(context, thicker * letters);
            cairo_fill(context);
        }
    });
}

Painting TextLayout::Paint(const ThemeColors& palette, float scale) const {
    // Some letters reach beyond their line, and outlines beyond the letters.
    const float pixels = scale * shrink;
    Vector2 low(0, 0), high(0, 0);
    for (const Line& line : lines) {
        PangoRectangle ink;
        pango_layout_line_get_extents(line.line, &ink, nullptr);
        const Vector2 corner(line.left + FromPango(ink.x), std::min(line.top, line.baseline + FromPango(ink.y)));
        low = glm::min(low, corner);
        high = glm::max(high, Vector2(corner.x + FromPango(ink.width), line.top + line.height));
        high.y = std::max(high.y, line.baseline + FromPango(ink.y + ink.height));
    }
    const float edge = std::max(style.outlineWidth, style.size * 0.2f);
    // Whole pixels, rounded outwards. At 2 pixels a unit, with an edge of 4 and nothing further
    // out, the corner is -8. It is returned with the bitmap, as the place of its first pixel seen
    // from the text's origin.
    const glm::ivec2 corner(glm::floor((low - edge) * pixels));
    // At least one pixel, even for an empty text. What goes beyond the largest size is lost at the
    // right and the bottom.
    const glm::ivec2 extent = glm::clamp(glm::ivec2(glm::ceil((high + edge) * pixels)) - corner, 1, largestBitmap);
    PaintSurface canvas(extent.x, extent.y, pixels);
    cairo_translate(canvas, -corner.x / pixels, -corner.y / pixels);
    DrawOutlines(canvas, palette);
    DrawLetters(canvas, palette);
    return {canvas.Finish(), corner};
}

}  // namespace engine
