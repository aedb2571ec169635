/*
 * Turns a selector into the id of a cat by searching the player's collection: from its end for the
 * last common cat, from its start for the first hero. Without a PlayerKitties instance the result
 * is empty, whatever the selector is.
 */
#include "game/story/moments/CatSelector.h"

#include "game/cats/PlayerKitties.h"

namespace game {

namespace {

std::string LastCommonCat(PlayerKitties& player) {
    const auto& cats = player.CatCollection();
    const auto last = std::find_if(cats.rbegin(), cats.rend(),
                                   [](const CatRecord& cat) { return cat && cat->rarity == Rarity::Common; });
    return last == cats.rend() ? "" : (*last)->catId;
}

// An empty room stands for any room, which is how "ADOPTED" differs from "HERO" with a room. Dive
// never counts, and entries without a cat are passed over.
std::string FirstHero(PlayerKitties& player, std::string_view room) {
    for (const CatRecord& cat : player.CatCollection())
        if (cat && cat->rarity == Rarity::Hero && cat->catId != PlayerKitties::DiveIdentifier &&
            (room.empty() || cat->roomNumber == room))
            return cat->catId;
    return "";
}

}  // namespace

std::string CatSelector::Find(std::string_view selector, std::string_view room) {
    PlayerKitties* player = PlayerKitties::Instance();
    if (!player) return "";
    if (selector == "LAST_COMMON") return LastCommonCat(*player);
    if (selector == "ADOPTED") return FirstHero(*player, "");
    if (selector == "HERO") return FirstHero(*player, room);
    // A selector that is none of the four words is taken for an id and handed back as it is,
    // without a look at whether the player has that cat.
    if (selector != "HERO|LAST_COMMON") return std::string(selector);
    const std::string hero = FirstHero(*player, room);
    return hero.empty() ? LastCommonCat(*player) : hero;
}

}  // namespace game
