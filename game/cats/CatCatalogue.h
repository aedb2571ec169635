#pragma once
// The cats that designers have written, from content/cats/cats.json.

#include <memory>
#include <string>
#include <vector>

#include "game/cats/RuredItem.h"

namespace game {

struct CatCatalogue {
    using Cats = std::vector<std::unique_ptr<RuredItem>>;

    Cats kitties;                                 // to be found, bought or given
    Cats adventureKitties;                        // of the weekly challenge: Dino, Donut, Posh, Shark
    std::vector<std::string> kittiesToIntroduce;  // ids of those who present themselves on the map

    static constexpr auto required = {"kitties", "adventureKitties", "kittiesToIntroduce"};

    static const CatCatalogue& Get();
};
BOOST_DESCRIBE_STRUCT(CatCatalogue, (), (kitties, adventureKitties, kittiesToIntroduce))

}  // namespace game
