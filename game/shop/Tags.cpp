/*
 * Turns an item's bonus into a whole percentage and into tag texts, where an empty text makes
 * ShowText hide the tag.
 */
#include "game/shop/Tags.h"

#include <cmath>

#include "engine/core/SceneObject.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/ui/panels/Translation.h"

namespace game {

int XpPercent(const ShopItem& item) {
    const auto* hat = dynamic_cast<const ShopHatItem*>(&item);
    // Rounds to the nearest whole number: 4.6 becomes 5, and 0.4 becomes 0, for which XpText is
    // empty.
    return static_cast<int>(std::lround(hat ? hat->XpPercent() : item.XpMultiplier()));
}

std::string XpText(const ShopItem& item) {
    return XpPercent(item) > 0 ? engine::Format("+{0}%", XpPercent(item)) : "";
}

std::string MoreStars(float percent) {
    return percent > 0 ? engine::Format(Translation::Get("Panels/ShopPanel/MoreStars"), percent) : "";
}

void ShowText(engine::Label& tag, const std::string& text) {
    tag.SetText(text);
    tag.Object().SetActive(!text.empty());
}

}  // namespace game
