#pragma once
// The player's purse: coins, which are earned, and gems, which are rare. Nobody else changes either.

#include "game/app/modules/BetterSingleton.h"
#include "game/app/persist/ObservablePref.h"

namespace game {

struct ShopItemCost;

class PlayerCurrency : public BetterSingleton<PlayerCurrency> {
public:
    enum class CurrencyTypes { Premium, Soft };  // bought, or earned
    enum class SpendTypes { Renovation, ShedUpgrade, Lures, PlaceCat, Treats, Furniture, Hats };
    BOOST_DESCRIBE_NESTED_ENUM(SpendTypes, Renovation, ShedUpgrade, Lures, PlaceCat, Treats, Furniture, Hats)

    // Hears the new balance of coins after every gain and every payment, also one of nothing.
    engine::Event<int> onCoinChange;

    Observable<int32_t>& Coins() { return coins; }
    Observable<int32_t>& Gems() { return gems; }

    // `source` says in reports where they come from, such as "Reward_Quest"; the type and the purchase change nothing.
    // A balance stops at the largest number.
    void AddCoins(int coinsToAdd, CurrencyTypes currencyType, const std::string& source,
                  const std::string& purchaseId = {});
    void AddGems(int gemsToAdd, CurrencyTypes currencyType, const std::string& source,
                 const std::string& purchaseId = {});
    // Gives back a price, or adds an amount, without any report.
    void AddCurrency(const ShopItemCost& itemCost);

    // Pays, or does nothing and returns false when the balance is short. What is bought is named in reports only.
    bool SpendCoins(int coinsToSpend, SpendTypes spendType, const std::string& itemName = {},
                    const std::string& itemCategory = {});
    bool SpendGems(int gemsToSpend, const std::string& itemName = {}, const std::string& itemCategory = {});

    bool CanSpendCoins(int coinsToSpend) const { return coinsToSpend >= 0 && coins >= coinsToSpend; }
    bool CanSpendGems(int gemsToSpend) const { return gemsToSpend >= 0 && gems >= gemsToSpend; }
    // True also for a price in a currency that is not kept here.
    bool CanAffordItem(const ShopItemCost& itemCost) const;

    BOOST_DESCRIBE_CLASS(PlayerCurrency, (), (), (), ())

protected:
    void Initialize() override;

private:
    ObservablePrefInt coins, gems;
};

}  // namespace game
