#pragma once

#include <string>

#include "engine/data/Fields.h"

namespace game {

// What a reward gives, how much of it, and which feature gives it.
struct PlayerReward {
    // The numbers are kept in stored data.
    enum class Reward {
        Coins,
        Gems,
        Cat,
        Furniture,
        Room,
        Keepsake,
        Toy,
        Hardware,
        XP,
        scrapbook,
        Treat,
        Hat,
        Chest,
        Candy,
        Ribbon,
        ChallengeItem,
        Location,
        Daily,
    };
    BOOST_DESCRIBE_NESTED_ENUM(Reward, Coins, Gems, Cat, Furniture, Room, Keepsake, Toy, Hardware, XP, scrapbook, Treat,
                               Hat, Chest, Candy, Ribbon, ChallengeItem, Location, Daily)

    Reward type = Reward::Coins;
    int32_t amount = 0;
    std::string source;  // a word for reports, such as "Exploration"

    // "[PlayerReward]: type = Gems, amount = 5, source = LevelUp"
    std::string ToString() const;
};
BOOST_DESCRIBE_STRUCT(PlayerReward, (), (type, amount, source))

}  // namespace game
