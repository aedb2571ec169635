/*
 * Starts the attribution service with its keys, the player's id and the session interval as the
 * component initialises, and later passes each purchase on to it. Both calls go to whatever
 * Attribution::Current() returns, so nothing is kept here between them.
 */
#include "game/app/device/AttributionController.h"

#include "engine/content/ComponentTypes.h"
#include "engine/core/Build.h"
#include "game/app/device/Outside.h"
#include "game/app/device/ServiceKeys.h"
#include "game/netclient/identity/CVUserID.h"

namespace game {

REGISTER_COMPONENT(AttributionController)

void AttributionController::Initialize() {
    const ServiceKeys& keys = ServiceKeys::Instance();
    Attribution::Current().Start({.developerKey = keys.attribution,
                                  .appId = keys.appId,
                                  .customerUserId = CVUserID::GetCurrentOrCachedUserId(),
                                  .test = engine::Build::development,
                                  .secondsBetweenSessions = minimumTimeBetweenSessionsInSeconds,
                                  .callbacks = keys.attributionCallbacks});
}

void AttributionController::RegisterPurchase(const std::string& storeID, const std::string& price,
                                             const std::string& currency) const {
    // Price and currency travel as the text the caller gave; nothing here parses, rounds or
    // converts them.
    Attribution::Current().Purchased({.storeID = storeID, .price = price, .currency = currency});
}

}  // namespace game
