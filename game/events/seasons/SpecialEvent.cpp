/*
 * Loads the seasons from content, repeats the yearly ones year after year, and answers when each
 * is and what it gives. All() is the way in: it builds the catalogue on first use, extends it to
 * the back end's current year and hands out pointers to events that the catalogue owns. Dates run
 * from written or remote texts through Date() and When(), whose result stays in span until new
 * remote dates clear it. The player's progress is asked of SpecialEventManager, and rewards are
 * filtered by SpecialEventRewards.
 */
#include "game/events/seasons/SpecialEvent.h"

#include "engine/content/ContentCheck.h"
#include "engine/content/NeededTexts.h"
#include "engine/content/Templates.h"
#include "engine/core/PerRun.h"
#include "engine/data/ReadValue.h"
#include "game/app/util/Date.h"
#include "game/cats/CatCatalogue.h"
#include "game/cats/HatManager.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/events/seasons/SpecialEventManager.h"
#include "game/events/seasons/SpecialEventTheme.h"
#include "game/netclient/transport/CVLog.h"
#include "game/shop/purchases/IAPItem.h"
#include "game/ui/panels/Translation.h"

namespace game {

using engine::DateTime;
using engine::Json;
using engine::Place;
using engine::TimeSpan;

namespace {

// The year of the rows as they stand. From then on they come again each year.
constexpr int firstYear = 2026;
// No clock is right that says more.
constexpr int lastYear = firstYear + 50;

// A text such as "10/15" is expected not to parse by itself; Date() then puts the event's year in
// front.
bool HasYear(const std::string& text) {
    return DateTime::Parse(text).has_value();
}

}  // namespace

// The events as content has them. What they give is looked up later: the catalogues name events in turn.
class SeasonCatalogue {
public:
    static constexpr const char* path = "catalogue/seasons";

    SeasonCatalogue() {
        const engine::ContentFile& file = engine::Templates::File(path);
        const Place top(file);
        for (const Json& row : file.json) {
            const Place place = top.Item(events.size());
            auto event = std::make_unique<SpecialEvent>();
            ReadValue(row, *event, place);
            // In() gives copies new names, but texts go on under the first. The year has to be set
            // before Check, which reads dates with it.
            event->firstName = event->name;
            event->year = firstYear;
            // Checked before it joins the list, or it would clash with itself.
            Check(*event, row, place);
            events.push_back(std::move(event));
        }
        rows = events.size();
    }

    // Lets the seasons come again up to this year. Those of years gone by stay: somebody may still have to sum one up.
    void GoOnUntil(int year) {
        // From 2026, a call for 2028 adds the copies of 2027, then those of 2028; a second one
        // adds nothing, as reached is 2028 by then. The limit keeps a clock that is far off from
        // adding years without end.
        for (year = std::min(year, lastYear); reached < year;) {
            ++reached;
            // Copies lie behind the rows and aren't copied in turn. An index is used because
            // push_back may move the vector's storage.
            for (size_t i = 0; i < rows; ++i)
                if (events[i]->ComesEachYear()) events.push_back(events[i]->In(reached));
        }
    }

    // Fails for a look or goods that nobody knows.
    void CheckGoods() const {
        // Looks at the rows alone, as copies share their goods. It stays out of the constructor,
        // since the catalogues it looks into may need the events to be there.
        const engine::ContentFile& file = engine::Templates::File(path);
        const Place top(file);
        for (size_t i = 0; i < rows; ++i) {
            const SpecialEvent& event = *events[i];
            const Json& row = file.json[i];
            const Place place = top.Item(i);
            if (!SpecialEventTheme::Find(event.themeName))
                place.Fail(row, "there is no theme \"" + event.themeName + "\"");
            NeedTexts(row, place, [&] {
                for (const char* text :
                     {"Title", "CandyStorePanel/Title", "EventEndedPanel/Title", "EventEndedPanel/Text"})
                    Translation::Get("SpecialEvents/{0}/{1}", {event.firstName, text});
                if (!event.specialOfferPackageCat.empty())
                    Translation::Get("SpecialEvents/{0}/SpecialOfferPanel/Title", {event.firstName});
            });
            if (!event.specialOfferPackageCat.empty() && !event.SpecialOfferPackageCat())
                place.Fail(row, "there is no cat \"" + event.specialOfferPackageCat + "\"");
            if (!event.specialOfferIAP.empty() && !event.SpecialOfferIAP())
                place.Fail(row, "there is no product \"" + event.specialOfferIAP + "\"");
            for (const char* list : {"specialRewardGivers", "forcedRewardsGivers"}) {
                const auto& givers = list[0] == 's' ? event.specialRewardGivers : event.forcedRewardsGivers;
                const Place field = place.Field(list);
                for (size_t at = 0; at < givers.size(); ++at)
                    givers[at].SpecialEventReward()->Check(row[list][at], field.Item(at));
            }
        }
    }

    // Held by pointer, so that events keep their addresses while the list grows.
    std::vector<std::unique_ptr<SpecialEvent>> events;

private:
    size_t rows = 0;  // the first events
    int reached = firstYear;

    void Check(const SpecialEvent& event, const Json& row, const Place& place) const {
        // When() takes the value of written dates without asking whether there is one, and relies
        // on this. A date without a year is tried with 2026.
        for (const std::string& date : {event.startDate, event.endDate})
            if (!event.Date(date)) place.Fail(row, "\"" + date + "\" is no date");
        // The trigger's key alone says that an event has begun.
        if (event.anyTimeMomentTrigger.empty()) place.Fail(row, "nothing introduces this event");
        for (const auto& above : events) {
            if (above->name == event.name) place.Fail(row, "\"" + event.name + "\" stands above already");
            // Copies are named by identifier and year: two yearly rows with one identifier would
            // both give the same name for 2027.
            if (above->identifier == event.identifier && above->ComesEachYear() && event.ComesEachYear())
                place.Fail(row, above->name + " comes again under this identifier already");
            if (above->anyTimeMomentTrigger == event.anyTimeMomentTrigger)
                place.Fail(row, "\"" + event.anyTimeMomentTrigger + "\" introduces " + above->name + " already");
        }
    }
};

namespace {

engine::PerRun<std::shared_ptr<SeasonCatalogue>> seasons;

SeasonCatalogue& Seasons() {
    if (!*seasons) *seasons = std::make_shared<SeasonCatalogue>();
    return **seasons;
}

[[maybe_unused]] const bool seasonsKnown =
    engine::ContentCheck::Add(SeasonCatalogue::path, [] { Seasons().CheckGoods(); });

}  // namespace

std::vector<SpecialEvent*> SpecialEvent::All() {
    SeasonCatalogue& seasons = Seasons();
    // Each call may lengthen the list: when the year turns, new events appear behind the old ones.
    seasons.GoOnUntil(Utils::Date::GetServerTime().Year());
    std::vector<SpecialEvent*> all;
    for (const auto& event : seasons.events) all.push_back(event.get());
    return all;
}

// Compares the full name, so the copy for a later year is found once the back end's clock has
// reached that year.
SpecialEvent* SpecialEvent::Find(std::string_view name) {
    for (SpecialEvent* event : All())
        if (event->name == name) return event;
    return nullptr;
}

std::unique_ptr<SpecialEvent> SpecialEvent::In(int laterYear) const {
    auto later = std::make_unique<SpecialEvent>(*this);
    later->name = identifier + std::to_string(laterYear);
    later->year = laterYear;
    // The copy brings along the remote dates and the span of the original. They belong to another
    // name and year, so they have to go.
    later->serverStartDate = later->serverEndDate = std::nullopt;
    later->span.reset();
    return later;
}

bool SpecialEvent::ComesEachYear() const {
    // One written year at either end is enough to make it a single event.
    return !HasYear(startDate) && !HasYear(endDate);
}

std::string SpecialEvent::IntroductionName() const {
    // A trigger "Cue" stays "Cue" in 2026 and becomes "Cue2027" a year later.
    return year == firstYear ? anyTimeMomentTrigger : anyTimeMomentTrigger + std::to_string(year);
}

std::string SpecialEvent::Title() const {
    return Translation::Get("SpecialEvents/{0}/Title", {firstName});
}

const RuredItem* SpecialEvent::SpecialOfferPackageCat() const {
    for (const auto& cat : CatCatalogue::Get().kitties)
        if (cat->CatId() == specialOfferPackageCat) return cat.get();
    return nullptr;
}

const IAPItem* SpecialEvent::SpecialOfferIAP() const {
    return IAPItem::Find(specialOfferIAP);
}

// --- When it is

// None for a text that is no date.
std::optional<DateTime> SpecialEvent::Date(const std::string& text) const {
    // A full date wins. Otherwise "10/15" in the copy for 2027 is read as "2027/10/15".
    const std::optional<DateTime> date = DateTime::Parse(text);
    return date ? date : DateTime::Parse(std::to_string(year) + "/" + text);
}

DateTime SpecialEvent::StartDate() const {
    // An answer sets the text even where it has no date, and that ends the asking.
    if (!serverStartDate) SpecialEventManager::AskForServerDates();
    return When().start;
}

DateTime SpecialEvent::EndDate() const {
    if (!serverEndDate) SpecialEventManager::AskForServerDates();
    return When().end;
}

const SpecialEvent::Span& SpecialEvent::When() const {
    if (span) return *span;
    // A remote date that is absent or can't be read falls back to the written one.
    const auto moved = [&](const std::optional<std::string>& date, const std::string& written) {
        return date && Date(*date) ? *date : written;
    };
    const std::string text = moved(serverEndDate, endDate);
    span = {*Date(moved(serverStartDate, startDate)), *Date(text)};
    // Written as "12/20" to "1/5" in 2026, the end comes out as 5 January 2026, before the start,
    // and moves to 2027. The written start is compared, not the remote one. The new date is made
    // from year, month and day alone, so the time of day is added again.
    DateTime& end = span->end;
    // One that is prolonged into the new year ends there. A start that moves behind the end prolongs nothing.
    if (!HasYear(text) && end < *Date(startDate))
        end = DateTime(end.Year() + 1, end.Month(), end.Day()) + end.TimeOfDay();
    return *span;
}

void SpecialEvent::UpdateWithServerDates(const CVConfig::ConfigData& config) {
    // The keys carry the event's name, so each year can be moved on its own.
    serverStartDate = config.TryGetValue<std::string>(name + "_EventStartDate", "");
    serverEndDate = config.TryGetValue<std::string>(name + "_EventEndDate", "");
    // Without this, When() would go on with the old dates.
    span.reset();
}

bool SpecialEvent::IsActive() const {
    return IsActiveAt(Utils::Date::GetServerTime());
}

bool SpecialEvent::IsActiveAt(const DateTime& date) const {
    // The moments of start and end themselves count as within.
    return StartDate() <= date && date <= EndDate();
}

TimeSpan SpecialEvent::TimeRemaining() const {
    return TimeRemainingAt(Utils::Date::GetServerTime());
}

// --- How far the player is

bool SpecialEvent::IsStarted() const {
    return SpecialEventManager::IsSpecialEventStarted(this);
}

bool SpecialEvent::IsComplete() const {
    return SpecialEventManager::IsSpecialEventComplete(this);
}

void SpecialEvent::Complete() const {
    SpecialEventManager::CompleteSpecialEvent(this);
}

// --- What belongs to it

SpecialEvent::Rewards SpecialEvent::PlayerRewards() const {
    return SpecialEventRewards::GetPlayerRewardsFromRewardGivers(specialRewardGivers);
}

SpecialEvent::Rewards SpecialEvent::GetRewardsOfType(PlayerReward::Reward type) const {
    return SpecialEventRewards::GetRewardsOfType(PlayerRewards(), type);
}

SpecialEvent::Rewards SpecialEvent::GetRewardsOfType(PlayerReward::Reward type, RewardGiverType giverType,
                                                     const LocationItem* giver) const {
    return SpecialEventRewards::GetRewardsOfType(GetRewardsForGiver(giverType, giver), type);
}

SpecialEvent::Rewards SpecialEvent::GetRewardsForGiver(RewardGiverType giverType, const LocationItem* giver) const {
    return SpecialEventRewards::GetRewardsForGiver(specialRewardGivers, giverType, giver);
}

SpecialEvent::Rewards SpecialEvent::GetForcedRewards(const LocationItem* location, bool onlyUnowned) const {
    // Without a location, forced givers of all kinds count; with one, only exploration givers for
    // that place.
    Rewards rewards =
        location ? SpecialEventRewards::GetRewardsForGiver(forcedRewardsGivers, RewardGiverType::Exploration, location)
                 : SpecialEventRewards::GetPlayerRewardsFromRewardGivers(forcedRewardsGivers);
    if (onlyUnowned)
        std::erase_if(rewards, [](const SpecialEventReward* reward) { return RewardItemIsOwned(*reward); });
    return rewards;
}

const SpecialEventRewardGiver* SpecialEvent::GetRewardGiver(const SpecialEventReward* reward) const {
    const std::vector<const SpecialEventRewardGiver*> givers = GetRewardGivers(reward);
    return givers.empty() ? nullptr : givers.front();
}

std::vector<const SpecialEventRewardGiver*> SpecialEvent::GetRewardGivers(const SpecialEventReward* reward) const {
    std::vector<const SpecialEventRewardGiver*> givers;
    // Compared by address, so an equal reward of another event doesn't match. Null matches
    // nothing.
    for (const SpecialEventRewardGiver& giver : specialRewardGivers)
        if (reward && giver.SpecialEventReward() == reward) givers.push_back(&giver);
    return givers;
}

bool SpecialEvent::RewardItemIsOwned(const SpecialEventReward& reward) {
    switch (reward.GetEventRewardType()) {
        case PlayerReward::Reward::Hat:
            return ShopHatItem::IsHatOwned(reward.ShopHatItemReward());
        case PlayerReward::Reward::Furniture:
            return ShopFurnitureItem::IsOwned(reward.FurnitureItemReward());
        case PlayerReward::Reward::Cat:
            return RuredItem::IsOwned(reward.RuredItemReward());
        default:
            // Other kinds count as not owned, so GetForcedRewards keeps them even when asked for
            // unowned ones alone.
            CVLog::Log("Not Yet Implemented");
            return false;
    }
}

void SpecialEvent::ConfigureRewards() const {
    for (const SpecialEventRewardGiver& giver : specialRewardGivers) giver.ConfigureReward();
}

}  // namespace game
