/*
 * Keeps one cat on offer in the HUD and counts down the time that its event has left.
 * ShowSpecialEventOffer sets the cat and switches the banner on or off. OnFrame ends the offer
 * when time runs out or the cat is owned, and OnSelect passes the cat to EventCatPanel.
 */
#include "game/events/candy/EventDealBanner.h"

#include "engine/content/ComponentTypes.h"
#include "game/app/util/Date.h"
#include "game/cats/RuredItem.h"
#include "game/events/candy/EventCatPanel.h"
#include "game/events/candy/SpecialOfferPackage.h"
#include "game/events/seasons/SpecialEventManager.h"
#include "game/house/hud/HUDPanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(EventDealBanner)

EventDealBanner* EventDealBanner::Find() {
    const auto* hud = PanelManager::Find<HUDPanel>();
    return hud ? hud->Object().GetInChildren<EventDealBanner>(true) : nullptr;
}

bool EventDealBanner::ShowSpecialEventOffer(const RuredItem* cat) {
    const SpecialOfferPackage* pack = RuredItem::IsOwned(cat) ? nullptr : SpecialOfferPackage::Find(cat);
    // A refused cat also clears the one before it, so no old offer stays behind.
    rured = pack ? cat : nullptr;
    Object().SetActive(pack);
    if (pack) itemsBadge->Show(*pack);
    return pack;
}

void EventDealBanner::OnFrame() {
    const SpecialEvent* event = SpecialEventManager::CurrentSpecialEvent();
    // No event counts as minus one hour, which takes the same way out as an event that is over.
    // Exactly zero still shows the time.
    const TimeSpan left = event ? event->TimeRemaining() : TimeSpan::FromHours(-1);
    // The pack may have come from elsewhere meanwhile.
    if (left < TimeSpan() || RuredItem::IsOwned(rured)) return OfferExpired();
    timeLeft->SetText(Utils::Date::TimeFormat(left));
}

void EventDealBanner::OfferExpired() {
    // The panel goes with the banner, or the player could still look at an offer that has ended.
    PanelManager::Instance()->HidePanel<EventCatPanel>();
    rured = nullptr;
    Object().SetActive(false);
}

void EventDealBanner::OnSelect() {
    if (!rured || LockForFtu) return;
    // A tap doesn't ask for the daily date, but ShowWithRured begins it, so the panel won't open
    // by itself soon after.
    if (auto* panel = PanelManager::Instance()->GetPanel<EventCatPanel>()) panel->ShowWithRured(rured);
}

}  // namespace game
