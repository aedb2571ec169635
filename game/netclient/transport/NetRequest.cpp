/*
 * Carries one message to the back end and turns the reply into a CVNet::Response. Post prepares
 * the body once and TrySend sends it; OnRequestComplete then either sends it again or reports the
 * end and calls back with what ReadAnswer or ReadRefusal made of the reply. The callback given to
 * the HTTP client holds a shared pointer to the request, so a shared_ptr must own the object
 * before Post is called.
 */
#include "game/netclient/transport/NetRequest.h"

#include "engine/Engine.h"
#include "engine/core/Build.h"
#include "engine/data/Gzip.h"
#include "engine/data/JsonText.h"
#include "game/netclient/identity/CVNetTime.h"
#include "game/netclient/identity/CVUserID.h"
#include "game/netclient/transport/CVNetLog.h"
#include "game/netclient/transport/CVNetSettings.h"
#include "game/netclient/transport/CVResponseData.h"

namespace game {

namespace {

engine::HttpClient& Http() {
    return engine::Engine::Current().http;
}

bool Compresses() {
    using Mode = CVNetSettings::CompressionMode;
    const Mode mode = CVNetSettings::Instance().compression;
    return mode == Mode::CompressAll || (mode == Mode::CompressOnRelease && !engine::Build::development);
}

// Replaces the value of a header already there, so that its name isn't listed twice. Names must
// match exactly, capitals included.
void SetHeader(CVNet::Headers& headers, const std::string& name, const std::string& value) {
    for (auto& header : headers)
        if (header.first == name) return void(header.second = value);
    headers.emplace_back(name, value);
}

CVNet::Headers AllHeaders(const CVNet::Headers& extra) {
    const std::string encoding = Compresses() ? "gzip" : "identity";
    CVNet::Headers headers = {
        {"Accept-Encoding", encoding}, {"Content-encoding", encoding}, {"Content-Type", "application/json;"}};
    const CVNet::Headers& defaults = CVNet::DefaultHeaders();
    headers.insert(headers.end(), defaults.begin(), defaults.end());
    if (const CVUser* user = CVUserID::CurrentUser()) {
        headers.emplace_back(CVUserID::idHeader, user->userId);
        headers.emplace_back(CVUserID::secretHeader, CVUserID::Secret());
    }
    if (CVNet::RestrictedTracking()) headers.emplace_back("restrictedTracking", "true");
    // Comes last, so that a caller's header wins over those above, such as another Content-Type.
    for (const auto& [name, value] : extra) SetHeader(headers, name, value);
    return headers;
}

struct BadRequest {
    std::string Message;
};
BOOST_DESCRIBE_STRUCT(BadRequest, (), (Message))

// What the body of a reply says, packed or not; nothing when it isn't the JSON of such an object.
template <class T>
std::optional<T> ReadBody(const engine::HttpReply& reply) {
    // The two bytes that open gzip data decide, not the reply's headers, so a plain body can be
    // read even when compression was asked for.
    const bool packed = reply.body.starts_with("\x1F\x8B");
    const std::optional<std::string> text = packed ? engine::Gzip::Decompress(reply.body) : reply.body;
    return text ? engine::TryReadJson<T>(*text) : std::nullopt;
}

}  // namespace

void NetRequest::Post(std::string to, const CVNetMessage& message, CVNet::Headers headers) {
    url = std::move(to);
    extraHeaders = std::move(headers);
    body = WriteJson(message, engine::JsonForm::Wire);
    if (Compresses()) body = engine::Gzip::Compress(body);
    attempts = CVNetSettings::Instance().sendAttempts;
    TrySend();
}

void NetRequest::TrySend() {
    // Holds what is left after this attempt: with sendAttempts at 3 it goes 2, 1, 0, and a failure
    // at 0 is final.
    attempts--;
    // Taken anew for each attempt, as ReadAnswer sets the clock's offset from the attempt that was
    // answered.
    sentAt = CVNetTime::GetLocalUTCNowTimestamp();
    transfer =
        Http().Post({.url = url,
                     .body = body,
                     .headers = AllHeaders(extraHeaders),
                     .timeoutSeconds = CVNetSettings::Instance().requestTimeoutSeconds},
                    [self = shared_from_this()](const engine::HttpReply& reply) { self->OnRequestComplete(reply); });
}

void NetRequest::OnRequestComplete(const engine::HttpReply& reply) {
    // Status 0 means that no answer came. A 500 is an answer, so it goes to ReadRefusal and isn't
    // sent again.
    if (reply.status == 0 && attempts > 0) {
        LogError(reply.error);
        return TrySend();
    }
    // The request leaves the active list before the callback runs, so KillRequest for this number
    // returns false in there.
    onEnded(id);
    if (onComplete) onComplete(reply.status == 0 || reply.status >= 400 ? ReadRefusal(reply) : ReadAnswer(reply));
}

CVNet::Response NetRequest::ReadRefusal(const engine::HttpReply& reply) const {
    const auto refusal = ReadBody<BadRequest>(reply);
    if (!refusal || refusal->Message.empty()) return {.error = reply.error};
    LogError(refusal->Message);
    return {.error = refusal->Message};
}

CVNet::Response NetRequest::ReadAnswer(const engine::HttpReply& reply) const {
    const auto answer = ReadBody<CVResponseData>(reply);
    if (!answer) return {.error = "Failed to parse response as CVResponseData."};
    CVNetTime::SetOffsetFromRequest(sentAt, *answer);
    // Data that isn't a text, null included, counts as success with an empty json.
    return {.json = answer->responseData.is_string() ? std::string(answer->responseData) : ""};
}

void NetRequest::Kill() {
    // With attempts left, a status of 0 for the aborted transfer would send the message again.
    attempts = 0;
    Http().Abort(transfer);
}

float NetRequest::UploadProgress() const {
    return Http().UploadProgress(transfer);
}
float NetRequest::DownloadProgress() const {
    return Http().DownloadProgress(transfer);
}

void NetRequest::LogError(const std::string& error, const std::source_location& caller) const {
    // Hands on the place it was given; otherwise the line would name this method.
    if (!silent) CVNetLog::Error(error, CVNetLogSettings::Requests(), caller);
}

}  // namespace game
