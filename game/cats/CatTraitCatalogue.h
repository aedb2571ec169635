#pragma once
// What cats can like, from content/cats/traits.json.

#include "game/cats/CatBioItem.h"

namespace game {

struct CatTraitCatalogue {
    std::vector<CatBioItem> traits;
    std::vector<std::string> toys;  // shown as they stand here, in every language

    static constexpr auto required = {"traits", "toys"};

    static const CatTraitCatalogue& Get();
};
BOOST_DESCRIBE_STRUCT(CatTraitCatalogue, (), (traits, toys))

}  // namespace game
