#pragma once
// Knows which season is on, whether the player takes part in it, and whether one has ended that nobody has summed up
// yet. It begins and ends them while the player plays.
//
//     if (const SpecialEvent* event = SpecialEventManager::CurrentSpecialEvent()) ...

#include "game/app/modules/BetterSingleton.h"
#include "game/events/CertainEnd.h"
#include "game/events/seasons/RemoteSeasonDates.h"
#include "game/events/seasons/SpecialEvent.h"
#include "game/events/seasons/SpecialEventRewards.h"

namespace game {

class SpecialEventTheme;

class SpecialEventManager : public BetterSingleton<SpecialEventManager>, public SpecialEventRewards {
public:
    using EventCategory = game::EventCategory;
    using RewardGiverType = game::RewardGiverType;
    using Events = std::vector<SpecialEvent*>;
    enum class EventCategorySearchCategory { None, Index, Earliest, Latest };
    // Their answers don't matter.
    using OnSpecialEventIntroducted = std::function<bool(SpecialEvent&)>;
    using OnSpecialEventConcluded = std::function<bool(SpecialEvent&)>;

    // --- The season. Without this manager there is none.

    static SpecialEvent* CurrentSpecialEvent();
    // Its identifier; empty without one.
    static std::string GetCurrentEventName();
    // One that has ended and was not summed up yet, or else the current one.
    static SpecialEvent* GetPendingSpecialEvent();
    static bool CurrentSpecialEventStarted();
    static bool IsSpecialEventManagerDisabled();

    // --- What is seen of it

    static bool CanShowHouseDecorations() { return CurrentSpecialEvent() != nullptr; }
    static bool SpecialEventHasReachedMinimumLevelRequirements(const SpecialEvent* event);
    static bool CanShowSpecialEventCatOffer(const SpecialEvent* event) {
        return SpecialEventHasReachedMinimumLevelRequirements(event);
    }
    static bool CanShowSpecialEventCurrency();
    static bool CanShowGiftBoxProgressBar();
    // That of the picture which stands for it in texts, such as "CandyCane".
    static std::string GetCurrencyName(EventCategory category);
    static std::string GetCurrencyName(const SpecialEvent* event);
    // None for no event, and for one without a theme.
    static const SpecialEventTheme* GetTheme(const SpecialEvent* event);

    // --- How far the player is with an event: "Completed_Moments_..." and "Completed_SpecialEvent_..." say it

    static bool IsSpecialEventStarted(const SpecialEvent* event);
    static bool IsSpecialEventComplete(const SpecialEvent* event);
    static bool SpecialEventStartedButNotCompleted(const SpecialEvent* event);
    static void CompleteSpecialEvent(const SpecialEvent* event);
    static std::string GenerateSpecialEventCompleteKey(const SpecialEvent* event);
    static std::string GenerateSpecialEventStoryMomentKey(const SpecialEvent* event);

    // --- Finding events

    static Events SpecialEvents() { return SpecialEvent::All(); }
    SpecialEvent* GetSpecialEvent(std::string_view name) const;
    // The first that was started and not summed up. One that a wrong clock has begun too early goes on when it comes.
    SpecialEvent* GetUncompletedEvent() const;
    Events GetEventsOfCategory(EventCategory category) const;
    SpecialEvent* GetEventForCategory(EventCategory category, EventCategorySearchCategory search,
                                      int searchIndex) const;
    SpecialEvent* GetEventForGiver(const SpecialEventReward* reward) const;
    // The first one at a date, and all.
    SpecialEvent* SearchForEventAt(const engine::DateTime& date, bool ignoreCompleted) const;
    Events SearchForEventsAt(const engine::DateTime& date, bool ignoreCompleted) const;
    bool IsEventActive(EventCategory category) const;
    bool IsEventActive(EventCategory category, const engine::DateTime& date) const;

    // --- Its beginning and its end

    // The player's level suffices, and the introduction of the game is over.
    bool CanIntroduceSpecialEvent() const;
    bool CanShowSpecialEvents() const { return CanIntroduceSpecialEvent(); }
    // Something has ended, or is on and was never shown.
    bool HasNews();
    // Sums up what has ended, or else begins what is on. True when the house should do nothing else meanwhile.
    bool CheckEvents(const OnSpecialEventIntroducted& onIntroduced, const OnSpecialEventConcluded& onConcluded);
    // The story presents events at their cue, and says here that it does. Until then, each counts as introduced.
    static inline engine::PerRun<bool> storyIntroducesEvents;

    // --- The dates that the back end sets. Whoever needs them lets the manager ask, not too often.

    static void AskForServerDates();
    void RequestServerDates() { remoteDates.Request(); }
    // What the back end says right now, without the dates of content. Held back for a while after each of the first
    // reads that found nothing.
    std::optional<engine::DateTime> GetSpecialEventStartDateTimeFromServer(const SpecialEvent* event);
    std::optional<engine::DateTime> GetSpecialEventEndDateTimeFromServer(const SpecialEvent* event);

protected:
    void Initialize() override;

    bool disableSpecialEventManager = false;
    BOOST_DESCRIBE_CLASS(SpecialEventManager, (), (GetCurrentEventName), (disableSpecialEventManager), ())

private:
    // This manager, unless it is missing or switched off.
    static SpecialEventManager* Working();
    // One that the player took part in, and that nobody has summed up yet.
    SpecialEvent* EndedEvent() const;
    // The current one, while the player could be told of it for the first time.
    SpecialEvent* NewEvent() const;
    // False where nobody can sum it up.
    static bool Conclude(SpecialEvent& ended, const OnSpecialEventConcluded& onConcluded);
    void AddDebugEntries();

    CertainEnd eventEnd{"SpecialEvent_EndFirstSeen"};
    std::string currentDebugEventTitle;  // the name of an event that engineers have forced
    RemoteSeasonDates remoteDates;
};

}  // namespace game
