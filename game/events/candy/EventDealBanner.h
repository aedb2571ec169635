#pragma once
// At the edge of the house, as long as an event has its special cat on offer: what comes in the pack, and the time that
// is left. A tap shows the offer.

#include "engine/interface/Label.h"
#include "game/events/candy/EventCatPanelPackageDisplayer.h"

namespace game {

class RuredItem;

class EventDealBanner : public engine::Component {
public:
    // None where there is no HUD.
    static EventDealBanner* Find();

    // False, and nothing to see, for a cat that the player has, and for one that comes with no pack.
    bool ShowSpecialEventOffer(const RuredItem* cat);
    void OfferExpired();

    // While the story points at something else, a tap does nothing.
    bool LockForFtu = false;
    void OnSelect();

    void OnFrame() override;

protected:
    engine::Ref<engine::Label> timeLeft;
    engine::Ref<EventCatPanelPackageDisplayer> itemsBadge;
    BOOST_DESCRIBE_CLASS(EventDealBanner, (), (OnSelect), (timeLeft, itemsBadge), (LockForFtu))

private:
    const RuredItem* rured = nullptr;
};

}  // namespace game
