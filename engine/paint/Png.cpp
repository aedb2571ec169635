/*
 * Converts bitmaps to PNG bytes and back; the file functions add reading or writing around that.
 * EncodePng leaves the work to Cairo and keeps alpha, while EncodeOpaquePng builds the chunks
 * itself, with zlib to pack the rows, and drops alpha. Failing to write or encode throws, but a
 * picture that can't be read gives nothing. Decoding looks at the size in the header before Cairo
 * unpacks any pixels.
 */
#include "engine/paint/Png.h"

#include <cstring>
#include <fstream>
#include <sstream>
#include <stdexcept>

#include <zlib.h>

#include "engine/paint/PaintSurface.h"

namespace engine {

namespace {

// Cairo hands over the PNG in pieces, in order, so each goes to the end of the vector.
cairo_status_t Append(void* target, const unsigned char* data, unsigned length) {
    auto& bytes = *static_cast<std::vector<uint8_t>*>(target);
    bytes.insert(bytes.end(), data, data + length);
    return CAIRO_STATUS_SUCCESS;
}

cairo_status_t Take(void* source, unsigned char* data, unsigned length) {
    auto& rest = *static_cast<std::span<const uint8_t>*>(source);
    // Cairo asks for exact lengths, so a PNG that is cut short ends here and DecodePng sees the
    // error in the surface's status.
    if (rest.size() < length) return CAIRO_STATUS_READ_ERROR;
    std::memcpy(data, rest.data(), length);
    rest = rest.subspan(length);
    return CAIRO_STATUS_SUCCESS;
}

using Bytes = std::vector<uint8_t>;

// Four bytes, the highest first, as PNG wants them: 258 becomes 0, 0, 1, 2.
void AppendNumber(Bytes& bytes, size_t number) {
    for (int shift = 24; shift >= 0; shift -= 8) bytes.push_back(static_cast<uint8_t>(number >> shift));
}

void AppendChunk(Bytes& png, std::string_view name, const Bytes& content) {
    AppendNumber(png, content.size());
    // The checksum covers name and content but not the length, so it starts behind that.
    const size_t start = png.size();
    png.insert(png.end(), name.begin(), name.end());
    png.insert(png.end(), content.begin(), content.end());
    AppendNumber(png, crc32(0, &png[start], static_cast<uInt>(png.size() - start)));
}

// By its header, which comes first and begins with width and height.
bool IsTooLarge(std::span<const uint8_t> png) {
    // Eight bytes of signature, four of length and four of name come before the width; the height
    // follows at 20.
    constexpr size_t sizeAt = 16;
    // Too short to hold a size; Cairo then finds that it is no whole PNG.
    if (png.size() < sizeAt + 8) return false;
    const auto number = [&](size_t at) {
        return uint64_t(png[at]) << 24 | uint64_t(png[at + 1]) << 16 | uint64_t(png[at + 2]) << 8 | png[at + 3];
    };
    // Both factors are below 2^32, so the product fits into 64 bits.
    return number(sizeAt) * number(sizeAt + 4) > Bitmap::mostPixelsRead;
}

// Each row begins with how it is written: as the difference from the row above.
Bytes RowDifferences(const Bitmap& bitmap) {
    constexpr uint8_t up = 2;
    Bytes rows;
    // Three bytes a pixel and one for the kind of row: 2 x 2 pixels take 2 * (2 * 3 + 1) = 14.
    rows.reserve(static_cast<size_t>(bitmap.height) * (static_cast<size_t>(bitmap.width) * 3 + 1));
    // The first row has none above it, and PNG counts that one as zeros.
    const Bytes nothing(static_cast<size_t>(bitmap.width) * 4);
    for (int y = 0; y < bitmap.height; ++y) {
        const uint8_t *pixel = bitmap.At(0, y), *above = y > 0 ? bitmap.At(0, y - 1) : nothing.data();
        rows.push_back(up);
        for (int x = 0; x < bitmap.width; ++x, pixel += 4, above += 4)
            for (int part = 0; part < 3; ++part) rows.push_back(static_cast<uint8_t>(pixel[part] - above[part]));
    }
    return rows;
}

}  // namespace

void WritePng(const Bitmap& bitmap, const std::filesystem::path& path) {
    const std::vector<uint8_t> bytes = EncodePng(bitmap);
    std::ofstream file(path, std::ios::binary);
    file.write(reinterpret_cast<const char*>(bytes.data()), std::streamsize(bytes.size()));
    // Closing writes out what is still buffered, so a full disk shows in the check below.
    file.close();
    if (!file) throw std::runtime_error("Cannot write the picture " + path.string());
}

std::optional<Bitmap> ReadPng(const std::filesystem::path& path) {
    // Unlike an iterator, this stops quietly where the disk can't be read.
    std::ostringstream bytes;
    bytes << std::ifstream(path, std::ios::binary).rdbuf();
    const std::string_view read = bytes.view();
    // A missing file leaves no bytes, and DecodePng answers that with nothing. The view points
    // into the stream, which must live until then.
    return DecodePng({reinterpret_cast<const uint8_t*>(read.data()), read.size()});
}

std::vector<uint8_t> EncodePng(const Bitmap& bitmap) {
    std::vector<uint8_t> bytes;
    const cairo_status_t status = cairo_surface_write_to_png_stream(PaintSurface(bitmap).Surface(), Append, &bytes);
    if (status != CAIRO_STATUS_SUCCESS)
        throw std::runtime_error(std::string("Cannot make a PNG: ") + cairo_status_to_string(status));
    return bytes;
}

std::vector<uint8_t> EncodeOpaquePng(const Bitmap& bitmap) {
    const Bytes rows = RowDifferences(bitmap);
    // First the room for the worst case; compress2 then puts the true length here, to which the
    // vector is cut.
    uLongf size = compressBound(rows.size());
    Bytes packed(size);
    if (compress2(packed.data(), &size, rows.data(), rows.size(), Z_BEST_SPEED) != Z_OK)
        throw std::runtime_error("Cannot pack a PNG");
    packed.resize(size);

    Bytes png{0x89, 'P', 'N', 'G', '\r', '\n', 0x1A, '\n'}, header;
    AppendNumber(header, static_cast<size_t>(bitmap.width));
    AppendNumber(header, static_cast<size_t>(bitmap.height));
    // The 2 stands for colour without alpha, which must agree with the three bytes a pixel in
    // RowDifferences.
    header.insert(header.end(), {8, 2, 0, 0, 0});  // eight bits for each of red, green and blue
    AppendChunk(png, "IHDR", header);
    AppendChunk(png, "IDAT", packed);
    AppendChunk(png, "IEND", {});
    return png;
}

std::optional<Bitmap> DecodePng(std::span<const uint8_t> bytes) {
    // Must come before the reading, because Take moves the start of this same span forward.
    if (IsTooLarge(bytes)) return std::nullopt;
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
