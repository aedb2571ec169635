/*
 * Alters a copy in several ways, gives it back, takes it again and expects the original content.
 */
#include "tests/ContentCopy.h"

#include <gtest/gtest.h>

#include <fstream>

#include "engine/data/Content.h"

TEST(ContentCopyTest, TheNextTestFindsWhatThisOneHasChangedAsItWas) {
    std::filesystem::path first;
    {
        const std::shared_ptr<ContentCopy> copy = ContentCopy::Take();
        first = copy->Path();
        EXPECT_NE(ContentCopy::Take()->Path(), first) << "somebody has it";
        // Overwriting leaves the folder's list of files as it was, so only the file's own date
        // tells of it.
        std::ofstream(first / "layers.json") << "{}";
        std::ofstream(first / "scenes/Mine.json") << "{}";
        std::filesystem::remove(first / "scenes/Home.json");
        std::filesystem::remove_all(first / "story");
        // Nested, so that the repair has to remove a folder that is not empty.
        std::filesystem::create_directories(first / "mine/too");
    }
    const std::shared_ptr<ContentCopy> copy = ContentCopy::Take();
    // A different folder would let the checks below pass without any repair.
    ASSERT_EQ(copy->Path(), first);
    EXPECT_EQ(engine::ReadContentFile(first / "layers.json").json,
              engine::ReadContentFile(SOURCE_FOLDER "/content/layers.json").json);
    for (const char* there : {"scenes/Home.json", "story"})
        EXPECT_TRUE(std::filesystem::exists(first / there)) << there;
    for (const char* gone : {"scenes/Mine.json", "mine"}) EXPECT_FALSE(std::filesystem::exists(first / gone)) << gone;
}
