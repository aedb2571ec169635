/*
 * Sends small bitmaps through the PNG writer and reader, by file and in memory, and checks that
 * missing, cut or oversized pictures give no bitmap while a failed write throws.
 */
#include "engine/paint/Png.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

Bitmap FourColors() {
    Bitmap bitmap(2, 2);
    // Alpha runs through 255, 128, 64 and 0, so a loss in half or fully transparent pixels would
    // show.
    bitmap.pixels = {255, 0, 0, 255, 0, 128, 0, 128, 3, 2, 1, 64, 0, 0, 0, 0};
    return bitmap;
}

TEST(Png, KeepsEveryPixelThroughAFile) {
    const std::filesystem::path path = std::filesystem::path(testing::TempDir()) / "PngKeepsEveryPixel.png";
    WritePng(FourColors(), path);
    const std::optional<Bitmap> read = ReadPng(path);
    // Removed before the checks, so a failing one leaves no file behind.
    std::filesystem::remove(path);
    ASSERT_TRUE(read);
    EXPECT_EQ(read->width, 2);
    EXPECT_EQ(read->height, 2);
    EXPECT_EQ(read->pixels, FourColors().pixels);
}

TEST(Png, SaysWhenThereIsNoPicture) {
    EXPECT_FALSE(ReadPng("no/such/file.png"));
    std::vector<uint8_t> cut = EncodePng(FourColors());
    cut.resize(cut.size() / 2);
    EXPECT_FALSE(DecodePng(cut));
    EXPECT_FALSE(ReadPng(testing::TempDir())) << "the disk says no";
    EXPECT_FALSE(DecodePng(EncodeOpaquePng(Bitmap(4200, 4200)))) << "no screen is as large";
    EXPECT_THROW(WritePng(FourColors(), "no/such/folder/file.png"), std::runtime_error);
}

}  // namespace
}  // namespace engine
