#pragma once
// Starts whoever measures where players have heard of the game, and tells them of purchases.

#include "game/app/modules/PersistentSingleton.h"

namespace game {

class AttributionController : public PersistentSingleton<AttributionController> {
public:
    // The player has bought one of this, as the store calls it, for a price as it is read, in this currency.
    void RegisterPurchase(const std::string& storeID, const std::string& price, const std::string& currency) const;

protected:
    int minimumTimeBetweenSessionsInSeconds = 1800;

    void Initialize() override;
    bool DestroyGameObject() const override { return true; }

    BOOST_DESCRIBE_CLASS(AttributionController, (), (), (minimumTimeBetweenSessionsInSeconds), ())
};

}  // namespace game
