#pragma once
// When the house offers the special cats Zarori and Roza. Each offer runs for some hours from its first showing on, and
// is over then, or once the player has the cat. Roza comes back, once a level.

#include "game/house/DataController.h"

namespace game {

class RuredItem;

class SpecialCatOffers {
public:
    // What the house remembers of an offer.
    struct Offer {
        KeptWait& time;  // until it ends
        ObservablePrefBool& isOver;
    };
    // None for a cat that isn't offered so.
    static std::optional<Offer> Find(const RuredItem* cat);

    // --- Each shows the offer if it is time for it

    static void CheckSpecialCatZaroriOffer();
    static void CheckSpecialCatRozaOffer();
    // Roza waits for the end of Zarori's offer, which ends here if its time has passed long ago or the player has her.
    static bool IsTimeForRoza();
    static bool RozaOfferAvailability(int level);
    // The same, and if so, a new offer begins.
    static bool CanShowSpecialCatRozaOfferAgain(int level);

    // The cat as packs and reports name it, whatever the player reads; and the report that its offer was shown.
    static std::string NameOnOffer(const RuredItem& cat);
    static std::string EventWhenShown(const RuredItem& cat);

    // The banner, and once a day the panel.
    static void ShowSpecialDeal(const RuredItem* kitty);
};

}  // namespace game
