#pragma once
// Cats save up presents while the player is away. After some hours, a bubble waits over each room in which they live;
// one tap, and the bubbles follow each other by themselves.

#include "engine/core/Present.h"
#include "game/app/attention/Occupation.h"
#include "game/app/modules/Singleton.h"
#include "game/ui/widgets/TapHand.h"

namespace game {

class PassiveRewards;
class RoomManager;

class PassiveRewardsManager : public Singleton<PassiveRewardsManager> {
public:
    // The introduction is over, and the player was away for long enough.
    bool CanPresentPassiveRewards() const;
    // Shows the whole house with all bubbles, from which on the next wait counts. While nobody is at home there are
    // none, and the presents stay due.
    void CheckPassiveRewardsCollectionDate();

    // The bubbles that wait, in the order in which they came.
    std::vector<PassiveRewards*> Rewards() const { return engine::Present(rewards); }
    // One was collected, and goes.
    void Collected(PassiveRewards& bubble);

    void OnCreated() override;

protected:
    std::string passiveRewardsPrefab = "house/PassiveRewards";  // a bubble
    bool autoCollectRewards = true;
    bool waitForTap = true;         // with the first one
    bool disableAnimation = false;  // all at once, without looking at each room
    BOOST_DESCRIBE_CLASS(PassiveRewardsManager, (), (),
                         (passiveRewardsPrefab, autoCollectRewards, waitForTap, disableAnimation), ())

private:
    void GeneratePassiveRewards();
    void AddPassiveReward(RoomManager& room);
    // The house alone is seen, and dark, until the first bubble was collected. Who is called away meanwhile has light
    // where he needs it. Afterwards it is as before, whatever that has brought back or taken away.
    engine::Task Stage();
    void Darken();
    void Brighten();
    void EndStaging();
    // Goes on with the next bubble after so many seconds.
    void CollectRewards(float delay);
    engine::Task CollectRewardsIE(float delay);
    static void LookAt(const RoomManager& room);
    // As soon as the view is there, until it is stopped.
    engine::Task PointAt(const PassiveRewards& bubble);

    std::vector<engine::Ref<PassiveRewards>> rewards;
    Occupation collects;    // until none is left
    Occupation findsFirst;  // as long as the house is dark
    TapHand hand;
    engine::TaskHandle staging, pointing, collecting;
};

}  // namespace game
