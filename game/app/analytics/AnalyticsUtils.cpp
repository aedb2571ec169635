/*
 * Gathers facts about the app and the player into JSON texts, and turns the mixed values of a
 * report into plain strings. CVAnalytics puts the JSON texts in front of an event's own details
 * and then has the whole list converted. Nothing is kept between calls, so each text shows the
 * state at that moment.
 */
#include "game/app/analytics/AnalyticsUtils.h"

#include <boost/algorithm/string/erase.hpp>
#include <cmath>

#include "engine/Device.h"
#include "engine/Engine.h"
#include "engine/content/Texts.h"
#include "engine/data/Json.h"
#include "game/app/analytics/CVAnalyticsSession.h"
#include "game/netclient/identity/CVUserID.h"

namespace game {

using namespace engine;

namespace {

// By the length from corner to corner. A screen that doesn't tell its density counts as a large one.
const char* DeviceType() {
    constexpr float smallestTablet = 6.5f;  // inches
    // 1536 by 2048 pixels measure 2560 from corner to corner; at a density of 264 that is about
    // 9.7 inches, a tablet. The check for zero also keeps the division valid.
    const Screen& screen = Engine::Current().screen;
    if (screen.density <= 0) return "Tablet";
    return glm::length(screen.Size()) / screen.density > smallestTablet ? "Tablet" : "Phone";
}

}  // namespace

std::string AnalyticsUtils::AppInfoJsonString() {
    const Device& device = Device::Current();
    Json info = Json::object();
    AddMember(info, "app_version", std::string(Build::version));
    AddMember(info, "install_mode", device.installMode);
    AddMember(info, "installer_name", device.installer);
    AddMember(info, "sandbox_type", "None");
    return JsonText(info);
}

std::string AnalyticsUtils::PlayerInfoJsonString() {
    Json info = Json::object();
    // Before CVAnalytics::Init there is no session manager, and these three are left out.
    if (const CVAnalyticsSession* session = CVAnalytics::SessionManager()) {
        AddMember(info, "age", CVAnalytics::DaysPlayed());
        AddMember(info, "session_number", CVAnalytics::SessionCount());
        AddMember(info, "ra", std::to_string(session->RealDaysSinceInstall()));
    }
    AddMember(info, "device_type", DeviceType());
    // Calling an empty std::function throws, so it is tested before it is asked.
    const std::optional<int> level = *CVAnalytics::playerLevel ? (*CVAnalytics::playerLevel)() : std::nullopt;
    if (level) AddMember(info, "level", *level);
    const std::string user = CVUserID::GetCurrentOrCachedUserId();
    if (!user.empty()) AddMember(info, "cvnet_userid", user);
    AddMember(info, "lang", std::string(engine::Texts::LanguageCode()));
    return JsonText(info);
}

AnalyticsUtils::Texts AnalyticsUtils::ConvertDictValuesToStrings(const CVAnalytics::Details& details) {
    // Where a name may be parted on the screen is no part of it.
    constexpr const char* softHyphen = "\u00AD";
    Texts texts;
    // The order is kept, and a later detail with a name already taken is dropped. An event's own
    // "app_info" thus loses to the one ReportRuredEvent puts first.
    for (const auto& [name, value] : details)
        if (!std::ranges::count(texts, name, &Texts::value_type::first))
            texts.emplace_back(name, boost::erase_all_copy(value.Text(), softHyphen));
    return texts;
}

}  // namespace game
