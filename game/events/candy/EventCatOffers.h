#pragma once
// When the house offers the special cat of the event that is on.

namespace game {

class RuredItem;

class EventCatOffers {
public:
    // Whether there is something on offer that the player could buy now.
    static bool HasOffer();
    // Shows the banner, and once a day the panel, as soon as the player has played: true when that will come. It leaves
    // a busy player alone.
    static bool CheckEventCatOffer();
    // The same at once: true when the panel opens.
    static bool ShowEventDeal(const RuredItem* kitty);

private:
    static void ShowBanner(const RuredItem* kitty);
};

}  // namespace game
