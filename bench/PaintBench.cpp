// What it costs to paint what the interface shows. Each picture is painted once and then kept.

#include "bench/Bench.h"
#include "engine/paint/Painter.h"
#include "engine/paint/TextLayout.h"

using namespace engine;

// Times reading the theme and then painting single pictures from it. The theme and its colors are
// made once and shared by the paintings, outside their timing, whereas read_theme_us builds a new
// Theme in each run. The label's time includes parsing its text and laying it out.
MEASURE(Paint) {
    const Theme theme("content/theme");
    const ThemeColors colors = theme.Colors("go");
    const auto report = [](const char* name, const std::function<void()>& paint) {
        bench::Report(name, bench::Median(paint));
    };
    report("read_theme_us", [] { Theme("content/theme"); });
    report("paint_button_us", [&] { PaintSkin(theme, "Button", {264, 96}, "", "go", 1); });
    report("paint_full_screen_frame_us", [&] { PaintSkin(theme, "Screen", {1248, 688}, "", "sky", 1); });
    report("paint_emoji_us", [&] { PaintPicture(theme, "Gift", {82, 82}, "", 1); });
    report("paint_cat_us", [&] { PaintPicture(theme, "CatHead", {134, 134}, "grey", 1); });
    report("paint_label_us", [&] {
        TextLayout(theme, theme.Text("Button"), RichText::Parse("<sprite name=\"Coin\"> 1,250")).Paint(colors, 1);
    });
}
