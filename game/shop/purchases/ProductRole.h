#pragma once
// What each product that costs real money brings. The products themselves, with names and prices, are content: see
// IAPItem.

#include <span>
#include <string_view>

#include "game/app/tuning/ShopTuning.h"

namespace game {

// Products that others name.
struct Products {
    static constexpr const char *purrfectBundle = "purrfectBundle", *megaValueBundle = "megaValueBundle",
                                *coinsGemsSpecialPack2 = "coinsGemsSpecialPack2",
                                *coinsGemsSpecialPack3 = "coinsGemsSpecialPack3", *halloweenPack = "halloweenPack",
                                *christmasPack = "christmasPack", *catZarori = "catZarori", *catRoza = "catRoza",
                                *xpDoubler = "xpDoubler";
};

struct ProductRole {
    enum class Kind { CoinPack, GemPack, Bundle, SpecialPack, Cat, ChestSlot, XPDoubler };
    using Amount = int PlayerDataIAP::*;  // a number of the tuning; none for nothing

    std::string_view id;
    Kind kind;
    Amount coins = nullptr, gems = nullptr;

    // Whether the store sells it again and again; of the bundles, the game's own shop sells each once. All else is the
    // player's for good.
    bool IsConsumable() const { return kind == Kind::CoinPack || kind == Kind::GemPack || kind == Kind::Bundle; }
    bool BringsCat() const { return kind == Kind::SpecialPack || kind == Kind::Cat; }
    int Coins() const;
    int Gems() const;

    static std::span<const ProductRole> All();
    // None for an id that has no role.
    static const ProductRole* Find(std::string_view id);
};

}  // namespace game
