/*
 * Holds the fixed table that ties each product id to its kind and to the tuning numbers for its
 * coins and gems. Find looks a role up by id, and Coins and Gems then follow the role's pointers
 * into the tuning of PlayerDataManager. CheckProduct in IAPItem.cpp holds the catalogue against
 * this table, so a new id needs an entry in both.
 */
#include "game/shop/purchases/ProductRole.h"

#include <algorithm>

#include "game/app/tuning/PlayerDataManager.h"

namespace game {

namespace {

using Kind = ProductRole::Kind;
using IAP = PlayerDataIAP;

// The entries name fields of the tuning, not amounts: halloweenPack brings whatever stackOfCoins
// and pileOfGems say at the time. Coins come before gems, so a gem pack needs the nullptr in
// between, or its gems would be paid out as coins.
constexpr ProductRole productRoles[] = {
    {"pileOfCoins", Kind::CoinPack, &IAP::pileOfCoins},
    {"stackOfCoins", Kind::CoinPack, &IAP::stackOfCoins},
    {"bagOfCoins", Kind::CoinPack, &IAP::bagOfCoins},
    {"basketOfCoins", Kind::CoinPack, &IAP::basketOfCoins},
    {"boxOfCoins", Kind::CoinPack, &IAP::boxOfCoins},
    {"trunkOfCoins", Kind::CoinPack, &IAP::trunkOfCoins},
    {"pileOfGems", Kind::GemPack, nullptr, &IAP::pileOfGems},
    {"stackOfGems", Kind::GemPack, nullptr, &IAP::stackOfGems},
    {"bagOfGems", Kind::GemPack, nullptr, &IAP::bagOfGems},
    {"basketOfGems", Kind::GemPack, nullptr, &IAP::basketOfGems},
    {"boxOfGems", Kind::GemPack, nullptr, &IAP::boxOfGems},
    {"trunkOfGems", Kind::GemPack, nullptr, &IAP::trunkOfGems},
    {Products::purrfectBundle, Kind::Bundle, &IAP::stackOfCoins, &IAP::bagOfGems},
    {Products::megaValueBundle, Kind::Bundle, &IAP::boxOfCoins, &IAP::boxOfGems},
    {"coinsGemsSpecialPack1", Kind::SpecialPack},
    {Products::coinsGemsSpecialPack2, Kind::SpecialPack, &IAP::bagOfCoins, &IAP::stackOfGems},
    {Products::coinsGemsSpecialPack3, Kind::SpecialPack, &IAP::basketOfCoins, &IAP::stackOfGems},
    {Products::halloweenPack, Kind::SpecialPack, &IAP::stackOfCoins, &IAP::pileOfGems},
    {Products::christmasPack, Kind::SpecialPack, &IAP::stackOfCoins, &IAP::stackOfGems},
    {Products::catZarori, Kind::Cat},
    {Products::catRoza, Kind::Cat},
    {"chestSlot1", Kind::ChestSlot},
    {"chestSlot2", Kind::ChestSlot},
    {Products::xpDoubler, Kind::XPDoubler},
};

int NumberOf(ProductRole::Amount amount) {
    // The tuning is read at each call, so PlayerDataManager must exist by then. A role without the
    // amount gives 0 and doesn't touch it.
    return amount ? PlayerDataManager::Instance().iap.*amount : 0;
}

}  // namespace

std::span<const ProductRole> ProductRole::All() {
    return productRoles;
}

// Compares the whole id, with upper and lower case. The pointer leads into the constant table and
// stays valid.
const ProductRole* ProductRole::Find(std::string_view id) {
    const auto found = std::find_if(std::begin(productRoles), std::end(productRoles),
                                    [&](const ProductRole& role) { return role.id == id; });
    return found == std::end(productRoles) ? nullptr : found;
}

int ProductRole::Coins() const {
    return NumberOf(coins);
}

int ProductRole::Gems() const {
    return NumberOf(gems);
}

}  // namespace game
