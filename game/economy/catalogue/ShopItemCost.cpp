/*
 * Turns prices into rich text for labels, and reads them from JSON, as a plain number or as an
 * object with one currency.
 */
#include "game/economy/catalogue/ShopItemCost.h"

#include "engine/data/ReadValue.h"
#include "game/ui/panels/Translation.h"

namespace game {

namespace {
constexpr std::string_view CostFormat = R"(<sprite name="{0}"> {1:n0})";
constexpr std::string_view CostSizeFormat = R"(<size=+{0}><sprite name="{1}"></size> {2:n0})";

std::string Free() {
    return Translation::Get("Panels/Common/Status/Free");
}
}  // namespace

std::string ShopItemCost::CostString() const {
    // Zero and negative amounts both read as free, whatever the currency.
    return costAmount <= 0 ? Free() : engine::Format(CostFormat, costType, costAmount);
}

std::string ShopItemCost::CostStringWithIconSize(int iconSize) const {
    return costAmount <= 0 ? Free() : engine::Format(CostSizeFormat, iconSize, costType, costAmount);
}

void ReadValue(const engine::Json& json, ShopItemCost& out, const engine::Place& place) {
    // Starts from the defaults, so that a plain number means Coin even if `out` held another
    // currency before.
    out = {};
    if (!json.is_object()) return engine::ReadValue(json, out.costAmount, place);
    // Exactly one pair is accepted: {} and { "Coin": 5, "Gem": 1 } both fail here, before begin()
    // is read.
    if (json.size() != 1) place.FailExpected("one currency and its amount", json);
    const auto price = json.begin();
    const auto currency = engine::EnumByName<ShopItemCost::CostTypes>(price.key());
    if (!currency) place.FailExpected("a price in Coin, Gem, Candy or Ribbon", json);
    out.costType = *currency;
    // The place gets the currency's name added, so that a wrong amount is reported at its own
    // field.
    engine::ReadValue(*price, out.costAmount, place.Field(price.key()));
}

}  // namespace game
