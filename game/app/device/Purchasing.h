#pragma once
// The store of the device, which sells things for real money. What was paid for stays open, and is reported at every
// start, until the game confirms that the player has it. On a desktop, DesktopStore stands in.

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/data/Fields.h"

namespace game {

class Purchasing {
public:
    enum class ProductType {
        Consumable,     // can be bought again and again
        NonConsumable,  // is the player's for good
        Subscription,
    };
    BOOST_DESCRIBE_NESTED_ENUM(ProductType, Consumable, NonConsumable, Subscription)

    struct Product {
        std::string id;  // within the game
        ProductType type = ProductType::Consumable;
        std::string storeID;              // in the store
        std::vector<std::string> stores;  // those that offer it
        // What a stand-in shows; a real store has its own.
        std::string title;
        float dollars = 0;
    };
    // As the player reads it, "$0.99", and the currency by its code, "USD".
    struct Price {
        std::string text, currency;
    };
    struct Purchase {
        std::string product, transaction;
    };

    enum class Failure {
        PurchasingUnavailable,
        ExistingPurchasePending,
        ProductUnavailable,
        SignatureInvalid,
        UserCancelled,
        PaymentDeclined,
        DuplicateTransaction,
        Unknown
    };
    BOOST_DESCRIBE_NESTED_ENUM(Failure, PurchasingUnavailable, ExistingPurchasePending, ProductUnavailable,
                               SignatureInvalid, UserCancelled, PaymentDeclined, DuplicateTransaction, Unknown)

    class Listener {
    public:
        virtual ~Listener() = default;
        virtual void OnInitializeFailed(Failure reason) = 0;
        // New, or left open earlier. It stays open until it is confirmed.
        virtual void ProcessPurchase(const Purchase& purchase) = 0;
        virtual void OnPurchaseFailed(const std::string& product, Failure reason) = 0;
        virtual void OnInitialized() = 0;
    };

    virtual ~Purchasing() = default;

    // The listener hears when the store is ready, and then of all purchases that are open.
    virtual void Initialize(std::vector<Product> products, Listener& listener) = 0;
    virtual void Buy(const std::string& product) = 0;
    virtual void Confirm(const Purchase& purchase) = 0;
    // None for what the store doesn't sell.
    virtual std::optional<Price> PriceOf(const std::string& product) const = 0;
    // Hands the listener what has come in since the last frame.
    virtual void Update() = 0;

    static Purchasing& Current();
    static void Use(std::unique_ptr<Purchasing> store);
};

}  // namespace game
