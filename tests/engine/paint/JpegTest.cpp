/*
 * Makes grey JPEGs in memory with libjpeg and checks that the decoder takes a small one, but
 * refuses one with very many passes or very many pixels.
 */
#include "engine/paint/Jpeg.h"

#include <cstdio>
#include <cstdlib>

#include <gtest/gtest.h>
#include <jpeglib.h>

namespace engine {
namespace {

// A grey picture in two passes, the second of which comes so many times.
std::vector<uint8_t> GreyJpeg(int size, int times) {
    jpeg_compress_struct file{};
    jpeg_error_mgr errors{};
    file.err = jpeg_std_error(&errors);
    jpeg_create_compress(&file);
    unsigned char* bytes = nullptr;
    unsigned long length = 0;
    jpeg_mem_dest(&file, &bytes, &length);
    file.image_width = file.image_height = static_cast<JDIMENSION>(size);
    file.input_components = 1;
    file.in_color_space = JCS_GRAYSCALE;
    jpeg_set_defaults(&file);
    // The first pass holds coefficient 0 of each block, the second coefficients 1 to 63.
    constexpr jpeg_scan_info passes[] = {{1, {0}, 0, 0, 0, 0}, {1, {0}, 1, 63, 0, 0}};
    file.scan_info = passes;
    file.num_scans = 2;
    jpeg_start_compress(&file, TRUE);
    std::vector<uint8_t> row(static_cast<size_t>(size), 128);
    for (uint8_t* pixels = row.data(); file.next_scanline < file.image_height;) jpeg_write_scanlines(&file, &pixels, 1);
    jpeg_finish_compress(&file);
    jpeg_destroy_compress(&file);
    std::vector<uint8_t> jpeg(bytes, bytes + length);
    // libjpeg allocated this buffer with malloc and leaves it to the caller, so it is copied and
    // then freed.
    std::free(bytes);

    constexpr uint8_t passBegins[] = {0xFF, 0xDA};
    // The last marker begins the second pass. The final two bytes, which end the file, are left
    // out of the copy, and the copies go in before them. With 5 times, four copies join the one
    // already there.
    const auto last = std::find_end(jpeg.begin(), jpeg.end(), std::begin(passBegins), std::end(passBegins));
    const std::vector<uint8_t> pass(last, jpeg.end() - 2);
    for (int i = 1; i < times; ++i) jpeg.insert(jpeg.end() - 2, pass.begin(), pass.end());
    return jpeg;
}

TEST(Jpeg, TakesOnlyWhatTheGameCanNeed) {
    const std::optional<Bitmap> grey = DecodeJpeg(GreyJpeg(16, 5));
    ASSERT_TRUE(grey);
    EXPECT_EQ(grey->pixels[0], 128);
    EXPECT_FALSE(DecodeJpeg(GreyJpeg(16, 1000))) << "each pass takes time, however few bytes it has";
    EXPECT_FALSE(DecodeJpeg(GreyJpeg(5000, 1)));
}

}  // namespace
}  // namespace engine
