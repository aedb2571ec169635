#pragma once
// Which purchases were granted. The player's values hold that together with the goods: values that lack the one lack
// the other. The device keeps receipts of its own beside them. So when older values take the place of the player's, as
// after a conflict with another device, it knows what was paid for and is gone.

#include <vector>

#include "game/app/device/Purchasing.h"

namespace game {

class PurchaseReceipts {
public:
    static bool WasGranted(const Purchasing::Purchase& purchase);
    // False if it was granted here before, to values that are gone.
    static bool NoteAsGranted(const Purchasing::Purchase& purchase);

    // What this player has paid for here of late, and the player's values don't know.
    static std::vector<Purchasing::Purchase> Missing();
};

}  // namespace game
