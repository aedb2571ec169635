/*
 * Copies pictures between a Bitmap and a Cairo image surface. One constructor makes an empty
 * surface with a context to draw on, another builds on it and fills the surface from a Bitmap, and
 * ToBitmap reads the pixels back. Both sides hold colours already multiplied by alpha, so a
 * pixel's bytes change places but not their values.
 */
#include "engine/paint/Canvas.h"

#include <cstring>
#include <stdexcept>

namespace engine {

namespace {

// Cairo keeps a pixel as one number, alpha in its highest byte.
uint32_t ToCairo(const uint8_t* pixel) {
    // Red 0x10, green 0x20, blue 0x30 and alpha 0xFF become 0xFF102030. Shifts give this number on
    // machines of either byte order.
    return uint32_t(pixel[3]) << 24 | uint32_t(pixel[0]) << 16 | uint32_t(pixel[1]) << 8 | pixel[2];
}

void FromCairo(uint32_t value, uint8_t* pixel) {
    pixel[0] = value >> 16;
    pixel[1] = value >> 8;
    pixel[2] = value;
    pixel[3] = value >> 24;
}

}  // namespace

Canvas::Canvas(int width, int height, double scale)
    : surface(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height)), context(cairo_create(surface.get())) {
    // Cairo hands back an object in an error state rather than null, and a context takes over its
    // surface's error, so one check covers both.
    if (cairo_status(context.get()) != CAIRO_STATUS_SUCCESS)
        throw std::runtime_error("Cannot paint a picture of " + std::to_string(width) + " x " + std::to_string(height) +
                                 " pixels: " + cairo_status_to_string(cairo_status(context.get())));
    cairo_scale(context.get(), scale, scale);
}

Canvas::Canvas(const Bitmap& bitmap) : Canvas(bitmap.width, bitmap.height) {
    uint8_t* rows = cairo_image_surface_get_data(surface.get());
    const int stride = cairo_image_surface_get_stride(surface.get());
    for (int y = 0; y < bitmap.height; ++y)
        for (int x = 0; x < bitmap.width; ++x) {
            const uint32_t value = ToCairo(bitmap.At(x, y));
            // Rows lie a stride apart, which may be more than width times four.
            std::memcpy(rows + size_t(y) * stride + size_t(x) * 4, &value, 4);
        }
    // Cairo must be told of pixels written behind its back, or it may go on using what it knew
    // before.
    cairo_surface_mark_dirty(surface.get());
}

Bitmap Canvas::ToBitmap() const {
    // Drawing that Cairo still holds back must reach the memory before it is read.
    cairo_surface_flush(surface.get());
    Bitmap bitmap(cairo_image_surface_get_width(surface.get()), cairo_image_surface_get_height(surface.get()));
    const uint8_t* rows = cairo_image_surface_get_data(surface.get());
    const int stride = cairo_image_surface_get_stride(surface.get());
    for (int y = 0; y < bitmap.height; ++y)
        for (int x = 0; x < bitmap.width; ++x) {
            uint32_t value;
            std::memcpy(&value, rows + size_t(y) * stride + size_t(x) * 4, 4);
            FromCairo(value, bitmap.At(x, y));
        }
    return bitmap;
}

}  // namespace engine
