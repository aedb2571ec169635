/*
 * Reports one event to the back end and calls back with its response code. ReportEvent collects
 * the details in a JSON object, Envelope wraps them with ids, times and platform, and the result
 * is sent as text beside its MD5 hash. The ids of session and player are read from the engine's
 * preferences, so they must be stored there before the first report.
 */
#include "game/netclient/services/CVNetAnalytics.h"

#include "engine/Engine.h"
#include "engine/data/Digest.h"
#include "game/netclient/identity/CVLocale.h"
#include "game/netclient/identity/CVNetTime.h"
#include "game/netclient/identity/CVUserID.h"
#include "game/netclient/transport/CVNet.h"
#include "game/netclient/transport/CVNetSettings.h"

namespace game {

namespace {

struct CVAnalyticsRequest : CVRequestBody {
    std::string Name, Data, Hash;
    static constexpr auto typeName = "Corvane.Networking.Analytics.CVAnalyticsRequest, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVAnalyticsRequest, (CVRequestBody), (Name, Data, Hash))

struct CVAnalyticsResponse {
    // Starts as Failed because the enumerator with the value zero is Success.
    CVAnalyticsResponseCode ResponseCode = CVAnalyticsResponseCode::Failed;
};
BOOST_DESCRIBE_STRUCT(CVAnalyticsResponse, (), (ResponseCode))

// These two are often handed over as the text of an object.
void ParseText(engine::Json& parameters, const char* name) {
    // A parameter that is missing or already an object is left alone.
    if (!parameters.contains(name) || !parameters[name].is_string()) return;
    try {
        engine::Json parsed = engine::ParseJson(parameters[name].get<std::string>());
        // Only an object replaces the text. A text such as "5" or "[1]" parses too, but stays a
        // text.
        if (parsed.is_object()) parameters[name] = std::move(parsed);
    } catch (const engine::DataError&) {
        // It stays a text.
    }
}

engine::Json Envelope(const std::string& name, const engine::Json& parameters) {
    const engine::PreferenceStore& store = engine::Engine::Preferences();
    engine::Json envelope = engine::Json::object();
    const auto add = [&](const char* member, engine::Json value) {
        engine::AddMember(envelope, member, std::move(value));
    };
    add("name", name);
    add("sessionid", store.GetString(CVNetAnalytics::sessionIdKey));
    add("userid", store.GetString(CVNetAnalytics::userIdKey));
    add("submit_time", CVNetTime::GetServerUTCNow().IsoText());
    add("local_time", CVNetTime::SyncedLocalTime().IsoText());
    add("cvnet_userid", CVUserID::GetCurrentOrCachedUserId());
    add("custom_params", parameters);
    add("staging", CVNetSettings::ShouldTargetStaging());
    add("platform", "Android");
    add("type", "custom");
    // Without a known country the member is left out, not sent empty.
    if (const std::string& country = CVLocale::GetLocale().CountryCode; !country.empty()) add("country", country);
    return envelope;
}

}  // namespace

void CVNetAnalytics::ReportEvent(std::string eventName, const Details& eventDetails, ReportCallback onComplete) {
    // Older versions kept reports that could not be sent.
    engine::Engine::Preferences().DeleteKey("CVNet_Analytics_Cache");

    engine::Json parameters = engine::Json::object();
    for (const auto& [name, value] : eventDetails) engine::AddMember(parameters, name, value);
    ParseText(parameters, "app_info");
    ParseText(parameters, "player_info");
    // Touches only A to Z, whatever the locale: "Level_Up" becomes "level_up", and the bytes of
    // other letters stay. It must happen before the envelope is built, since the name goes both
    // into it and into the request.
    for (char& letter : eventName)
        if (letter >= 'A' && letter <= 'Z') letter += 'a' - 'A';

    // Serialized once, so that the hash is taken from exactly the text that is sent. A change to
    // the data after this point would no longer match its hash.
    const std::string data = engine::JsonText(Envelope(eventName, parameters));
    const CVAnalyticsRequest request{{}, eventName, data, engine::Md5OfAscii(data)};
    // An answer that can't be read as a CVAnalyticsResponse counts as Failed.
    CVNet::SendPostRequest("analytics", {}, request, [onComplete](const CVNet::Response& response) {
        const auto answer = engine::TryReadJson<CVAnalyticsResponse>(response.json);
        onComplete(answer ? answer->ResponseCode : CVAnalyticsResponseCode::Failed);
    });
}

}  // namespace game
