/*
 * Keeps two saved balances and lets them change through capped additions and checked payments. A
 * payment first tests the balance, then reports, plays its sound and subtracts, so a refused one
 * leaves no trace. Gains through AddCoins and AddGems are also passed to the analytics event.
 * Coins have an event of their own for listeners, while gems are followed through their
 * observable.
 */
#include "game/economy/PlayerCurrency.h"

#include "engine/content/ComponentTypes.h"
#include "engine/interface/LastTap.h"
#include "engine/math/SaturatedSum.h"
#include "game/app/analytics/CVAnalytics.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/persist/ObservableNames.h"
#include "game/economy/catalogue/ShopItemCost.h"
#include "game/ui/debug/DebugMenu.h"

namespace game {

REGISTER_COMPONENT(PlayerCurrency)
OFFER_OBSERVABLE(PlayerCurrency, Coins)
OFFER_OBSERVABLE(PlayerCurrency, Gems)

using engine::LastTap;
using engine::SaturatedSum;

// Both balances start at 0 when nothing is saved under their keys. The debug entries use the
// ordinary methods, so their gains are capped and reported too, as "Debug_coins" and "Debug_gems".
void PlayerCurrency::Initialize() {
    coins.Initialize("PlayerCurrency_Coins", 0);
    gems.Initialize("PlayerCurrency_Gems", 0);
    DebugMenu::SetFunction("PlayerCurrency_AddOneMillionCoins", "Add 1 milion coins",
                           {this, [this] { AddCoins(1'000'000, CurrencyTypes::Premium, "Debug"); }});
    DebugMenu::SetFunction("PlayerCurrency_AddOneThousandGems", "Add 1 thousand gems",
                           {this, [this] { AddGems(1000, CurrencyTypes::Premium, "Debug"); }});
}

// The report carries the amount asked for, not what fitted: at a balance of 2147483000, adding
// 1000 stops at 2147483647 but still reports 1000. A source "Reward_Quest" is reported as
// "Reward_Quest_coins".
void PlayerCurrency::AddCoins(int coinsToAdd, CurrencyTypes, const std::string& source, const std::string&) {
    coins = SaturatedSum(coins, coinsToAdd);
    onCoinChange(coins);
    (*CVAnalytics::onCurrencyGained)(source + "_coins", coinsToAdd);
}

void PlayerCurrency::AddGems(int gemsToAdd, CurrencyTypes, const std::string& source, const std::string&) {
    gems = SaturatedSum(gems, gemsToAdd);
    (*CVAnalytics::onCurrencyGained)(source + "_gems", gemsToAdd);
}

// A cost of another type changes neither balance, in keeping with CanAffordItem, which lets such
// costs pass.
void PlayerCurrency::AddCurrency(const ShopItemCost& itemCost) {
    if (itemCost.costType == ShopItemCost::CostTypes::Coin) coins = SaturatedSum(coins, itemCost.costAmount);
    if (itemCost.costType == ShopItemCost::CostTypes::Gem) gems = SaturatedSum(gems, itemCost.costAmount);
}

bool PlayerCurrency::SpendCoins(int coinsToSpend, SpendTypes spendType, const std::string& itemName,
                                const std::string& itemCategory) {
    // This also refuses negative amounts, which would otherwise raise the balance in the
    // subtraction below. Once passed, the balance can't fall below zero: 50 coins allow a payment
    // of 50 and leave 0, but refuse 51.
    if (!CanSpendCoins(coinsToSpend)) return false;
    CVAnalytics::ReportRuredEvent("currency_spent", {{"currency_name", "coins"},
                                                     {"amount_spent", coinsToSpend},
                                                     {"item_purchase_type", spendType},
                                                     {"item_purchased_name", itemName},
                                                     {"item_purchased_category", itemCategory}});
    CVAudioManager::Play("buy with coin", "Sounds");
    coins -= coinsToSpend;
    // A price of 0 is reported, heard and announced like any other, but it doesn't count as a
    // payment for the last tap.
    if (coinsToSpend > 0) LastTap::Current().NotePayment();
    // This must follow the subtraction, since listeners are given the new balance.
    onCoinChange(coins);
    return true;
}

bool PlayerCurrency::SpendGems(int gemsToSpend, const std::string& itemName, const std::string& itemCategory) {
    // The same guard as for coins: negative or unaffordable amounts stop here, before the report
    // and the sound.
    if (!CanSpendGems(gemsToSpend)) return false;
    CVAnalytics::ReportRuredEvent("currency_spent", {{"currency_name", "gems"},
                                                     {"amount_spent", gemsToSpend},
                                                     {"item_purchased_name", itemName},
                                                     {"item_purchased_category", itemCategory}});
    CVAudioManager::Play("buy with gem", "Sounds");
    gems -= gemsToSpend;
    if (gemsToSpend > 0) LastTap::Current().NotePayment();
    return true;
}

bool PlayerCurrency::CanAffordItem(const ShopItemCost& itemCost) const {
    switch (itemCost.costType) {
        case ShopItemCost::CostTypes::Coin:
            return coins >= itemCost.costAmount;
        case ShopItemCost::CostTypes::Gem:
            return gems >= itemCost.costAmount;
        // Costs in other currencies aren't limited by this purse, so they never block a purchase
        // here.
        default:
            return true;
    }
}

}  // namespace game
