#include "game/netclient/services/CVContentCodes.h"

#include <algorithm>
#include <set>

#include <boost/algorithm/string.hpp>

#include "engine/Engine.h"
#include "engine/core/PerRun.h"
#include "engine/core/Time.h"
#include "engine/data/Digest.h"
#include "engine/data/JsonText.h"
#include "game/netclient/identity/CVUserID.h"
#include "game/netclient/transport/CVNet.h"
#include "game/netclient/userdata/Receipts.h"

namespace game {

namespace {

struct CVRequestContentCode : CVRequestBody {
    std::string code;
    static constexpr auto typeName = "Corvane.Networking.ContentCodes.CVRequestContentCode, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestContentCode, (CVRequestBody), (code))

engine::PerRun<std::set<std::string>> codesUnderWay;

// Whether the back end wants nothing to do with a code: it may also be out of reach, or have failed itself.
bool IsRefused(const CVNet::Response& response) {
    constexpr std::string_view refusals[] = {ContentCodeErrors::NOT_FOUND, ContentCodeErrors::LIMIT_REACHED,
                                             ContentCodeErrors::INELIGIBLE, ContentCodeErrors::ALREADY_REDEEMED};
    return std::find(std::begin(refusals), std::end(refusals), response.error) != std::end(refusals);
}

// A code is used up once the back end has answered, even if the answer gets lost. So the device keeps the id of the
// request until it has understood the answer, also when the game is killed: the back end answers the same id the same
// again.
std::string RequestIdFor(const std::string& code) {
    engine::PreferenceStore& store = engine::Engine::Preferences();
    const std::string key = OPEN_CODE_PREFIX + code;
    if (!store.HasKey(key))
        store.SetString(key, engine::Md5OfAscii(CVUserID::DeviceIdentifier().id + code +
                                                std::to_string(engine::Time::UtcNow().Ticks())));
    return store.GetString(key);
}

}  // namespace

void CVContentCodes::RequestContent(std::string code, ContentCodeDelegate onComplete) {
    boost::trim(code);
    for (char& letter : code)
        if (letter >= 'a' && letter <= 'z') letter += 'A' - 'a';
    const std::string id = RequestIdFor(code);
    // On a full disk the id would go with the game, and what the code brings with it.
    if (!engine::Engine::Preferences().Flush()) return onComplete("The request can't be noted.", std::nullopt);
    if (!codesUnderWay->insert(code).second) return onComplete(ContentCodeErrors::ALREADY_REDEEMED, std::nullopt);

    CVNet::SendPostRequest("/contentcode", {{"RequestId", id}}, CVRequestContentCode{{}, code},
                           [code, id, onComplete](const CVNet::Response& response) {
                               codesUnderWay->erase(code);
                               const auto content = engine::TryReadJson<CVContentCode>(response.json);
                               if (content || IsRefused(response))
                                   engine::Engine::Preferences().DeleteKey(OPEN_CODE_PREFIX + code);
                               if (response.IsError()) return onComplete(response.error, std::nullopt);
                               if (!content) return onComplete("Failed to parse response.", std::nullopt);
                               codeReceipts.KeepReceipt(content->json, id);
                               onComplete(std::nullopt, content);
                           });
}

}  // namespace game
