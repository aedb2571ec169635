#pragma once
// Who gives a reward of a special event: the store, or a place on the map where cats may find it.

#include <memory>

#include "game/events/seasons/SpecialEventReward.h"

namespace game {

class LocationItem;

enum class RewardGiverType { None, Exploration, Purchase };
BOOST_DESCRIBE_ENUM(RewardGiverType, None, Exploration, Purchase)

class SpecialEventRewardGiver {
public:
    using List = std::vector<SpecialEventRewardGiver>;
    static constexpr auto required = {"type", "specialEventReward"};

    SpecialEventRewardGiver() = default;
    SpecialEventRewardGiver(RewardGiverType type, std::shared_ptr<game::SpecialEventReward> reward, float chance = 0,
                            std::string location = {})
        : type(type), chance(chance), specialEventReward(std::move(reward)), locationItem(std::move(location)) {}

    RewardGiverType Type() const { return type; }
    float Chance() const { return chance; }  // from 0 to 1
    const game::SpecialEventReward* SpecialEventReward() const { return specialEventReward.get(); }
    // The place that gives it; none for what is bought.
    const LocationItem* RewardGiver() const;
    // Lets the store say where the reward is found.
    void ConfigureReward() const;

    BOOST_DESCRIBE_CLASS(SpecialEventRewardGiver, (), (), (), (type, chance, specialEventReward, locationItem))

private:
    RewardGiverType type = RewardGiverType::None;
    float chance = 0;
    std::shared_ptr<game::SpecialEventReward> specialEventReward;
    std::string locationItem;  // its id
};

}  // namespace game
