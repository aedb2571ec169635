#pragma once
// A Cairo drawing surface and what turns it into a Bitmap; the one place that knows Cairo's byte order.

#include <cairo.h>

#include <memory>

#include "engine/paint/Bitmap.h"

namespace engine {

class Canvas {
public:
    // A transparent surface. One unit of drawing is `scale` pixels.
    Canvas(int width, int height, double scale = 1);
    // A surface that already shows the picture.
    explicit Canvas(const Bitmap& bitmap);

    // What Cairo's drawing calls take.
    cairo_t* Context() const { return context.get(); }
    operator cairo_t*() const { return context.get(); }
    cairo_surface_t* Surface() const { return surface.get(); }

    // What has been drawn so far.
    Bitmap ToBitmap() const;

private:
    struct Release {
        void operator()(cairo_surface_t* surface) const { cairo_surface_destroy(surface); }
        void operator()(cairo_t* context) const { cairo_destroy(context); }
    };
    std::unique_ptr<cairo_surface_t, Release> surface;
    std::unique_ptr<cairo_t, Release> context;
};

}  // namespace engine
