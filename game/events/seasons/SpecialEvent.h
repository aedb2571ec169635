#pragma once
// A season of the game, such as Halloween: when it is, what it is called, and what the player can get during it. Events
// last for the whole run, so everybody may keep pointers to them.
//
//     for (const SpecialEventReward* hat : event->GetRewardsOfType(PlayerReward::Reward::Hat)) ...

#include <optional>

#include "engine/data/DateTime.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/events/seasons/SpecialEventRewardGiver.h"
#include "game/netclient/services/CVConfig.h"

namespace game {

struct IAPItem;

class SpecialEvent {
public:
    using Rewards = SpecialEventReward::List;
    static constexpr auto required = {"name",      "identifier", "eventCategory",       "themeName",
                                      "startDate", "endDate",    "anyTimeMomentTrigger"};

    // All of content/catalogue/seasons.json, and behind them each that has come again since. The first one counts where
    // two are on.
    static std::vector<SpecialEvent*> All();
    static SpecialEvent* Find(std::string_view name);

    // What saved values and remote dates are named after. It never changes, and no later season reuses it.
    const std::string& Name() const { return name; }
    // What texts are named after, and what goes on from year to year.
    const std::string& FirstName() const { return firstName; }
    // What the catalogues call it in "specialEventId".
    const std::string& Identifier() const { return identifier; }
    game::EventCategory EventCategory() const { return eventCategory; }
    const std::string& ThemeName() const { return themeName; }
    std::string Title() const;
    int MinimumLevel() const { return minimumLevel; }
    // The cue at which the story introduces it.
    const std::string& AnyTimeMomentTrigger() const { return anyTimeMomentTrigger; }
    // What the player's values call its introduction: each year has one.
    std::string IntroductionName() const;
    bool EditorDate = false;  // a switch for engineers

    // --- What is sold for real money; none when nothing is

    const RuredItem* SpecialOfferPackageCat() const;
    const IAPItem* SpecialOfferIAP() const;

    // --- When it is, by the back end's clock. The back end can move both ends; both belong to the event.

    engine::DateTime StartDate() const;
    engine::DateTime EndDate() const;
    bool IsActive() const;
    bool IsActiveAt(const engine::DateTime& date) const;
    engine::TimeSpan TimeRemaining() const;  // negative once it is over
    engine::TimeSpan TimeRemainingAt(const engine::DateTime& date) const { return EndDate() - date; }
    void UpdateWithServerDates(const CVConfig::ConfigData& config);

    // --- How far the player is with it: introduced, and summed up at its end

    bool IsStarted() const;
    bool IsComplete() const;
    void Complete() const;

    // --- What belongs to it

    const SpecialEventRewardGiver::List& SpecialRewardGivers() const { return specialRewardGivers; }
    const SpecialEventRewardGiver::List& ForcedRewardsGivers() const { return forcedRewardsGivers; }
    Rewards PlayerRewards() const;
    Rewards GetRewardsOfType(PlayerReward::Reward type) const;
    // Only a kind of giver, and only one place of the map; none for any. See SpecialEventRewards::GetRewardsForGiver.
    Rewards GetRewardsOfType(PlayerReward::Reward type, RewardGiverType giverType, const LocationItem* giver) const;
    Rewards GetRewardsForGiver(RewardGiverType giverType, const LocationItem* giver) const;
    // What cats find at a place, or anywhere, before all else.
    Rewards GetForcedRewards(const LocationItem* location, bool onlyUnowned) const;

    // The first that gives a reward; none for one that belongs to another event.
    const SpecialEventRewardGiver* GetRewardGiver(const SpecialEventReward* reward) const;
    std::vector<const SpecialEventRewardGiver*> GetRewardGivers(const SpecialEventReward* reward) const;
    bool HasReward(const SpecialEventReward* reward) const { return GetRewardGiver(reward) != nullptr; }
    static bool RewardItemIsOwned(const SpecialEventReward& reward);

    // What the store must know of it before anybody looks.
    void ConfigureRewards() const;

    BOOST_DESCRIBE_CLASS(SpecialEvent, (), (), (),
                         (name, themeName, identifier, eventCategory, startDate, endDate, minimumLevel,
                          anyTimeMomentTrigger, specialOfferPackageCat, specialOfferIAP, specialRewardGivers,
                          forcedRewardsGivers))

private:
    friend class SeasonCatalogue;

    struct Span {
        engine::DateTime start, end;
    };

    // The same season of a later year, under a name of its own.
    std::unique_ptr<SpecialEvent> In(int laterYear) const;
    bool ComesEachYear() const;
    std::optional<engine::DateTime> Date(const std::string& text) const;
    const Span& When() const;

    std::string name, themeName, identifier;
    std::string firstName;
    int year = 0;  // of dates that name none
    game::EventCategory eventCategory = game::EventCategory::None;
    std::string startDate, endDate;                             // "10/15" of each year, or with one
    std::optional<std::string> serverStartDate, serverEndDate;  // once the back end was asked; empty where it has none
    mutable std::optional<Span> span;                           // as these texts say: every frame asks for it
    int32_t minimumLevel = 0;
    std::string anyTimeMomentTrigger;
    std::string specialOfferPackageCat, specialOfferIAP;  // ids
    SpecialEventRewardGiver::List specialRewardGivers, forcedRewardsGivers;
};

}  // namespace game
