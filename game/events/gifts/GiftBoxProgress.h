#pragma once
// Keeps how full the presents of Christmas are, and which of them the player has got. A present that was full when the
// game ended comes as soon as the candy store opens again, or before Christmas is summed up.

#include <optional>

#include "game/events/gifts/GiftBoxData.h"

namespace game {

class SpecialEventReward;

class GiftBoxProgress {
public:
    using Gift = GiftBoxData::Gift;

    // One that can't be read is counted anew from what the player has.
    static GiftBoxData LoadGiftBoxProgress();
    static void SaveGiftBoxProgress(const GiftBoxData& data);
    // Another good of the event has become the player's.
    static void Advance();

    // --- Presents

    // The first full one that the player hasn't got.
    static std::optional<Gift> PresentDue();
    // The player has just got that one.
    static void MarkAsGiven();

    // --- What counts

    // Whether something of the event moves the bar once the player gets it: cats that come in a present don't, nor does
    // what the player has.
    static bool MovesBar(const SpecialEventReward& reward);
    // How much of Christmas the player has of that.
    static int OwnedEventItemsCount();
    // What the house does at its start: the bar follows from what the player has, and so does Snowy.
    static void GiftBoxProgressValidation();
};

}  // namespace game
