// Services that the server of this machine doesn't have: its replies are planned.

#include <sys/socket.h>

#include <boost/asio.hpp>

#include "game/netclient/identity/CVUserID.h"
#include "game/netclient/realtime/CVNetTcpClient.h"
#include "game/netclient/services/CVAssetBundles.h"
#include "game/netclient/services/CVEmailRegistration.h"
#include "game/netclient/services/CVGifts.h"
#include "game/netclient/services/CVTeams.h"
#include "game/netclient/services/CVTesting.h"
#include "game/netclient/services/CVUserFiles.h"

#include "tests/game/netclient/OnlineTest.h"

namespace game {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// Gives each test a player who is already known to the server, since these services act for a
// user. Answer and Fail plan the next reply of one endpoint and must come before the call that is
// to get it.
class OtherServicesTest : public OnlineTest {
protected:
    OtherServicesTest() { PlayOn("phone"); }
    void PlayOn(const std::string& device) {
        run->Frame(0);
        Start(device);
        Await<bool>([](auto done) { CVUserID::Initialize(CVUserID::InitMode::RecoverOrCreateNew, done); });
        // Throws away the messages of the start, so that a test finds only its own in Sent.
        Sent();
    }
    // What the server says next at an endpoint.
    void Answer(const std::string& endpoint, const std::string& json) {
        // The answer is wrapped as text, even when it is a list or a truth value; the services
        // parse it themselves.
        backend.Next(endpoint, {.reply = backend::Reply{200, engine::JsonText({{"responseData", json}})}});
    }
    void Fail(const std::string& endpoint) { backend.Next(endpoint, {.reply = backend::Reply{500, ""}}); }

    std::vector<int> Received() {
        std::vector<int> ids;
        // The loop runs over a member of the temporary that Await returns, which keeps the whole
        // collection alive until the loop ends.
        for (const CVGift& gift : Await<CVGiftCollection>([](auto done) { CVGifts::GetGifts(false, done); }).received)
            ids.push_back(gift.id);
        return ids;
    }
};

TEST_F(OtherServicesTest, ARemovedGiftNeverComesBack) {
    const std::string listed = R"({"sent":[],"received":[{"id":7,"json":"{}"},{"id":8,"json":"{}"}]})";
    Answer("gift", listed);
    EXPECT_THAT(Received(), ElementsAre(7, 8));

    // The server doesn't confirm the removal and goes on listing 7. The device remembers it by
    // itself, even over a restart, and leaves the gift out.
    Fail("gift");
    EXPECT_FALSE(Await<bool>([](auto done) { CVGifts::RemoveGift(7, done); }));
    PlayOn("phone");
    Answer("gift", listed);
    EXPECT_THAT(Received(), ElementsAre(8));
    // When the list can't be fetched, the last one is shown from the device, still without the
    // removed gift.
    Fail("gift");
    EXPECT_THAT(Received(), ElementsAre(8)) << "as it was last time";

    // Confirmed, its number may come again.
    Answer("gift", "[7]");
    EXPECT_TRUE(Await<bool>([](auto done) { CVGifts::RemoveGift(7, done); }));
    Answer("gift", listed);
    EXPECT_THAT(Received(), ElementsAre(7, 8));

    // Somebody else on this device has gifts of their own.
    Store().SetString("CVNet_UserID", "");
    // The lookup now yields another player. The list kept for the first one must not appear when
    // the server fails.
    backend.Next("users", {.reply = backend::Reply{200, R"({"responseData":"{\"userId\":\"another\"}"})"}});
    PlayOn("phone");
    Fail("gift");
    EXPECT_THAT(Received(), IsEmpty());
}

TEST_F(OtherServicesTest, OneBadGiftHoldsUpTheOthers) {
    const CVIdentifier friendOfMine{UserDataSyncServiceIdType::User, "u2"};
    // A good gift stands before the bad one each time, and it isn't sent either: the list goes out
    // whole or not at all.
    for (const GiftToSend& bad : {GiftToSend{"", friendOfMine}, GiftToSend{"{}", std::nullopt}})
        EXPECT_FALSE(Await<bool>([&](auto done) { CVGifts::SendGifts({{"{}", friendOfMine}, bad}, done); }));
    EXPECT_THAT(Sent(), IsEmpty());
    Answer("gift", "true");
    EXPECT_TRUE(Await<bool>([&](auto done) { CVGifts::SendGift({"{}", friendOfMine}, done); }));
    // A single gift travels as a list, too.
    EXPECT_THAT(Sent().back(), HasSubstr(R"("$type":"Corvane.Networking.CVRequestSendGifts+Gift[], CVNetShared")"));
}

TEST_F(OtherServicesTest, TeamsKeepValuesOfTheirMembers) {
    // The list is awkward on purpose: u1 is a member twice, u2 has a value but is no member, u3 is
    // a member without a value, and "u1_high_score_week" ends like the key that is asked for.
    Answer("team", R"({"id":3,"name":"Paws","teamMembers":[{"user":{"userId":"u1"}},{"user":{"userId":"u1"}},
        {"user":{"userId":"u3"}}],"teamData":{"integers":{"u1_score_week":5,"u2_score_week":7,"u1_high_score_week":100},
        "floats":{"u1_score_week":2.5},"strings":{}}})");
    Await<std::optional<CVTeam>>([](auto done) { CVTeams::GetMyTeam(done); });
    // Without regard to membership 5 and 7 make 12; the 100 belongs to another category and is
    // left out. For members only, u1 counts once with 5 and u3 with the default 1, which makes 6.
    EXPECT_EQ(CVTeams::GetTeamTotal<int32_t>("score", "week", 1, false), 12);
    EXPECT_EQ(CVTeams::GetTeamTotal<int32_t>("score", "week", 1, true), 6) << "u1's, and the default of u3";
    // Values of different types are kept apart: u1's 5 under the same name is an integer and
    // doesn't show up among the floats.
    EXPECT_THAT(CVTeams::GetAllValues<float>("score", "week", 0, false), ElementsAre(std::pair("u1", 2.5f)));

    const auto leave = [this] {
        return *Await<std::optional<std::string>>([](auto done) { CVTeams::LeaveTeam(done); });
    };
    // Leaving takes the exact text "true". Anything like "True" is an unknown error and the team
    // stays, although collecting donations accepts "TRUE" further down.
    Answer("team", "True");
    EXPECT_EQ(leave(), "Unknown error");
    EXPECT_TRUE(CVTeams::UserTeam());
    Answer("team", "true");
    EXPECT_EQ(leave(), "Left Team");
    EXPECT_FALSE(CVTeams::UserTeam());

    Sent();
    // 65 letters are one too many, and the valid entry beside them isn't sent either: the next
    // look at Sent finds the later value alone.
    CVTeams::SetTeamValues({{"c", "k", "1"}, {"c", std::string(65, 'k'), "1"}});
    EXPECT_THAT(errors.back(), HasSubstr("Team values must have keys no longer than 64 characters long."));
    Answer("team", "true");
    CVTeams::SetTeamValue("score", "week", 2.5f);
    // Sent has moved requestsSeen past the earlier requests, so one more than that must be the new
    // value.
    PlayUntil([this] { return backend.Requests().size() > requestsSeen; });
    EXPECT_THAT(Sent(), ElementsAre(HasSubstr(R"("value":"2.5","type":1)")));

    using Requests = std::vector<CVDonationRequest>;
    Answer("teamdonation", "");
    EXPECT_THAT(Await<Requests>([](auto done) { CVTeams::GetDonationRequests(done); }), IsEmpty());
    Answer("teamdonation", "TRUE");
    EXPECT_TRUE(Await<bool>([](auto done) { CVTeams::CollectedDonatedItems({1}, done); }));
}

TEST_F(OtherServicesTest, FilesComeFromTheDeviceUntilTheyChange) {
    using Data = std::optional<std::string>;
    CVUserFileItem file{3, "cat", engine::DateTime(2026, 1, 1), CVIdentifier{UserDataSyncServiceIdType::User, "u1"}};
    int request = 0;
    const auto download = [&] {
        // The callback gets the data, while the return value tells whether a request was needed: a
        // number from 0 up, or -1 when the file came from the device.
        return Await<Data>([&](auto done) { request = CVUserFiles::DownloadData(file, done); });
    };
    Answer("userfiles", R"({"base64Data":"YWJj"})");
    EXPECT_EQ(download(), "abc");
    EXPECT_GE(request, 0);
    EXPECT_EQ(download(), "abc");
    EXPECT_EQ(request, -1);
    // A later upload date makes the copy on the device out of date, so the file is fetched again.
    file.uploadDate = engine::DateTime(2026, 1, 2);
    Answer("userfiles", R"({"base64Data":"ZGVm"})");
    EXPECT_EQ(download(), "def");

    // A name that leads out of the folder is fetched, and kept nowhere.
    CVUserFileItem stranger = file;
    stranger.name = "/../../../cat";
    Answer("userfiles", R"({"base64Data":"YWJj"})");
    EXPECT_EQ(Await<Data>([&](auto done) { CVUserFiles::DownloadData(stranger, done); }), "abc");
    EXPECT_EQ(CVUserFiles::Cache().GetCacheVersion(stranger), -1);

    // Only the files of that very user go.
    CVUserFileItem other = file;
    // "u10" begins with "u1", so clearing by the beginning of a name would take this file along.
    other.owner->id = "u10";
    EXPECT_TRUE(CVUserFiles::Cache().Write(other, "xyz"));
    CVUserFiles::Cache().ClearCache(*file.owner);
    EXPECT_EQ(CVUserFiles::Cache().GetCacheVersion(file), -1);
    EXPECT_EQ(CVUserFiles::Cache().Read(other), "xyz");
}

TEST_F(OtherServicesTest, RefusesFilesThatTheServerWouldNotTake) {
    const auto upload = [this](const std::string& data, const std::string& name) {
        return Await<bool>([&](auto done) {
            CVUserFiles::UploadData(data, name, CVUserFiles::UploadMode::ReplaceExisting, true, done);
        });
    };
    // 1,048,576 bytes, 1024 times 1024, still pass; a single byte more is refused.
    const std::string largest(1'048'576, 'x');
    EXPECT_FALSE(upload(largest + "x", "cat"));
    // Blanks, dots and slashes are refused in names, while the last line of the test shows that
    // letters beyond ASCII, digits, underscores and hyphens pass.
    for (const char* name : {"", "my cat", "cat.png", "../cat"}) EXPECT_FALSE(upload("x", name)) << name;
    EXPECT_FALSE(upload("", "cat"));
    EXPECT_THAT(Sent(), IsEmpty());
    Answer("userfiles", "true");
    EXPECT_TRUE(upload(largest, "mein_Kätzchen-2"));
}

TEST_F(OtherServicesTest, SmallQuestionsAreAnswered) {
    using Status = std::pair<bool, EmailStatus>;
    const auto status = [this] {
        return Await<Status>([](auto done) {
            CVEmailRegistration::CheckEmailStatus(
                "a@b.cd", [done](bool success, EmailStatus status) { done(Status(success, status)); });
        });
    };
    // The server may give the status as a number or by its name.
    for (const char* verified : {"2", "Verified"}) {
        Answer("emailregistration", verified);
        EXPECT_EQ(status(), Status(true, EmailStatus::Verified));
    }
    Fail("emailregistration");
    // A failure reports Unregistered as well, so the status means something only together with
    // success.
    EXPECT_EQ(status(), Status(false, EmailStatus::Unregistered));

    using Test = std::optional<AssignedTest>;
    Answer("abtest", R"({"assignedTest":{"testGroup":2,"abTest":{"name":"blue"}}})");
    EXPECT_EQ(Await<Test>([](auto done) { CVTesting::CheckForActiveABTest(done); })->testGroup, 2);
    // An answer without an assigned test is no error; it simply gives no test.
    Answer("abtest", "{}");
    EXPECT_FALSE(Await<Test>([](auto done) { CVTesting::CheckForActiveABTest(done); }));
}

TEST_F(OtherServicesTest, BundlesAreListedAndTheirBytesChecked) {
    const auto initialize = [this] { return Await<bool>([](auto done) { CVAssetBundles::Initialize(done); }); };
    Fail("assetbundle");
    EXPECT_FALSE(initialize());
    // Until a list of bundles has arrived there is no ticket to be had.
    EXPECT_FALSE(CVAssetBundles::CreateBundleTicket("cats"));

    Answer("assetbundle", R"({"buildVersion":12,"bundles":[{"buildTime":"2026-01-01T00:00:00Z","bundle":"cats",)"
                          R"("hash":"0123456789abcdef0123456789abcdef","crc":5}]})");
    bool first = false;
    CVAssetBundles::Initialize([&](bool success) { first = success; });
    // Comes while the first call is under way, and if it is called back, it must not be with
    // success.
    CVAssetBundles::Initialize([](bool success) { EXPECT_FALSE(success); });
    PlayUntil([&] { return first; });
    EXPECT_EQ(CVAssetBundles::GetBundleBuildDate("cats"), engine::DateTime(2026, 1, 1));
    EXPECT_TRUE(CVAssetBundles::GetBundleBuildDate("dogs").IsNever());
    EXPECT_FALSE(CVAssetBundles::HasLatestVersionCached("cats"));

    // Only now is there a server to load from, though it has no bundles. Settings count once they
    // are handed over with SetInstance.
    settings.assetBundleServer = settings.server;
    CVNetSettings::SetInstance(settings);
    const auto load = [this](CVAssetBundles::PostLoadAction after) {
        const auto ticket = CVAssetBundles::CreateBundleTicket("cats");
        std::optional<bool> result;
        // What the callback returns decides whether the bundle stays in memory after loading.
        ticket->onComplete = [&](bool success) {
            result = success;
            return after;
        };
        ticket->Load();
        // The callback refers to result, so this function may not return before it has been
        // called.
        PlayUntil([&] { return result.has_value(); });
        return *result;
    };
    EXPECT_FALSE(load(CVAssetBundles::PostLoadAction::KeepLoaded)) << "nobody has such a file";
    // With the bundle in memory the ticket succeeds without the server, which has just failed to
    // deliver it. Unload then removes it again.
    CVAssetBundles::KeepBundleLoaded("cats", std::make_shared<const std::string>("abc"));
    EXPECT_TRUE(load(CVAssetBundles::PostLoadAction::Unload));
    EXPECT_FALSE(CVAssetBundles::IsBundleLoaded("cats"));
}

// The other end of a realtime connection.
class RealtimeServer {
public:
    int Port() const { return acceptor.local_endpoint().port(); }
    // Blocks until somebody connects, and no frames go by meanwhile, so the tests wait for the
    // client's Connected first. A new connection takes the place of the old one.
    void Accept() { connection.emplace(acceptor.accept()); }
    void Say(const std::string& text) { boost::asio::write(*connection, boost::asio::buffer(text)); }
    // Everything that has come so far.
    std::string Heard() {
        // Reads only what is already there. Waiting for more would stop the frames in which the
        // client does its sending.
        while (connection->available() > 0) {
            char bytes[4096];
            heard.append(bytes, connection->read_some(boost::asio::buffer(bytes)));
        }
        return heard;
    }
    void HangUp() { connection.reset(); }

private:
    using Tcp = boost::asio::ip::tcp;
    // Declared before the acceptor and the socket, which use it, and so destroyed after them.
    boost::asio::io_context context;
    // Port 0 lets the system choose a free one, which Port then tells.
    Tcp::acceptor acceptor{context, Tcp::endpoint(boost::asio::ip::make_address("127.0.0.1"), 0)};
    std::optional<Tcp::socket> connection;
    // Is not emptied when a connection ends, so it goes on growing over several of them.
    std::string heard;
};

// Connects anew when it is told to.
class PatientClient : public CVNetTcpClient {
public:
    using CVNetTcpClient::CVNetTcpClient;
    using CVNetTcpClient::Reconnect;
};

TEST_F(OtherServicesTest, TalksLineByLine) {
    RealtimeServer server;
    PatientClient client("127.0.0.1", server.Port());
    std::vector<std::string> heard;
    client.SetMessageHandler<RealtimeMessageGeneric>(
        [&](const RealtimeMessageGeneric& message) { heard.push_back(message.message); });
    const auto until = [&](const std::function<bool()>& condition) {
        PlayUntil([&] {
            // The client gets on with its work only when it is updated, so this has to happen in
            // each round of waiting.
            client.Update();
            return condition();
        });
    };
    const std::string player = CVUserID::CurrentUser()->userId;
    const auto say = [](const std::string& words) {
        return R"({"$type":"CVNetShared.RealtimeMessages.RealtimeMessageGeneric, CVNetShared",)"
               R"("userId":"x","message":")" +
               words + "\"}\r\n";
    };
    const auto connect = [&] {
        until([&] { return client.Connected(); });
        server.Accept();
        // Neither a greeting for somebody else nor a message before the right greeting counts:
        // "too early" is absent from what is heard later. Ready comes with the player's own id.
        server.Say(R"({"userId":"somebody else"})"
                   "\r\n" +
                   say("too early"));
        server.Say(R"({"userId":")" + player + "\"}\r\n");
        until([&] { return client.Ready(); });
    };
    connect();

    const std::string umlaut = say("grün");
    // The letter ü takes two bytes in UTF-8, and this is the place between them. The client has to
    // keep the bytes until the line is complete instead of decoding each piece as it comes.
    const size_t half = umlaut.find("\xc3") + 1;
    server.Say(say("one") + say("two") + umlaut.substr(0, half));
    until([&] { return heard.size() == 2; });
    server.Say(umlaut.substr(half));
    until([&] { return heard.size() == 3; });
    EXPECT_THAT(heard, ElementsAre("one", "two", "grün"));

    server.Say(R"({"$type":"CVNetShared.RealtimeMessages.RealtimeMessageCommand, CVNetShared","command":"PING"})"
               "\r\n");
    until([&] { return server.Heard().find("PONG") != std::string::npos; });
    // Blanks inside a name become underscores, since a blank separates the two names in the line.
    client.JoinRoom("Green Room", "team chat");
    client.JoinRoom("", "team chat");
    until([&] { return server.Heard().find("Green_Room team_chat") != std::string::npos; });

    // Half a line, and the connection breaks: the next one begins anew.
    server.Say(R"({"$type":)");
    server.HangUp();
    until([&] { return !client.Connected(); });
    client.Reconnect();
    connect();
}

TEST_F(OtherServicesTest, ALineWithoutATokenWaits) {
    RealtimeServer server;
    // Two tokens for ten seconds: connecting takes one and "first" the other, so "second" finds
    // none.
    PatientClient client("127.0.0.1", server.Port(), std::make_unique<RateLimiter>(2, 10.f));
    const auto connect = [&] {
        PlayUntil([&] {
            client.Update();
            return client.Connected();  // which takes a token
        });
        server.Accept();
    };
    connect();
    EXPECT_TRUE(client.SendRawMessage("first"));
    // False means not sent yet, but the line is kept and goes out later, so a caller who tried
    // again would say it twice.
    EXPECT_FALSE(client.SendRawMessage("second"));
    // Five seconds are not enough for a new token; the six further down make eleven, and "second"
    // leaves without being sent again.
    run->Frame(5);
    client.Update();
    PlayUntil([&] { return server.Heard().find("first\r\n") != std::string::npos; });
    EXPECT_THAT(server.Heard(), testing::Not(HasSubstr("second")));
    run->Frame(6);
    client.Update();
    PlayUntil([&] { return server.Heard().find("second\r\n") != std::string::npos; });

    // A goodbye that finds no token is never said, least of all on the next connection.
    client.Close();
    client.Reconnect();
    // Longer than the limiter's ten seconds, so that there are tokens again for the connection and
    // for "third".
    run->Frame(30);
    connect();
    EXPECT_TRUE(client.SendRawMessage("third"));
    PlayUntil([&] { return server.Heard().find("third\r\n") != std::string::npos; });
    EXPECT_THAT(server.Heard(), testing::Not(HasSubstr("DISCONNECT")));
}

}  // namespace game
