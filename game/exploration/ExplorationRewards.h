#pragma once
// Draws what a cat finds on a trip: up to four things. Coins and the things of events come first; what is left of the
// four goes to cats, furniture, hats, XP, gems and material, by lot. Cats that have the right fish with them find more.
//
// All finds are noted in the ledger of pending rewards, so that they are not lost when the game ends too early.

#include "game/app/persist/KeptWait.h"
#include "game/app/tuning/ExplorationTuning.h"
#include "game/exploration/ExplorationFeatures.h"

namespace game {

class ExplorationRewards {
public:
    static constexpr size_t MaxRewardsFoundThroughExploration = 4;

    // The island gives a chest instead. Without a place, or without a cat, what depends on it is missing. What the cat
    // is and has counts as of the end of its trip.
    Finds RandomisedRewards(const CatRecord& kitty, const LocationItem* location);

    // Notes what a cat has brought home, until the player collects it.
    static void NoteInLedger(const Finds& finds);

    // As they are to be given. What is presented first lies below the others: a hat is for whoever has come by then.
    static Finds HatsFirst(Finds finds);

    // For screens that show many finds: a group for each thing, kind by kind. Planks and paint are two things, since
    // the player counts them apart.
    static std::vector<Finds> OrganiseRewardsIntoCategories(const Finds& finds);

    // --- The draws; none when the cat had no luck. `boost` makes cats and hats more likely: 1 doubles the chance.

    using Find = std::shared_ptr<BaseReward>;

    Find GetCoinReward(const CatRecord& kitty);
    // Now and then a trip brings several times the coins.
    float GetCoinBonusRollMultiplier();
    Find GetCatReward(const LocationItem& location, float boost);
    // Has no record yet: only who is really brought home joins the collection.
    Find GetCommonCatReward();
    Finds GetFurnitureRewards(const LocationItem& location);
    Find GetHatReward(const LocationItem& location, float boost);
    static Find GetXPReward(const CatRecord& kitty);
    static Find GetGemReward();
    static Find GetHardwareReward(const LocationItem* location);

    static Find GetCandyReward(const CatRecord& kitty);
    static Find GetChallengeItemReward(const CatRecord& kitty);
    static Find GetRibbonReward(const CatRecord& kitty);
    // The chest waits at its place at once, unless it belongs to a round that is over.
    static Find GetChestReward(const CatRecord& kitty, const LocationItem& location);
    // Whether a cat was back from the island before this round of chests began, and has waited for the player since.
    static bool WasHomeBeforeRound(const CatRecord& kitty);

    // --- Limits: so many cats and pieces of furniture in so many hours

    // Lets the player find more when the time is over. At each frame.
    void CheckRewardDates();
    // For testers: without the cooldown nothing is ever limited.
    void ToggleRewardsCooldown(bool cooldown) { toggleCooldown = cooldown; }
    bool HasRewardsCooldown() const { return toggleCooldown; }

private:
    struct Count {
        Count(const std::string& kind, int PlayerDataExploration::*hours = nullptr)
            : found("ExplorationManager_" + kind + "Found", 0),
              date("ExplorationManager_" + kind + "FoundDate", [hours] { return WaitOf(hours); },
                   {.none = engine::DateTime::Max()}) {}
        // Another one, which the time of waiting begins with if there are so many now.
        void Add(bool startsWaiting);

        ObservablePrefInt found;
        KeptWait date;  // until more can be found
    };

    Finds DrawPool(const CatRecord& kitty, const LocationItem* location);
    // What happens to a find only if the cat really brings it. False when there is nothing to bring.
    static bool Keep(BaseReward& find);
    void CheckLimit(Count& count, int limit);

    static engine::TimeSpan WaitOf(int PlayerDataExploration::*hours);

    Count rareCats{"RareCats", &PlayerDataExploration::rareCatFindDuration};
    Count commonCats{"CommonCats", &PlayerDataExploration::commonCatFindDuration};
    Count furniture{"Furniture", &PlayerDataExploration::furnitureFindDuration};
    Count hats{"Hats"};  // nobody waits for these
    ObservablePrefInt repeatExplorationWaitCount{"ExplorationManager_RepeatExplorationWaitCount", 0};
    bool toggleCooldown = true;
};

}  // namespace game
