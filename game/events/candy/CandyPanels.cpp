/*
 * Fills function slots of the reward, HUD, exploration and map features, so that these can ask
 * about the event and its candy without knowing the event classes. Control comes back through the
 * slots: each function looks up the current event, manager or panel at the moment it is called.
 * Nothing is kept here between calls, so a change of season needs no new registration.
 */
#include "game/events/candy/CandyPanels.h"

#include "game/app/util/StoryCue.h"
#include "game/events/candy/CandyManager.h"
#include "game/events/candy/CandyStorePanel.h"
#include "game/events/candy/EventCatPanel.h"
#include "game/events/gifts/GiftBoxProgress.h"
#include "game/events/seasons/SpecialEventManager.h"
#include "game/exploration/ExplorationFeatures.h"
#include "game/exploration/map/MapFeatures.h"
#include "game/house/hud/HudFeatures.h"
#include "game/shop/store/StorePanelHatsContainer.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

REGISTER_COMPONENT(CandyPanels)

namespace {

// The event that is on, if cats bring home candy for it.
std::optional<EventCategory> EventWithCandy() {
    const SpecialEvent* event = SpecialEventManager::CurrentSpecialEvent();
    const bool isOn = SpecialEventManager::SpecialEventHasReachedMinimumLevelRequirements(event) && event->IsStarted();
    return isOn ? std::optional(event->EventCategory()) : std::nullopt;
}

// One entry for each reward giver of the current event, and an empty list without an event. Every
// giver must have a reward, as it is read without a check.
std::vector<EventFind> EventFinds() {
    std::vector<EventFind> finds;
    const SpecialEvent* event = SpecialEventManager::CurrentSpecialEvent();
    if (!event) return finds;
    for (const SpecialEventRewardGiver& giver : event->SpecialRewardGivers()) {
        const SpecialEventReward& reward = *giver.SpecialEventReward();
        finds.push_back({.cat = reward.RuredItemReward(),
                         .furniture = reward.FurnitureItemReward(),
                         .hat = reward.ShopHatItemReward(),
                         .foundAt = giver.RewardGiver()});
    }
    return finds;
}

// Tells the caller whether the offer was taken up by the panel; without an event or a panel the
// answer is false and nothing opens.
bool OfferEventCat() {
    const SpecialEvent* event = SpecialEventManager::CurrentSpecialEvent();
    auto* panel = PanelManager::Instance()->GetPanel<EventCatPanel>();
    return event && panel && panel->ShowWithRured(event->SpecialOfferPackageCat());
}

void ShowCandyStoreAt(const ShopItem& item) {
    if (auto* store = PanelManager::Instance()->GetPanel<CandyStorePanel>()) store->ShowWithSelectedItem(&item);
}

}  // namespace

void CandyPanels::OnCreated() {
    // None of these functions captures this component, so the slots don't depend on how long it
    // lives.
    rewardFeatures->showCandyStoreAt = ShowCandyStoreAt;
    hudFeatures->showsEventCandy = [] { return SpecialEventManager::CanShowSpecialEventCurrency(); };
    hudFeatures->candyStoreShown = [] { GiveStoryCue("Candy"); };
    explorationFeatures->eventWithCandy = EventWithCandy;
    mapFeatures->eventCandy = [] {
        const CandyManager* candy = CandyManager::Instance();
        return candy ? candy->CandyAmount.Value() : 0;
    };
    mapFeatures->showsGiftBox = [] {
        // The saved progress is loaded only once the bar may be shown at all.
        return SpecialEventManager::CanShowGiftBoxProgressBar() &&
               GiftBoxProgress::LoadGiftBoxProgress().gift != GiftBoxData::Gift::None;
    };
    mapFeatures->eventFinds = EventFinds;
    mapFeatures->offerEventCat = OfferEventCat;
    *StorePanelHatsContainer::currentEvent = SpecialEventManager::GetCurrentEventName;
}

}  // namespace game
