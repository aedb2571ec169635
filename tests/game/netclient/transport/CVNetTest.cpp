/*
 * Sends requests through CVNet to the test backend and compares what arrives there with what the
 * caller hears. A test queues the backend's next behaviour with Next, sends, and then reads the
 * response, the recorded requests and the logged errors. CVNet takes its settings from a shared
 * instance, so a test that changes them hands them over with SetInstance before it sends.
 */
#include "game/netclient/transport/CVNet.h"

#include "engine/data/Gzip.h"
#include "engine/data/TimeZone.h"
#include "game/netclient/identity/CVNetTime.h"
#include "tests/game/netclient/OnlineTest.h"

namespace game {

using testing::HasSubstr;

class CVNetTest : public OnlineTest {
protected:
    // Sends a request and returns its end.
    CVNet::Response Ask(const CVNet::Headers& headers = {}) {
        return Await<CVNet::Response>(
            [&](auto done) { CVNet::SendPostRequest("connect", headers, CVRequestBody(), done); });
    }
    // Counts all sends, the first included: with 3, a request that is cut each time reaches the
    // backend three times.
    void Attempts(int count) {
        settings.sendAttempts = count;
        CVNetSettings::SetInstance(settings);
    }
};

TEST_F(CVNetTest, SaysWhoItIs) {
    engine::TimeZone::Set([](const engine::DateTime&) { return engine::TimeSpan::FromHours(5.5); });
    EXPECT_EQ(Ask().error, "");
    // The zone is reset before the second request, yet both are expected to say 5.5: the offset
    // does not follow a change made during the run.
    engine::TimeZone::Set({});
    CVNet::SetRestrictedTracking(true);
    EXPECT_EQ(Ask({{"UserId", "mia"}, {"more", "yes"}}).error, "");

    const std::vector<backend::Request> requests = backend.Requests();
    ASSERT_EQ(requests.size(), 2u);
    EXPECT_EQ(requests[0].body, R"({"$type":"Corvane.Networking.CVNetMessage, CVNetShared",)"
                                R"("body":{"$type":"Corvane.Networking.CVRequestBody, CVNetShared"}})");
    const std::map<std::string, std::string> expected = {{"Accept-Encoding", "identity"},
                                                         {"Content-encoding", "identity"},
                                                         {"Content-Type", "application/json;"},
                                                         {"appVersion", "1.0.0"},
                                                         {"packedVersion", "10000"},
                                                         {"platform", "StandaloneWindows"},
                                                         {"project", "Whiskerholm"},
                                                         {"utcOffset", "5.5"},
                                                         {"DeviceId", run->files->DeviceId()}};
    for (const auto& request : requests)
        for (const auto& [name, value] : expected) EXPECT_EQ(request.headers.at(name), value) << name;
    EXPECT_FALSE(requests[0].headers.contains("UserId"));
    EXPECT_FALSE(requests[0].headers.contains("restrictedTracking"));
    EXPECT_EQ(requests[1].headers.at("UserId"), "mia");
    EXPECT_EQ(requests[1].headers.at("restrictedTracking"), "true");
    EXPECT_EQ(requests[1].headers.at("more"), "yes");

    // A header that CVNet sets itself cannot be replaced: the call is refused with -1 and uses up
    // no ID. The two requests above had 0 and 1, so the next gets 2.
    EXPECT_EQ(CVNet::SendPostRequest("connect", {{"platform", "toaster"}}, CVRequestBody()), -1);
    EXPECT_THAT(errors, testing::ElementsAre(HasSubstr("Unable to set header for platform")));
    EXPECT_EQ(CVNet::SendPostRequest("connect", {}, CVRequestBody()), 2);
}

TEST_F(CVNetTest, PacksWhatItSendsWhenToldTo) {
    settings.compression = CVNetSettings::CompressionMode::CompressAll;
    CVNetSettings::SetInstance(settings);
    EXPECT_EQ(Ask().error, "");
    EXPECT_EQ(backend.Requests()[0].headers.at("Content-encoding"), "gzip");
    // The header still says gzip, but the backend records the body unpacked, so it can be compared
    // as plain JSON.
    EXPECT_THAT(backend.Requests()[0].body, testing::StartsWith(R"({"$type")"));
}

TEST_F(CVNetTest, TurnsEveryReplyIntoAnAnswerOrAnError) {
    const std::string unreadable = "Failed to parse response as CVResponseData.";
    const std::string refusal = R"({"Message":"Bad request headers."})";
    // Text in responseData becomes json; an object there gives neither data nor an error. The 17
    // MiB of spaces are small when packed and must be turned down all the same. For refusals the
    // server's Message is used, packed or not; where it is empty or the body is no object, the
    // status line stands in.
    const struct {
        backend::Reply reply;
        std::string error, json;
    } cases[] = {
        {{200, R"({"serverTimestamp":0,"responseData":"{\"a\":1}"})"}, "", R"({"a":1})"},
        {{200, R"({"responseData":{"a":1}})"}, "", ""},
        {{200, ""}, unreadable, ""},
        {{200, "null"}, unreadable, ""},
        {{200, "<html>"}, unreadable, ""},
        {{200, "\x1F\x8B broken"}, unreadable, ""},
        {{200, engine::Gzip::Compress(std::string(17 << 20, ' ') + "{}")}, unreadable, ""},
        {{500, engine::Gzip::Compress(refusal)}, "Bad request headers.", ""},
        {{400, refusal}, "Bad request headers.", ""},
        {{404, ""}, "HTTP/1.1 404 Not Found", ""},
        {{404, R"({"Message":""})"}, "HTTP/1.1 404 Not Found", ""},
        {{503, "[1]"}, "HTTP/1.1 503 Service Unavailable", ""},
    };
    // With three attempts allowed, a wrongful second send would show in the count at the end.
    Attempts(3);
    for (const auto& [reply, error, json] : cases) {
        backend.Next("connect", {.reply = reply});
        const CVNet::Response response = Ask();
        EXPECT_EQ(response.error, error) << reply.body.substr(0, 50);
        EXPECT_EQ(response.json, json);
        EXPECT_EQ(response.IsError(), !error.empty());
    }
    EXPECT_EQ(backend.Requests().size(), std::size(cases)) << "a reply that arrived is never asked for again";
}

TEST_F(CVNetTest, SendsAgainWhenNoAnswerComes) {
    Attempts(3);
    for (int i = 0; i < 3; i++) backend.Next("connect", {.cut = Fault::BeforeApplying});
    EXPECT_NE(Ask().error, "");
    EXPECT_EQ(backend.Requests().size(), 3u);
    EXPECT_EQ(errors.size(), 2u);

    // The cut comes once, so the second attempt is answered: 3 requests before and 2 now make 5.
    // The server had already applied the first, so a request sent again can reach it twice.
    backend.Next("connect", {.cut = Fault::AfterApplying});
    EXPECT_EQ(Ask().error, "");
    EXPECT_EQ(backend.Requests().size(), 5u);

    Attempts(0);
    backend.Stop();
    EXPECT_NE(Ask().error, "");
    // Emptied of what the calls before have logged, so that the silent one alone is checked. Its
    // caller still gets the error.
    errors.clear();
    EXPECT_NE(
        Await<CVNet::Response>([](auto done) { CVNet::SendSilentPost("connect", {}, CVRequestBody(), done); }).error,
        "");
    EXPECT_TRUE(errors.empty());
}

TEST_F(CVNetTest, EndsRequestsOnDemand) {
    Attempts(3);
    std::vector<std::string> ends;
    const auto send = [&] {
        backend.Next("connect", {.hold = true});
        return CVNet::SendPostRequest("connect", {}, CVRequestBody(),
                                      [&](const CVNet::Response& response) { ends.push_back(response.error); });
    };
    const int first = send(), second = send();
    send();
    // All three must have arrived and be held there, or the progress and the count below would
    // depend on timing.
    PlayUntil([&] { return backend.Requests().size() == 3; });
    EXPECT_EQ(CVNet::GetDownloadProgress(first), 0);
    EXPECT_TRUE(CVNet::KillRequest(first));
    EXPECT_FALSE(CVNet::KillRequest(first));
    EXPECT_THAT(errors, testing::ElementsAre(HasSubstr("Failed to locate active request '0' to terminate.")));
    // A request that is no longer active gives -1; the second has been uploaded whole, which is 1.
    EXPECT_EQ(CVNet::GetUploadProgress(first), -1);
    EXPECT_EQ(CVNet::GetUploadProgress(second), 1);
    CVNet::KillAllRequests();
    PlayUntil([&] { return ends.size() == 3; });
    // Each callback runs, the killed first one's included, and an aborted request is not sent
    // again although three attempts are allowed.
    EXPECT_EQ(ends, std::vector<std::string>(3, "Request aborted"));
    EXPECT_EQ(backend.Requests().size(), 3u);
}

TEST_F(CVNetTest, JoinsAddresses) {
    const auto join = [&](const std::string& server, const std::string& endpoint) {
        settings.server.localhost = server;
        CVNetSettings::SetInstance(settings);
        return CVNet::GetCompleteUrl(endpoint);
    };
    // Exactly one slash joins the parts, whether both, one or neither brings it. With no server
    // the endpoint stays as it is.
    for (const char* server : {"https://a.b", "https://a.b/"})
        for (const char* endpoint : {"users", "/users"}) EXPECT_EQ(join(server, endpoint), "https://a.b/users");
    EXPECT_EQ(join("", "users"), "users");
}

}  // namespace game
