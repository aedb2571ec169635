/*
 * Checks on real files that the log of the last run survives the next start, and that a folder has
 * one owner at a time. Both work by lifetime, so each scope stands for one run of a program.
 */
#include "engine/storage/LogFile.h"

#include <gmock/gmock.h>

#include "engine/storage/FolderClaim.h"
#include "tests/TemporaryFolder.h"

namespace engine {

static std::string TextOf(const std::filesystem::path& file) {
    std::ifstream stream(file);
    return {std::istreambuf_iterator<char>(stream), {}};
}

TEST(LogFileTest, KeepsThisRunAndTheOneBefore) {
    const TemporaryFolder folder;
    for (const char* run : {"first", "second", "third"}) {
        const LogFile log(folder.Path());
        Log::Error(run);
    }
    // MatchesRegex must match the whole text, so a line left from an earlier run would fail here.
    EXPECT_THAT(TextOf(folder.Path() / "log.txt"), testing::MatchesRegex("0\\.[0-9]+ Error: third\n"));
    EXPECT_THAT(TextOf(folder.Path() / "log-before.txt"), testing::HasSubstr("second"));
}

TEST(FolderClaimTest, OneProgramAtATime) {
    const TemporaryFolder folder;
    {
        const FolderClaim first(folder.Path());
        EXPECT_FALSE(first.IsTaken());
        EXPECT_TRUE(FolderClaim(folder.Path()).IsTaken());
    }
    EXPECT_FALSE(FolderClaim(folder.Path()).IsTaken());
}

}  // namespace engine
