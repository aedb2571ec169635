/*
 * Plays the game's part over HTTP against the test's Backend and compares the replies as text. A
 * Game holds what one device knows, and its Ask wraps a message as the game does and boils the
 * reply down to a string. BackendTest starts a server with two users for each test, while the last
 * two tests put two servers on one database file and run the server as a program of its own. What
 * a test has saved stays on its server, so the order of the steps counts.
 */
#include "engine/data/Secret.h"
#include "tests/TemporaryFolder.h"
#include "tests/backend/Backend.h"

#include <filesystem>
#include <fstream>
#include <future>

#include <gtest/gtest.h>
#include <httplib.h>

using engine::Json;
using namespace std::chrono_literals;

namespace {

// Talks to a server as the game on one device does.
struct Game {
    std::string address = {};
    std::string device = "phone";
    std::string user = {}, secret = {};

    httplib::Headers Headers(const std::string& encoding = "identity") const {
        httplib::Headers headers = {{"Accept-Encoding", encoding},
                                    {"Content-encoding", encoding},
                                    {"appVersion", "1.2.0"},
                                    {"packedVersion", "10200"},
                                    {"platform", "StandaloneWindows"},
                                    {"project", "Whiskerholm"},
                                    {"utcOffset", "5.5"},
                                    {"DeviceId", device}};
        if (!user.empty()) headers.emplace("UserId", user);
        if (!secret.empty()) headers.emplace("UserSecret", secret);
        return headers;
    }

    httplib::Result Post(const std::string& endpoint, const std::string& body) const {
        httplib::Client client(address);
        // Longer than the 20 seconds of WaitUntil, so that a held request doesn't give up while a
        // test still waits for something else.
        client.set_read_timeout(30s);
        return client.Post("/" + endpoint, Headers(), body, "application/json;");
    }

    // Sends a message, its members as JSON text, and returns the payload of the reply or the text of the error.
    std::string Ask(const std::string& endpoint, const std::string& type, const std::string& members = "") const {
        const httplib::Result result =
            Post(endpoint,
                 R"({"$type":"Corvane.Networking.CVNetMessage, CVNetShared","body":{"$type":"Corvane.Networking.)" +
                     type + R"(, CVNetShared")" + (members.empty() ? "" : "," + members) + "}}");
        // No reply at all, as after a cut or while the server is stopped. A reply that holds null
        // becomes `nothing` below, to tell the two apart.
        if (!result) return "no answer";
        const Json reply = engine::ParseJson(result->body);
        const Json& text = reply[result->status == 200 ? "responseData" : "Message"];
        return text.is_null() ? "nothing" : text;
    }

    std::string AskUsers(const std::string& members) const {
        return Ask("users", "UserIdentification.CVRequestUser", members);
    }
    std::string Save(const std::string& members) const {
        return Ask("userdata", "UserData.CVRequestUserDataChanges", members);
    }
    std::string Load() const { return Ask("userdata", "UserData.CVRequestUserDataLoad", R"("clientVersion":0)"); }

    void CreateUser() { Become(AskUsers(R"("action":1,"identifier":{"type":3,"id":")" + device + R"("})")); }
    // Goes on as the user whom the server tells so.
    void Become(const std::string& record) {
        // The record must hold both. One read with a valid secret comes without `secret`, and one
        // read by others has an empty id, so neither will do here.
        const Json own = engine::ParseJson(record);
        user = own["userId"];
        secret = own["secret"];
    }
};

std::string Replace(std::string text, const std::string& from, const std::string& to) {
    // Goes on behind the inserted text, so a replacement that contains `from` isn't replaced
    // again. `from` must not be empty, since that is found everywhere and the loop would not end.
    for (size_t at = 0; (at = text.find(from, at)) != std::string::npos; at += to.size())
        text.replace(at, from.size(), to);
    return text;
}

// Asks every 2 ms for up to 20 seconds and once more at the end, so the condition must bear being
// asked again after it has held. A failure ends only this function, not the test.
template <class Condition>
void WaitUntil(Condition condition) {
    for (auto end = std::chrono::steady_clock::now() + 20s; !condition() && std::chrono::steady_clock::now() < end;)
        std::this_thread::sleep_for(2ms);
    ASSERT_TRUE(condition());
}

}  // namespace

// Each test has its own server without a file, so nothing is left over from another. The account
// key is the one with which BringsAUserBackThroughFacebook signs.
struct BackendTest : testing::Test {
    Backend backend{"", {.configuration = {{"Summer_EventStartDate", "06/21/2030"}}, .accounts = {"key"}}};
    Game ann{backend.Address(), "phone"}, bob{backend.Address(), "tablet"};

    // The users are made through the server itself, so its list of requests starts with these two.
    void SetUp() override {
        ann.CreateUser();
        bob.CreateUser();
    }
};

TEST_F(BackendTest, SpeaksTheWireFormat) {
    const std::string message = R"({"$type":"Corvane.Networking.CVNetMessage, CVNetShared",)"
                                R"("body":{"$type":"Corvane.Networking.CVRequestBody, CVNetShared"}})";
    const auto now = [] { return std::chrono::system_clock::now().time_since_epoch() / 1ms; };
    const int64_t before = now();
    const httplib::Result plain = ann.Post("connect", message);
    ASSERT_TRUE(plain);
    EXPECT_EQ(plain->status, 200);
    const int64_t time = engine::ParseJson(plain->body)["serverTimestamp"];
    EXPECT_GE(time, before);
    EXPECT_LE(time, now());
    EXPECT_EQ(plain->body, R"({"serverTimestamp":)" + std::to_string(time) + R"(,"responseData":null})");

    // Packed both ways, as a release build does it.
    httplib::Client client(backend.Address());
    // The body goes out packed, and the reply stays as it came, so that its first bytes can be
    // looked at.
    client.set_compress(true);
    client.set_decompress(false);
    httplib::Headers headers = ann.Headers("gzip");
    headers.erase("Content-encoding");  // the client adds its own
    const httplib::Result packed = client.Post("/connect", headers, message, "application/json;");
    ASSERT_TRUE(packed);
    EXPECT_EQ(packed->body.substr(0, 2), "\x1f\x8b");

    const std::vector<backend::Request> requests = backend.Requests();
    // SetUp has sent requests, too, so only the last two are from here. The packed body must
    // arrive as the same text as the plain one.
    for (size_t i : {requests.size() - 2, requests.size() - 1}) {
        EXPECT_EQ(requests[i].endpoint, "connect");
        EXPECT_EQ(requests[i].body, message);
        EXPECT_EQ(requests[i].headers.at("appversion"), "1.2.0");
    }
}

TEST_F(BackendTest, KnowsWhoIsPlaying) {
    ASSERT_NE(ann.user, bob.user);
    const std::string invalid = "Request had some invalid data.";
    const std::string annsRecord = R"({"userId":"ANN","name":"","facebookId":"","teamId":null,)"
                                   R"("sharedPrefs":{"integers":{},"floats":{},"strings":{}}})";
    const std::string forOthers = Replace(annsRecord, "ANN", "");
    // The exchanges run from top to bottom on one server, each on what those before have left. The
    // account `play` goes to Ann, so Bob's action 3 gets false. Action 7 moves it to Bob. Ann's
    // action 2 is then answered with true but takes nothing from him, as her next action 3 gets
    // false.
    const struct {
        const Game& sender;
        std::string message, answer;  // with ANN and BOB for the users' ids
    } exchanges[] = {
        // The record of a user, by device and by id. Others don't read the id in it.
        {ann, R"("action":5,"idType":0,"identifier":{"type":3,"id":"phone","userId":null},"user":null)", annsRecord},
        {bob, R"("action":5,"identifier":{"type":4,"id":"ANN"})", forOthers},
        {ann, R"("action":5,"identifier":{"type":3,"id":"watch"})", "nothing"},

        // An account elsewhere belongs to one user until it is moved or given up.
        {ann, R"("action":3,"identifier":{"type":2,"id":"play","userId":"ANN"})", "true"},
        {ann, R"("action":3,"identifier":{"type":2,"id":"play","userId":"ANN"})", "true"},
        {bob, R"("action":3,"identifier":{"type":2,"id":"play","userId":"BOB"})", "false"},
        {ann, R"("action":5,"identifier":{"type":2,"id":"play"})", annsRecord},
        {bob, R"("action":5,"identifier":{"type":2,"id":"play"})", forOthers},
        {bob, R"("action":7,"identifier":{"type":2,"id":"play","userId":"BOB"})", "true"},
        {ann, R"("action":2,"identifier":{"type":2,"id":"play","userId":"ANN"})", "true"},
        {ann, R"("action":3,"identifier":{"type":2,"id":"play","userId":"ANN"})", "false"},
        {bob, R"("action":2,"identifier":{"type":2,"id":"play","userId":"BOB"})", "true"},
        {bob, R"("action":5,"identifier":{"type":2,"id":"play"})", "nothing"},

        // Players change their own record, and in it what is theirs to choose.
        {ann, R"("action":4,"user":{"userId":"ANN","name":"Ann","facebookId":"no","sharedPrefs":{"integers":{"a":1}}})",
         "true"},
        {ann, R"("action":5,"identifier":{"type":4,"id":"ANN"})",
         R"({"userId":"ANN","name":"Ann","facebookId":"","teamId":null,)"
         R"("sharedPrefs":{"integers":{"a":1},"floats":{},"strings":{}}})"},
        {ann, R"("action":4,"user":{"userId":"BOB","name":"Ann"})", invalid},
        {ann, R"("action":3,"identifier":{"type":2,"id":"play","userId":"BOB"})", invalid},
        {ann, R"("action":7,"identifier":{"type":4,"id":"BOB","userId":"ANN"})", invalid},
        {bob, R"("action":7,"identifier":{"type":3,"id":"tablet","userId":"ANN"})", invalid},
        // An account with a login takes that.
        {ann, R"("action":3,"identifier":{"type":0,"id":"fb","userId":"ANN"})", invalid},
        {ann, R"("action":7,"identifier":{"type":0,"id":"fb","userId":"ANN"})", invalid},
        {ann, R"("action":1,"identifier":{"type":3,"id":""})", invalid},
        {ann, R"("action":1,"identifier":null)", invalid},
        {ann, R"("action":99)", invalid},
    };
    // The ids are known only once the server has made the users. The name Ann stays as it is,
    // since the search minds the case.
    const auto withIds = [&](const std::string& text) {
        return Replace(Replace(text, "ANN", ann.user), "BOB", bob.user);
    };
    for (const auto& [sender, message, answer] : exchanges)
        EXPECT_EQ(sender.AskUsers(withIds(message)), withIds(answer)) << message;

    // Without any identifier each request makes a user.
    EXPECT_NE(ann.AskUsers(R"("action":0,"identifier":null)"), ann.AskUsers(R"("action":0,"identifier":null)"));
    EXPECT_EQ(ann.Ask("users", "UserIdentification.CVRequestSetUserLocale", R"("locale":"CHE")"), "true");
}

// Whoever has heard of an id, as friends and the support do, can do nothing with it.
TEST_F(BackendTest, KnowsAUserByHisSecret) {
    const std::string byDevice = R"("action":5,"identifier":{"type":3,"id":"phone"})";
    const std::string byId = R"("action":5,"identifier":{"type":4,"id":")" + ann.user + R"("})";
    const auto idIn = [](const std::string& record) { return std::string(engine::ParseJson(record)["userId"]); };
    const std::string refusal = "Failed to locate user for specified identifier.";
    ASSERT_EQ(ann.secret.size(), 64);

    // Games from before there were secrets know their id alone. They get one; so does who missed the answer.
    Game old;
    // The second round forgets the first answer, as if it had been lost on the way. Become needs
    // an id and a secret, so both rounds must bring them.
    for (int i = 0; i < 2; i++) {
        old = {backend.Address(), "television"};
        old.Become(old.AskUsers(byId));
    }
    EXPECT_EQ(old.user, ann.user);
    EXPECT_NE(old.Load(), refusal);

    // Only once.
    Game thief{backend.Address(), "watch"};
    EXPECT_EQ(idIn(thief.AskUsers(byId)), "");
    // No secret, another user's, Ann's with 63 of its 64 characters, and one of full length. A
    // full replacement goes through whatever version the game names, so version 0 after the loop
    // shows that these were refused for the secret.
    for (const std::string& secret : {std::string(), bob.secret, ann.secret.substr(1), std::string(64, '0')}) {
        thief.user = ann.user;
        thief.secret = secret;
        EXPECT_EQ(thief.Load(), refusal);
        EXPECT_EQ(thief.Save(R"("fullReplace":true)"), refusal);
        EXPECT_EQ(idIn(thief.AskUsers(byId)), "");
    }
    EXPECT_EQ(backend.Save(ann.user).version, 0);

    // Who has lost both is found by the device, and all of a user's devices go on.
    Game again{backend.Address(), "phone"};
    again.Become(again.AskUsers(byDevice));
    EXPECT_EQ(again.user, ann.user);
    // Handing out a secret again must not void what the other devices hold.
    for (const Game& device : {ann, old, again}) EXPECT_NE(device.Load(), refusal);
}

TEST_F(BackendTest, BringsAUserBackThroughFacebook) {
    // The token is the account's name signed with a key. The default is the one that the fixture
    // gives the server, and another is refused.
    const auto link = [](const Game& game, const std::string& disconnect, const std::string& key = "key",
                         const std::string& account = "fb") {
        return game.Ask("users", "UserIdentification.CVRequestFacebookLink",
                        R"("facebookUserId":")" + account + R"(","facebookAccessToken":")" +
                            engine::Sign(account, key) + R"(","disconnect":)" + disconnect);
    };
    const auto record = [](const std::string& user) {
        return R"({"userId":")" + user +
               R"(","name":"","facebookId":"fb","teamId":null,"sharedPrefs":{"integers":{},"floats":{},"strings":{}}})";
    };
    EXPECT_EQ(link(ann, "false"), record(ann.user));
    EXPECT_EQ(link(bob, "false", "made up"), "Request had some invalid data.");
    link(ann, "false", "key", "second");
    for (const char* account : {"fb", "second"}) {
        // Starts with Bob's id and secret, so the login alone must bring Ann's.
        Game other = bob;
        other.Become(link(bob, "false", "key", account));  // the account's user, whoever logs in
        EXPECT_EQ(other.user, ann.user) << account;
    }
    EXPECT_EQ(link(ann, "true", "key", "second"), "nothing");
    Game other = bob;
    other.Become(link(bob, "false"));
    // KnowsWhoIsPlaying refuses Bob this move of his tablet to Ann. Here the id and secret from
    // the login go with it, so it counts as Ann's own.
    EXPECT_EQ(other.AskUsers(R"("action":7,"identifier":{"type":3,"id":"tablet","userId":")" + ann.user + R"("})"),
              "true");
    EXPECT_EQ(link(bob, "true"), "nothing");  // and not Bob's to unlink
    // The account is still linked after Bob's attempt. An identifier that nobody has is left out,
    // so two of them bring one record, without Ann's id since Bob asks.
    EXPECT_EQ(bob.Ask("users", "UserIdentification.CVRequestUserIdLink",
                      R"("identifiers":{"$type":"...","$values":[{"type":0,"id":"stranger"},{"type":0,"id":"fb"}]})"),
              "[" + record("") + "]");
    EXPECT_EQ(link(ann, "true"), "nothing");
    EXPECT_EQ(link(bob, "false"), record(bob.user));
}

TEST_F(BackendTest, KeepsValuesAndFindsConflicts) {
    // An accepted save is answered with the new version alone, a refused one with the values the
    // server has, in the form that Load returns.
    const auto saved = [](const std::string& version) {
        return R"({"serverData":null,"serverVersion":)" + version + "}";
    };
    const auto holds = [](const std::string& values, const std::string& version) {
        return R"({"serverData":)" + values + R"(,"serverVersion":)" + version + "}";
    };
    EXPECT_EQ(ann.Load(), holds(R"({"integers":{},"floats":{},"strings":{}})", "0"));

    // The first save counts whatever version the game believes in. Type names are no values.
    EXPECT_EQ(
        ann.Save(
            R"("changes":{"$type":"...","integers":{"$type":"...","Coins":5,"Hat":1},"floats":{"Volume":0.1},)"
            R"("strings":{"Cat":"Mümmel \u0000 \"x\""}},"deleteKeys":null,"fullReplace":false,"clientVersion":-1)"),
        saved("1"));
    // The raw strings keep their backslashes, so the zero character goes out as a JSON escape. It
    // must not cut the text short on its way.
    EXPECT_EQ(
        ann.Load(),
        holds(R"({"integers":{"Coins":5,"Hat":1},"floats":{"Volume":0.1},"strings":{"Cat":"Mümmel \u0000 \"x\""}})",
              "1"));

    // Deletions come first, and a key has one type.
    EXPECT_EQ(ann.Save(R"("changes":{"integers":{"Coins":7},"floats":{"Hat":2.5},"strings":{}},)"
                       R"("deleteKeys":{"$type":"...","$values":["Coins","Volume"]},"clientVersion":1)"),
              saved("2"));
    // Coins was deleted and set in one save, and 7 stands. Hat was the integer 1 and is now only
    // the float 2.5. Volume is gone, and Cat, which the save didn't mention, is kept.
    const std::string second =
        holds(R"({"integers":{"Coins":7},"floats":{"Hat":2.5},"strings":{"Cat":"Mümmel \u0000 \"x\""}})", "2");
    EXPECT_EQ(ann.Load(), second);

    // A device that has missed something is told what, and changes nothing.
    for (const char* version : {"-1", "0", "1", "3"})
        EXPECT_EQ(ann.Save(std::string(R"("changes":{"integers":{"Coins":0}},"clientVersion":)") + version), second);
    // The server is at version 2, so even 3, which it has not given out yet, is refused. The -1
    // went through above only because nothing had been saved.
    EXPECT_EQ(ann.Load(), second);

    // Unless it replaces everything.
    ann.device = "tablet";
    // Hat and Cat go without being named for deletion, and the version goes on from 2 rather than
    // starting anew.
    EXPECT_EQ(ann.Save(R"("changes":{"integers":{"Coins":9}},"fullReplace":true,"clientVersion":-1)"), saved("3"));
    EXPECT_EQ(ann.Load(), holds(R"({"integers":{"Coins":9},"floats":{},"strings":{}})", "3"));
    EXPECT_EQ(backend.Save(ann.user).device, "tablet");
    EXPECT_EQ(backend.Save(bob.user).version, 0);
}

TEST_F(BackendTest, SendsTheConfigurationOnce) {
    const auto ask = [](const Backend& from, const std::string& version) {
        return Game{from.Address()}.Ask("config", "CVRequestConfig", R"("clientVersion":)" + version);
    };
    const std::string full = ask(backend, "-1"), version = engine::ParseJson(full)["version"].dump();
    EXPECT_EQ(full, R"({"version":)" + version + R"(,"config":"{\"Summer_EventStartDate\":\"06/21/2030\"}"})");
    EXPECT_EQ(ask(backend, version), version);

    const Backend changed("", {.configuration = {{"Summer_EventStartDate", "06/22/2030"}}});
    // Had the changed date left the version the same, this server would send back the bare number,
    // and games would keep the old date.
    EXPECT_NE(ask(changed, version), version);
}

TEST_F(BackendTest, TakesOnlyReportsThatArriveWhole) {
    // The hash is the same for both reports and fits `abc`, so a single changed letter must be
    // noticed.
    const auto report = [&](const std::string& data) {
        return Game{backend.Address()}.Ask(
            "analytics", "Analytics.CVAnalyticsRequest",
            R"("Name":"test","Data":")" + data + R"(","Hash":"900150983CD24FB0D6963F7D28E17F72")");
    };
    EXPECT_EQ(report("abc"), R"({"ResponseCode":0})");
    EXPECT_EQ(report("abd"), R"({"ResponseCode":1})");
}

TEST_F(BackendTest, RefusesWhatItCannotRead) {
    // The cases with a missing header show that this can be parsed, so with 17 MiB of spaces in
    // front it is refused for its size.
    const std::string load = R"({"body":{"$type":"Corvane.Networking.UserData.CVRequestUserDataLoad, CVNetShared"}})";
    const auto save = [](const std::string& members) {
        return R"({"body":{"$type":"Corvane.Networking.UserData.CVRequestUserDataChanges, CVNetShared",)" + members +
               "}}";
    };
    // The 200'000 brackets would take a parser that calls itself for each level very deep, and
    // must be refused without ending the server. 3000000000 is valid JSON but above 2147483647,
    // the largest 32-bit integer. `users` exists but has no use for this message, and answers like
    // an unknown endpoint.
    const struct {
        std::string endpoint, body, missingHeader;
        int status;
        std::string message;
    } cases[] = {
        {"userdata", "", "", 400, "Unable to parse request body."},
        {"userdata", "{", "", 400, "Unable to parse request body."},
        {"userdata", "\xff\xfe", "", 400, "Unable to parse request body."},
        {"userdata", std::string(200'000, '['), "", 400, "Unable to parse request body."},
        {"userdata", std::string(200'000, '[') + std::string(200'000, ']'), "", 400, "Unable to parse request body."},
        {"userdata", std::string(17 << 20, ' ') + load, "", 400, "Unable to parse request body."},
        {"userdata", "[1]", "", 400, "Unable to parse request body."},
        {"userdata", R"({"body":null})", "", 400, "Unable to parse request body."},
        {"users", load, "", 404, "Request had some invalid data."},
        {"nothing", load, "", 404, "Request had some invalid data."},
        {"userdata", load, "DeviceId", 400, "Bad request headers."},
        {"userdata", load, "UserId", 400, "Bad request headers."},
        {"userdata", save(R"("changes":{"integers":{"a":"b"}})"), "", 400, "Request had some invalid data."},
        {"userdata", save(R"("changes":{"integers":{"a":3000000000}})"), "", 400, "Request had some invalid data."},
        {"userdata", save(R"("changes":{"strings":[1]})"), "", 400, "Request had some invalid data."},
        {"userdata", save(R"("deleteKeys":[{}])"), "", 400, "Request had some invalid data."},
        {"userdata", save(R"("clientVersion":1e99)"), "", 400, "Request had some invalid data."},
    };
    httplib::Client client(backend.Address());
    for (const auto& [endpoint, body, missingHeader, status, message] : cases) {
        httplib::Headers headers = ann.Headers();
        headers.erase(missingHeader);
        const httplib::Result result = client.Post("/" + endpoint, headers, body, "application/json;");
        ASSERT_TRUE(result) << body.substr(0, 100);
        EXPECT_EQ(result->status, status) << body.substr(0, 100);
        EXPECT_EQ(result->body, R"({"Message":")" + message + R"("})") << body.substr(0, 100);
    }
    // Bytes that claim to be packed.
    const httplib::Result result = client.Post("/userdata", ann.Headers("gzip"), load, "application/json;");
    ASSERT_TRUE(result);
    EXPECT_EQ(result->status, 400);

    // Would end an SQL statement if it were pasted into one, but must be looked up as plain text.
    // Version 0 below also shows that no refused save was applied.
    bob.user = "'; DROP TABLE saves; --";
    EXPECT_EQ(bob.Load(), "Failed to locate user for specified identifier.");
    EXPECT_EQ(backend.Save(ann.user).version, 0);
}

TEST_F(BackendTest, FailsAsPlanned) {
    // Replaces everything with nothing, so no version has to be named, and each save that is
    // applied raises it by one.
    const auto save = [&] { return ann.Save(R"("fullReplace":true)"); };
    const auto saved = [](int version) {
        return R"({"serverData":null,"serverVersion":)" + std::to_string(version) + "}";
    };
    const auto version = [&] { return backend.Save(ann.user).version; };

    // One fault for each of the four saves below. The version tells the two cuts apart: it is
    // still 0 after the second save and 1 after the third, and the delayed fourth makes it 2.
    backend.Next("userdata", {.reply = backend::Reply{503, R"({"Message":"Busy."})"}});
    backend.Next("userdata", {.cut = Fault::BeforeApplying});
    backend.Next("userdata", {.cut = Fault::AfterApplying});
    backend.Next("userdata", {.delay = 50ms});
    EXPECT_EQ(ann.Ask("connect", "CVRequestBody"), "nothing");  // and nothing wrong with it
    EXPECT_EQ(save(), "Busy.");
    EXPECT_EQ(save(), "no answer");
    EXPECT_EQ(version(), 0);
    EXPECT_EQ(save(), "no answer");
    EXPECT_EQ(version(), 1);
    const auto start = std::chrono::steady_clock::now();
    EXPECT_EQ(save(), saved(2));
    EXPECT_GE(std::chrono::steady_clock::now() - start, 50ms);

    // Answers in another order than the requests.
    backend.Next("userdata", {.hold = true});
    auto late = std::async(std::launch::async, save);
    // A held save is applied before it waits, so version 3 shows that it has taken the hold.
    // Without this the next save could come first and be held instead, before anybody calls
    // Release.
    WaitUntil([&] { return version() == 3; });
    EXPECT_EQ(save(), saved(4));
    EXPECT_EQ(late.wait_for(0s), std::future_status::timeout);
    backend.Release("userdata");
    EXPECT_EQ(late.get(), saved(3));

    // No answer until the server ends, and then none from anybody.
    backend.Next("userdata", {.hold = true});
    // The Release above doesn't free this one: it raised `released` to 1, which is enough for turn
    // 0, and this request has turn 1.
    auto never = std::async(std::launch::async, save);
    WaitUntil([&] { return version() == 5; });
    // Wakes the held request, which ends with a cut. Its save was applied as version 5 and stays,
    // so the first one after Start makes 6.
    backend.Stop();
    EXPECT_EQ(never.get(), "no answer");
    EXPECT_EQ(save(), "no answer");
    backend.Start();
    EXPECT_EQ(save(), saved(6));
}

// Whoever plays on two devices at once has two servers on one machine.
TEST(SharedPlayersTest, TwoServersTakeTurns) {
    const TemporaryFolder folder;
    const std::string players = folder.Path() / "players.db";
    Backend first(players), second(players);
    Game phone{first.Address(), "phone"};
    phone.CreateUser();
    Game tablet{second.Address(), "tablet", phone.user, phone.secret};
    // A full replacement meets no conflict, so each save must be applied. The text of an error has
    // no `serverVersion` in it.
    const auto save = [](const Game& game) {
        for (int i = 0; i < 20; i++)
            EXPECT_NE(game.Save(R"("fullReplace":true)").find("serverVersion"), std::string::npos);
    };
    std::thread other(save, tablet);
    save(phone);
    other.join();
    // Two devices with 20 saves each. Had both servers read the same version and written the same
    // next one, it would be less.
    EXPECT_EQ(first.Save(phone.user).version, 40);
}

// The program itself: ended without warning when the one that started it ends, and it has forgotten nothing.
TEST(BackendProgramTest, RemembersPlayersAndEndsWithItsParent) {
    const TemporaryFolder folder;
    const std::string output = folder.Path() / "output";
    // The program runs in the background while the shell waits at `read line` for input from
    // popen's pipe. That pipe leads only to the shell, so the output goes through a file.
    const std::string command = BACKEND_PROGRAM " --with-parent --content " SOURCE_FOLDER "/content/backend --data " +
                                (folder.Path() / "players.db").string() + " > " + output + " & read line";

    Game game;
    for (int run = 1; run <= 2; run++) {
        // The shell is the parent. It waits for a line that never comes, and ends with pclose.
        FILE* shell = popen(command.c_str(), "w");
        ASSERT_NE(shell, nullptr);
        std::string line;
        WaitUntil([&] {
            std::ifstream file(output);
            // The program may be caught while writing. A line without its end sets eof and is read
            // anew.
            return std::getline(file, line) && !file.eof();  // a whole line
        });
        ASSERT_TRUE(line.starts_with("listening on 127.0.0.1:")) << line;
        game.address = "http://" + line.substr(line.find("127"));

        if (run == 1) game.CreateUser();
        // In the first run nothing is saved yet, so the save counts although it names version 1,
        // and makes 1. In the second run the file must have kept that 1, and the save makes 2.
        EXPECT_EQ(game.Save(R"("clientVersion":1)"),
                  R"({"serverData":null,"serverVersion":)" + std::to_string(run) + "}");
        // Closes the pipe, so `read` ends and with it the shell. The program isn't told, and has
        // to notice by itself.
        pclose(shell);
        WaitUntil([&] { return game.Load() == "no answer"; });
        // Otherwise the next run could read this run's line, with the old port, before the shell
        // has emptied the file.
        std::filesystem::remove(output);
    }
}
