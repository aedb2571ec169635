/*
 * Checks the headers of a message, gives it a number and hands it to a NetRequest, which does the
 * sending. The requests under way sit in one shared list: Send adds to it, and a request is taken
 * out through Forget when it ends or is killed. Killing and progress look a request up there by
 * its number. The default headers are built once, and also serve as the list of names that callers
 * may not use.
 */
#include "game/netclient/transport/CVNet.h"

#include "engine/Engine.h"
#include "engine/core/Build.h"
#include "engine/core/PerRun.h"
#include "engine/core/Time.h"
#include "engine/data/NumberText.h"
#include "engine/data/TimeZone.h"
#include "game/netclient/identity/CVConnect.h"
#include "game/netclient/identity/CVUserID.h"
#include "game/netclient/transport/CVNetLog.h"
#include "game/netclient/transport/CVNetSettings.h"
#include "game/netclient/transport/NetRequest.h"
#include "game/netclient/transport/VersionUtils.h"

namespace game {

using engine::Build;
using engine::Engine;

namespace {

constexpr const char* restrictedTrackingKey = "CVNet_RestrictedTracking";

struct NetState {
    std::vector<std::shared_ptr<NetRequest>> activeRequests;
    int nextId = 0;
    CVNet::Headers defaultHeaders;
};
engine::PerRun<NetState> netState;

// None when no such request is under way.
std::shared_ptr<NetRequest> Find(int id) {
    for (const auto& request : netState->activeRequests)
        if (request->Id() == id) return request;
    return nullptr;
}

// Does nothing when the number has already gone, so KillRequest may call it whether or not the
// request has reported its own end.
void Forget(int id) {
    std::erase_if(netState->activeRequests, [id](const auto& request) { return request->Id() == id; });
}

// Goes on after the first bad header, so that each clash gets its own line in the log. Names are
// compared exactly, capitals included.
bool AreHeadersValid(const CVNet::Headers& headers) {
    bool valid = true;
    for (const auto& header : headers)
        for (const auto& reserved : CVNet::DefaultHeaders()) {
            if (header.first != reserved.first) continue;
            CVNetLog::Error("Unable to set header for " + header.first + " this header key is reserved.",
                            CVNetLogSettings::Requests());
            valid = false;
        }
    return valid;
}

int Send(bool silent, const std::string& endpoint, const CVNet::Headers& headers, const CVNetMessage& message,
         CVNet::RequestCompleteDelegate onComplete) {
    if (!AreHeadersValid(headers)) return -1;
    // Numbers start at 0, so 0 is a valid request; a message refused for its headers uses none up.
    const int id = netState->nextId++;
    const auto request = std::make_shared<NetRequest>(id, silent, std::move(onComplete), Forget);
    // Listed before it is posted, so that the number can be found as soon as the sending starts.
    netState->activeRequests.push_back(request);
    request->Post(CVNet::GetCompleteUrl(endpoint), message, headers);
    return id;
}

}  // namespace

void CVNet::Init() {
    CVConnect::Init();
}

int CVNet::SendPostRequest(const std::string& endpoint, const Headers& headers, const CVNetMessage& message,
                           RequestCompleteDelegate onComplete) {
    return Send(false, endpoint, headers, message, std::move(onComplete));
}

int CVNet::SendSilentPost(const std::string& endpoint, const Headers& headers, const CVNetMessage& message,
                          RequestCompleteDelegate onComplete) {
    return Send(true, endpoint, headers, message, std::move(onComplete));
}

bool CVNet::KillRequest(int id) {
    const auto request = Find(id);
    if (!request) {
        CVNetLog::Error("Failed to locate active request '" + std::to_string(id) + "' to terminate.",
                        CVNetLogSettings::Requests());
        return false;
    }
    request->Kill();
    Forget(id);
    return true;
}

void CVNet::KillAllRequests() {
    // The list is emptied first: a request that ends while it is being killed calls Forget, which
    // would otherwise erase from the vector that this loop walks.
    for (const auto& request : std::exchange(netState->activeRequests, {})) request->Kill();
}

float CVNet::GetUploadProgress(int id) {
    const auto request = Find(id);
    return request ? request->UploadProgress() : -1;
}

float CVNet::GetDownloadProgress(int id) {
    const auto request = Find(id);
    return request ? request->DownloadProgress() : -1;
}

bool CVNet::RestrictedTracking() {
    return Engine::Preferences().GetInt(restrictedTrackingKey) == 1;
}

void CVNet::SetRestrictedTracking(bool restricted) {
    if (restricted == RestrictedTracking()) return;
    Engine::Preferences().SetInt(restrictedTrackingKey, restricted);
    // Needed only when the restriction is lifted; the early return above keeps a repeated false
    // from doing it again.
    if (!restricted) CVUserID::ReconnectDeviceIdentifier();
}

const CVNet::Headers& CVNet::DefaultHeaders() {
    // Empty stands for not built yet, as a finished list has six entries.
    if (!netState->defaultHeaders.empty()) return netState->defaultHeaders;
    const std::string version = VersionUtils::GetSafeVersionString(Build::version);
    const engine::TimeSpan utcOffset = engine::TimeZone::OffsetAt(engine::Time::UtcNow());
    return netState->defaultHeaders = {
               {"appVersion", version},
               {"packedVersion", std::to_string(VersionUtils::GetVersionInteger(version))},
               {"platform", std::string(CVNetSettings::Platform())},
               {"project", std::string(Build::name)},
               {"utcOffset", engine::FormatNumber(utcOffset.TotalHours())},
               {"DeviceId", CVUserID::DeviceIdentifier().id},
           };
}

std::string CVNet::GetCompleteUrl(const std::string& endpoint) {
    const std::string& server = CVNetSettings::Instance().Server();
    if (server.empty()) return endpoint;
    // Joins the two with one slash: "host/" and "/users" give "host/users", and so do "host" and
    // "users". No more than one leading slash is cut from the endpoint.
    return server + (server.ends_with('/') ? "" : "/") + endpoint.substr(endpoint.starts_with('/') ? 1 : 0);
}

}  // namespace game
