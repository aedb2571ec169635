#pragma once
// Tags on cells and previews.

#include "engine/interface/Label.h"

namespace game {

class ShopItem;

// What a cat gets on top for a piece of furniture or a hat, in whole percent.
int XpPercent(const ShopItem& item);
// "+5%"; empty for nothing.
std::string XpText(const ShopItem& item);
// "+5% stars", where there is room for it; empty for nothing.
std::string MoreStars(float percent);

// A text on a tag, which isn't seen without one.
void ShowText(engine::Label& tag, const std::string& text);

}  // namespace game
