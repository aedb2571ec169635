#include "game/netclient/services/CVConfig.h"

#include "engine/content/ContentCheck.h"
#include "engine/core/PerRun.h"
#include "game/netclient/services/JsonCachable.h"
#include "game/netclient/transport/CVNet.h"
#include "game/netclient/transport/CVNetLog.h"

namespace game {

namespace {

struct CVRequestConfig : CVRequestBody {
    int32_t clientVersion;  // of the configuration that the device has; -1 for none
    static constexpr auto typeName = "Corvane.Networking.CVRequestConfig, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestConfig, (CVRequestBody), (clientVersion))

struct CVConfigResponse {
    int32_t version = 0;
    std::string config;  // the JSON of all texts by their keys
    int Version() const { return version; }
};
BOOST_DESCRIBE_STRUCT(CVConfigResponse, (), (version, config))

struct State {
    JsonCachable<CVConfigResponse> cache{"CVNet_Config_Data"};
    CVConfig::ConfigData config;
    CVConfig::ConfigResponseDelegate onConfigRequestComplete;

    State() {
        const auto& cached = cache.TryLoadFromPrefs();
        if (!cached) return;
        if (auto texts = engine::TryReadJson<std::map<std::string, std::string>>(cached->config))
            config.data = std::move(*texts);
        else
            cache.Forget();  // so that the next request asks for it anew
    }
};
engine::PerRun<std::optional<State>> configState;

// The back end of this machine reads its own content, and stops the start itself if there is a slip.
[[maybe_unused]] const bool backendContentKnown = engine::ContentCheck::Add("backend", [] {});

// Made at the first use.
State& Current() {
    return *configState ? **configState : configState->emplace();
}

void OnAnswer(const CVNet::Response& response) {
    State& state = Current();
    if (response.IsError())
        CVNetLog::Error("Error getting config: " + response.error, CVNetLogSettings::Config());
    else if (response.json != std::to_string(state.cache.CachedVersion()))
        state.cache.TryCacheToPrefs(response.json);
    state.onConfigRequestComplete.RunOnce(state.config);
}

}  // namespace

const CVConfig::ConfigData& CVConfig::Config() {
    return Current().config;
}

void CVConfig::GetConfig(ConfigResponseDelegate onComplete) {
    State& state = Current();
    state.onConfigRequestComplete = std::move(onComplete);
    const bool sameApp = state.cache.CachedAppVersion() == engine::Build::version;
    const CVRequestConfig request{{}, sameApp ? state.cache.CachedVersion() : -1};
    CVNet::SendPostRequest("/config", {}, request, OnAnswer);
}

}  // namespace game
