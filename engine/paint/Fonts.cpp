#include "engine/paint/Fonts.h"

// The font library keeps places as distances, where the leak check looks for addresses and sees none.
extern "C" const char* __lsan_default_suppressions() {
    return "leak:libfontconfig";
}

namespace engine {

Fonts::Fonts(const std::string& families)
    : map(pango_cairo_font_map_new()), context(pango_font_map_create_context(map.get())), families(families) {
    // Letters keep their true shapes and places, so that a text is equally long at every scale.
    const std::unique_ptr<cairo_font_options_t, decltype(&cairo_font_options_destroy)> options(
        cairo_font_options_create(), cairo_font_options_destroy);
    cairo_font_options_set_antialias(options.get(), CAIRO_ANTIALIAS_GRAY);
    cairo_font_options_set_hint_style(options.get(), CAIRO_HINT_STYLE_NONE);
    cairo_font_options_set_hint_metrics(options.get(), CAIRO_HINT_METRICS_OFF);
    pango_cairo_context_set_font_options(context.get(), options.get());
    pango_context_set_round_glyph_positions(context.get(), false);
    // The game's sentences run from left to right, also one that begins with a name in Hebrew.
    pango_context_set_base_dir(context.get(), PANGO_DIRECTION_LTR);

    // The measures of the first family alone, or other fonts would move its lines apart.
    constexpr float size = 1000;
    const LayoutPointer layout = MakeLayout(families.substr(0, families.find(',')), size);
    const std::unique_ptr<PangoFont, ReleaseObject> font(
        pango_context_load_font(context.get(), pango_layout_get_font_description(layout.get())));
    const std::unique_ptr<PangoFontMetrics, decltype(&pango_font_metrics_unref)> metrics(
        pango_font_get_metrics(font.get(), nullptr), pango_font_metrics_unref);
    ascent = static_cast<float>(pango_font_metrics_get_ascent(metrics.get())) / PANGO_SCALE / size;
    descent = static_cast<float>(pango_font_metrics_get_descent(metrics.get())) / PANGO_SCALE / size;
}

LayoutPointer Fonts::MakeLayout(const std::string& family, float size) const {
    LayoutPointer layout(pango_layout_new(context.get()));
    pango_layout_set_auto_dir(layout.get(), false);
    PangoFontDescription* font = pango_font_description_new();
    pango_font_description_set_family(font, family.c_str());
    pango_font_description_set_weight(font, PANGO_WEIGHT_BOLD);
    pango_font_description_set_absolute_size(font, size * PANGO_SCALE);
    pango_layout_set_font_description(layout.get(), font);
    pango_font_description_free(font);
    return layout;
}

}  // namespace engine
