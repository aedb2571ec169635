#pragma once
// When the house offers the special cat of the event that is on.

namespace game {

class RuredItem;

class EventCatOffers {
public:
    // Whether there is something on offer that the player could buy now.
    static bool HasOffer();
    // Each shows the banner, and once a day the panel: true when that opens. The first leaves a busy player alone.
    static bool CheckEventCatOffer();
    static bool ShowEventDeal(const RuredItem* kitty);

private:
    static void ShowBanner(const RuredItem* kitty);
};

}  // namespace game
