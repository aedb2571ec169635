/*
 * Feeds word lists to Arguments::Read and checks the fields it fills, or the message of the
 * exception it throws.
 */
#include "game/Arguments.h"

#include <gmock/gmock.h>

namespace game {

TEST(ArgumentsTest, ReadsWhatThePlayerWrote) {
    const Arguments read =
        Arguments::Read({"--data", "/tmp/cats", "--server", "http://here", "--hidden", "--seconds", "2.5"});
    EXPECT_EQ(read.engine.dataFolder, "/tmp/cats");
    EXPECT_EQ(read.server, "http://here");
    EXPECT_TRUE(read.engine.display->hidden);
    EXPECT_EQ(read.seconds, 2.5);
    EXPECT_TRUE(Arguments::Read({"--help"}).wantsHelp);
}

TEST(ArgumentsTest, NamesWhatIsWrong) {
    // Words, and what the message must name. An option is not taken as the value of the one before
    // it, and 0 is looked for with its quotes, since a bare 0 might turn up elsewhere.
    const std::pair<std::vector<std::string>, const char*> wrong[] = {
        {{"--bogus"}, "--bogus"},      {{"10"}, "10"},
        {{"--data"}, "--data"},        {{"--data", "--hidden"}, "--data"},
        {{"--seconds", "ten"}, "ten"}, {{"--seconds", "10s"}, "10s"},
        {{"--seconds", "0"}, "\"0\""}, {{"--seconds", "nan"}, "nan"},
    };
    // The try is the loop's body, so one wrong case doesn't keep the others from being tried.
    for (const auto& [words, named] : wrong) try {
            Arguments::Read(words);
            ADD_FAILURE() << words.front() << " was taken";
        } catch (const std::invalid_argument& error) {
            EXPECT_THAT(error.what(), testing::HasSubstr(named));
        }
}

}  // namespace game
