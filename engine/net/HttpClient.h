#pragma once
// Sends HTTP requests and brings their answers while the game runs on: the frame loop calls Poll once a frame,
// and all callbacks run within it.

#include <cstddef>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace engine {

struct HttpRequest {
    std::string url = {};   // http or https
    std::string body = {};  // what Post sends
    std::vector<std::pair<std::string, std::string>> headers = {};
    int timeoutSeconds = 10;         // for the whole exchange; 0 waits for ever
    size_t largestReply = 16 << 20;  // a reply with a longer body counts as none
};

struct HttpReply {
    int status = 0;                              // 0 when no HTTP answer arrived
    std::string error;                           // what went wrong, in words, also for a status from 400 on
    std::map<std::string, std::string> headers;  // names in lower case
    std::string body;                            // as it was sent: unpacking is the caller's business
};

class HttpClient {
public:
    using Callback = std::function<void(HttpReply)>;

    HttpClient();
    // Requests under way end without their callbacks.
    ~HttpClient();

    // Each sends the request once, never again by itself, and returns a number that names it below.
    int Post(HttpRequest request, Callback callback);
    int Get(HttpRequest request, Callback callback);

    // Hears of every request that is sent, for those who watch what a game asks for.
    std::function<void(const HttpRequest&)> onSend;

    // Ends a request: its callback hears of it, as a reply without an HTTP answer, in the next Poll.
    void Abort(int id);
    // How much is through, from 0 to 1; 0 while the whole is unknown and for requests that are not under way.
    float UploadProgress(int id) const;
    float DownloadProgress(int id) const;

    // Whether any request is under way.
    bool IsBusy() const { return !transfers.empty(); }

    // Moves all requests on without waiting, and calls back for those that ended.
    void Poll();
    // Does so until none is under way, but no longer than so many seconds.
    void Finish(double seconds);

private:
    struct Transfer;
    int Start(HttpRequest request, Callback callback, bool post);

    void* connections;  // libcurl's handle for all transfers together
    std::map<int, std::unique_ptr<Transfer>> transfers;
    int nextId = 1;
};

}  // namespace engine
