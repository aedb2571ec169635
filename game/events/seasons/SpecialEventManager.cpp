/*
 * Finds the event that is on, by a forced title or else by server time, and follows the player's
 * progress through keys in CVPlayerPrefs. The arrival hook and the tick hook ask HasNews and lead
 * to CheckEvents, which deals with an ended event before it introduces a new one. One key marks an
 * event as started and another as complete; an event with the first and not the second is
 * uncompleted, and the summary and the candy depend on it. Initialize installs the callbacks
 * through which rewards, map and cats learn of the season.
 */
#include "game/events/seasons/SpecialEventManager.h"

#include "engine/content/ComponentTypes.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "game/app/attention/Arrivals.h"
#include "game/app/attention/Occupation.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/Date.h"
#include "game/app/util/FtuGroups.h"
#include "game/app/util/StepList.h"
#include "game/app/util/StoryCue.h"
#include "game/cats/RuredManager.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/events/candy/CandyManager.h"
#include "game/events/gifts/GiftBoxPresents.h"
#include "game/events/seasons/EventEndedPanel.h"
#include "game/events/seasons/EventsPanel.h"
#include "game/events/seasons/SpecialEventTheme.h"
#include "game/exploration/map/MapFeatures.h"
#include "game/house/states/GameState.h"
#include "game/netclient/transport/CVLog.h"
#include "game/ui/debug/DebugMenu.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using engine::DateTime;
using engine::Time;

REGISTER_COMPONENT(SpecialEventManager)

namespace {

// The game's own season, which engineers can turn on at any time of the year.
constexpr const char* debugEvent = "Halloween2018";

// Uses the manager without testing for it, so WantsAttention, which does test, has to be asked
// first.
void TellOfEvents() {
    const auto introduced = [](SpecialEvent& event) {
        engine::Log::Info("Showing Event Introduction");
        GiveStoryCue(event.AnyTimeMomentTrigger());
        return true;
    };
    const auto concluded = [](SpecialEvent&) {
        engine::Log::Info("Showing Event Ended Panel");
        return true;
    };
    SpecialEventManager::Instance()->CheckEvents(introduced, concluded);
}

bool WantsAttention() {
    return !SpecialEventManager::InstanceIsNull() && SpecialEventManager::Instance()->HasNews();
}

const bool eventsCome = Arrivals::Join(Arrival::Season, {.waits = WantsAttention, .come = TellOfEvents});

// No event becomes an empty optional, which equals no category. EventOf can therefore compare a
// missing pending event without a null check.
std::optional<EventCategory> CategoryOf(const SpecialEvent* event) {
    return event ? std::optional(event->EventCategory()) : std::nullopt;
}

// The one whose candy the player has, or else the first of its kind.
const SpecialEvent* EventOf(EventCategory category) {
    const SpecialEvent* pending = SpecialEventManager::GetPendingSpecialEvent();
    if (CategoryOf(pending) == category) return pending;
    const SpecialEventManager::Events all = SpecialEventManager::SpecialEvents();
    const auto found = std::ranges::find(all, category, &SpecialEvent::EventCategory);
    // Null is a valid answer: CurrencyOf then falls back to plain candy.
    return found == all.end() ? nullptr : *found;
}

// The fallback is static because a reference to it is returned. It sets nothing but the
// identifier, so its pictures keep their default values.
const SpecialEventTheme::ThemeCurrency& CurrencyOf(const SpecialEvent* event) {
    static const SpecialEventTheme::ThemeCurrency withoutEvent{.identifier = "Candy"};
    const SpecialEventTheme* theme = SpecialEventManager::GetTheme(event);
    return theme ? theme->Currency() : withoutEvent;
}

// A panel that exists but is hidden does not count.
bool IsSeen(const char* panel) {
    const engine::Component* found = PanelManager::Find(panel);
    return found && found->Object().ActiveInHierarchy();
}

// Nobody is torn away from what he is doing, but for the store of an event that is over: it would take his candy for
// nothing. While an event is shown, or wants to be and nobody is busy, the house waits with everything else.
const bool eventsJoined = StepList<GameTickBegins>::Join(GameTickBegins::Events, [] {
    const PanelManager* panels = PanelManager::Instance();
    const Panel* top = panels ? panels->GetActivePanel() : nullptr;
    const bool isInStore = top && top->Type().name == "CandyStorePanel";
    // Comes before the test below, so that a summary shown here can end this same tick.
    if (isInStore && WantsAttention()) TellOfEvents();
    if (IsSeen("EventEndedPanel") || IsSeen("SplashPanel") || (Occupation::HandsAreFree() && WantsAttention()))
        GameState::EndTick();
});

}  // namespace

// Rewards are configured first, then the callbacks are installed. The callbacks look up the event
// at each call, so they follow the season as it changes.
void SpecialEventManager::Initialize() {
    for (const SpecialEvent* event : SpecialEvents()) event->ConfigureRewards();
    rewardFeatures->currentEvent = [] { return CategoryOf(CurrentSpecialEvent()); };
    // The purse follows the pending event and not the current one, so candy keeps its kind after
    // the end until the event is summed up.
    rewardFeatures->eventOfPurse = [] { return CategoryOf(GetPendingSpecialEvent()); };
    rewardFeatures->candyPicture = [](EventCategory category) { return CurrencyOf(EventOf(category)).icon; };
    rewardFeatures->candyRewardPicture = [](EventCategory category) { return CurrencyOf(EventOf(category)).reward; };
    // Two levels must be reached, the event's own and the general one. With 5 for the event and 8
    // in general, a player at level 6 does not see it.
    mapFeatures->showsEvent = [] {
        return SpecialEventHasReachedMinimumLevelRequirements(CurrentSpecialEvent()) &&
               PlayerLevel::Now() >= PlayerDataManager::Instance().iap.specialEventMinLevel;
    };
    mapFeatures->leadsToEvent = [] { return EventsPanel::LeadsOn(CurrentSpecialEvent()); };
    *RuredManager::isSpecialEventOn = [] { return CurrentSpecialEvent() != nullptr; };
    // The callbacks above are set even when the manager is switched off; CurrentSpecialEvent then
    // gives them null. Only the debug entries and the request for dates are left out.
    if (disableSpecialEventManager) return;
    AddDebugEntries();
    RequestServerDates();
}

// --- The season

SpecialEventManager* SpecialEventManager::Working() {
    return IsSpecialEventManagerDisabled() ? nullptr : Instance();
}

// A missing manager counts as disabled too.
bool SpecialEventManager::IsSpecialEventManagerDisabled() {
    return InstanceIsNull() || Instance()->disableSpecialEventManager;
}

SpecialEvent* SpecialEventManager::CurrentSpecialEvent() {
    const SpecialEventManager* manager = Working();
    if (!manager) return nullptr;
    // A forced title wins over the dates. If no event has that name, the search by date goes on as
    // usual.
    const std::string& forced = manager->currentDebugEventTitle;
    if (SpecialEvent* event = forced.empty() ? nullptr : manager->GetSpecialEvent(forced)) return event;
    // Completed events are skipped, so an event that is summed up is over for this player even
    // while its dates still run.
    return manager->SearchForEventAt(Utils::Date::GetServerTime(), true);
}

std::string SpecialEventManager::GetCurrentEventName() {
    const SpecialEvent* event = CurrentSpecialEvent();
    return event ? event->Identifier() : "";
}

// An uncompleted event comes first, whether it has ended or is still running. It is read from the
// instance and not through Working, so it is found even with the manager switched off, when the
// current event is null.
SpecialEvent* SpecialEventManager::GetPendingSpecialEvent() {
    SpecialEvent* uncompleted = InstanceIsNull() ? nullptr : Instance()->GetUncompletedEvent();
    return uncompleted ? uncompleted : CurrentSpecialEvent();
}

bool SpecialEventManager::CurrentSpecialEventStarted() {
    return IsSpecialEventStarted(CurrentSpecialEvent());
}

// --- What is seen of it

bool SpecialEventManager::SpecialEventHasReachedMinimumLevelRequirements(const SpecialEvent* event) {
    // The level is read only once its instance is known to exist. Reaching the minimum exactly is
    // enough.
    return Working() && event && !PlayerLevel::InstanceIsNull() && PlayerLevel::Now() >= event->MinimumLevel();
}

bool SpecialEventManager::CanShowSpecialEventCurrency() {
    return SpecialEventHasReachedMinimumLevelRequirements(GetPendingSpecialEvent());
}

// Goes by the current event, whereas the currency goes by the pending one: after Christmas the bar
// disappears while the candy can still be shown.
bool SpecialEventManager::CanShowGiftBoxProgressBar() {
    const SpecialEvent* event = CurrentSpecialEvent();
    return event && event->EventCategory() == EventCategory::Christmas &&
           SpecialEventHasReachedMinimumLevelRequirements(event);
}

std::string SpecialEventManager::GetCurrencyName(EventCategory category) {
    return GetCurrencyName(EventOf(category));
}

std::string SpecialEventManager::GetCurrencyName(const SpecialEvent* event) {
    return CurrencyOf(event).identifier;
}

const SpecialEventTheme* SpecialEventManager::GetTheme(const SpecialEvent* event) {
    return event ? SpecialEventTheme::Find(event->ThemeName()) : nullptr;
}

// --- How far the player is with an event

std::string SpecialEventManager::GenerateSpecialEventCompleteKey(const SpecialEvent* event) {
    // An event named "A" gives "Completed_SpecialEvent_A". The text is a key in saved data, so
    // changing the prefix or an event's name loses the progress stored under it.
    if (event) return "Completed_SpecialEvent_" + event->Name();
    CVLog::LogError("Event is null and can not be completed");
    return {};
}

std::string SpecialEventManager::GenerateSpecialEventStoryMomentKey(const SpecialEvent* event) {
    // Built from the introduction's name and not the event's, so events that share an introduction
    // also share their started state.
    if (event) return "Completed_Moments_" + event->IntroductionName();
    CVLog::LogError("Event is null and can not be completed");
    return {};
}

// The presence of the key decides and its value is never read. The same holds for completion
// below.
bool SpecialEventManager::IsSpecialEventStarted(const SpecialEvent* event) {
    return event && CVPlayerPrefs::HasKey(GenerateSpecialEventStoryMomentKey(event));
}

bool SpecialEventManager::IsSpecialEventComplete(const SpecialEvent* event) {
    return event && CVPlayerPrefs::HasKey(GenerateSpecialEventCompleteKey(event));
}

bool SpecialEventManager::SpecialEventStartedButNotCompleted(const SpecialEvent* event) {
    return IsSpecialEventStarted(event) && !IsSpecialEventComplete(event);
}

void SpecialEventManager::CompleteSpecialEvent(const SpecialEvent* event) {
    if (!event) return CVLog::LogError("Unable to complete event");
    // From here on GetUncompletedEvent passes this event over.
    CVPlayerPrefs::SetBool(GenerateSpecialEventCompleteKey(event), true);
}

// --- Finding events

SpecialEvent* SpecialEventManager::GetSpecialEvent(std::string_view name) const {
    return SpecialEvent::Find(name);
}

SpecialEvent* SpecialEventManager::GetUncompletedEvent() const {
    const DateTime now = Utils::Date::GetServerTime();
    // The end date is not looked at, so a running event is returned as well; EndedEvent tells the
    // two apart. With several candidates, the order of the list decides.
    for (SpecialEvent* event : SpecialEvents())
        if (event->StartDate() <= now && SpecialEventStartedButNotCompleted(event)) return event;
    return nullptr;
}

SpecialEventManager::Events SpecialEventManager::GetEventsOfCategory(EventCategory category) const {
    // Works on its own list and keeps the order, on which the None and Index searches rely.
    Events found = SpecialEvents();
    std::erase_if(found, [&](const SpecialEvent* event) { return event->EventCategory() != category; });
    return found;
}

SpecialEvent* SpecialEventManager::GetEventForCategory(EventCategory category, EventCategorySearchCategory search,
                                                       int searchIndex) const {
    using Search = EventCategorySearchCategory;
    const Events events = GetEventsOfCategory(category);
    // The searches below dereference front, minimum or maximum, which an empty list does not have.
    if (events.empty()) return nullptr;
    switch (search) {
        case Search::None:
            return events.front();
        case Search::Index:
            // With three events, 0 to 2 are valid, and -1 or 3 gives null. The comparison takes
            // signed and unsigned numbers without converting either.
            return searchIndex >= 0 && std::cmp_less(searchIndex, events.size())
                       ? events[static_cast<size_t>(searchIndex)]
                       : nullptr;
        case Search::Earliest:
            // Among equal dates the first in the list wins, here and for the latest end.
            return *std::ranges::min_element(events, {}, &SpecialEvent::StartDate);
        case Search::Latest:
            return *std::ranges::max_element(events, {}, &SpecialEvent::EndDate);
    }
    return nullptr;
}

SpecialEvent* SpecialEventManager::GetEventForGiver(const SpecialEventReward* reward) const {
    for (SpecialEvent* event : SpecialEvents())
        if (event->HasReward(reward)) return event;
    return nullptr;
}

// With ignoreCompleted false, the dates alone decide.
static bool IsSeasonOn(const SpecialEvent* event, const DateTime& date, bool ignoreCompleted) {
    return event->IsActiveAt(date) && !(ignoreCompleted && event->IsComplete());
}

SpecialEventManager::Events SpecialEventManager::SearchForEventsAt(const DateTime& date, bool ignoreCompleted) const {
    Events found = SpecialEvents();
    std::erase_if(found, [&](const SpecialEvent* event) { return !IsSeasonOn(event, date, ignoreCompleted); });
    return found;
}

// Asked several times in each frame: it looks no further than it has to.
SpecialEvent* SpecialEventManager::SearchForEventAt(const DateTime& date, bool ignoreCompleted) const {
    for (SpecialEvent* event : SpecialEvents())
        if (IsSeasonOn(event, date, ignoreCompleted)) return event;
    return nullptr;
}

bool SpecialEventManager::IsEventActive(EventCategory category) const {
    return IsEventActive(category, Utils::Date::GetServerTime());
}

// Completed events count here, unlike in CurrentSpecialEvent.
bool SpecialEventManager::IsEventActive(EventCategory category, const DateTime& date) const {
    const Events events = GetEventsOfCategory(category);
    return std::ranges::any_of(events, [&](const SpecialEvent* event) { return event->IsActiveAt(date); });
}

// --- Its beginning and its end

bool SpecialEventManager::CanIntroduceSpecialEvent() const {
    return SpecialEventHasReachedMinimumLevelRequirements(CurrentSpecialEvent()) && HasCompletedFtuGroups();
}

SpecialEvent* SpecialEventManager::EndedEvent() const {
    SpecialEvent* uncompleted = GetUncompletedEvent();
    // Equal means that the event is still on, or that both are null; neither is an end. If A was
    // started and is over while B is on, A is returned.
    return uncompleted == CurrentSpecialEvent() ? nullptr : uncompleted;
}

SpecialEvent* SpecialEventManager::NewEvent() const {
    SpecialEvent* current = CurrentSpecialEvent();
    // Once the started key is written, the event is no longer new.
    return current && CanIntroduceSpecialEvent() && !current->IsStarted() ? current : nullptr;
}

bool SpecialEventManager::HasNews() {
    const SpecialEvent* ended = EndedEvent();
    // Asked in any case, since it notes when the end was first seen.
    const bool isCertain = eventEnd.IsCertain(ended);
    // An ended event whose end is not yet certain gives no news, and it also holds back a new
    // event. Only a new event waits for the time that Arrivals sets.
    return ended ? isCertain : NewEvent() && Arrivals::IsTimeForNews();
}

bool SpecialEventManager::CheckEvents(const OnSpecialEventIntroducted& onIntroduced,
                                      const OnSpecialEventConcluded& onConcluded) {
    // A panel that is already up keeps the house waiting and prevents a second one on top of it.
    if (IsSeen("EventEndedPanel") || IsSeen("SplashPanel")) return true;
    SpecialEvent* ended = EndedEvent();
    const bool isCertain = eventEnd.IsCertain(ended);
    // Returns in either case, so a new event cannot reset the candy below before the old one is
    // dealt with.
    if (ended) return isCertain && Conclude(*ended, onConcluded);
    SpecialEvent* event = NewEvent();
    if (!event) return false;
    if (onIntroduced) onIntroduced(*event);
    // The story takes over from here, so neither the candy nor the key is touched.
    if (*storyIntroducesEvents) return true;
    // All of it is new, and nobody explains it.
    if (CandyManager* candy = CandyManager::Instance()) candy->ResetCandyAmount();
    // Marks the event as started. Without this, NewEvent would return it again and each check
    // would empty the purse anew.
    CVPlayerPrefs::SetInt(GenerateSpecialEventStoryMomentKey(event), 1);
    return false;
}

bool SpecialEventManager::Conclude(SpecialEvent& ended, const OnSpecialEventConcluded& onConcluded) {
    auto* summary = PanelManager::Find<EventEndedPanel>();
    // Nothing has been marked at this point, so the event stays uncompleted and a later check
    // tries again.
    if (!summary) return false;
    // What was full in time is the player's.
    if (ended.EventCategory() == EventCategory::Christmas && GiftBoxPresents::ShowLeftOver()) return true;
    // While left-over gift boxes are shown, the function returns before this. The event is still
    // uncompleted then, so its summary follows in a later check. The panel needs its event before
    // it is shown.
    summary->Configure(&ended);
    summary->Show();
    if (onConcluded) onConcluded(ended);
    return true;
}

// --- The dates that the back end sets

void SpecialEventManager::AskForServerDates() {
    if (!InstanceIsNull()) Instance()->RequestServerDates();
}

std::optional<DateTime> SpecialEventManager::GetSpecialEventStartDateTimeFromServer(const SpecialEvent* event) {
    // The key is the event's name with a suffix: "A" is read from "A_EventStartDate". An empty
    // result means that there is no event or that the read gave no date.
    if (event) return remoteDates.Read(event->Name() + "_EventStartDate");
    CVLog::Log("Event is null and can not get server start date key");
    return std::nullopt;
}

std::optional<DateTime> SpecialEventManager::GetSpecialEventEndDateTimeFromServer(const SpecialEvent* event) {
    if (event) return remoteDates.Read(event->Name() + "_EventEndDate");
    CVLog::Log("Event is null and can not get server end date key");
    return std::nullopt;
}

// --- For engineers

void SpecialEventManager::AddDebugEntries() {
    // The toggle keeps the event that is current when the entries are added, and does not follow a
    // later change of season.
    if (SpecialEvent* event = CurrentSpecialEvent())
        DebugMenu::SetToggle("LocalTimeToggle", "ForceLocalTime", event->EditorDate,
                             {this, [event](bool on) { event->EditorDate = on; }});
    DebugMenu::SetFunction("SpecialEventManager_ForceEvent_Halloween2018_Enable", "Enable Halloween 2018",
                           {this, [this] {
                                if (CanShowSpecialEvents()) {
                                    // Takes effect at the next call of CurrentSpecialEvent and
                                    // lasts until the entry below clears it. It is held only in
                                    // memory.
                                    currentDebugEventTitle = debugEvent;
                                    DebugMenu::Close();
                                } else if (storyQuestions->isFreePlayMomentOrCompletedFTU()) {
                                    Do(rewardFeatures->say,
                                       {.character = "Nosfurratu",
                                        .text = "DEBUG: Special Events not available at this part of teh tutorial"});
                                } else {
                                    CVLog::LogError("Unable to show dialogue at the moment");
                                }
                            }});
    DebugMenu::SetFunction("SpecialEventManager_ForceEvent_Halloween2018_Disable", "Disable Halloween 2018",
                           {this, [this] {
                                if (!CanShowSpecialEvents()) return;
                                // With an empty title the dates decide again.
                                currentDebugEventTitle.clear();
                                DebugMenu::Close();
                            }});
}

}  // namespace game
