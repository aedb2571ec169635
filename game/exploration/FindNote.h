#pragma once

#include "game/economy/rewards/BaseReward.h"

namespace game {

// For reports: where the reward came from.
inline const std::string findSource = "Exploration";

// Makes a find that the ledger can note: so much of what it knows by this id. `more` goes to the kind's constructor.
template <class Kind, class... More>
std::shared_ptr<Kind> NoteFind(PlayerReward::Reward type, int amount, const std::string& ledgerId, More&&... more) {
    auto find = std::make_shared<Kind>(PlayerReward{type, amount, findSource}, std::forward<More>(more)...);
    find->SetPendingRewardInfo(ledgerId, amount);
    return find;
}

}  // namespace game
