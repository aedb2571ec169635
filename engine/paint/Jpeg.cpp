#include "engine/paint/Jpeg.h"

#include <csetjmp>
#include <cstdio>

#include <jpeglib.h>

namespace engine {

namespace {

// A picture may come in passes, each finer than the one before. Cameras and editors make a dozen at most; each takes
// as long as all pixels do, however few bytes it has.
constexpr int mostScans = 30;

// The library reports errors by a jump, which must not skip the end of any C++ object. So what jumps owns none.
struct JpegReader {
    jpeg_decompress_struct file{};
    jpeg_error_mgr errors{};
    jpeg_progress_mgr progress{};
    jmp_buf broken{};

    static void Leave(j_common_ptr file) { longjmp(static_cast<JpegReader*>(file->client_data)->broken, 1); }
    static void KeepSilent(j_common_ptr) {}
    static void CountScans(j_common_ptr file) {
        if (reinterpret_cast<j_decompress_ptr>(file)->input_scan_number > mostScans) Leave(file);
    }

    bool Begin(std::span<const uint8_t> bytes) {
        file.err = jpeg_std_error(&errors);
        errors.error_exit = Leave;
        errors.output_message = KeepSilent;
        file.client_data = this;
        if (setjmp(broken)) return false;
        jpeg_create_decompress(&file);
        progress.progress_monitor = CountScans;
        file.progress = &progress;
        jpeg_mem_src(&file, bytes.data(), bytes.size());
        if (jpeg_read_header(&file, TRUE) != JPEG_HEADER_OK) return false;
        if (size_t(file.image_width) * file.image_height > Bitmap::mostPixelsRead) return false;  // takes no memory yet
        file.out_color_space = JCS_EXT_RGBA;
        return jpeg_start_decompress(&file);
    }

    bool Read(uint8_t* pixels) {
        if (setjmp(broken)) return false;
        while (file.output_scanline < file.output_height) {
            JSAMPROW row = pixels + size_t(file.output_scanline) * file.output_width * 4;
            jpeg_read_scanlines(&file, &row, 1);
        }
        return jpeg_finish_decompress(&file) && errors.num_warnings == 0;  // a warning means that bytes are missing
    }

    ~JpegReader() { jpeg_destroy_decompress(&file); }
};

}  // namespace

std::optional<Bitmap> DecodeJpeg(std::span<const uint8_t> bytes) {
    JpegReader reader;
    if (!reader.Begin(bytes)) return std::nullopt;
    Bitmap picture(int(reader.file.output_width), int(reader.file.output_height));
    return reader.Read(picture.pixels.data()) ? std::optional(std::move(picture)) : std::nullopt;
}

}  // namespace engine
