#pragma once
// A Cairo drawing surface and what turns it into a Bitmap; the one place that knows Cairo's byte order.

#include <memory>

#include <cairo.h>

#include "engine/math/Color.h"
#include "engine/paint/Bitmap.h"

namespace engine {

class PaintSurface {
public:
    // A transparent surface. One unit of drawing is `scale` pixels.
    PaintSurface(int width, int height, double scale = 1);
    // A surface that already shows the picture.
    explicit PaintSurface(Bitmap bitmap);

    // What Cairo's drawing calls take.
    operator cairo_t*() const { return context.get(); }
    cairo_surface_t* Surface() const { return surface.get(); }

    // What has been drawn so far.
    Bitmap ToBitmap() const;
    // The same without a copy, as the last thing done with the canvas.
    Bitmap Finish();

private:
    struct Release {
        void operator()(cairo_surface_t* surface) const { cairo_surface_destroy(surface); }
        void operator()(cairo_t* context) const { cairo_destroy(context); }
    };
    Bitmap memory;  // what Cairo draws into, in its own byte order
    std::unique_ptr<cairo_surface_t, Release> surface;
    std::unique_ptr<cairo_t, Release> context;
};

// Makes the colour the one that the next lines and fills take.
void SetColor(cairo_t* context, const Color& color);

}  // namespace engine
