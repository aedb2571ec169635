#pragma once
// Gives the player what was bought with real money, and nobody else does. All that a purchase holds is the player's at
// once; where a cat is to live, and what Dive says, follows. The house has one: until the player is there, purchases
// wait.

#include "game/app/persist/ObservablePrefDictionary.h"
#include "game/shop/purchases/CVIAPManager.h"
#include "game/shop/purchases/ProductRole.h"

namespace game {

class PurchaseManager : public engine::Component, public IPurchaseEventsListener {
public:
    // Says in reports where something comes from.
    static constexpr const char* iapStoreName = "IAPStore";

    static PurchaseManager* Instance() { return instance->Get(); }

    // Something was granted.
    engine::Event<const std::string&> onPurchaseSuccessful;

    // --- Questions about products, by their names

    // The pack that brings a cat: "Zarori"; none for a cat that comes with no pack.
    static const IAPItem* GetSpecialPackForRured(std::string_view catName);
    // What it brings; 0 for nothing.
    static int GetCoins(std::string_view itemName);
    static int GetGems(std::string_view itemName);
    // Whether the player has all of the Christmas pack already.
    static bool HasChristmasItems();

    // --- What the store tells

    void OnPurchasesInitialized() override {}
    void OnPurchaseStart(const std::string& itemName) override;
    void OnPurchaseSuccess(const std::string& itemName) override;
    void OnPurchaseFailure(const std::string& itemName, Purchasing::Failure reason) override;

    void OnCreated() override;
    void OnFirstFrame() override;
    void OnDestroyed() override;

    BOOST_DESCRIBE_CLASS(PurchaseManager, (), (), (), ())

private:
    void Grant(const ProductRole& role);
    void GrantForGood(const ProductRole& role);
    static void AddMoney(const ProductRole& role);
    static void AddXPDoubler();
    void AddChristmasPack();
    void AddSpecialCat(std::string_view itemName);
    // Nobody is asked where a cat is to live while the game starts, or before the introduction has ended.
    bool IsQuiet() const;

    engine::Task HideLoading();
    // Dive tells how it went: at once who waits for it, and others when they have time.
    void Thank(const std::string& itemName);
    void Regret(const std::string& term, const std::string& itemName);
    static engine::Task Answer(engine::Action<> say);

    // What lasts, once it was granted.
    ObservablePrefDictionary<ObservablePrefBool> purchasedNonConsumables{"IAP_Non_Consumables_Purchased_", false};
    // The player has bought something since the game was started, and wants to hear how it went: also when he was
    // elsewhere as it came.
    static inline engine::PerRun<bool> expectingPurchase;
    bool wantsToHear = false;  // of the one that is granted at the moment

    static inline engine::PerRun<engine::Ref<PurchaseManager>> instance;
};

}  // namespace game
