/*
 * Checks CVUserData on one device, without a back end: reading and writing typed values, noting
 * the changes for the next save, and what is left after a kill. Restart drops the engine and opens
 * a new one on the same temporary folder, so a test finds again only what had reached the disk.
 * Tests change values through CVUserData, then compare three views: its own getters, the raw store
 * behind it, and the pending changes in the record. Some write to the store directly, to imitate
 * values or damage that CVUserData has not seen.
 */
#include "game/netclient/userdata/CVUserData.h"

#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/data/TimeZone.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/netclient/transport/CVNetSettings.h"
#include "game/netclient/userdata/ByItself.h"
#include "game/netclient/userdata/PrefsPorter.h"
#include "game/netclient/userdata/UserDataKeys.h"
#include "tests/TemporaryFolder.h"

namespace game {

using engine::DateTime;
using engine::TimeSpan;
using testing::UnorderedElementsAre;

namespace {
// The using declaration makes Local public here, which gives the tests the record behind
// CVUserData's static methods.
struct Inside : CVUserData {
    using CVUserData::Local;
};
}  // namespace

class CVUserDataTest : public testing::Test {
protected:
    CVUserDataTest() { Restart(); }
    ~CVUserDataTest() override {
        // The engine goes first, while the listener that fills errors is still in place. The
        // former listener and the default time zone are then put back, because both outlast the
        // test.
        run.reset();
        engine::Log::Redirect(before);
        engine::TimeZone::Set({});
    }

    // As if the game had been killed after its last frame.
    void Restart() {
        run.reset();
        run.emplace(engine::Engine::Options{.dataFolder = folder.Path()});
    }
    engine::PreferenceStore& Store() { return *run->preferences; }
    static const CVRequestUserDataChanges& Pending() { return Inside::Local().record.pending; }

    TemporaryFolder folder;
    std::string errors;
    // As a member initializer this runs before the constructor's body calls Restart, so errors of
    // the first start are caught too. It uses errors, which therefore has to be declared above it.
    engine::Log::Listener before = engine::Log::Redirect([this](engine::Log::Level level, std::string_view text) {
        if (level == engine::Log::Level::Error) errors += std::string(text) + "\n";
    });
    std::optional<engine::Engine> run;
};

TEST_F(CVUserDataTest, ReadsAndWritesEveryKindOfValue) {
    // A fixed offset with a half hour makes the result independent of the machine's time zone and
    // shows whether minutes are converted.
    engine::TimeZone::Set([](const DateTime&) { return TimeSpan::FromHours(5.5); });
    const DateTime noon(2024, 2, 29, 12, 0, 1, DateTime::Kind::Local);
    CVUserData::SetBool("bool", true);
    CVUserData::SetLong("long", -5'000'000'000);
    CVUserData::SetStringArray("list", {"a", "", "b"}, "::");
    CVUserData::SetDateTime("noon", noon);
    CVUserData::SetDateTime("never", DateTime());
    CVUserData::SetDateTime("end", DateTime::Max(DateTime::Kind::Local));
    CVUserData::SetJsonObject("packed", std::vector<int>{1, 2});
    CVUserData::SetString("plain", "[3]");
    CVUserData::SetString("text", "12");
    CVUserData::SetString("word", "abc");
    CVUserData::SetInt("two", 2);

    EXPECT_TRUE(CVUserData::GetBool("bool"));
    EXPECT_FALSE(CVUserData::GetBool("two")) << "only 1 is true";
    EXPECT_EQ(CVUserData::GetLong("long"), -5'000'000'000);
    EXPECT_EQ(CVUserData::GetStringArray("list", "::"), (std::vector<std::string>{"a", "", "b"}));
    // Splitting a missing text gives one empty part, not an empty list.
    EXPECT_EQ(CVUserData::GetStringArray("none", "::"), std::vector<std::string>{""});
    // Dates are kept as UTC text: 12:00:01 local time less 5:30 is 06:30:01.
    EXPECT_EQ(CVUserData::GetString("noon"), "02/29/2024 06:30:01");
    EXPECT_EQ(CVUserData::GetDateTime("noon"), noon);
    // A stored "never" is a value of its own, so the default does not replace it, whereas a text
    // that is no date gives the default.
    EXPECT_TRUE(CVUserData::GetDateTime("never", noon).IsNever());
    EXPECT_EQ(CVUserData::GetDateTime("end"), DateTime::Max());
    EXPECT_EQ(CVUserData::GetDateTime("word", noon), noon);
    EXPECT_EQ(CVUserData::GetJsonObject<std::vector<int>>("packed"), (std::vector<int>{1, 2}));
    // JSON that was set as an ordinary string is read as well; text that is no JSON gives the
    // default, here {9}.
    EXPECT_EQ(CVUserData::GetJsonObject<std::vector<int>>("plain"), std::vector<int>{3});
    EXPECT_EQ(CVUserData::GetJsonObject<std::vector<int>>("word", {9}), std::vector<int>{9});
    // A number kept as text is converted when read; a word gives the default, as a missing key
    // does.
    EXPECT_EQ(CVUserData::GetInt("text"), 12);
    EXPECT_EQ(CVUserData::GetInt("word", 7), 7);
    EXPECT_EQ(CVUserData::GetInt("none", 7), 7);
}

TEST_F(CVUserDataTest, TheLastValueOfAKeyIsItsOnlyChange) {
    CVUserData::SetInt("key", 5);
    CVUserData::SetInt("key", 5);
    // A new type moves the key instead of adding a second entry: the integer 5 leaves the pending
    // changes when "five" comes in.
    CVUserData::SetString("key", "five");
    EXPECT_EQ(CVUserData::PendingChangesCount(), 1);
    EXPECT_EQ(Pending().changes.GetString("key"), "five");

    CVUserData::DeleteKey("key");
    // Deleting a key that does not exist leaves no note for the back end.
    CVUserData::DeleteKey("unknown");
    EXPECT_THAT(Pending().deleteKeys, UnorderedElementsAre("key"));
    EXPECT_FALSE(Store().HasKey("key"));
    // Setting the key again takes back the noted deletion, so it counts as one change and not two.
    CVUserData::SetInt("key", 6);
    EXPECT_EQ(Pending().deleteKeys, std::vector<std::string>());
    EXPECT_EQ(CVUserData::PendingChangesCount(), 1);
}

TEST_F(CVUserDataTest, TakesKeysOfUpTo64Characters) {
    std::string key = "cat \U0001F408 ";  // one character that counts as two
    // Lengths are counted in UTF-16 units: "cat " has 4, the animal 2 and the space 1, so 57 more
    // make 64. In UTF-8 bytes the key has 66 and would already be too long.
    key.append(64 - 7, 'x');
    CVUserData::SetInt(key, 1);
    EXPECT_TRUE(CVUserData::HasKey(key));
    EXPECT_EQ(errors, "");
    // The 65th unit: the key is refused with an error and reaches neither the tracked keys nor the
    // store.
    key += "x";
    CVUserData::SetInt(key, 1);
    EXPECT_FALSE(CVUserData::HasKey(key));
    EXPECT_FALSE(Store().HasKey(key));
    EXPECT_NE(errors, "");
}

TEST_F(CVUserDataTest, ValuesAndWhatTheyMeanForTheBackEndReachTheDiskTogether) {
    CVUserData::SetInt("coins", 4);
    CVUserData::SetInt("gone", 4);
    CVUserData::Save();
    // Emptied so that the pending changes found at the end can only come from what follows.
    Inside::Local().record.pending.ClearAll();
    CVUserData::Save();  // as if the back end had all this

    CVUserData::SetInt("coins", 5);
    CVUserData::SetFloat("volume", 0.1f);
    CVUserData::DeleteKey("gone");
    // The end of a frame writes values and pending changes without a call of Save().
    run->Frame(0.03);
    CVUserData::SetInt("coins", 6);  // lost with the frame
    Restart();
    EXPECT_EQ(CVUserData::GetInt("coins"), 5);
    EXPECT_TRUE(CVUserData::HasKey("volume"));
    EXPECT_FALSE(CVUserData::HasKey("gone"));
    // Integers and floats are compared as whole maps; the texts are not, since Save() adds some of
    // its own, such as the date.
    EXPECT_EQ(Pending().changes.integers, (std::map<std::string, int32_t>{{"coins", 5}}));
    EXPECT_EQ(Pending().changes.floats, (std::map<std::string, float>{{"volume", 0.1f}}));
    EXPECT_THAT(Pending().deleteKeys, UnorderedElementsAre("gone"));
}

TEST_F(CVUserDataTest, DeferredChangesReachTheDiskWithTheNextSave) {
    CVNetSettings settings = CVNetSettings::Instance();
    settings.deferPrefSaves = true;
    const auto restart = [&] {
        Restart();
        // The changed settings exist only in this copy, so each restarted game has to be given
        // them before it writes anything.
        CVNetSettings::SetInstance(settings);
    };
    restart();
    CVUserData::SetInt("coins", 5);
    CVUserData::SetInt("gone", 5);
    CVUserData::Save();

    // Deletes one key, changes the type of another and adds a third, so that every kind of change
    // has to wait together with the others.
    const auto trade = [] {
        CVUserData::DeleteKey("gone");
        CVUserData::SetString("coins", "6");
        CVUserData::SetFloat("volume", 0.5f);
    };
    trade();
    // Reads already see the waiting changes, including the text "6" read as a number, although the
    // disk still has the old values.
    EXPECT_EQ(CVUserData::GetInt("coins"), 6);
    EXPECT_EQ(CVUserData::GetInt("gone", 7), 7);
    EXPECT_FALSE(CVPlayerPrefs::HasKey("gone"));
    EXPECT_TRUE(CVPlayerPrefs::HasKey("volume"));
    // Coins are a text by now and the other integer is deleted, so a snapshot has no integers
    // left.
    EXPECT_EQ(CVUserData::HarvestLocalData().integers, (std::map<std::string, int32_t>{}));
    // With deferred saves the end of a frame writes none of the trade, and the restart goes back
    // to the state of the last Save().
    run->Frame(0.03);
    restart();
    EXPECT_EQ(CVUserData::GetInt("coins"), 5) << "all of it waits, or nothing";
    EXPECT_EQ(CVUserData::GetInt("gone"), 5);
    EXPECT_FALSE(CVUserData::HasKey("volume"));

    trade();
    CVUserData::Save();
    restart();
    EXPECT_EQ(CVUserData::GetString("coins"), "6");
    EXPECT_FALSE(CVUserData::HasKey("gone"));
    EXPECT_FALSE(Store().HasKey("gone"));
    EXPECT_EQ(CVUserData::GetFloat("volume"), 0.5f);
}

TEST_F(CVUserDataTest, KeepsItsBooksAsPlainJson) {
    CVUserData::SetInt("coins", 5);
    CVUserData::SetFloat("volume", 0.1f);
    CVUserData::DeleteKey("coins");
    // Writes the record alone. CVUserData::Save() would add the date and the app version to the
    // books and spoil the exact texts below.
    Inside::Local().Save();
    EXPECT_EQ(Store().GetString(TRACKED_KEYS_PREF), R"({"volume":1})");
    // The float is written as 0.1, without the further digits it would show if it were widened to
    // a double.
    EXPECT_EQ(Store().GetString(PENDING_CHANGES_KEY),
              R"({"changes":{"integers":{},"floats":{"volume":0.1},"strings":{}},)"
              R"("deleteKeys":["coins"],"fullReplace":false,"clientVersion":0})");
}

TEST_F(CVUserDataTest, SavingNotesWhenAndBegins) {
    EXPECT_FALSE(CVUserData::HasClientDataVersion());
    engine::Time::SetUtc(DateTime(2024, 5, 1, 10, 0, 0));
    CVUserData::Save();
    // There was no version before the first save. Saving makes it -1, which tells a device that
    // has saved from one that has not, even though no back end has given it a number.
    EXPECT_EQ(CVUserData::ClientDataVersion(), -1);
    EXPECT_EQ(CVUserData::GetString(LAST_DATE_SAVED_KEY), "05/01/2024 10:00:00");
    EXPECT_EQ(CVUserData::GetString(APP_VERSION_KEY), WHISKERHOLM_VERSION);
    Restart();
    EXPECT_EQ(CVUserData::ClientDataVersion(), -1) << "a save is on the disk at once";

    CVUserData::Save();
    CVUserData::DeleteAll(true);
    EXPECT_EQ(CVUserData::ClientDataVersion(), 0);
}

TEST_F(CVUserDataTest, DeletingAllNamesEveryKeyForTheBackEnd) {
    Store().SetString("CVNet_UserID", "ann");
    CVUserData::SetInt("coins", 5);
    CVUserData::SetInt("gone", 5);
    CVUserData::DeleteKey("gone");
    // Each tracked key becomes a noted deletion, and the deletion noted before is kept. The
    // player's id lies in the same store but is not tracked, so only DeleteAll(true) removes it.
    CVUserData::DeleteAll(false);
    EXPECT_THAT(Pending().deleteKeys, UnorderedElementsAre("coins", "gone"));
    EXPECT_TRUE(Store().HasKey("CVNet_UserID"));
    CVUserData::DeleteAll(true);
    EXPECT_FALSE(Store().HasKey("CVNet_UserID"));
}

TEST_F(CVUserDataTest, ASnapshotLeavesOutWhatIsNeitherStoredNorPending) {
    CVUserData::SetInt("kept", 1);
    CVUserData::SetInt("removed", 1);
    CVUserData::SetString("waiting", "x");
    Inside::Local().record.pending.ClearAll();
    // Goes around CVUserData, which still tracks the key. With no pending change either, there is
    // no value left to put in the snapshot.
    Store().DeleteKey("removed");
    CVUserData::SetString("waiting", "y");
    // This one is gone from the store too, but its pending change still has the value "y", which
    // the snapshot takes.
    Store().DeleteKey("waiting");
    const CVUserDataCollection all = CVUserData::HarvestLocalData();
    EXPECT_EQ(all.integers, (std::map<std::string, int32_t>{{"kept", 1}}));
    EXPECT_EQ(all.strings, (std::map<std::string, std::string>{{"waiting", "y"}}));

    // The store has no such key and reads it as 0. Skipping the write because the value seems
    // unchanged would leave the key missing.
    CVUserData::SetInt("removed", 0);
    EXPECT_TRUE(Store().HasKey("removed")) << "0 is a value, though a missing one reads the same";
}

TEST_F(CVUserDataTest, UnreadableBooksAreGatheredAnewFromTheValues) {
    CVUserData::SetInt("coins", 5);
    CVUserData::SetString("name", "Ann");
    CVUserData::Save();
    for (const char* book : {TRACKED_KEYS_PREF, PENDING_CHANGES_KEY, SAVE_IN_PROGRESS_PREF}) {
        SCOPED_TRACE(book);
        // With nothing pending, the changes found after the restart can only have been gathered
        // from the stored values.
        Inside::Local().record.pending.ClearAll();
        CVUserData::Save();
        // Planted next to the player's values, to show that gathering leaves the game's own
        // entries alone.
        Store().SetString("CVNet_UserID", "ann");
        Store().SetString("CVNet_Config_Data_AppVersion", "1.0");
        Store().SetString(book, "{\"half a te");
        // Brings the damaged text to the disk, where the next start finds it.
        run->Frame(0.03);
        errors.clear();
        Restart();
        EXPECT_TRUE(CVUserData::HasKey("coins"));
        EXPECT_FALSE(CVUserData::HasKey("CVNet_UserID"));
        EXPECT_EQ(CVUserData::TotalTrackedKeys(), 4);  // with the date and the version of the last save
        EXPECT_EQ(Pending().changes.GetInt("coins"), 5);
        EXPECT_EQ(Pending().changes.GetString("name"), "Ann");
        // The damaged text is moved to a key of its own, not thrown away, and the error is logged.
        EXPECT_EQ(Store().GetString(std::string(book) + "_Unreadable"), "{\"half a te");
        EXPECT_NE(errors, "");
    }
}

TEST_F(CVUserDataTest, TheBackEndDoesNotReachWhatBelongsToTheDevice) {
    CVUserDataCollection sent;
    sent.SetInt("coins", 5);
    // These keys are closed from both sides: data from the back end does not overwrite them, and
    // SetString does not make them tracked keys.
    for (const char* key : {USER_ID_KEY, USER_SECRET_KEY, PURCHASE_RECEIPTS_KEY}) {
        Store().SetString(key, "the device's");
        sent.SetString(key, "made up");
    }
    CVUserData::ReplaceWithRemoteData(sent, 3);
    EXPECT_EQ(CVUserData::GetInt("coins"), 5);
    for (const char* key : {USER_ID_KEY, USER_SECRET_KEY, PURCHASE_RECEIPTS_KEY}) {
        EXPECT_EQ(Store().GetString(key), "the device's");
        CVUserData::SetString(key, "the player's");
        EXPECT_FALSE(CVUserData::HasKey(key));
    }
}

TEST_F(CVUserDataTest, WhatTheHouseDoesByItselfIsNoNews) {
    const auto news = [] { return Inside::Local().record.News(); };
    CVUserData::SetInt("coins", 5);
    // Some settings do not count as news even when they are changed outside the scope below.
    CVUserData::SetInt("CV_MusicEnabled", 0);
    {
        // Changes made while this object lives do not make a key news. They do not take that mark
        // away either, so coins, set by the player before, stay news.
        const ByItself clockDoesIt;
        CVUserData::SetInt("coins", 6);
        CVUserData::SetInt("spins", 0);
        CVUserData::SetInt("rooms", 2);
    }
    EXPECT_THAT(news(), UnorderedElementsAre("coins")) << "the player had changed it before";
    run->Frame(0.03);
    // Which keys are news is part of what reaches the disk, so the restart must not turn spins and
    // rooms into news.
    Restart();
    EXPECT_THAT(news(), UnorderedElementsAre("coins"));
    // A later change outside the scope makes the key news after all, and so does deleting it.
    CVUserData::SetInt("spins", 1);
    CVUserData::DeleteKey("rooms");
    EXPECT_THAT(news(), UnorderedElementsAre("coins", "spins", "rooms"));
}

TEST_F(CVUserDataTest, TakesInWhatTheDeviceAloneHad) {
    // Written past CVUserData, so nothing is tracked or pending until RecoverPreferenceKey takes
    // the key in under the given type. A key the store does not have is not created.
    Store().SetInt("level", 7);
    Store().SetFloat("volume", 0.5f);
    PrefsPorter::RecoverPreferenceKey("level", ValueTypes::Int);
    PrefsPorter::RecoverPreferenceKey("volume", ValueTypes::Float);
    PrefsPorter::RecoverPreferenceKey("none", ValueTypes::String);
    EXPECT_EQ(Pending().changes.integers, (std::map<std::string, int32_t>{{"level", 7}}));
    EXPECT_EQ(Pending().changes.floats, (std::map<std::string, float>{{"volume", 0.5f}}));
    EXPECT_FALSE(CVUserData::HasKey("none"));
}

TEST(CVRequestUserDataChangesTest, MergingKeepsTheNewerChange) {
    CVRequestUserDataChanges older, newer;
    older.changes.SetInt("type", 1);
    older.changes.SetInt("deleted", 1);
    older.deleteKeys = {"back", "gone"};
    older.fullReplace = true;
    newer.changes.SetString("type", "one");
    newer.changes.SetInt("back", 2);
    newer.deleteKeys = {"deleted", "gone"};
    // The newer side wins for each key: "type" becomes a text and leaves the integers, "deleted"
    // loses its value, "back" loses its deletion, and "gone", deleted in both, is listed once.
    older.Merge(newer);
    EXPECT_EQ(older.changes.integers, (std::map<std::string, int32_t>{{"back", 2}}));
    EXPECT_EQ(older.changes.strings, (std::map<std::string, std::string>{{"type", "one"}}));
    EXPECT_THAT(older.deleteKeys, UnorderedElementsAre("deleted", "gone"));
    // Stays set although the newer changes do not ask for it; otherwise values the older ones
    // meant to clear would survive at the back end.
    EXPECT_TRUE(older.fullReplace);
}

TEST(CVUserDataCollectionTest, WritesItsValuesAsAPropertyList) {
    CVUserDataCollection data;
    data.SetInt("coins", 5);
    data.SetString("cats & dogs", "<3");
    const std::string plist = data.ConvertToPlist();
    // Entries are sorted by key across all types, so the text comes before the integer that was
    // set first. Special characters are escaped in keys as well as in values.
    EXPECT_NE(plist.find("\t<dict>\n\t\t<key>cats &amp; dogs</key>\n\t\t<string>&lt;3</string>\n"
                         "\t\t<key>coins</key>\n\t\t<integer>5</integer>\n\t</dict>\n</plist>"),
              plist.npos)
        << plist;
}

}  // namespace game
