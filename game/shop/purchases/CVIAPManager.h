#pragma once
// The way to buy something for real money, and the memory of what lasts of it:
//
//     CVIAPManager::PurchaseItem("pileOfGems", {this, [this](const std::string&) { Cheer(); }});
//
// Screens only start purchases. What was bought is granted by those who listen; once the disk holds it, the store hears
// that it has arrived. Until then the store reports it at every start, and what is known already is only confirmed.

#include <optional>

#include "engine/core/Action.h"
#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "engine/core/PerRun.h"
#include "game/shop/purchases/IAPItem.h"
#include "game/shop/purchases/OwnedProducts.h"
#include "game/shop/purchases/PurchaseListeners.h"

namespace game {

class CVIAPManager : public engine::Component, public Purchasing::Listener {
public:
    static constexpr const char* PURCHASED_ITEMS_KEY = "CV_PurchaseItems";
    // Names a product at its lower price.
    static constexpr std::string_view DISCOUNT_SUFFIX = "_discount";

    // Opens the store. Once a run, before the first scene.
    static void Init();

    // --- Buying

    using OnSuccess = engine::Action<const std::string&>;
    using OnFailure = engine::Action<const std::string&, const std::string&>;  // with the reason

    // One of both runs when the store answers. None does when another purchase was started meanwhile, or when it
    // reports one that was granted before. Nothing happens for what can't be bought (again), and while purchases wait.
    static void PurchaseItem(const std::string& itemName, OnSuccess onSuccess = {}, OnFailure onFailure = {},
                             const std::string& purchaseLocation = {}, bool discounted = false);
    static bool CanPurchaseItem(const std::string& itemName);
    // Whether the store's answer about it is what the player waits for. What was paid for earlier may arrive meanwhile.
    static bool IsAwaited(const std::string& itemName);
    // Whether what is granted at the moment was the player's before, among values that are gone.
    static bool GivesAgain() { return Manager().givesAgain; }

    // --- Questions

    static bool IsPurchasingAvailable();
    // Of what lasts. What can be bought again is never remembered.
    static bool HasPurchasedItem(const std::string& itemName);
    static bool HasDiscountPrice(const std::string& itemName);
    // As the player reads it; "Unavailable" without one.
    static std::string GetPriceForItem(const std::string& itemName, bool discounted = false);
    // None for an unknown name.
    static const IAPItem* GetItem(std::string_view itemName);
    // The name of a store's product without what tells of its price.
    static std::string GetProductID(std::string product);

    // --- For those who grant what was bought

    static void RegisterListener(IPurchaseListener* listener);
    static void RegisterListener(IPurchaseEventsListener* listener);
    static void UnregisterListener(IPurchaseListener* listener);
    static void UnregisterListener(IPurchaseEventsListener* listener);

    // Somebody is here who grants: what has waited is granted now, and what was paid for and the player's values lack.
    // Then nobody is, and purchases wait.
    static void ReadyAndProcessPendingPurchases();
    static void LetPurchasesWait();
    static bool ReadyToProcessPurchases();

    // The store has answered about the purchase that was awaited, whatever the answer was.
    static inline engine::PerRun<engine::Event<>> onAnswered;

    // --- What the player owns

    static void SetItemPurchased(const std::string& itemName);
    static void SavePurchases();

    // --- What the store tells

    void OnInitializeFailed(Purchasing::Failure reason) override;
    void ProcessPurchase(const Purchasing::Purchase& purchase) override;
    void OnPurchaseFailed(const std::string& product, Purchasing::Failure reason) override;
    void OnInitialized() override;

    void OnFrame() override;

private:
    static CVIAPManager& Manager();
    void OpenStore();

    void Complete(const Purchasing::Purchase& purchase, const std::string& itemName);
    // What was paid for earlier, here or on another device, and the player's values lack.
    void GiveWhatIsMissing();
    // Tells the makers of the game.
    void Report(const Purchasing::Purchase& purchase) const;
    // Whether the disk holds all that was granted.
    static bool Keep();

    // It stays open in the store, and comes with the next house, or the next start.
    void LetWait(const Purchasing::Purchase& purchase);

    // The last purchase that was started, until the store answers.
    struct Question {
        std::string itemName;
        OnSuccess onSuccess;
        OnFailure onFailure;
    };
    // Ends it if it was about that item, and returns it.
    std::optional<Question> TakeQuestion(const std::string& itemName);

    Purchasing* controller = nullptr;  // the store, once it is open
    bool isReady = false, givesAgain = false;
    std::optional<Question> question;
    std::vector<IPurchaseListener*> purchaseListeners;
    std::vector<IPurchaseEventsListener*> purchaseEventsListeners;
    OwnedProducts owned;
    std::string currentPurchaseLocation = "N/A";
    std::vector<Purchasing::Purchase> pendingPurchases;  // until somebody grants them

    static inline engine::PerRun<engine::Ref<CVIAPManager>> instance;
};

}  // namespace game
