/*
 * Decides whether the current event's cat pack can be offered, then brings up the banner and, when
 * its turn has come, the panel. CheckEventCatOffer asks HasOffer first and passes the event's cat
 * to ShowEventDeal or, for a busy player, to the banner alone. The date that limits the panel lies
 * in DataController, and EventCatPanel begins it.
 */
#include "game/events/candy/EventCatOffers.h"

#include "game/app/util/General.h"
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
    // HasOffer is true only with a current event, so the event needs no null check after it.
    if (!HasOffer() || !SpecialEventManager::CanShowSpecialEventCatOffer(event)) return false;
    const RuredItem* kitty = event->SpecialOfferPackageCat();
    if (!Utils::General::IsProcessingAction()) return ShowEventDeal(kitty);
    // The calendar still goes. Who comes once a day sees the banner at least.
    ShowBanner(kitty);
    return false;
}

void EventCatOffers::ShowBanner(const RuredItem* kitty) {
    if (EventDealBanner* banner = EventDealBanner::Find()) banner->ShowSpecialEventOffer(kitty);
}

bool EventCatOffers::ShowEventDeal(const RuredItem* kitty) {
    if (!kitty) return false;
    ShowBanner(kitty);
    auto* panel = PanelManager::Instance()->GetPanel<EventCatPanel>();
    // The date is asked first because ShowWithRured begins it anew on opening. If that refuses,
    // the date stays over and a later call can try again.
    return panel && DataController::Instance()->specialEventOfferPanelLastCheckDate.IsOver() &&
           panel->ShowWithRured(kitty);
}

}  // namespace game
