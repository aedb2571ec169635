/*
 * Runs CVUserData against a test back end and checks what both sides hold after lost requests,
 * conflicts, and changes of device or player. Play starts the game on a device and registers a
 * conflict resolver and listeners for the ends of loads and saves; a test then changes values,
 * saves, and waits for what the listeners note. The resolver answers with winner and counts its
 * calls in asked, so a test can tell whether a decision was needed. Each Play clears these notes
 * but keeps winner, the known secrets and the back end.
 */
#include "engine/data/Secret.h"
#include "game/netclient/identity/CVUserID.h"
#include "game/netclient/userdata/CVUserData.h"
#include "game/netclient/userdata/UserDataKeys.h"
#include "tests/game/netclient/OnlineTest.h"

namespace game {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using State = CVUserData::State;
using enum ConflictResolutionType;

class CVUserDataServerTest : public OnlineTest {
protected:
    CVUserDataServerTest() {
        backend.content.accounts.tokenKey = "key";
        settings.autoLoadUserData = true;
        Play("phone");
    }

    // Starts the game, as a certain player if wanted, and waits for the first load.
    void Play(const std::string& device, const std::string& user = "") {
        // Ends the current frame first, so that changes made since the last one reach the disk
        // before the next start.
        if (run) run->Frame(0);
        asked = 0;
        loads.clear();
        saves.clear();
        Start(device);
        if (!user.empty()) {
            // Only a player who was active in an earlier Play has a secret here; at() throws for
            // others. Both entries must be in the store before CVUserID::Initialize looks for a
            // player to recover.
            Store().SetString(USER_ID_KEY, user);
            Store().SetString(USER_SECRET_KEY, secrets.at(user));
        }
        CVUserData::InitializeServerBits();
        CVUserData::conflictResolver->Add([this](const auto&, const auto&, const auto& decide) {
            asked++;
            decide(winner);
        });
        CVUserData::onServerLoadComplete->Add([this](bool success) { loads.push_back(success); });
        CVUserData::onServerSaveComplete->Add([this](bool success) { saves.push_back(success); });
        // Comes after the listeners are added, so that the end of the first load cannot be missed.
        CVUserID::Initialize(CVUserID::InitMode::RecoverOrCreateNew);
        Wait(loads);
        // The load may be followed by a save that starts by itself. Waiting for Idle lets it
        // finish, and its result is dropped below, so a later Wait(saves) sees only the test's own
        // saves.
        PlayUntil([] { return CVUserData::CurrentState() == State::Idle; });
        secrets[User()] = CVUserID::Secret();
        saves.clear();
    }

    // Plays until a result is there, returns the first and forgets the rest, so that the next Wait
    // needs a new one.
    bool Wait(std::vector<bool>& ended) {
        PlayUntil([&] { return !ended.empty(); });
        const bool success = ended.at(0);
        ended.clear();
        return success;
    }
    bool Save() {
        CVUserData::SaveToServer(false);
        return Wait(saves);
    }

    // Sends a save that the server gets and does not answer.
    void SaveInVain(Fault::Cut cut) {
        backend.Next("userdata", {.cut = cut, .hold = true});
        // Drops what was sent so far; otherwise the wait below would end with an older request.
        Sent();
        CVUserData::SaveToServer(false);
        PlayUntil([&] { return !Sent().empty(); });
    }

    std::string User() { return CVUserID::CurrentUser()->userId; }
    // A player without coins counts as 0, because operator[] adds a missing key with that value.
    int Coins(const std::string& user) { return backend.Save(user).values.integers["coins"]; }

    // The inner JSON travels as a string, hence the escaped quotes. It brings server data and a
    // version the device does not know, so a save answered with it turns into a conflict.
    const backend::Reply conflict{200, R"({"responseData":"{\"serverData\":{},\"serverVersion\":9}"})"};
    ConflictResolutionType winner = Local;
    int asked = 0;
    std::vector<bool> loads, saves;
    std::map<std::string, std::string> secrets;  // of the players so far
};

// Both requests are compared as whole texts, so type names, the order of fields and the order of
// keys all count.
TEST_F(CVUserDataServerTest, SpeaksTheLanguageOfTheBackEnd) {
    EXPECT_EQ(
        Sent().back(),
        R"({"$type":"Corvane.Networking.CVNetMessage, CVNetShared","body":{"$type":)"
        R"("Corvane.Networking.UserData.CVRequestUserDataLoad, CVNetShared","clientVersion":0,"specificKeys":null}})");
    CVUserData::SetInt("coins", 5);
    CVUserData::SetFloat("volume", 0.5f);
    CVUserData::SetInt("gone", 1);
    // A key that is set and deleted before a save goes out only among deleteKeys, not among the
    // integers as well.
    CVUserData::DeleteKey("gone");
    ASSERT_TRUE(Save());
    const std::string map = R"({"$type":"System.Collections.Generic.Dictionary`2[[System.String, mscorlib],[)";
    // The save writes these values itself, so they are read back here to build the expected text.
    const std::string name = CVUserData::GetString(LAST_SAVE_NAME), date = CVUserData::GetString(LAST_DATE_SAVED_KEY);
    const std::string serverTime = CVUserData::GetString(LAST_SAVED_SERVER_TIME);
    // A first save goes out with clientVersion -1, whereas the load before it said 0.
    EXPECT_EQ(
        Sent().back(),
        R"({"$type":"Corvane.Networking.CVNetMessage, CVNetShared","body":{"$type":)"
        R"("Corvane.Networking.UserData.CVRequestUserDataChanges, CVNetShared","changes":{"$type":)"
        R"("Corvane.Networking.UserData.CVUserDataCollection, CVNetShared","integers":)" +
            map + R"(System.Int32, mscorlib]], mscorlib","coins":5},"floats":)" + map +
            R"(System.Single, mscorlib]], mscorlib","volume":0.5},"strings":)" + map +
            R"(System.String, mscorlib]], mscorlib","CVUserData_LastNewsServerTime":")" + serverTime +
            R"(","CVUserData_LastSaveName":")" + name +
            R"(","CVUserData_LastSavedAppVersion":"1.0",)"
            R"("CVUserData_LastSavedDateTime":")" +
            date + R"(","CVUserData_LastSavedDeviceID":")" + run->files->DeviceId() +
            R"(","CVUserData_LastSavedServerTime":")" + serverTime +
            R"("}},"deleteKeys":{"$type":"System.Collections.Generic.List`1[[System.String, mscorlib]], mscorlib",)"
            R"("$values":["gone"]},"fullReplace":false,"clientVersion":-1}})");
}

// Both rounds kill the game during a save, once before and once after the back end has applied it.
// In the first round before is 1, so coins become 11 and gems 1; the restarted game must bring
// both over without a call of SaveToServer.
TEST_F(CVUserDataServerTest, AGameKilledWhileSavingLosesNothing) {
    winner = Remote;  // nobody should be asked
    CVUserData::SetInt("coins", 1);
    ASSERT_TRUE(Save());
    for (Fault::Cut cut : {Fault::BeforeApplying, Fault::AfterApplying}) {
        const int before = backend.Save(User()).version;
        CVUserData::SetInt("coins", 10 + before);
        SaveInVain(cut);
        // The back end must have applied the save before the kill, or this round would only repeat
        // the first.
        if (cut == Fault::AfterApplying) PlayUntil([&] { return backend.Save(User()).version > before; });
        // Changed while the save is out, so it is not part of it. The frame below puts it on the
        // disk beside the save under way.
        CVUserData::SetInt("gems", before);
        run->Frame(0.03);

        Play("phone");
        // In the second round the back end is a version ahead, but through this device's own save,
        // which is no reason to ask.
        EXPECT_EQ(asked, 0);
        EXPECT_EQ(Coins(User()), 10 + before) << "it goes out by itself";
        EXPECT_EQ(backend.Save(User()).values.integers["gems"], before);
        EXPECT_FALSE(Store().HasKey(SAVE_IN_PROGRESS_PREF));
        backend.Release("userdata");
    }
}

// The failed save carried 5 coins and 5 gems. Its changes are joined with the newer 6 coins, so
// the next save sends 6 and 5.
TEST_F(CVUserDataServerTest, AFailedSaveGoesOutWithTheNext) {
    CVUserData::SetInt("coins", 5);
    CVUserData::SetInt("gems", 5);
    backend.Next("userdata", {.reply = backend::Reply{503, ""}, .hold = true});
    CVUserData::SaveToServer(false);
    CVUserData::SetInt("coins", 6);
    // A second save is refused with an error while one is under way; the load below is kept
    // instead and runs when the save has ended.
    CVUserData::SaveToServer(false);
    EXPECT_THAT(errors.back(), HasSubstr("until ongoing save or conflcit operations are complete."));
    CVUserData::LoadFromServer();  // has to wait
    EXPECT_EQ(CVUserData::CurrentState(), State::Saving);
    backend.Release("userdata");
    EXPECT_FALSE(Wait(saves));
    EXPECT_TRUE(Wait(loads));
    ASSERT_TRUE(Save());
    EXPECT_EQ(Coins(User()), 6);
    EXPECT_EQ(backend.Save(User()).values.integers["gems"], 5);
}

TEST_F(CVUserDataServerTest, TheWinnersValuesStayOnBothSides) {
    const std::string user = User();
    CVUserData::SetInt("coins", 5);
    ASSERT_TRUE(Save());
    CVUserData::SetInt("coins", 1);
    CVUserData::SetInt("refused", 1);
    // The phone now has two changes that the back end has not applied, and is killed with them by
    // the next Play.
    SaveInVain(Fault::BeforeApplying);

    winner = Remote;
    Play("tablet", user);
    EXPECT_EQ(CVUserData::GetInt("coins"), 5);
    CVUserData::SetInt("coins", 9);
    ASSERT_TRUE(Save());

    Play("phone");
    EXPECT_EQ(asked, 1);
    EXPECT_EQ(CVUserData::GetInt("coins"), 9);
    // Version 1 is the phone's first save and version 2 the tablet's; the save that was cut off
    // made none.
    EXPECT_EQ(CVUserData::ClientDataVersion(), 2);
    EXPECT_LE(CVUserData::PendingChangesCount(), 2) << "the dates of the save at most";
    ASSERT_TRUE(Save());
    EXPECT_EQ(Coins(user), 9);
    EXPECT_FALSE(backend.Save(user).values.integers.contains("refused"));

    winner = Local;
    Play("tablet");
    EXPECT_EQ(asked, 1);
    // With Local as the winner the tablet sends its own values up, after which the back end names
    // the tablet as the last device to save.
    PlayUntil([&] { return backend.Save(user).device == run->files->DeviceId(); });
    EXPECT_EQ(Coins(user), 9);
}

TEST_F(CVUserDataServerTest, ABackEndThatWentBackToOlderValuesMixesNoHouses) {
    const std::string user = User();
    CVUserData::SetInt("coins", 5);
    ASSERT_TRUE(Save());
    const backend::Save older = backend.Save(user);
    CVUserData::SetInt("sofas", 1);
    ASSERT_TRUE(Save());
    // Version 1 comes back after version 2. The tablet's save then makes another version 2, with
    // lamps and no sofas, while the phone still holds the first one, with sofas and no lamps.
    backend.Restore(user, older);

    winner = Remote;
    Play("tablet", user);
    CVUserData::SetInt("lamps", 1);
    ASSERT_TRUE(Save());

    Play("phone");
    EXPECT_EQ(backend.Save(user).version, CVUserData::ClientDataVersion()) << "both have the same number";
    // Equal numbers do not mean equal values, so the conflict has to be noticed by more than the
    // version.
    EXPECT_EQ(asked, 1);
    EXPECT_EQ(CVUserData::GetInt("lamps"), 1);
    // The winner's values are taken whole, not merged, so a key that only the loser had is gone.
    EXPECT_FALSE(CVUserData::HasKey("sofas"));
    Play("phone");
    EXPECT_EQ(asked, 0) << "they agree now";
}

TEST_F(CVUserDataServerTest, AVersionBelongsToOnePlayer) {
    CVUserData::SetInt("coins", 5);
    ASSERT_TRUE(Save());
    const std::string ann = User();

    // Ben has come as far, by the number; and Cat has only begun.
    Play("tablet");
    const std::string ben = User();
    CVUserData::SetInt("coins", 9);
    ASSERT_TRUE(Save());
    Play("laptop");
    const std::string cat = User();

    winner = Remote;
    // The phone last agreed with Ann at version 1, and Ben is at version 1 too. If the phone took
    // that number for Ben's, it would keep Ann's 5 coins.
    Play("phone", ben);
    EXPECT_EQ(CVUserData::GetInt("coins"), 9);
    CVUserData::SetInt("coins", 10);
    // Cat has no save that could replace the 10 coins, so they stay on the phone and go to her;
    // Ben keeps the 9 he saved.
    Play("phone", cat);
    EXPECT_EQ(CVUserData::GetInt("coins"), 10);
    ASSERT_TRUE(Save());
    EXPECT_EQ(Coins(cat), 10);
    EXPECT_EQ(Coins(ben), 9);
    EXPECT_EQ(Coins(ann), 5);
}

TEST_F(CVUserDataServerTest, ASaveNeverGoesOutInAnotherPlayersName) {
    auto connectFacebook = [&] {
        // Signed with the same key that the fixture gave the back end as tokenKey. The account is
        // tied to Ben on the tablet, so connecting it on the phone makes Ben the player there.
        return Await<bool>([](auto done) { CVUserID::ConnectFacebook("ben", engine::Sign("ben", "key"), done); });
    };
    const std::string ann = User();
    Play("tablet");
    const std::string ben = User();
    ASSERT_TRUE(connectFacebook());
    CVUserData::SetInt("coins", 9);
    ASSERT_TRUE(Save());

    settings.sendAttempts = 2;
    Play("phone");
    CVUserData::SetInt("coins", 5);
    SaveInVain(Fault::BeforeApplying);
    winner = Remote;
    ASSERT_TRUE(connectFacebook());
    // The save begun in Ann's name ends as failed when the player changes; only then do Ben's
    // values load.
    EXPECT_FALSE(Wait(saves));
    EXPECT_TRUE(Wait(loads));
    EXPECT_EQ(asked, 1);
    EXPECT_EQ(CVUserData::GetInt("coins"), 9);
    // Ben's one version is the tablet's save and Ann has none, so the interrupted save reached
    // neither.
    EXPECT_EQ(backend.Save(ben).version, 1);
    EXPECT_EQ(backend.Save(ann).version, 0);
}

TEST_F(CVUserDataServerTest, WithoutResolverOrPlayerItSavesHereAlone) {
    CVUserData::conflictResolver->Clear();
    CVUserData::SetInt("coins", 5);
    // Without a resolver nothing is sent: the values stay on the device, an error is logged, and
    // no save result is reported.
    CVUserData::SaveToServer(false);
    EXPECT_THAT(errors.back(), HasSubstr("until conflictResolver is specified. Save opperation has been applied"));
    CVUserData::LoadFromServer();
    EXPECT_THAT(loads, ElementsAre(false));
    EXPECT_EQ(CVUserData::CurrentState(), State::Idle);
    EXPECT_THAT(saves, IsEmpty());

    // One that goes away in the middle of a conflict leaves nothing hanging.
    Play("phone");
    backend.Next("userdata", {.reply = conflict});
    CVUserData::SaveToServer(false);
    // The resolver goes after the save was sent but before its answer is handled. The conflict
    // then finds nobody to ask, so the save ends as failed and its changes stay pending.
    CVUserData::conflictResolver->Clear();
    EXPECT_FALSE(Wait(saves));
    EXPECT_EQ(CVUserData::CurrentState(), State::Idle);
    EXPECT_GT(CVUserData::PendingChangesCount(), 0);
}

TEST_F(CVUserDataServerTest, ALateDecisionChangesNothing) {
    CVUserData::conflictResolver->Clear();
    CVUserData::ConflictResolutionCallback decide;
    // Keeps the callback instead of answering, which leaves the conflict open.
    CVUserData::conflictResolver->Add([&](const auto&, const auto&, const auto& callback) { decide = callback; });
    CVUserData::SetInt("coins", 5);
    backend.Next("userdata", {.reply = conflict});
    CVUserData::SaveToServer(false);
    PlayUntil([&] { return bool(decide); });
    EXPECT_EQ(CVUserData::CurrentState(), State::ResolvingConflict);
    CVUserData::CancelCurrentConflict();
    EXPECT_FALSE(Wait(saves));
    // The callback outlives its conflict. Called after the cancel it only logs an error, and the 5
    // coins do not give way to the empty server data.
    decide(Remote);
    EXPECT_THAT(errors.back(), HasSubstr("Conflict resolver called outside of State.ResolvingConflict"));
    EXPECT_EQ(CVUserData::GetInt("coins"), 5);
    ASSERT_TRUE(Save());
    EXPECT_EQ(Coins(User()), 5);
}

}  // namespace game
