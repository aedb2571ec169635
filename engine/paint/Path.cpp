/*
 * Adds outlines to a Cairo context's current path and measures that path; filling or drawing the
 * line is left to the caller. AddPath lets PathText cut the text into letters and numbers and
 * turns each command into Cairo calls as it goes. A text that fails halfway has therefore already
 * added its first part to the context.
 */
#include "engine/paint/Path.h"

#include <charconv>
#include <numbers>
#include <stdexcept>

namespace engine {

namespace {

// Reads the numbers of a path, which blanks or commas part.
class PathText {
public:
    explicit PathText(std::string_view text) : text(text) {}

    bool AtEnd() {
        SkipBlanks();
        return at == text.size();
    }

    // The next letter; the last one again where numbers go on without.
    char Command() {
        // Needs a character at this place, so AtEnd must have returned false just before.
        if (std::isalpha(static_cast<unsigned char>(text[at]))) return command = text[at++];
        // Z takes no numbers, so a number after it has no command to repeat. A number at the very
        // start gives the command 0, which AddPath turns down.
        if (command == 'Z') Fail();
        return command;
    }

    double Number() {
        SkipBlanks();
        double number = 0;
        // Reading stops at the first character that can't belong to the number, so "10-5" gives 10
        // and then -5 with nothing between them.
        const auto [stop, error] = std::from_chars(text.data() + at, text.data() + text.size(), number);
        if (error != std::errc()) Fail();
        at = stop - text.data();
        return number;
    }

    [[noreturn]] void Fail() const {
        throw std::runtime_error("this path cannot be read from character " + std::to_string(at + 1) +
                                 " on: " + std::string(text));
    }

private:
    void SkipBlanks() {
        while (at < text.size() && (text[at] == ' ' || text[at] == ',')) ++at;
    }

    std::string_view text;
    size_t at = 0;
    char command = 0;
};

}  // namespace

void AddRoundedBox(cairo_t* context, const Rect& box, float radius, Corners corners) {
    constexpr double quarter = std::numbers::pi / 2;
    const double left = box.x, top = box.y;
    const double right = left + std::max(box.width, 0.f), bottom = top + std::max(box.height, 0.f);
    // A box of 40 x 10 with radius 8 gets 5; a negative radius gives square corners.
    const double round = std::clamp<double>(radius, 0, std::min(right - left, bottom - top) / 2);
    // Each corner lies on two edges and is round when either of them is chosen: Top rounds the
    // upper left and the upper right one.
    const auto radiusOf = [&](Corners a, Corners b) {
        return corners == Corners::All || corners == a || corners == b ? round : 0;
    };
    const double topLeft = radiusOf(Corners::Top, Corners::Left), topRight = radiusOf(Corners::Top, Corners::Right);
    const double bottomRight = radiusOf(Corners::Bottom, Corners::Right);
    const double bottomLeft = radiusOf(Corners::Bottom, Corners::Left);
    cairo_new_sub_path(context);
    cairo_move_to(context, left + topLeft, top);
    // Cairo joins an arc to the current point with a straight line, so these four calls draw the
    // edges as well. Angles grow clockwise here, as y points down.
    cairo_arc(context, right - topRight, top + topRight, topRight, -quarter, 0);
    cairo_arc(context, right - bottomRight, bottom - bottomRight, bottomRight, 0, quarter);
    cairo_arc(context, left + bottomLeft, bottom - bottomLeft, bottomLeft, quarter, 2 * quarter);
    cairo_arc(context, left + topLeft, top + topLeft, topLeft, 2 * quarter, 3 * quarter);
    cairo_close_path(context);
}

void AddOval(cairo_t* context, const Rect& box) {
    // A scale of zero would put the context into an error state, in which it draws nothing more.
    if (box.Empty()) return;
    cairo_save(context);
    cairo_translate(context, box.Center().x, box.Center().y);
    cairo_scale(context, box.width / 2, box.height / 2);
    cairo_new_sub_path(context);
    cairo_arc(context, 0, 0, 1, 0, 2 * std::numbers::pi);
    cairo_close_path(context);
    // Brings back the old scale but keeps the oval, as the path is not part of what Cairo saves. A
    // line drawn along it later is thus equally wide all around.
    cairo_restore(context);
}

void AddPath(cairo_t* context, std::string_view path) {
    PathText text(path);
    while (!text.AtEnd()) {
        double x = 0, y = 0, points[6];
        // H and V keep one of these coordinates, and Q needs both as the start of its curve. Cairo
        // gives 0, 0 where there is no current point.
        cairo_get_current_point(context, &x, &y);
        const auto read = [&](int count) {
            for (int i = 0; i < count; ++i) points[i] = text.Number();
        };
        switch (text.Command()) {
            case 'M':
                read(2);
                cairo_move_to(context, points[0], points[1]);
                break;
            case 'L':
                read(2);
                cairo_line_to(context, points[0], points[1]);
                break;
            case 'H':
                read(1);
                cairo_line_to(context, points[0], y);
                break;
            case 'V':
                read(1);
                cairo_line_to(context, x, points[0]);
                break;
            case 'C':
                read(6);
                cairo_curve_to(context, points[0], points[1], points[2], points[3], points[4], points[5]);
                break;
            case 'Q':  // Cairo knows cubic curves only.
                read(4);
                // Each cubic control point lies two thirds of the way from an end to the quadratic
                // one: from 0, 0 over 3, 3 to 6, 0 they are 2, 2 and 4, 2.
                cairo_curve_to(context, (x + 2 * points[0]) / 3, (y + 2 * points[1]) / 3,
                               (points[2] + 2 * points[0]) / 3, (points[3] + 2 * points[1]) / 3, points[2], points[3]);
                break;
            case 'Z':
                cairo_close_path(context);
                break;
            default:
                text.Fail();
        }
    }
}

double PathLength(cairo_t* context) {
    // The flat copy has short lines in place of curves, so each part below has one point, or none
    // where it closes.
    const std::unique_ptr<cairo_path_t, decltype(&cairo_path_destroy)> path(cairo_copy_path_flat(context),
                                                                            cairo_path_destroy);
    double length = 0;
    Vector2 start(0, 0), at(0, 0);
    // A part's length counts its header too, so this step lands on the next header.
    for (int i = 0; i < path->num_data; i += path->data[i].header.length) {
        const cairo_path_data_t* part = &path->data[i];
        const bool closes = part->header.type == CAIRO_PATH_CLOSE_PATH;
        // Closing draws a line back to where the outline began: "M0 0L3 0L3 4Z" is 3 + 4 + 5 = 12
        // long.
        const Vector2 next = closes ? start : Vector2(part[1].point.x, part[1].point.y);
        if (part->header.type == CAIRO_PATH_MOVE_TO)
            start = next;
        else
            length += glm::distance(at, next);
        at = next;
    }
    return length;
}

}  // namespace engine
