#pragma once
// A trait that a cat can have, such as a love of sunsets. Records name it by its key.

#include <string>
#include <string_view>
#include <vector>

#include "game/cats/Rarity.h"

namespace game {

struct CatBioItem {
    enum class CatBioType { Interest, Personality, FavouriteFood };
    BOOST_DESCRIBE_NESTED_ENUM(CatBioType, Interest, Personality, FavouriteFood)

    std::string name;  // its key
    CatBioType type = CatBioType::Interest;
    Rarity rarity = Rarity::Common;                   // the cats that it is written for
    std::vector<std::string> alternativeSearchTerms;  // other keys that mean it

    static constexpr auto required = {"name", "type"};

    std::string Term() const;
    std::string Text() const;  // as the player reads it

    // 0 when a value means this trait: its key, another one of its keys, or its text. Otherwise -1 or 1, as its text
    // comes before the value or after it.
    static int Comparison(const CatBioItem& item, std::string_view value);
};
BOOST_DESCRIBE_STRUCT(CatBioItem, (), (name, type, rarity, alternativeSearchTerms))

}  // namespace game
