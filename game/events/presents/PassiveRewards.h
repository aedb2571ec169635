#pragma once
// A bubble over a room, with what its cats have saved up for the player. A tap collects it.

#include "game/economy/rewards/BaseReward.h"
#include "game/ui/widgets/RuredButton.h"

namespace engine {
class Label;
}

namespace game {

class RoomManager;

class PassiveRewards : public engine::Component {
public:
    // All amounts together, the XP as they are before the doubler. From now on they are the player's, also if the game
    // ends before anybody taps.
    void SetGain(int xp, int coins, int gems, RoomManager* over);

    RoomManager* Room() const { return room.Get(); }
    RuredButton& Button() const { return *bubble; }

    // Lets all of it fly to where it is counted.
    void OnDismiss();

    void OnFrame() override;

protected:
    engine::Ref<RuredButton> bubble;
    engine::Ref<engine::Label> xpGain, coinGain, gemGain;
    engine::Ref<engine::SceneObject> gemsImage;
    BOOST_DESCRIBE_CLASS(PassiveRewards, (), (OnDismiss), (bubble, xpGain, coinGain, gemGain, gemsImage), ())

private:
    // Makes a reward and notes it in the ledger; none of nothing.
    template <class Reward>
    void Add(PlayerReward::Reward kind, int amount);

    engine::Ref<RoomManager> room;
    std::vector<std::unique_ptr<BaseReward>> rewards;
    bool collected = false;
};

}  // namespace game
