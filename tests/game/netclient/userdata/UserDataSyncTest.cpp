// Plays a player's life with the sync: values change, saves get lost or half lost, other devices save in between,
// the game dies at any moment, or is installed anew. Whatever happens, no value may be lost, and nobody's values are
// replaced unasked.

#include "game/netclient/userdata/UserDataSync.h"

#include <random>

#include <gtest/gtest.h>

#include "engine/data/Format.h"
#include "game/netclient/userdata/UserDataKeys.h"

namespace game {

namespace {

using Values = std::map<std::string, std::string>;
using State = UserDataSync::State;
using Steps = UserDataSync::Steps;

// Turns typed values into one map of texts, which can be compared as a whole and shows every key
// when a check fails.
Values Of(const CVUserDataCollection& data) {
    Values values;
    data.ForEach([&](const std::string& key, const auto& value) { values[key] = engine::FormatValue(value).Text(); });
    return values;
}

// Keeps only the keys that IsNews accepts, for a comparison in which the other values may differ.
Values News(const CVUserDataCollection& data) {
    Values news = Of(data);
    std::erase_if(news, [](const auto& value) { return !IsNews(value.first); });
    return news;
}

// Says what a set of changes means, for the back end and for Check alike. The order matters:
// clearing comes first and new values last, so a key that is both deleted and set ends up set.
void Apply(CVUserDataCollection& data, const CVRequestUserDataChanges& changes) {
    if (changes.fullReplace) data.Clear();
    for (const std::string& key : changes.deleteKeys) data.Remove(key);
    changes.changes.ForEach([&](const std::string& key, const auto& value) { data.Set(key, value); });
}

// The back end as the game knows it: every save makes a new version of a player's values.
struct Server {
    std::map<std::string, std::vector<CVUserDataCollection>> versions;  // by player; the first one is empty
    std::map<std::string, int> lastInstallation;                        // which saved last; 0 for other devices

    // Adds the empty version 0 at first use, so the list has a last element and a version number
    // is also the index of its values.
    std::vector<CVUserDataCollection>& Of(const std::string& user) {
        auto& all = versions[user];
        if (all.empty()) all.emplace_back();
        return all;
    }
    int Version(const std::string& user) { return static_cast<int>(Of(user).size()) - 1; }

    CVUserDataResponse Load(const std::string& user) { return {Of(user).back(), Version(user)}; }
    CVUserDataResponse Save(const std::string& user, const CVRequestUserDataChanges& changes, int installation) {
        // A player's first save is taken with any version. Later ones must build on the current
        // version or replace everything: a save made from version 3 is refused when the back end
        // is at 4.
        const bool fits = Version(user) == 0 || Version(user) == changes.clientVersion || changes.fullReplace;
        // A refused save changes nothing and is answered with the current values; an accepted one
        // is answered without data. The sync tells the two apart by that.
        if (!fits) return Load(user);
        CVUserDataCollection next = Of(user).back();
        Apply(next, changes);
        Of(user).push_back(next);
        lastInstallation[user] = installation;
        return {std::nullopt, Version(user)};
    }
};

// Plays random moments of one device and checks the balance after each. The member now is the
// memory of the running game and disk is what a kill leaves; UserDataSync works on now.record and
// returns Steps, which Do carries out in the game's place. At most one request is under way, and
// one that was given up waits in late. The dice depend on the seed alone, so a failing life can be
// played again.
class Life {
public:
    explicit Life(unsigned seed) : random(seed) { Start(); }

    void Live(int moments) {
        for (int i = 0; i < moments && !testing::Test::HasFailure(); ++i) {
            Moment();
            Check();
        }
        Settle();
    }

private:
    // All that a kill leaves.
    struct Disk {
        SyncRecord record;
        CVUserDataCollection values;
    };
    // Remembers who sent the request and from which installation, since both may have changed when
    // it is served. The exchange number lets the sync recognize the answer it waits for; save is
    // empty for a load.
    struct Request {
        int installation, exchange;
        std::string user;
        std::optional<CVRequestUserDataChanges> save;
    };

    int Roll(int sides) { return static_cast<int>(random() % static_cast<unsigned>(sides)); }
    std::string Key() { return "key" + std::to_string(Roll(6)); }

    // Goes back to what the disk has and forgets the requests, as a kill would. The sync works on
    // now.record itself, so now is restored before the sync is built. Do may kill the game again
    // and come back here; the calls after it then use the newest sync.
    void Start() {
        now = disk;
        request = late = std::nullopt;
        sync = std::make_unique<UserDataSync>(
            now.record, [this] { return now.values; }, "this device");
        said = "start";
        Do(sync->SetUser(user));
        Do(sync->Load());
    }

    void Moment() {
        // Frequent events have more sides: 4 of 18 for a write, but only 1 in 72 each for a new
        // installation and for a change of player.
        switch (Roll(18)) {
            case 0:
            case 1:
            case 2:
            case 3:
                return Write(Key());
            case 4:
                return Delete(Key());
            case 5:
            case 6:
                return Save(false);
            case 7:
            case 8:
            case 9:
                return Answer();
            case 10:
                said = "the frame ends";
                disk = now;
                return;
            case 11:
                said = "the game is killed";
                return Start();
            case 12:
                said = "another device saves";
                // Needs an existing save, and builds on the current version so that the back end
                // accepts it. The 0 marks the save as another device's.
                if (server.Version(user) > 0) server.Save(user, OtherDevicesSave(), 0);
                return;
            case 13:
                said = "load";
                return Do(sync->Load());
            case 14:
                said = "cancel";
                return Do(sync->Cancel());
            case 15:
                return AnswerLate();
            case 16:
                if (Roll(4)) return Save(false);
                disk = {};
                // The new number no longer matches the one the back end noted, so an upload that
                // nobody was asked about makes Do fail.
                ++installation;
                Start();
                // Set after Start, which writes its own text there.
                said = "the game is installed anew";
                return;
            default:
                if (Roll(4)) return Decide();
                user = user == "Ann" ? "Ben" : "Ann";
                said = "the player is now " + user;
                // The values stay on the device when the player changes; the sync has to find out
                // whose they are.
                Do(sync->SetUser(user));
                return Do(sync->Load());
        }
    }

    void Write(const std::string& key) {
        said = "write " + key;
        // The counter gives each write a value not used before, so a lost or older value shows up
        // in the comparison.
        ++writes;
        // A key may change its type.
        if (Roll(4))
            Put(key, int32_t{writes});
        else
            Put(key, std::to_string(writes));
    }

    // Keeps the rule that Check relies on: each new value is also a pending change, and its key is
    // no longer among the deletions.
    template <class T>
    void Put(const std::string& key, const T& value) {
        now.values.Set(key, value);
        std::erase(now.record.pending.deleteKeys, key);
        now.record.pending.changes.Set(key, value);
    }

    void Delete(const std::string& key) {
        said = "delete " + key;
        // A key without a value leaves no deletion behind.
        if (!now.values.HasKey(key)) return;
        now.values.Remove(key);
        now.record.pending.changes.Remove(key);
        now.record.pending.deleteKeys.push_back(key);
    }

    void Save(bool fullReplace) {
        said = "save";
        // Returns before anything is written, so a save that cannot start does not leave marks
        // among the values.
        if (sync->CurrentState() != State::Idle) return;
        Put(LAST_SAVE_DEVICE_ID, std::string("this device"));
        // A name the sync still holds is kept; a new one is drawn only when there is none.
        if (sync->SaveName().empty()) Put(LAST_SAVE_NAME, std::to_string(++saves));
        Do(sync->Save(fullReplace));
    }

    CVRequestUserDataChanges OtherDevicesSave() {
        CVRequestUserDataChanges changes;
        changes.changes.SetString(LAST_SAVE_DEVICE_ID, "another device");
        changes.changes.SetString(LAST_SAVE_NAME, "another device's " + std::to_string(++saves));
        // Negative, so that a failure message shows which values came from another device; the
        // shared counter keeps them different as well.
        changes.changes.SetInt(Key(), -++writes);
        changes.clientVersion = server.Version(user);
        return changes;
    }

    // The request under way gets through, or gets lost on one of its ways.
    void Answer() {
        if (!request) return;
        // Taken out first, because handling the answer may put the next request in its place.
        const Request sent = *std::exchange(request, std::nullopt);
        std::optional<CVUserDataResponse> answer;
        // With 0 nothing arrives; with 1 the back end acts but the device does not hear of it;
        // with 2 it acts twice; the rest go well. For a save built on version 3, the second pass
        // of 2 finds version 4 and is answered like a conflict, although the values are the
        // device's own.
        const int fate = Roll(6);
        said = fate == 0 ? "the request gets lost" : fate == 1 ? "the answer gets lost" : "answer";
        if (fate > 0) answer = Serve(sent);
        if (fate == 2) answer = Serve(sent);  // the first one got lost, and the request was sent again
        if (fate == 1) answer.reset();
        Answered(sent, answer);
    }

    // A request that was given up may still get through.
    void AnswerLate() {
        if (!late) return;
        const Request sent = *std::exchange(late, std::nullopt);
        said = "a late answer";
        // Serve runs whether or not the sync still waits, so a save that was given up can change
        // the back end unnoticed.
        Answered(sent, Serve(sent));
    }

    void Answered(const Request& sent, const std::optional<CVUserDataResponse>& answer) {
        // Answers to an exchange that the sync has left are dropped, as they could end the wrong
        // load or save.
        if (sync->Awaits(sent.exchange)) Do(sync->Answer(answer));
    }

    CVUserDataResponse Serve(const Request& sent) {
        return sent.save ? server.Save(sent.user, *sent.save, sent.installation) : server.Load(sent.user);
    }

    void Decide() {
        if (sync->CurrentState() != State::ResolvingConflict) return;
        const auto winner = Roll(2) ? ConflictResolutionType::Local : ConflictResolutionType::Remote;
        // Once in five times nobody decides, and the conflict is left open through
        // LeaveUnresolved.
        said = Roll(5) ? "the winner is " + std::string(engine::EnumName(winner)) : "nobody decides";
        isDecided = true;
        Do(said == "nobody decides" ? sync->LeaveUnresolved() : sync->Resolve(winner));
    }

    void Do(Steps steps) {
        // A decision covers only the step that follows directly from it, so the mark is cleared at
        // once.
        const bool asked = std::exchange(isDecided, false);
        // Uploading unasked is allowed only if the last save at the back end came from this very
        // installation. Otherwise it would replace another device's values.
        if (steps.next == Steps::Upload && !asked)
            EXPECT_EQ(server.lastInstallation[user], installation) << "nobody was asked after: " << said;
        if (Roll(8) == 0) return Start();  // killed before the record reached the disk
        // The record reaches the disk before its request goes out. If it were the other way round,
        // the back end could hold a save that a restarted game knows nothing of.
        disk = now;
        // The request given up moves to late, where it may still get through. This comes before
        // the switch, which can put a new request in its place.
        if (steps.stopRequest) late = std::exchange(request, std::nullopt);
        switch (steps.next) {
            case Steps::SendLoad:
                request = {installation, sync->Exchange(), user, std::nullopt};
                break;
            case Steps::SendSave:
                request = {installation, sync->Exchange(), user, now.record.outstanding};
                break;
            case Steps::Upload:
                return Save(false);
            case Steps::TakeServerData:
                // The values are replaced before the sync is told their version, and the disk gets
                // both together. A kill in between would leave a version that does not match the
                // values.
                now.values = *sync->Conflict().serverData;
                sync->ServerDataTaken(sync->Conflict().serverVersion);
                disk = now;
                break;
            case Steps::Nothing:
            case Steps::AskResolver:
                break;
        }
        // A load that was asked for at a bad moment waits in the sync, and is sent as soon as the
        // sync hands it out.
        if (sync->TakeWaitingLoad()) Do(sync->Load());
    }

    // What the back end had when this device last agreed with it, and all changes since, make this device's values.
    void Check() {
        const SyncRecord& record = now.record;
        // No version and -1 both mean that nothing has been agreed yet, so the sum starts from an
        // empty collection.
        const int version = std::max(record.version.value_or(0), 0);
        CVUserDataCollection known;
        if (version > 0) known = server.Of(record.versionUser).at(static_cast<size_t>(version));
        // The save under way is older than the pending changes, so it is applied first. If it sets
        // key1 and key1 was deleted since, the result must be without key1.
        if (record.outstanding) Apply(known, *record.outstanding);
        Apply(known, record.pending);
        ASSERT_EQ(Of(known), Of(now.values)) << "after: " << said;
        // What only this device knows is never taken for nothing.
        if (sync->IsBehind() && version > 0)
            ASSERT_EQ(News(server.Of(record.versionUser).at(static_cast<size_t>(version))), News(now.values))
                << "after: " << said;
    }

    // One more change, and both sides come to have the same.
    void Settle() {
        Write(Key());
        // The limit only ends a life that goes round in circles. Many rounds may be needed,
        // because Do can still kill the game here.
        for (int i = 0; i < 200 && !testing::Test::HasFailure(); ++i) {
            said = "settle";
            // Set before Resolve, so that the upload which follows counts as decided.
            isDecided = sync->CurrentState() == State::ResolvingConflict;
            if (isDecided) Do(sync->Resolve(ConflictResolutionType::Local));
            if (request) {
                const Request sent = *std::exchange(request, std::nullopt);
                Answered(sent, Serve(sent));
            } else if (!now.record.pending.Empty() || now.record.outstanding) {
                // Whatever is pending or unanswered needs a save; both sides are compared only
                // when the sync is idle with nothing left to send.
                Save(false);
            } else if (sync->CurrentState() == State::Idle) {
                EXPECT_EQ(Of(server.Of(user).back()), Of(now.values));
                return;
            }
            Check();
        }
        ADD_FAILURE() << "the device and the back end never agree";
    }

    std::mt19937 random;
    Server server;
    std::string user = "Ann";
    Disk disk, now;
    std::unique_ptr<UserDataSync> sync;
    std::optional<Request> request, late;
    int writes = 0, saves = 0, installation = 1;
    bool isDecided = false;  // somebody was asked whose values stay
    std::string said;        // what happened last
};

}  // namespace

TEST(UserDataSyncTest, NoValueIsEverLost) {
    // Each seed is a life of its own; the trace names the one that failed, and no further lives
    // are played after it.
    for (unsigned seed = 1; seed <= 400 && !HasFailure(); ++seed) {
        SCOPED_TRACE("seed " + std::to_string(seed));
        Life(seed).Live(60);
    }
}

// What only changed from then on would be half a house.
TEST(UserDataSyncTest, ABackEndThatHasLostTheSaveGetsAllOfIt) {
    CVUserDataCollection values;
    values.Set("Level", 7);
    // Version 5 with nothing pending: by its record, the device has already handed over Level.
    SyncRecord record{.version = 5, .versionUser = "Ann"};
    UserDataSync sync(
        record, [&] { return values; }, "this device");
    sync.SetUser("Ann");
    sync.Load();
    // Version 0 without values shows that the back end has nothing of the five versions. The load
    // still counts as a success.
    EXPECT_EQ(sync.Answer(CVUserDataResponse{CVUserDataCollection(), 0}).loadEnded, true);
    values.Set("Coins", 20);
    record.pending.changes.Set("Coins", 20);
    sync.Save(false);
    // Only Coins was pending. Level must come from the callback that gives all current values, or
    // the back end would have just the newest change.
    EXPECT_EQ(Of(record.outstanding->changes), (Values{{"Coins", "20"}, {"Level", "7"}}));
}

}  // namespace game
