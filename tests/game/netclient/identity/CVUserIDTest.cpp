/*
 * Checks how a player is created, found again, moved between devices by an account and replaced by
 * a new one. PlayOn starts a run on a named device, whose folder keeps its preferences, while one
 * server serves the devices of a test. Initialize and ConnectFacebook wait for the callback; Asked
 * then shows which requests were made. As Asked and Sent use up what they return, their place
 * among the steps counts. Where a test deletes the stored id and secret, the device itself is what
 * is left to find the player by.
 */
#include "game/netclient/identity/CVUserID.h"

#include "engine/data/Secret.h"
#include "game/netclient/userdata/CVUserData.h"
#include "game/netclient/userdata/UserDataKeys.h"
#include "tests/game/netclient/OnlineTest.h"

namespace game {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using enum CVUserID::InitMode;

class CVUserIDTest : public OnlineTest {
protected:
    CVUserIDTest() {
        // The same key signs the default token in ConnectFacebook, so the server accepts that one
        // and refuses a token such as "made up".
        backend.content.accounts.tokenKey = "key";
        PlayOn("phone");
    }
    void PlayOn(const std::string& device) {
        run->Frame(0);
        Start(device);
        usersSet.clear();
        // Added anew after each start and with an emptied list, so usersSet holds what was told in
        // this run alone.
        CVUserID::onUserSet->Add([this](const CVUser* user) { usersSet.push_back(user ? user->userId : "none"); });
    }

    bool Initialize(CVUserID::InitMode mode = RecoverOrCreateNew) {
        return Await<bool>([&](auto done) { CVUserID::Initialize(mode, done); });
    }
    bool ConnectFacebook(const std::string& token = engine::Sign("fb", "key")) {
        return Await<bool>([&](auto done) { CVUserID::ConnectFacebook("fb", token, done); });
    }
    std::string UserId() { return CVUserID::CurrentUser() ? CVUserID::CurrentUser()->userId : "none"; }

    // What the game asked the server for since the last call: the action, and the kind of identifier.
    std::vector<std::string> Asked() {
        std::vector<std::string> asked;
        for (const std::string& message : Sent()) {
            const engine::Json body = engine::ParseJson(message)["body"];
            const engine::Json identifier = body.value("identifier", engine::Json());
            // Gives texts such as "5 3", the action and then the type of identifier. Without an
            // identifier nothing follows the blank, as in "0 ".
            asked.push_back(body.value("action", engine::Json()).dump() + " " +
                            (identifier.is_null() ? "" : identifier["type"].dump()));
        }
        return asked;
    }

    std::vector<std::string> usersSet;
};

TEST_F(CVUserIDTest, FindsThePlayerAgain) {
    ASSERT_TRUE(Initialize());
    EXPECT_THAT(Asked(), ElementsAre("5 3", "1 3")) << "a new device, and then a new user";
    const std::string id = UserId();
    EXPECT_THAT(usersSet, ElementsAre(id));
    EXPECT_EQ(Store().GetString("CVNet_UserID"), id);

    PlayOn("phone");
    EXPECT_EQ(CVUserID::GetCurrentOrCachedUserId(), id);
    ASSERT_TRUE(Initialize(RecoverOnly));
    // A stored id is asked for first, as type 4. Only when the server doesn't know it does the
    // device, type 3, get its turn, as the next start shows.
    EXPECT_THAT(Asked(), ElementsAre("5 4"));
    EXPECT_EQ(UserId(), id);

    Store().SetString("CVNet_UserID", "forgotten by the server");
    PlayOn("phone");
    ASSERT_TRUE(Initialize());
    EXPECT_THAT(Asked(), ElementsAre("5 4", "5 3"));
    EXPECT_EQ(UserId(), id);

    // The tablet has a folder and a device id of its own, so the phone's player isn't found, and
    // RecoverOnly ends after one question without creating anybody.
    PlayOn("tablet");
    EXPECT_FALSE(Initialize(RecoverOnly));
    EXPECT_THAT(Asked(), ElementsAre("5 3"));
    EXPECT_THAT(usersSet, ElementsAre("none"));
}

TEST_F(CVUserIDTest, NeverTakesSilenceForAnAnswer) {
    // One reply is a failure, the other a success whose content can't be read. If either passed
    // for "no such user", a "1 3" would follow and a returning player would be given a new, bare
    // account.
    for (const backend::Reply& reply : {backend::Reply{503, ""}, backend::Reply{200, R"({"responseData":"{]"})"}}) {
        backend.Next("users", {.reply = reply});
        EXPECT_FALSE(Initialize());
        EXPECT_THAT(Asked(), ElementsAre("5 3")) << "no new user";
    }
    backend.Next("users", {.reply = backend::Reply{200, R"({"responseData":"{\"userId\":\"\"}"})"}});
    EXPECT_FALSE(Initialize(RecoverOnly));
}

TEST_F(CVUserIDTest, APlayerWhoStartsOfflineAppearsWithTheConnection) {
    backend.Stop();
    bool answer = true;
    int answers = 0;
    const auto onComplete = [&](bool success) { answer = success, answers++; };
    CVUserID::Initialize(RecoverOrCreateNew, onComplete);
    // Refused while the first call is under way: it logs an error and doesn't call back, which is
    // why answers stays at 1 to the end.
    CVUserID::Initialize(RecoverOrCreateNew, onComplete);
    EXPECT_THAT(errors, ElementsAre(HasSubstr("Initialization in progress")));
    PlayUntil([&] { return answers == 1; });
    EXPECT_FALSE(answer);
    EXPECT_THAT(usersSet, ElementsAre("none"));

    backend.Start();
    // Thirty seconds make the next connection test due. With the connection the user appears by
    // itself and is told to the listeners, but the callback of the failed Initialize isn't called
    // a second time.
    run->Frame(30);
    PlayUntil([&] { return usersSet.size() == 2; });
    EXPECT_NE(UserId(), "none");
    EXPECT_EQ(answers, 1);
}

TEST_F(CVUserIDTest, APlayerMayStayUnknown) {
    CVNet::SetRestrictedTracking(true);
    ASSERT_TRUE(Initialize());
    // The device is looked up, but the new user is created by a request without an identifier, so
    // that the server can't tie the two together.
    EXPECT_THAT(Asked(), ElementsAre("5 3", "0 "));
    // While tracking is restricted, accounts are refused on the device itself; no request goes
    // out.
    EXPECT_FALSE(ConnectFacebook());
    EXPECT_FALSE(Await<bool>(
        [](auto done) { CVUserID::AuthenticatedWithThirdParty(UserDataSyncServiceIdType::GooglePlay, "mia", done); }));
    EXPECT_THAT(Asked(), IsEmpty());

    // Lifting the restriction makes up for what was left out: after "5 3" and "0 " a third request
    // carries the device's identifier. The default 7 further down tells a stored 0 from a key that
    // isn't there.
    CVNet::SetRestrictedTracking(false);
    PlayUntil([&] { return backend.Requests().size() == 3; });
    EXPECT_THAT(Asked(), ElementsAre("3 3"));
    EXPECT_EQ(Store().GetInt("CVNet_RestrictedTracking", 7), 0);
}

TEST_F(CVUserIDTest, AnOlderGameGetsItsSecretOnceForItsId) {
    CVNet::SetRestrictedTracking(true);  // so that no device is on record
    ASSERT_TRUE(Initialize());
    const std::string id = UserId();
    // Leaves the preferences as a game has them that knows an id but no secret yet.
    Store().DeleteKey(USER_SECRET_KEY);
    PlayOn("phone");
    // The server carries the request out and only its answer is lost, so it must be willing to
    // give the secret again to the same id at the next attempt.
    backend.Next("users", {.cut = Fault::AfterApplying});
    EXPECT_FALSE(Initialize()) << "the answer got lost";
    ASSERT_TRUE(Initialize());
    EXPECT_EQ(UserId(), id);
    const std::string secret = CVUserID::Secret();
    EXPECT_FALSE(secret.empty());
    EXPECT_TRUE(Await<bool>([](auto done) { CVUserID::TrySetLocale("CHE", done); }));

    // It travels in its header alone, and is no value of the player's.
    CVUserID::SaveUserChanges();
    CVUserData::Save();
    const size_t before = backend.Requests().size();
    // Waits for the saves to arrive, so that the search below covers them as well, and the last
    // request has headers to look at.
    PlayUntil([&] { return backend.Requests().size() > before; });
    for (const backend::Request& request : backend.Requests())
        EXPECT_EQ(request.body.find(secret), std::string::npos) << request.body;
    const auto headers = backend.Requests().back().headers;
    EXPECT_EQ(headers.at("UserSecret"), secret);
    EXPECT_FALSE(CVUserData::HasKey(USER_SECRET_KEY));

    // The secret has been shown to the server by now, so the id no longer gets one without it. As
    // no device is on record either, a new user is all that remains.
    Store().DeleteKey(USER_SECRET_KEY);
    PlayOn("phone");
    ASSERT_TRUE(Initialize());
    EXPECT_NE(UserId(), id) << "the id alone opens nothing any more";
}

TEST_F(CVUserIDTest, AnAccountBringsThePlayerToAnotherDevice) {
    const auto connectGoogle = [this] {
        return Await<bool>([](auto done) {
            CVUserID::AuthenticatedWithThirdParty(UserDataSyncServiceIdType::GooglePlay, "mia", done);
        });
    };
    EXPECT_FALSE(ConnectFacebook()) << "nobody plays yet";
    EXPECT_FALSE(connectGoogle());
    ASSERT_TRUE(Initialize());
    const std::string mia = UserId();
    EXPECT_FALSE(ConnectFacebook(""));
    EXPECT_TRUE(ConnectFacebook());
    // Connecting once more what already belongs to the player succeeds as well, for both kinds of
    // account.
    EXPECT_TRUE(ConnectFacebook());
    EXPECT_TRUE(connectGoogle());
    EXPECT_TRUE(connectGoogle());

    PlayOn("tablet");
    ASSERT_TRUE(Initialize());
    const std::string stranger = UserId();
    EXPECT_NE(stranger, mia);
    EXPECT_FALSE(connectGoogle()) << "nothing proves that it is hers";
    EXPECT_FALSE(ConnectFacebook("made up"));
    // A signed token proves whose the account is, so the tablet changes from the stranger to its
    // owner, and the listeners are told a second time.
    EXPECT_TRUE(ConnectFacebook());
    EXPECT_THAT(usersSet, ElementsAre(stranger, mia));
    EXPECT_EQ(Store().GetString(USER_ID_KEY), mia);
    EXPECT_TRUE(Await<bool>([](auto done) { CVUserID::TrySetLocale("CHE", done); })) << "the back end knows her here";
    // Without id and secret only the device can tell who plays. It was the stranger's at first, so
    // finding mia shows that it was handed over.
    for (const char* key : {USER_ID_KEY, USER_SECRET_KEY}) Store().DeleteKey(key);
    PlayOn("tablet");
    ASSERT_TRUE(Initialize());
    EXPECT_EQ(UserId(), mia) << "the device belongs to her now";

    // The server does not have to agree.
    PlayOn("laptop");
    ASSERT_TRUE(Initialize());
    // The first plan changes nothing and lets its request through; the second makes the one that
    // follows fail. The player has changed by then, and the connection counts as made.
    backend.Next("users", {});
    backend.Next("users", {.reply = backend::Reply{500, ""}});
    EXPECT_TRUE(ConnectFacebook());
    EXPECT_EQ(UserId(), mia);

    EXPECT_TRUE(Await<bool>([](auto done) { CVUserID::DisconnectFacebook("fb", engine::Sign("fb", "key"), done); }));
    EXPECT_TRUE(Await<bool>(
        [](auto done) { CVUserID::DisconnectThirdParty(UserDataSyncServiceIdType::GooglePlay, "mia", done); }));
    // Both accounts were given up, so a new player can take them and remains who he is, instead of
    // turning into mia.
    PlayOn("television");
    ASSERT_TRUE(Initialize());
    EXPECT_TRUE(ConnectFacebook());
    EXPECT_TRUE(connectGoogle());
    EXPECT_NE(UserId(), mia);
}

// Else the old house would come back by itself.
TEST_F(CVUserIDTest, WhoBeginsAnewIsNobodyWhomTheDeviceFinds) {
    ASSERT_TRUE(Initialize());
    const std::string mother = UserId();
    const auto beginsAnew = [] { CVUserID::BeginAsNewUser([] {}); };

    PlayOn("phone");
    CVUserID::Initialize(RecoverOrCreateNew);
    const size_t asked = backend.Requests().size();
    // The question has to reach the server first, so that the new beginning falls between it and
    // the use of its answer.
    PlayUntil([&] { return backend.Requests().size() > asked; });
    beginsAnew();
    run->Frame(30);
    EXPECT_EQ(UserId(), "none") << "the answer was for the one before";

    // The wish to begin anew outlasts restarts: neither a failed Initialize nor a RecoverOnly uses
    // it up or brings the mother back.
    backend.Stop();
    PlayOn("phone");
    EXPECT_FALSE(Initialize());
    backend.Start();
    PlayOn("phone");
    EXPECT_FALSE(Initialize(RecoverOnly));
    Sent();
    // The first request, "0 ", creates the child and passes as usual. The second, "7 3", is to
    // hand over the device and fails, which is logged but doesn't spoil Initialize.
    backend.Next("users", {});
    backend.Next("users", {.reply = backend::Reply{500, ""}});
    ASSERT_TRUE(Initialize());
    PlayUntil([&] { return !errors.empty(); });
    EXPECT_THAT(Asked(), ElementsAre("0 ", "7 3"));
    const std::string child = UserId();
    EXPECT_NE(child, mother);

    // The next start tells the back end again that the device is the child's.
    for (int start = 0; start < 2; ++start) {
        PlayOn("phone");
        ASSERT_TRUE(Initialize());
        EXPECT_EQ(UserId(), child);
        // The key stays until the server has taken the device's new owner. Only then are id and
        // secret deleted, so that the second round has to find the child by the device.
        PlayUntil([&] { return !Store().HasKey(NEW_USER_KEY); });
        for (const char* key : {USER_ID_KEY, USER_SECRET_KEY}) Store().DeleteKey(key);
    }
    beginsAnew();
    ASSERT_TRUE(Initialize());
    EXPECT_NE(UserId(), child);
}

TEST_F(CVUserIDTest, SendsItsMessagesToTheLetter) {
    const std::string device = run->files->DeviceId();
    ASSERT_TRUE(Initialize());
    const std::string user = UserId();
    CVUserID::CurrentUser()->name = "Mia";
    CVUserID::CurrentUser()->teamId = 7;
    CVUserID::CurrentUser()->sharedPrefs.SetInt("level", 3);
    CVUserID::SaveUserChanges();
    // The third request is the save, after the lookup and the creation. Waiting for it here keeps
    // the order of messages fixed for the comparison at the end.
    PlayUntil([&] { return backend.Requests().size() == 3; });
    EXPECT_TRUE(Await<bool>([](auto done) { CVUserID::TrySetLocale("CHE", done); }));
    EXPECT_TRUE(ConnectFacebook());
    std::vector<CVUser> friends;
    CVUserID::FindFacebookFriends({{UserDataSyncServiceIdType::Facebook, "fb"}},
                                  [&](bool, const std::vector<CVUser>& found) { friends = found; });
    PlayUntil([&] { return !friends.empty(); });
    // Name and value come back from the server, so the save before must have been applied there.
    EXPECT_EQ(friends[0].name, "Mia");
    EXPECT_EQ(friends[0].sharedPrefs.GetInt("level"), 3);

    // Whole texts are compared, so the order of members counts too, with "$type" in front. The two
    // braces at the end close the body and the message.
    const auto message = [](const std::string& type, const std::string& members) {
        return R"({"$type":"Corvane.Networking.CVNetMessage, CVNetShared",)"
               R"("body":{"$type":"Corvane.Networking.UserIdentification.)" +
               type + R"(, CVNetShared",)" + members + "}}";
    };
    const auto identifier = [](const std::string& type, const std::string& id) {
        return R"({"$type":"Corvane.Networking.UserIdentification.CVIdentifier, CVNetShared",)"
               R"("type":)" +
               type + R"(,"id":")" + id + R"(","userId":null})";
    };
    // Entries bring their own comma at the front, so that an empty map can end right after its
    // "$type".
    const auto map = [](const std::string& type, const std::string& entries) {
        return R"({"$type":"System.Collections.Generic.Dictionary`2[[System.String, mscorlib],[System.)" + type +
               R"(, mscorlib]], mscorlib")" + entries + "}";
    };
    const std::string deviceIdentifier = identifier("3", device);
    EXPECT_THAT(
        Sent(),
        ElementsAre(
            message("CVRequestUser", R"("action":5,"idType":0,"identifier":)" + deviceIdentifier + R"(,"user":null)"),
            message("CVRequestUser", R"("action":1,"idType":0,"identifier":)" + deviceIdentifier + R"(,"user":null)"),
            message("CVRequestUser", R"("action":4,"idType":0,"identifier":null,"user":{)"
                                     R"("$type":"Corvane.Networking.UserIdentification.CVUser, CVNetShared",)"
                                     R"("userId":")" +
                                         user +
                                         R"(","name":"Mia","facebookId":"","teamId":7,"sharedPrefs":{)"
                                         R"("$type":"Corvane.Networking.UserData.CVUserDataCollection, CVNetShared",)"
                                         R"("integers":)" +
                                         map("Int32", R"(,"level":3)") + R"(,"floats":)" + map("Single", "") +
                                         R"(,"strings":)" + map("String", "") + "}}"),
            message("CVRequestSetUserLocale", R"("locale":"CHE")"),
            message("CVRequestFacebookLink", R"("facebookUserId":"fb","facebookAccessToken":")" +
                                                 engine::Sign("fb", "key") + R"(","disconnect":false)"),
            message("CVRequestUserIdLink",
                    R"("identifiers":{"$type":"System.Collections.Generic.List`1[[)"
                    R"(Corvane.Networking.UserIdentification.CVIdentifier, CVNetShared]], mscorlib","$values":[)" +
                        identifier("0", "fb") + "]}")));
}

}  // namespace game
