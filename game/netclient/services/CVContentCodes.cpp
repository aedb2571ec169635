#include "game/netclient/services/CVContentCodes.h"

#include "engine/data/JsonText.h"
#include "game/netclient/transport/CVNet.h"

namespace game {

namespace {

struct CVRequestContentCode : CVRequestBody {
    std::string code;
    static constexpr auto typeName = "Corvane.Networking.ContentCodes.CVRequestContentCode, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestContentCode, (CVRequestBody), (code))

}  // namespace

void CVContentCodes::RequestContent(std::string contentCode, ContentCodeDelegate onComplete) {
    for (char& letter : contentCode)
        if (letter >= 'a' && letter <= 'z') letter += 'A' - 'a';
    const CVRequestContentCode request{{}, contentCode};
    CVNet::SendPostRequest("/contentcode", {}, request, [onComplete](const CVNet::Response& response) {
        if (response.IsError()) return onComplete(response.error, std::nullopt);
        const auto content = engine::TryReadJson<CVContentCode>(response.json);
        onComplete(content ? std::nullopt : std::optional<std::string>("Failed to parse response."), content);
    });
}

}  // namespace game
