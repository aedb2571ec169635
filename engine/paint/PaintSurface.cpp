#include "engine/paint/PaintSurface.h"

#include <bit>
#include <cstring>
#include <stdexcept>

namespace engine {

namespace {

// Cairo keeps a pixel as one number with alpha in its highest byte, so on all machines of today red and blue are
// exchanged in memory. Doing it twice gives the first order back.
Bitmap WithRedAndBlueExchanged(Bitmap bitmap) {
    static_assert(std::endian::native == std::endian::little);
    for (size_t i = 0; i < bitmap.pixels.size(); i += 4) {
        uint32_t pixel;
        std::memcpy(&pixel, &bitmap.pixels[i], 4);
        pixel = (pixel & 0xFF00FF00) | (pixel >> 16 & 0xFF) | (pixel & 0xFF) << 16;
        std::memcpy(&bitmap.pixels[i], &pixel, 4);
    }
    return bitmap;
}

}  // namespace

PaintSurface::PaintSurface(int width, int height, double scale) : PaintSurface(Bitmap(width, height)) {
    cairo_scale(context.get(), scale, scale);
}

PaintSurface::PaintSurface(Bitmap bitmap)
    : memory(WithRedAndBlueExchanged(std::move(bitmap))),
      surface(cairo_image_surface_create_for_data(memory.pixels.data(), CAIRO_FORMAT_ARGB32, memory.width,
                                                  memory.height, memory.width * 4)),
      context(cairo_create(surface.get())) {
    if (cairo_status(context.get()) != CAIRO_STATUS_SUCCESS)
        throw std::runtime_error("Cannot paint a picture of " + std::to_string(memory.width) + " x " +
                                 std::to_string(memory.height) +
                                 " pixels: " + cairo_status_to_string(cairo_status(context.get())));
}

Bitmap PaintSurface::ToBitmap() const {
    cairo_surface_flush(surface.get());
    return WithRedAndBlueExchanged(memory);
}

Bitmap PaintSurface::Finish() {
    cairo_surface_finish(surface.get());
    return WithRedAndBlueExchanged(std::move(memory));
}

void SetColor(cairo_t* context, const Color& color) {
    cairo_set_source_rgba(context, color.r, color.g, color.b, color.a);
}

}  // namespace engine
