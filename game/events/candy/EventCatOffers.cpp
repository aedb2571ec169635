#include "game/events/candy/EventCatOffers.h"

#include "game/app/util/Date.h"
#include "game/events/candy/EventCatPanel.h"
#include "game/events/candy/EventDealBanner.h"
#include "game/events/seasons/SpecialEventManager.h"
#include "game/house/DataController.h"
#include "game/shop/purchases/CVIAPManager.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

bool EventCatOffers::HasOffer() {
    const SpecialEvent* event = SpecialEventManager::CurrentSpecialEvent();
    const IAPItem* pack = event && event->IsStarted() ? event->SpecialOfferIAP() : nullptr;
    return pack && !CVIAPManager::HasPurchasedItem(pack->friendlyID);
}

bool EventCatOffers::CheckEventCatOffer() {
    const SpecialEvent* event = SpecialEventManager::CurrentSpecialEvent();
    return SpecialEventManager::CanShowSpecialEventCatOffer(event) && ShowEventDeal(event->SpecialOfferPackageCat());
}

bool EventCatOffers::ShowEventDeal(const RuredItem* kitty) {
    if (!kitty) return false;
    if (EventDealBanner* banner = EventDealBanner::Find()) banner->ShowSpecialEventOffer(kitty);
    constexpr int hoursOfDay = 24;
    auto* panel = PanelManager::Instance()->GetPanel<EventCatPanel>();
    const engine::DateTime& last = DataController::Instance()->specialEventOfferPanelLastCheckDate;
    return panel && Utils::Date::HasCooldownExpired(last, hoursOfDay) && panel->ShowWithRured(kitty);
}

}  // namespace game
