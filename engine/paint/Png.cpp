#include "engine/paint/Png.h"

#include <cstring>
#include <fstream>
#include <iterator>
#include <stdexcept>

#include "engine/paint/PaintSurface.h"

namespace engine {

namespace {

cairo_status_t Append(void* target, const unsigned char* data, unsigned length) {
    auto& bytes = *static_cast<std::vector<uint8_t>*>(target);
    bytes.insert(bytes.end(), data, data + length);
    return CAIRO_STATUS_SUCCESS;
}

cairo_status_t Take(void* source, unsigned char* data, unsigned length) {
    auto& rest = *static_cast<std::span<const uint8_t>*>(source);
    if (rest.size() < length) return CAIRO_STATUS_READ_ERROR;
    std::memcpy(data, rest.data(), length);
    rest = rest.subspan(length);
    return CAIRO_STATUS_SUCCESS;
}

}  // namespace

void WritePng(const Bitmap& bitmap, const std::filesystem::path& path) {
    const std::vector<uint8_t> bytes = EncodePng(bitmap);
    std::ofstream file(path, std::ios::binary);
    file.write(reinterpret_cast<const char*>(bytes.data()), std::streamsize(bytes.size()));
    file.close();
    if (!file) throw std::runtime_error("Cannot write the picture " + path.string());
}

std::optional<Bitmap> ReadPng(const std::filesystem::path& path) {
    std::ifstream file(path, std::ios::binary);
    const std::vector<uint8_t> bytes{std::istreambuf_iterator<char>(file), {}};
    return DecodePng(bytes);
}

std::vector<uint8_t> EncodePng(const Bitmap& bitmap) {
    std::vector<uint8_t> bytes;
    const cairo_status_t status = cairo_surface_write_to_png_stream(PaintSurface(bitmap).Surface(), Append, &bytes);
    if (status != CAIRO_STATUS_SUCCESS)
        throw std::runtime_error(std::string("Cannot make a PNG: ") + cairo_status_to_string(status));
    return bytes;
}

std::optional<Bitmap> DecodePng(std::span<const uint8_t> bytes) {
    const std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)> file(
        cairo_image_surface_create_from_png_stream(Take, &bytes), cairo_surface_destroy);
    if (cairo_surface_status(file.get()) != CAIRO_STATUS_SUCCESS) return std::nullopt;
    // A PNG may have no alpha or more bits a colour; painted onto a surface of ours, all are alike.
    PaintSurface canvas(cairo_image_surface_get_width(file.get()), cairo_image_surface_get_height(file.get()));
    cairo_set_source_surface(canvas, file.get(), 0, 0);
    cairo_paint(canvas);
    return canvas.Finish();
}

}  // namespace engine
