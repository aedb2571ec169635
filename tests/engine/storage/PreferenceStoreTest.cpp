/*
 * Runs PreferenceStore on a real file and opens it again to see what truly reached the disk. The
 * fixture holds the folder, the path and an open store. Tests that fork or damage the file close
 * that store first, since a file in use is refused to a second one. Damage is made by overwriting
 * bytes, and a full disk by limiting the size of files.
 */
#include "engine/storage/PreferenceStore.h"

#include <gtest/gtest.h>
#include <sys/mman.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <atomic>
#include <csignal>
#include <fstream>
#include <sstream>

#include "engine/core/Log.h"
#include "tests/TemporaryFolder.h"

namespace engine {

class PreferenceStoreTest : public testing::Test {
protected:
    // Closes the store without a commit, as a killed game would, and opens the file again.
    void Reopen() {
        // The old store has to go first: make_unique alone would open the file while the old store
        // still holds it, and that throws.
        store.reset();
        store = std::make_unique<PreferenceStore>(file);
    }

    // The order counts: file needs folder, and store needs file. They are destroyed in reverse, so
    // the store closes before its folder goes.
    TemporaryFolder folder;
    const std::filesystem::path file = folder.Path() / "preferences.db";
    std::unique_ptr<PreferenceStore> store = std::make_unique<PreferenceStore>(file);
};

TEST_F(PreferenceStoreTest, GivesBackWhatWasCommittedWithItsType) {
    // Ten bytes: the ï takes two in UTF-8, so the first word has 6, then come the zero and the 3
    // of cat.
    const std::string text("naïve\0cat", 10);
    store->SetInt("int", std::numeric_limits<int>::min());
    store->SetFloat("float", 0.1f);
    store->SetFloat("whole", 2);
    store->SetFloat("nan", std::nanf(""));
    store->SetString("text", text);
    store->SetString("empty", "");
    store->SetInt("retyped", 12);
    store->SetString("retyped", "12");
    store->SetInt("deleted", 1);
    ASSERT_TRUE(store->Commit());
    store->DeleteKey("deleted");
    ASSERT_TRUE(store->Commit());
    store->SetInt("int", 0);  // never committed
    Reopen();

    // Seven keys are left: int, float, whole, nan, text, empty and retyped, which counts once
    // although it was set twice.
    EXPECT_EQ(store->Values().size(), 7u);
    EXPECT_EQ(store->GetInt("int"), std::numeric_limits<int>::min());
    EXPECT_EQ(store->GetFloat("float"), 0.1f);
    EXPECT_EQ(store->GetFloat("whole"), 2);
    EXPECT_TRUE(std::isnan(store->GetFloat("nan")));
    EXPECT_EQ(store->GetString("text"), text);
    EXPECT_EQ(store->GetString("empty", "default"), "");
    EXPECT_EQ(store->GetString("retyped"), "12");

    // A value is never converted on reading: retyped holds the string "12", so GetInt gives the
    // default 5 and not 12. Even the float 2 is no int.
    EXPECT_EQ(store->GetInt("retyped", 5), 5);
    EXPECT_EQ(store->GetInt("whole", 5), 5);
    EXPECT_EQ(store->GetFloat("int", 5), 5);
    EXPECT_EQ(store->GetString("int", "default"), "default");
    EXPECT_FALSE(store->HasKey("deleted"));

    store->DeleteAll();
    store->SetInt("int", 3);
    ASSERT_TRUE(store->Flush());
    Reopen();
    EXPECT_EQ(store->Values(), (PreferenceStore::ValueMap{{"int", 3}}));
}

// Each transaction gives all keys the same number and then tells it through shared memory, so whatever moment the
// kill hits, the file must hold that number or the next one, and the same for all keys.
TEST_F(PreferenceStoreTest, KilledGameLosesNoCommitAndTearsNone) {
    // The child opens the file itself, and an open store must not be carried across a fork.
    store.reset();
    // MAP_SHARED lets the parent see what the child writes. Ordinary memory is copied by fork, so
    // the parent would wait for a number that never changes.
    void* shared = mmap(nullptr, sizeof(std::atomic<int>), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    auto& committed = *new (shared) std::atomic<int>(0);
    const std::string keys[] = {"coins", "gems", "cats", "rooms"};

    // Runs in the child and never returns. Because of noexcept, an exception ends the child at
    // once instead of unwinding into its copy of the test runner.
    auto play = [&]() noexcept {
        PreferenceStore game(file);
        for (int number = committed + 1; true; ++number) {
            for (const std::string& key : keys) game.SetInt(key, number);
            // The length follows from the number, so it can be checked after the kill: 50 gives
            // 1850, and 300 gives 11100 % 9000 = 2100.
            game.SetString("story", std::string(size_t(number) * 37 % 9000, 'm'));
            if (!game.Commit()) std::abort();
            committed = number;
        }
    };

    for (int killAt = 50; killAt <= 1000; killAt += 50) {
        pid_t game = fork();
        if (game == 0) play();
        bool ended = false;
        while (committed < killAt && !ended) ended = waitpid(game, nullptr, WNOHANG) != 0;
        // waitpid with WNOHANG gives 0 as long as the child runs. Anything else means that it
        // ended by itself, for example by the abort after a failed commit, and the loop would wait
        // forever.
        ASSERT_FALSE(ended);
        kill(game, SIGKILL);
        // Waits until the child is really gone, and with it its hold on the file, before the
        // survivor opens it.
        waitpid(game, nullptr, 0);

        PreferenceStore survivor(file);
        int number = survivor.GetInt("coins");
        ASSERT_GE(number, killAt);
        // One more than committed is right too: the kill may fall between the return of Commit and
        // the line that tells the number.
        ASSERT_TRUE(number == committed || number == committed + 1) << number << " after " << committed;
        for (const std::string& key : keys) ASSERT_EQ(survivor.GetInt(key), number) << key;
        ASSERT_EQ(survivor.GetString("story").size(), size_t(number) * 37 % 9000);
        // The next child starts at committed + 1, so it goes on from what the file holds.
        committed = number;
    }
    munmap(shared, sizeof(std::atomic<int>));
}

TEST_F(PreferenceStoreTest, KeepsADamagedFileAsideAndBeginsEmpty) {
    for (int i = 0; i < 1000; ++i) store->SetInt("key" + std::to_string(i), i);
    ASSERT_TRUE(store->Commit());
    store.reset();
    const auto size = std::filesystem::file_size(file);
    // With more than three pages, overwriting the last 4096 bytes leaves the beginning of the file
    // whole. That makes the first damage another case than the second, which hits the beginning.
    ASSERT_GT(size, 3 * 4096u);

    auto damage = [&](auto place, size_t length) {
        // Opening for reading as well as writing keeps the content; writing alone would empty the
        // file.
        std::fstream stream(file, std::ios::in | std::ios::out | std::ios::binary);
        stream.seekp(static_cast<std::streamoff>(place));
        stream << std::string(length, '?');
    };
    std::vector<std::string> lines;
    auto previous = Log::Redirect([&](Log::Level, std::string_view line) { lines.emplace_back(line); });
    damage(size - 4096, 4096);  // one page in the middle of the values
    Reopen();
    EXPECT_TRUE(store->Values().empty());
    store->SetInt("new", 1);
    ASSERT_TRUE(store->Commit());
    store.reset();
    damage(0, 100);  // not a database at all
    Reopen();
    EXPECT_TRUE(store->Values().empty());
    Log::Redirect(previous);

    EXPECT_EQ(lines.size(), 2u);
    // The damage overwrote bytes without changing the length, so an equal size shows that the
    // whole file was set aside. The second one gets the next number and doesn't replace the first.
    EXPECT_EQ(std::filesystem::file_size(file.string() + ".damaged-1"), size);
    EXPECT_TRUE(std::filesystem::exists(file.string() + ".damaged-2"));
}

// Some damage leaves all values readable, and would lose those that come.
TEST_F(PreferenceStoreTest, TakesItsValuesToANewFileWhenTheOldCantBeWritten) {
    for (int i = 0; i < 1000; ++i) store->SetInt("key" + std::to_string(i), i);
    ASSERT_TRUE(store->Flush());
    store.reset();
    std::stringstream sound;
    sound << std::ifstream(file, std::ios::binary).rdbuf();

    const struct {
        const char* what;
        size_t place;
        char byte;
    } cases[] = {{"only a newer version may write", 18, 3},
                 {"a key in the wrong place", sound.str().find("key500"), 'a'}};
    auto previous = Log::Redirect([](Log::Level, std::string_view) {});
    for (const auto& [what, place, byte] : cases) {
        SCOPED_TRACE(what);
        std::string damaged = sound.str();
        damaged.at(place) = byte;
        std::ofstream(file, std::ios::binary) << damaged;
        Reopen();
        EXPECT_EQ(store->Values().size(), 1000u);
        store->SetInt("key700", -1);
        store->DeleteKey("key600");
        EXPECT_TRUE(store->Commit());
        // A copy, since Reopen destroys the store it came from. It holds 999 values, with key700
        // changed and key600 gone.
        const PreferenceStore::ValueMap values = store->Values();
        Reopen();
        EXPECT_EQ(store->Values(), values);
        store.reset();
    }
    Log::Redirect(previous);
    std::stringstream kept;
    kept << std::ifstream(file.string() + ".damaged-2", std::ios::binary).rdbuf();
    EXPECT_EQ(kept.str().size(), sound.str().size());
}

TEST_F(PreferenceStoreTest, FullDiskIsToldOnceAndTriedAgain) {
    store->SetInt("before", 1);
    ASSERT_TRUE(store->Commit());
    std::vector<std::string> lines;
    auto previous = Log::Redirect([&](Log::Level, std::string_view line) { lines.emplace_back(line); });
    // A limit on the size of files fails writes as a full disk does.
    rlimit normal;
    getrlimit(RLIMIT_FSIZE, &normal);
    // Only the soft limit is lowered. A lowered hard limit could not be raised again without
    // privileges.
    const rlimit full{8192, normal.rlim_max};
    // By default this signal kills the process. Ignored, it lets the write fail with an error that
    // the store can report.
    auto signalBefore = signal(SIGXFSZ, SIG_IGN);
    setrlimit(RLIMIT_FSIZE, &full);
    store->SetString("photo", std::string(50'000, 'p'));
    EXPECT_FALSE(store->Commit());
    EXPECT_FALSE(store->Flush());
    setrlimit(RLIMIT_FSIZE, &normal);
    signal(SIGXFSZ, signalBefore);
    Log::Redirect(previous);

    // Two attempts failed but one line was logged. The photo stayed in memory, so the next Commit
    // can write it without another SetString.
    EXPECT_EQ(lines.size(), 1u);
    EXPECT_EQ(store->GetString("photo").size(), 50'000u);
    EXPECT_TRUE(store->Commit());
    Reopen();
    EXPECT_EQ(store->GetString("photo").size(), 50'000u);
    EXPECT_EQ(store->GetInt("before"), 1);
}

TEST_F(PreferenceStoreTest, RefusesAFileInUseOrOutOfReach) {
    store->SetInt("key", 1);
    ASSERT_TRUE(store->Commit());
    // The fixture's store still has the file open, which is why this one is refused. Opening it
    // again below shows that the refusal did no harm.
    EXPECT_THROW(PreferenceStore{file}, std::runtime_error);
    EXPECT_THROW(PreferenceStore{folder.Path() / "missing" / "preferences.db"}, std::runtime_error);
    Reopen();
    EXPECT_EQ(store->GetInt("key"), 1);
}

}  // namespace engine
