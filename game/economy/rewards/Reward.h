#pragma once
// What a quest or a story gives: a list of currencies and things, by their ids. The quest itself remembers what it has
// given.

#include <string>
#include <vector>

#include "engine/data/Fields.h"
#include "engine/math/Vector.h"
#include "game/house/dialogue/DialogueComponent.h"

namespace game {

class Reward {
public:
    // The numbers are kept in stored data.
    enum class CurrencyTypes { Coin, Gem, XP, Hardware, Furniture, Clothing, None, Treats, Hat };
    BOOST_DESCRIBE_NESTED_ENUM(CurrencyTypes, Coin, Gem, XP, Hardware, Furniture, Clothing, None, Treats, Hat)

    struct QuestReward {
        CurrencyTypes type = CurrencyTypes::None;
        std::string itemId;  // of furniture, a hat or a treat, or a material's key
        int32_t amount = 0;

        // How much of it the player gets, as lists of rewards say.
        int AmountForPlayer() const;
        // The key of any material that is nothing special.
        static std::string GetRandomHardwareItem();

        BOOST_DESCRIBE_CLASS(QuestReward, (), (type, itemId, amount), (), ())
    };

    // What the giver says with it; may have no text.
    DialogueComponent rewardDialogue;
    // A copy has entries of its own.
    std::vector<QuestReward> rewards;

    // Gives one of them. With `showParticles` it flies from a place on the screen, in pixels, to where it is counted.
    // What the catalogues don't know is nothing.
    void Claim(size_t index, engine::Vector2 stormLocation, bool showParticles) const;

    BOOST_DESCRIBE_CLASS(Reward, (), (rewardDialogue, rewards), (), ())
};

}  // namespace game
