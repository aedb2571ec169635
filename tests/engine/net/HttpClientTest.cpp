/*
 * Checks the HTTP client against a real server that listens on a loopback port and answers from a
 * thread of its own. A test sends a request, then polls the client over and over, as the callback
 * with the reply is expected during a later poll and not during the call that sends. The routes
 * stand for the ways in which an exchange can go: echoed, refused with a body, slow, cut off,
 * without end, too large or moved elsewhere. One test uses a bare socket instead, since it has to
 * close a connection without any answer.
 */
#include "engine/net/HttpClient.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <httplib.h>

namespace engine {

class HttpClientTest : public testing::Test {
protected:
    // Routes are set up before the listener thread starts, and the constructor returns when the
    // server runs, so a test can connect at once.
    HttpClientTest() {
        server.Post("/echo", [](const httplib::Request& request, httplib::Response& answer) {
            // The slash keeps the two values apart: "Mia" and an empty one give "Mia/".
            answer.set_header("X-Cat", request.get_header_value("X-Cat") + "/" + request.get_header_value("Empty"));
            answer.set_content(request.body, request.get_header_value("Content-Type"));
        });
        server.Post("/broken", [](const httplib::Request&, httplib::Response& answer) {
            answer.status = 500;
            answer.set_content("{\"Message\":\"no\"}", "application/json");
        });
        // Holds the request until the destructor sets the flag. Without the flag, the handler
        // would go on for ever and the server could not end its threads.
        server.Post("/slow", [this](const httplib::Request&, httplib::Response&) {
            while (!leaving) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        });
        // Promises 1000 bytes and writes 4. The next call comes with offset 4 and returns false,
        // which ends the connection 996 bytes short.
        server.Get("/cut", [](const httplib::Request&, httplib::Response& answer) {
            answer.set_content_provider(1000, "text/plain", [](size_t offset, size_t, httplib::DataSink& sink) {
                return offset == 0 && sink.write("half", 4);
            });
        });
        // Nothing here marks the end of the data, so the body goes on until the client hangs up
        // and the write fails.
        server.Get("/endless", [](const httplib::Request&, httplib::Response& answer) {
            answer.set_chunked_content_provider("text/plain", [](size_t, httplib::DataSink& sink) {
                return sink.write(std::string(1000, 'z').data(), 1000);
            });
        });
        server.Get("/large", [](const httplib::Request&, httplib::Response& answer) {
            answer.set_content(std::string(8 << 20, 'z'), "text/plain");
        });
        // The test picks the target in the query, so one route serves both a forbidden and an
        // allowed redirect.
        server.Get("/moved", [](const httplib::Request& request, httplib::Response& answer) {
            answer.set_redirect(request.get_param_value("to"));
        });
        // The system picks a free port, so test runs side by side don't collide. The port has to
        // be known before the thread starts to listen.
        port = server.bind_to_any_port("127.0.0.1");
        listener = std::thread([this] { server.listen_after_bind(); });
        // Before that, it can't be stopped: it would listen for ever.
        while (!server.is_running()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    // The order matters: the flag frees waiting handlers, stopping ends the listening call, and
    // only then can the thread be joined. Destroying a thread that wasn't joined would end the
    // whole program.
    ~HttpClientTest() override {
        leaving = true;
        server.stop();
        listener.join();
    }

    std::string Url(const std::string& path) const { return "http://127.0.0.1:" + std::to_string(port) + path; }

    // Polls as frames do until a condition holds.
    template <class Condition>
    void PollUntil(Condition condition) {
        // The limit turns a reply that never comes into a failure. The assertion leaves just this
        // function, so a caller goes on after it and must cope with a condition that doesn't hold.
        auto end = std::chrono::steady_clock::now() + std::chrono::seconds(20);
        while (!condition()) {
            ASSERT_LT(std::chrono::steady_clock::now(), end);
            client->Poll();
            std::this_thread::sleep_for(std::chrono::microseconds(200));
        }
    }

    // The reply to a request, once it is there.
    HttpReply Answer(int (HttpClient::*send)(HttpRequest, HttpClient::Callback), HttpRequest request) {
        // Empty until the callback has run, which tells a missing reply from an empty one.
        std::optional<HttpReply> answer;
        (client.get()->*send)(std::move(request), [&](HttpReply reply) { answer = std::move(reply); });
        // The callback must not run while the request is still being sent.
        EXPECT_FALSE(answer);
        PollUntil([&] { return answer.has_value(); });
        // If polling ran out of time there is no reply; a default one lets the test's own checks
        // fail instead of reading an empty optional.
        return answer.value_or(HttpReply());
    }

    httplib::Server server;
    // Atomic, because the test's thread writes it while the server's threads read it.
    std::atomic<bool> leaving = false;
    int port = 0;
    std::thread listener;
    std::unique_ptr<HttpClient> client = std::make_unique<HttpClient>();
};

// Any status from the server counts as an answer, also 500. If no complete reply comes, the status
// is 0, the error says something and the body is empty.
TEST_F(HttpClientTest, TellsAnswersFromSilence) {
    // The length is given because the third byte is zero: without it, the string would end after
    // two bytes.
    const std::string bytes("\x1F\x8B\0cat", 6);
    HttpReply reply =
        Answer(&HttpClient::Post,
               {Url("/echo"), bytes, {{"X-Cat", "Mia"}, {"Empty", ""}, {"Content-Type", "application/json;"}}});
    EXPECT_EQ(reply.status, 200);
    EXPECT_EQ(reply.error, "");
    EXPECT_EQ(reply.body, bytes);
    // The server sent "X-Cat"; the reply's headers are looked up in lower case.
    EXPECT_EQ(reply.headers["x-cat"], "Mia/");
    EXPECT_EQ(reply.headers["content-type"], "application/json;");

    reply = Answer(&HttpClient::Post, {Url("/broken")});
    EXPECT_EQ(reply.status, 500);
    EXPECT_EQ(reply.error, "HTTP/1.1 500 Internal Server Error");
    EXPECT_EQ(reply.body, "{\"Message\":\"no\"}");

    // Some of these get a status of 200 and part of a body before they fail, and still nothing of
    // that may show. The last one would smuggle in a second header by its line break. Sent as it
    // is, it would at least bring a status, since the server answers unknown routes too.
    const HttpRequest unanswered[] = {
        {.url = "http://127.0.0.1:1"},  // nobody listens there
        {.url = Url("/cut")},
        {.url = Url("/endless"), .largestReply = 100'000},
        {.url = Url("/large"), .largestReply = 100'000},
        {.url = Url("/moved?to=file:///etc/hostname")},
        {.url = "file:///etc/hostname"},
        {.url = ""},
        {.url = Url("/echo"), .headers = {{"X-Cat", "Mia\r\nX-Dog: Rex"}}},
    };
    for (const HttpRequest& request : unanswered) {
        reply = Answer(&HttpClient::Get, request);
        EXPECT_EQ(reply.status, 0) << request.url;
        EXPECT_NE(reply.error, "") << request.url;
        EXPECT_EQ(reply.body, "") << request.url;
    }
    // The counterpart of the failures above: a redirect within HTTP is followed, and 8,388,608
    // bytes get through when the request sets no limit.
    EXPECT_EQ(Answer(&HttpClient::Get, {Url("/moved?to=/large")}).body.size(), size_t(8 << 20));
}

TEST_F(HttpClientTest, EndsWhenTimeIsUpOrAborted) {
    HttpReply reply = Answer(&HttpClient::Post, {.url = Url("/slow"), .timeoutSeconds = 1});
    EXPECT_EQ(reply.status, 0);
    EXPECT_THAT(reply.error, testing::HasSubstr("timed out"));

    std::vector<std::string> errors;
    int id = client->Post({Url("/slow")}, [&](HttpReply reply) { errors.push_back(reply.error); });
    client->Poll();
    // Aborting twice must report once. The callback doesn't run here but in the next poll, and the
    // poll after that must not repeat it.
    client->Abort(id);
    client->Abort(id);
    EXPECT_TRUE(errors.empty());
    client->Poll();
    client->Poll();
    EXPECT_EQ(errors, std::vector<std::string>{"Request aborted"});

    // Destroying the client drops a request under way without calling back, so the one error from
    // the abort stays the only one.
    client->Post({Url("/slow")}, [&](HttpReply) { errors.push_back("called after the end"); });
    client->Poll();
    client.reset();
    EXPECT_EQ(errors.size(), 1u);
}

// A server that takes a request and closes without an answer may have done what it was asked for.
TEST_F(HttpClientTest, SendsNothingTwice) {
    // Answers the first request, reads the second and closes without a word. A client that quietly
    // tried again would bring the count to 3.
    int listening = socket(AF_INET, SOCK_STREAM, 0);
    sockaddr_in address = {.sin_family = AF_INET, .sin_port = 0, .sin_addr = {htonl(INADDR_LOOPBACK)}, .sin_zero = {}};
    socklen_t size = sizeof address;
    ASSERT_EQ(bind(listening, reinterpret_cast<sockaddr*>(&address), size), 0);
    ASSERT_EQ(listen(listening, 5), 0);
    // Port 0 asked for any free port; this reads which one it became.
    getsockname(listening, reinterpret_cast<sockaddr*>(&address), &size);
    const std::string url = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port));
    int requests = 0;
    std::thread moody([&] {
        for (int connection; (connection = accept(listening, nullptr, nullptr)) >= 0; close(connection)) {
            // The second save may come on a connection of its own, while this one stays open.
            const timeval patience{.tv_sec = 2, .tv_usec = 0};
            setsockopt(connection, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
            char request[4096];
            // The first piece of data makes the count 1 and is answered, the second makes it 2 and
            // ends the loop, which closes the connection. If nothing more comes for two seconds,
            // the loop ends as well and the next connection gets its turn.
            while (recv(connection, request, sizeof request, 0) > 0 && ++requests == 1)
                send(connection, "HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n", 38, MSG_NOSIGNAL);
        }
    });
    EXPECT_EQ(Answer(&HttpClient::Post, {url, "save 1"}).status, 200);
    EXPECT_EQ(Answer(&HttpClient::Post, {url, "save 2"}).status, 0);
    // Wakes the thread from accept, which then fails and ends its loop. The socket is closed after
    // the join, so the thread never uses a closed descriptor. The join also makes the plain
    // counter readable here.
    shutdown(listening, SHUT_RDWR);
    moody.join();
    close(listening);
    EXPECT_EQ(requests, 2);
}

TEST_F(HttpClientTest, CarriesManyAtOnceAndMoreFromCallbacks) {
    int answered = 0;
    // Twenty requests are open together, and each callback posts another, 40 in all. The number is
    // captured by copy, as the loop is over when the callbacks run.
    for (int i = 0; i < 20; ++i)
        client->Post({Url("/echo"), std::to_string(i)}, [&, i](HttpReply first) {
            EXPECT_EQ(first.body, std::to_string(i));
            client->Post({Url("/echo"), "again"}, [&](HttpReply second) { answered += second.body == "again"; });
        });
    PollUntil([&] { return answered == 20; });
}

TEST_F(HttpClientTest, FinishesWhatGetsThroughInTime) {
    std::vector<std::string> answers;
    const auto note = [&](HttpReply reply) { answers.push_back(reply.body); };
    client->Post({Url("/echo"), "first"}, [&](HttpReply reply) {
        note(std::move(reply));
        client->Post({Url("/echo"), "second"}, note);
    });
    // The second request is posted from the callback of the first, so finishing has to include
    // what is added while it waits.
    client->Finish(20);
    EXPECT_EQ(answers, (std::vector<std::string>{"first", "second"}));

    client->Post({Url("/slow")}, note);
    // A tenth of a second isn't enough for this route: the call gives up, but the request stays
    // open and its callback hasn't run.
    client->Finish(0.1);
    EXPECT_TRUE(client->IsBusy());
    EXPECT_EQ(answers.size(), 2u);
}

TEST_F(HttpClientTest, TellsProgress) {
    bool ended = false;
    // Both start with 0, so there is a first step to compare with and the lists are never empty.
    std::vector<float> sent = {0}, received = {0};
    int id = client->Post({Url("/echo"), std::string(6 << 20, 'z')}, [&](HttpReply reply) {
        EXPECT_EQ(reply.body.size(), size_t(6 << 20)) << reply.error;
        ended = true;
    });
    PollUntil([&] {
        // No sample is taken after the end: the progress of a finished request is 0 and would
        // break the rising order.
        if (ended) return true;
        sent.push_back(client->UploadProgress(id));
        received.push_back(client->DownloadProgress(id));
        return false;
    });
    for (const auto& steps : {sent, received}) {
        EXPECT_TRUE(std::is_sorted(steps.begin(), steps.end()));
        // At least one sample must lie strictly between nothing and everything; 6,291,456 bytes
        // give the polls time to see one.
        EXPECT_TRUE(std::any_of(steps.begin(), steps.end(), [](float part) { return part > 0 && part < 1; }));
        EXPECT_LE(steps.back(), 1);
    }
    EXPECT_EQ(sent.back(), 1);
    EXPECT_EQ(client->UploadProgress(id), 0);
}

}  // namespace engine
