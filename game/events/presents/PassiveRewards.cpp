/*
 * Holds the rewards of one bubble from the moment they are granted until they are collected.
 * SetGain fills the labels and makes a reward for each amount above zero, noting it in the ledger
 * if there is one. OnDismiss applies them all from the bubble's place on the screen and reports to
 * PassiveRewardsManager.
 */
#include "game/events/presents/PassiveRewards.h"

#include "engine/interface/Label.h"
#include "engine/staging/Camera.h"
#include "engine/staging/ScreenPoints.h"
#include "game/app/attention/NeedsLight.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/economy/rewards/CoinReward.h"
#include "game/economy/rewards/GemReward.h"
#include "game/economy/rewards/PendingManager.h"
#include "game/economy/rewards/XPReward.h"
#include "game/events/presents/PassiveRewardsManager.h"
#include "game/house/RoomManager.h"

namespace game {

using namespace engine;
using Kind = PlayerReward::Reward;

REGISTER_COMPONENT(PassiveRewards)

template <class Reward>
void PassiveRewards::Add(Kind kind, int amount) {
    if (amount <= 0) return;
    auto reward = std::make_unique<Reward>(PlayerReward{kind, amount, "Reward_Passive"});
    reward->SetPendingRewardInfo(std::string(EnumName(kind)), amount);
    if (PendingManager* ledger = PendingManager::Instance())
        ledger->AddPendingItem(*reward, PendingManager::PendingType::PassiveReward);
    rewards.push_back(std::move(reward));
}

void PassiveRewards::SetGain(int xp, int coins, int gems, RoomManager* over) {
    room = over;
    // Shows the doubled XP, while the reward below is given the plain number.
    xpGain->SetText(std::to_string(PlayerLevel::WithDoubler(xp)));
    coinGain->SetText(std::to_string(coins));
    gemGain->SetText(std::to_string(gems));
    gemsImage->SetActive(gems > 0);
    Add<CoinReward>(Kind::Coins, coins);
    Add<GemReward>(Kind::Gems, gems);
    Add<XPReward>(Kind::XP, xp);
}

// It would catch the tap that chooses what lies below.
void PassiveRewards::OnFrame() {
    SceneObject& sign = bubble->Object();
    const bool shows = !NeedsLight();
    if (sign.ActiveSelf() != shows) sign.SetActive(shows);
}

void PassiveRewards::OnDismiss() {
    // Tests and sets the flag in one step: a tap and the automatic collecting can both arrive
    // here, but the rewards are applied once.
    if (std::exchange(collected, true)) return;
    const Camera* camera = Camera::Main();
    const Vector3 place = camera ? PointOnScreen(*camera, Object().Position()) : Vector3(0);
    for (const auto& reward : rewards) reward->ApplyWithParticles(place);
    rewards.clear();
    // Comes last, because Collected destroys this bubble's object.
    if (PassiveRewardsManager* manager = PassiveRewardsManager::Instance()) manager->Collected(*this);
}

}  // namespace game
