#include "engine/net/HttpClient.h"

#include <curl/curl.h>

#include <cctype>
#include <chrono>
#include <string_view>

namespace engine {

namespace {
// A line break within a header would let its value write further headers.
bool IsOneLine(std::string_view text) {
    return text.find_first_of(std::string_view("\r\n\0", 3)) == text.npos;
}

float Part(curl_off_t done, curl_off_t whole) {
    return whole > 0 ? static_cast<float>(done) / static_cast<float>(whole) : 0;
}
}  // namespace

// One request on its way, with as much of the reply as has come.
struct HttpClient::Transfer {
    Transfer(HttpRequest request, Callback callback) : request(std::move(request)), callback(std::move(callback)) {}
    ~Transfer() {
        curl_easy_cleanup(handle);
        curl_slist_free_all(headers);
    }
    Transfer(const Transfer&) = delete;

    void SetUp(bool post);
    bool AddHeaders();
    void End(CURLcode result);
    void Fail(std::string reason) {
        reply = HttpReply();
        reply.error = std::move(reason);
        ended = true;
    }

    static size_t TakeHeader(const char* data, size_t, size_t size, Transfer* transfer);
    static size_t TakeBody(const char* data, size_t, size_t size, Transfer* transfer);

    HttpRequest request;
    Callback callback;
    HttpReply reply;
    bool ended = false;

    CURL* handle = curl_easy_init();
    curl_slist* headers = nullptr;
    std::string statusLine;
    char errorText[CURL_ERROR_SIZE] = "";
};

void HttpClient::Transfer::SetUp(bool post) {
    const std::string& url = request.url;
    curl_easy_setopt(handle, CURLOPT_URL, url.c_str());
    curl_easy_setopt(handle, CURLOPT_PRIVATE, this);
    curl_easy_setopt(handle, CURLOPT_ERRORBUFFER, errorText);
    curl_easy_setopt(handle, CURLOPT_TIMEOUT, static_cast<long>(request.timeoutSeconds));
    // Who waits for ever still hears when the other end is gone without a word.
    curl_easy_setopt(handle, CURLOPT_TCP_KEEPALIVE, 1L);
    curl_easy_setopt(handle, CURLOPT_TCP_KEEPIDLE, 30L);
    curl_easy_setopt(handle, CURLOPT_TCP_KEEPINTVL, 10L);
    curl_easy_setopt(handle, CURLOPT_HTTPHEADER, headers);
    if (post) {
        curl_easy_setopt(handle, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.body.size()));
        curl_easy_setopt(handle, CURLOPT_POSTFIELDS, request.body.data());
    }

    curl_easy_setopt(handle, CURLOPT_HEADERFUNCTION, TakeHeader);
    curl_easy_setopt(handle, CURLOPT_HEADERDATA, this);
    curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, TakeBody);
    curl_easy_setopt(handle, CURLOPT_WRITEDATA, this);
    curl_easy_setopt(handle, CURLOPT_MAXFILESIZE_LARGE, static_cast<curl_off_t>(request.largestReply));
    curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(handle, CURLOPT_REDIR_PROTOCOLS_STR, url.starts_with("http:") ? "http,https" : "https");
    curl_easy_setopt(handle, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(handle, CURLOPT_MAXREDIRS, 10L);
    // On a connection used before, libcurl sends a request again when the server closes without an answer, though
    // the server may have done what it asked for: a save would count twice.
    curl_easy_setopt(handle, CURLOPT_FRESH_CONNECT, 1L);
    curl_easy_setopt(handle, CURLOPT_FORBID_REUSE, 1L);
    // A proxy can't reach a server on this machine.
    if (url.starts_with("http://127.0.0.1") || url.starts_with("http://localhost"))
        curl_easy_setopt(handle, CURLOPT_PROXY, "");
    // Ending a request while its server's name is looked up would otherwise hold the frame until that is done.
    curl_easy_setopt(handle, CURLOPT_QUICK_EXIT, 1L);
}

bool HttpClient::Transfer::AddHeaders() {
    // Without these, libcurl calls every body a web form, and waits a second for leave to send a large one.
    headers = curl_slist_append(headers, "Content-Type:");
    headers = curl_slist_append(headers, "Expect:");
    for (const auto& [name, value] : request.headers) {
        if (name.empty() || !IsOneLine(name) || !IsOneLine(value) || name.find(':') != name.npos) return false;
        headers = curl_slist_append(headers, (value.empty() ? name + ";" : name + ": " + value).c_str());
    }
    return true;
}

size_t HttpClient::Transfer::TakeHeader(const char* data, size_t, size_t size, Transfer* transfer) {
    std::string_view line(data, size);
    line = line.substr(0, line.find_last_not_of("\r\n ") + 1);
    if (line.starts_with("HTTP/")) {  // the first line, also of the answer that follows a redirect
        transfer->reply.headers.clear();
        transfer->statusLine = line;
    } else if (size_t colon = line.find(':'); colon != line.npos) {
        std::string name(line.substr(0, colon));
        for (char& letter : name) letter = static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
        line.remove_prefix(std::min(line.find_first_not_of(' ', colon + 1), line.size()));
        transfer->reply.headers[name] = line;
    }
    return size;
}

size_t HttpClient::Transfer::TakeBody(const char* data, size_t, size_t size, Transfer* transfer) {
    std::string& body = transfer->reply.body;
    if (size > transfer->request.largestReply - body.size()) return CURL_WRITEFUNC_ERROR;
    body.append(data, size);
    return size;
}

void HttpClient::Transfer::End(CURLcode result) {
    if (result == CURLE_WRITE_ERROR || result == CURLE_FILESIZE_EXCEEDED) return Fail("The reply is too large");
    if (result != CURLE_OK) return Fail(*errorText ? errorText : curl_easy_strerror(result));
    long status = 0;
    curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
    reply.status = static_cast<int>(status);
    if (status >= 400) reply.error = statusLine;
    ended = true;
}

HttpClient::HttpClient() : connections(curl_multi_init()) {}

HttpClient::~HttpClient() {
    for (const auto& [id, transfer] : transfers) curl_multi_remove_handle(connections, transfer->handle);
    transfers.clear();
    curl_multi_cleanup(connections);
}

int HttpClient::Post(HttpRequest request, Callback callback) {
    return Start(std::move(request), std::move(callback), true);
}
int HttpClient::Get(HttpRequest request, Callback callback) {
    return Start(std::move(request), std::move(callback), false);
}

int HttpClient::Start(HttpRequest request, Callback callback, bool post) {
    if (onSend) onSend(request);
    auto transfer = std::make_unique<Transfer>(std::move(request), std::move(callback));
    if (transfer->AddHeaders()) {
        transfer->SetUp(post);
        curl_multi_add_handle(connections, transfer->handle);
    } else {
        transfer->Fail("A header is not well-formed");
    }
    transfers.emplace(nextId, std::move(transfer));
    return nextId++;
}

void HttpClient::Abort(int id) {
    auto found = transfers.find(id);
    if (found == transfers.end()) return;
    curl_multi_remove_handle(connections, found->second->handle);
    found->second->Fail("Request aborted");
}

float HttpClient::UploadProgress(int id) const {
    auto found = transfers.find(id);
    if (found == transfers.end()) return 0;
    curl_off_t sent = 0;
    curl_easy_getinfo(found->second->handle, CURLINFO_SIZE_UPLOAD_T, &sent);
    return Part(sent, static_cast<curl_off_t>(found->second->request.body.size()));
}

float HttpClient::DownloadProgress(int id) const {
    auto found = transfers.find(id);
    if (found == transfers.end()) return 0;
    curl_off_t whole = 0;
    curl_easy_getinfo(found->second->handle, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &whole);
    return Part(static_cast<curl_off_t>(found->second->reply.body.size()), whole);
}

void HttpClient::Poll() {
    if (transfers.empty()) return;
    int count = 0;
    curl_multi_perform(connections, &count);
    while (CURLMsg* message = curl_multi_info_read(connections, &count)) {
        Transfer* transfer = nullptr;
        curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
        CURLcode result = message->data.result;
        curl_multi_remove_handle(connections, message->easy_handle);
        transfer->End(result);
    }

    // A callback may send, abort and ask for progress, so it runs when its own request is already gone.
    std::vector<int> ended;
    for (const auto& [id, transfer] : transfers)
        if (transfer->ended) ended.push_back(id);
    for (int id : ended) {
        std::unique_ptr<Transfer> transfer = std::move(transfers.extract(id).mapped());
        if (transfer->callback) transfer->callback(std::move(transfer->reply));
    }
}

void HttpClient::Finish(double seconds) {
    constexpr int longestWait = 20;  // milliseconds
    using Clock = std::chrono::steady_clock;
    const auto end = Clock::now() + std::chrono::duration<double>(seconds);
    for (Poll(); IsBusy() && Clock::now() < end; Poll()) curl_multi_poll(connections, nullptr, 0, longestWait, nullptr);
}

}  // namespace engine
