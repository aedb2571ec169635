/*
 * Runs DataFolder on real files: what is written must come back byte for byte, a failed write must
 * change nothing, and a name must not lead outside the folder. Each test makes its own
 * TemporaryFolder, so they share no files. Failures show in the return values and, in the first
 * test, also in the log, which is redirected just around the failing writes.
 */
#include "engine/storage/DataFolder.h"

#include <gtest/gtest.h>

#include "engine/core/Log.h"
#include "tests/TemporaryFolder.h"

namespace engine {

TEST(DataFolder, KeepsFilesWhole) {
    TemporaryFolder temporary;
    DataFolder folder(temporary.Path() / "new" / "folder");
    // The length is given because the zero byte would end a C string after six bytes and hide a
    // store that cuts binary data short.
    const std::string picture("\x89PNG\r\n\0\x1A", 8);
    EXPECT_EQ(folder.Read("Photos/3.png"), std::nullopt);
    ASSERT_TRUE(folder.Write("Photos/3.png", "first"));
    ASSERT_TRUE(folder.Write("Photos/3.png", picture));
    EXPECT_EQ(folder.Read("Photos/3.png"), picture);

    // A write that fails leaves the old file and nothing beside it.
    std::vector<std::string> lines;
    auto previous = Log::Redirect([&](Log::Level, std::string_view line) { lines.emplace_back(line); });
    EXPECT_FALSE(folder.Write("Photos", "a file in the place of a folder"));
    EXPECT_FALSE(folder.Write("Photos/3.png/4.png", "a folder in the place of a file"));
    Log::Redirect(previous);
    EXPECT_EQ(lines,
              (std::vector{"Cannot write " + (folder.Path() / "Photos").string() + ": Is a directory",
                           "Cannot write " + (folder.Path() / "Photos/3.png/4.png").string() + ": Not a directory"}));
    EXPECT_EQ(folder.Read("Photos/3.png"), picture);
    // Folders count too: Photos, Photos/3.png and device-id make 3, so a half-written file left
    // behind would make 4.
    EXPECT_EQ(std::distance(std::filesystem::recursive_directory_iterator(folder.Path()), {}), 3);  // with device-id
}

TEST(DataFolder, NoNameLeadsOutOfIt) {
    TemporaryFolder temporary;
    DataFolder folder(temporary.Path());
    EXPECT_EQ(folder.PathOf("CVNetCache/a..b_c"), temporary.Path() / "CVNetCache/a..b_c");
    for (std::string_view name : {std::string_view(""), std::string_view("."), std::string_view(".."),
                                  std::string_view("../x"), std::string_view("a/../../x"), std::string_view("/etc/x"),
                                  std::string_view("a/"), std::string_view("a\0b", 3)}) {
        EXPECT_EQ(folder.PathOf(name), std::nullopt) << name;
        EXPECT_FALSE(folder.Write(name, "x"));
        EXPECT_EQ(folder.Read(name), std::nullopt);
    }
}

TEST(DataFolder, EachFolderIsOneDevice) {
    TemporaryFolder temporary;
    // Every line builds a new DataFolder, so an equal id can't come from memory kept in the
    // object.
    const std::string id = DataFolder(temporary.Path() / "a").DeviceId();
    EXPECT_EQ(id.size(), 32u);
    EXPECT_EQ(DataFolder(temporary.Path() / "a").DeviceId(), id);
    EXPECT_NE(DataFolder(temporary.Path() / "b").DeviceId(), id);
}

TEST(DataFolder, StandsWhereTheSystemKeepsData) {
    TemporaryFolder temporary;
    setenv("XDG_DATA_HOME", temporary.Path().c_str(), 1);
    // The slash at the end matters: std::filesystem holds paths with and without it to be unequal.
    EXPECT_EQ(DataFolder(DataFolder::Standard("whiskerholm")).Path(), temporary.Path() / "whiskerholm/");
    unsetenv("XDG_DATA_HOME");
}

}  // namespace engine
