#pragma once

namespace game {

class ShopHatItem;

// Puts a hat of the player's onto the cat for which he has looked for one, and shows it: in its room, or in "My cats"
// while it is away. False if he came for no cat, or it can't get the hat any more: then he has to say who does.
bool DressChosenCat(ShopHatItem& hat);

}  // namespace game
