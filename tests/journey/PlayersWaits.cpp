/*
 * Starts the waits of the game and later checks them against what was written down then. BeginAll
 * must come before Kept and Over, which pass over a wait that has no entry; Strangers needs no
 * such start and looks through the saved preferences. Each check stops at the first thing wrong.
 */
#include "tests/journey/PlayersWaits.h"

#include <set>

#include "engine/Engine.h"
#include "engine/core/Time.h"
#include "game/app/persist/KeptWait.h"
#include "game/app/util/Date.h"

namespace journey {

using namespace engine;
using game::KeptWait;

namespace {

// Moments that nobody waits for.
bool IsHistory(const std::string& key) {
    static const std::set<std::string> known = {"PlayerManager_FirstPlayTime", "WatchAdHud_LastDate",
                                                "PlayerInventory_ShowMapCharacterDate"};
    return known.contains(key) || key.starts_with("CV") || key.starts_with("ItemManager_Purchase_Dates_");
}

std::string Text(TimeSpan time) {
    return game::Utils::Date::TimeFormat(time);
}

}  // namespace

void PlayersWaits::BeginAll() {
    begun.clear();
    for (KeptWait* wait : KeptWait::All()) {
        // Nobody waits for the end of what isn't over.
        if (wait->Key().ends_with("_EndFirstSeen")) continue;
        wait->Begin();
        // The date is read after the start, so that Over can tell this run of the wait from a
        // later one. The uptime lets Kept measure the time passed without the date.
        begun[wait->Key()] = {wait->Began(), Time::Uptime()};
    }
}

std::string PlayersWaits::Kept() const {
    const TimeSpan hour = TimeSpan::FromHours(1), tolerance = TimeSpan::FromMinutes(11);
    for (KeptWait* wait : KeptWait::All()) {
        const auto before = begun.find(wait->Key());
        if (before == begun.end() || wait->Length() < hour) continue;
        // A wait of 8 hours should have 6 left after 2 hours of uptime, and anything from 5:49 to
        // 6:11 passes. Once the time is up, the wanted rest stays at zero instead of falling below
        // it.
        const TimeSpan wanted = std::max(wait->Length() - (Time::Uptime() - before->second.uptime), TimeSpan());
        if (wait->Left() < wanted - tolerance || wait->Left() > wanted + tolerance)
            return wait->Key() + " still takes " + Text(wait->Left()) + " in place of " + Text(wanted);
    }
    return "";
}

std::string PlayersWaits::Over() const {
    for (KeptWait* wait : KeptWait::All()) {
        const auto before = begun.find(wait->Key());
        // Another starting date means that it came and began anew, which is as good as being over.
        if (before != begun.end() && !wait->IsOver() && wait->Began() == before->second.date)
            return wait->Key() + " still takes " + Text(wait->Left());
    }
    return "";
}

std::string PlayersWaits::Strangers() {
    std::set<std::string> known;
    for (const KeptWait* wait : KeptWait::All()) known.insert(wait->Key());
    for (const auto& [key, value] : Engine::Preferences().Values()) {
        const auto* text = std::get_if<std::string>(&value);
        // The length is tested as well as the parsing, so text of any other length isn't taken for
        // a date.
        const bool isDate = text && text->size() == 19 && DateTime::Parse(*text);
        if (isDate && !known.contains(key) && !IsHistory(key)) return key + " keeps a date, and is no KeptWait";
    }
    return "";
}

}  // namespace journey
