/*
 * Two interfaces for those who follow purchases: one hears of successes alone, the other, which
 * PurchaseManager implements, also of the store being ready, of a start and of a failure with its
 * reason.
 */
#pragma once
// Who listens to purchases. Each leaves CVIAPManager before it goes.

#include "game/app/device/Purchasing.h"

namespace game {

class IPurchaseListener {
public:
    virtual ~IPurchaseListener() = default;
    virtual void OnPurchaseSuccess(const std::string& itemName) = 0;
};

class IPurchaseEventsListener {
public:
    virtual ~IPurchaseEventsListener() = default;
    virtual void OnPurchasesInitialized() = 0;
    virtual void OnPurchaseStart(const std::string& itemName) = 0;
    virtual void OnPurchaseSuccess(const std::string& itemName) = 0;
    virtual void OnPurchaseFailure(const std::string& itemName, Purchasing::Failure reason) = 0;
};

}  // namespace game
