/*
 * Takes reports from the game and sends them to the modules that the settings name.
 * ReportRuredEvent tells the listeners of onEvent, adds the descriptions of app and player and
 * passes on to ReportEvent, which makes strings of the values and calls the modules one after
 * another. The ad reports are events with fixed names that go the first way. Until Init has filled
 * the list of modules, reports reach none of them, though onEvent is still raised.
 */
#include "game/app/analytics/CVAnalytics.h"

#include <algorithm>

#include "engine/content/ContentValue.h"
#include "engine/core/Build.h"
#include "engine/core/Log.h"
#include "engine/core/SceneObject.h"
#include "engine/data/JsonText.h"
#include "game/app/analytics/AnalyticsUtils.h"
#include "game/app/analytics/CVAnalyticsSession.h"
#include "game/app/analytics/CVNetAnalyticsModule.h"
#include "game/app/analytics/EngineAnalyticsModule.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

using namespace engine;

namespace {

struct AnalyticsSettings {
    enum class Module { EngineAnalyticsModule, CVNetAnalyticsModule };
    BOOST_DESCRIBE_NESTED_ENUM(Module, EngineAnalyticsModule, CVNetAnalyticsModule)

    std::vector<Module> modules;  // who takes reports, in that order
};
BOOST_DESCRIBE_STRUCT(AnalyticsSettings, (), (modules))

const ContentValue<AnalyticsSettings> analyticsSettings("settings/Analytics");
// Both belong to one run; the session manager also tells Init whether it has been here already.
PerRun<Ref<CVAnalyticsSession>> sessionManager;
PerRun<std::vector<std::unique_ptr<CVAnalyticsModule>>> analyticsModules;

// Whatever isn't the first kind becomes a CVNetAnalyticsModule, so a new kind needs a case of its
// own here.
std::unique_ptr<CVAnalyticsModule> MakeModule(AnalyticsSettings::Module module) {
    if (module == AnalyticsSettings::Module::EngineAnalyticsModule) return std::make_unique<EngineAnalyticsModule>();
    return std::make_unique<CVNetAnalyticsModule>();
}

}  // namespace

void CVAnalytics::Init() {
    if (*sessionManager) return;
    // The session component reads and writes these values, so they have to be ready before it is
    // created.
    CVPlayerPrefs::Init();
    SceneObject& object = SceneObject::Create("CVAnalyticsSession");
    // One session spans many scenes; without this its counts would end with the first.
    object.KeepAcrossScenes();
    *sessionManager = &object.Add<CVAnalyticsSession>();
    for (const AnalyticsSettings::Module module : analyticsSettings->modules)
        analyticsModules->push_back(MakeModule(module));
    CVLog::Log(Format("CVAnalytics loaded. {0} modules loaded", analyticsModules->size()), "green");
}

CVAnalyticsSession* CVAnalytics::SessionManager() {
    return sessionManager->Get();
}

// --- Reports

void CVAnalytics::ReportRuredEvent(const std::string& eventKey, const Details& eventDetails) {
    Log::Info("Reporting Rured Event: " + eventKey);
    (*onEvent)(eventKey, eventDetails);
    // Spares the making of both JSON texts when nobody would take them.
    if (analyticsModules->empty()) return;
    Details all = {{"app_info", AnalyticsUtils::AppInfoJsonString()},
                   {"player_info", AnalyticsUtils::PlayerInfoJsonString()}};
    // The descriptions stand first, so they win over details of the same name when the list is
    // converted.
    all.insert(all.end(), eventDetails.begin(), eventDetails.end());
    ReportEvent(eventKey, all);
}

void CVAnalytics::ReportEvent(const std::string& eventKey, const Details& eventDetails) {
    if (analyticsModules->empty()) return;
    // Converted once, so that all modules get the same texts.
    const AnalyticsUtils::Texts details = AnalyticsUtils::ConvertDictValuesToStrings(eventDetails);
    for (const auto& module : *analyticsModules) module->ReportEvent(eventKey, details);
    // What follows only writes the report to the log, for development builds.
    if (!Build::development) return;
    if (details.empty()) return CVLog::Log("ReportEvent: " + eventKey, "lightblue");
    Json shown = Json::object();
    for (const auto& [name, value] : details) AddMember(shown, name, value);
    CVLog::Log(Format("ReportEvent: {0} - {1}", eventKey, JsonText(shown)), "lightblue");
}

void CVAnalytics::AdOffer(const std::string& placementID, const std::string& provider, const Details& extraDetails) {
    // An extra detail named "placement_id" or "network" can't replace these, as the first of a
    // name counts.
    Details details = {{"placement_id", placementID}, {"network", provider}};
    details.insert(details.end(), extraDetails.begin(), extraDetails.end());
    ReportRuredEvent("ad_offer", details);
}

void CVAnalytics::AdStart(const std::string& placementID, const std::string& provider) {
    ReportRuredEvent("ad_start", {{"placement_id", placementID}, {"network", provider}});
}

void CVAnalytics::AdComplete(const std::string& placementID, const std::string& provider) {
    ReportRuredEvent("ad_complete", {{"placement_id", placementID}, {"network", provider}});
}

// --- What the session manager counts

int CVAnalytics::DaysPlayed() {
    // The 1 stands for the first day, until Count has stored a number.
    return CVPlayerPrefs::GetInt(CVAnalyticsSession::daysPlayedKey, 1);
}

int CVAnalytics::SessionCount() {
    return CVPlayerPrefs::GetInt(CVAnalyticsSession::sessionCountKey, 1);
}

}  // namespace game
