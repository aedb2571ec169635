/*
 * Writes time spans as short texts in the player's language and reads dates from the back end's
 * configuration. Two clocks are in use: Countdown and TimeUntilMidnight go by the device's,
 * GetServerTime by the back end's.
 */
#include "game/app/util/Date.h"

#include "engine/content/Texts.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/data/Format.h"
#include "game/netclient/identity/CVNetTime.h"
#include "game/netclient/services/CVConfig.h"

namespace game::Utils {

using namespace engine;

std::string Date::TimeFormat(TimeSpan time) {
    const auto show = [](int first, const char* firstUnit, int second, const char* secondUnit) {
        const auto abbreviation = [](const char* unit) { return Texts::Get(Format("Time/{0}/Abbr.", unit)); };
        return Format("{0}{1} {2}{3}", first, abbreviation(firstUnit), second, abbreviation(secondUnit));
    };
    // Smaller units are dropped, not rounded: 1 day, 5 hours and 59 minutes still show as "1d 5h".
    if (time.Days() >= 1) return show(time.Days(), "Day", time.Hours(), "Hour");
    if (time.Hours() >= 1) return show(time.Hours(), "Hour", time.Minutes(), "Minute");
    return show(time.Minutes(), "Minute", time.Seconds(), "Second");
}

std::string Date::Countdown(const DateTime& future) {
    return TimeFormat(future - Time::Now());
}

std::string Date::TimeUntilMidnight() {
    return Countdown(Time::Now().StartOfDay() + TimeSpan::FromDays(1));
}

std::string Date::ValidateDateTime(const std::string& text, bool log) {
    if (text.empty() && log) Log::Info(Format("'{0}' is not in the proper format.", text));
    return text;
}

DateTime Date::GetServerTime() {
    return CVNetTime::GetServerUTCNow();
}

std::optional<DateTime> Date::ServerDateTime(const std::string& key, bool orMinimum) {
    // Doubles as the fallback for an absent key, so one comparison below catches both an absent
    // date and one set to this value.
    const DateTime missing = orMinimum ? DateTime() : DateTime::Max();
    const DateTime date = CVConfig::Config().TryGetValue(key, missing);
    // The largest date means none in either mode. The smallest does so only with orMinimum;
    // otherwise it is returned like any other date.
    if (key.empty() || date == missing || date == DateTime::Max()) return std::nullopt;
    return date;
}

}  // namespace game::Utils
