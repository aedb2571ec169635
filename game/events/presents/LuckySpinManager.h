#pragma once
// The lucky wheel: what lies on it, and how often it may be turned. The first turn of a day is free, and begins a
// cycle; some hours later the next one begins.

#include "game/app/modules/Singleton.h"
#include "game/app/persist/KeptWait.h"
#include "game/events/presents/Gift.h"

namespace game {

class LuckySpinManager : public Singleton<LuckySpinManager> {
public:
    using Kind = PlayerReward::Reward;

    // --- The wheel. Its fields are counted clockwise from 0.

    const std::vector<Gift>& Rewards() const { return rewards; }
    // None beside the wheel.
    const Gift* GetReward(int position) const;
    // Whole degrees from one field to the next.
    int AnglePerItem() const { return rewards.empty() ? 0 : 360 / static_cast<int>(rewards.size()); }
    // Draws all fields anew.
    void GenerateRewardTypes();
    Gift GenerateReward(Kind kind) const;

    // Cats, furniture and gems.
    static bool IsSpecial(const Gift& reward);
    // A field by chance: special ones are as likely as the tuning says, however many there are.
    int GetRandomWeightedReward() const;
    // The first field of a kind, and one beside it without furniture; -1 when there is none.
    int GetPositionForRewardType(Kind kind) const;
    int GetPositionCloseToReward(Kind kind) const;

    // --- The cycle

    KeptWait LastSpinDate{"LuckySpinManager_LastSpinDate", CycleLength, {.none = engine::DateTime::Max()}};
    ObservablePrefInt SpinCount{"LuckySpinManager_SpinCount", 0};
    // A turn was made.
    void CountSpin();
    // Ends a cycle that is over.
    void CheckForFreeSpin();
    // The player is far enough in the story for the wheel.
    static bool IsUnlocked();
    // So it is open to him, who plays, and has turns left.
    bool LuckySpinAvailability() const;
    // The wheel is shown once a day, when the player has played for a while.
    bool MayOfferSpin() const;
    void OfferSpin();

    void OnCreated() override;

protected:
    int numberOfCatRewards = 0, numberOfFurnitureRewards = 0, numberOfCoinRewards = 0, numberOfGemRewards = 0,
        numberOfHardwareRewards = 0, numberOfTreatRewards = 0;
    BOOST_DESCRIBE_CLASS(LuckySpinManager, (), (),
                         (numberOfCatRewards, numberOfFurnitureRewards, numberOfCoinRewards, numberOfGemRewards,
                          numberOfHardwareRewards, numberOfTreatRewards),
                         ())

private:
    static engine::TimeSpan CycleLength();

    std::vector<Gift> rewards;
};

}  // namespace game
