/*
 * Fills three badges from three factors and shows those above 1. Both public entries store the
 * factors and go through Configure, which writes them as factors or as percentages. The gaps come
 * last, because they depend on which badges were just switched on.
 */
#include "game/ui/widgets/MultipliersCell.h"

#include "engine/data/NumberText.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(MultipliersCell)

void MultipliersCell::ConfigureMultipliers(float newLuck, float newCoin, float newXP, bool customSpacing,
                                           int customSpacingInt, bool displayAsInt, bool ignoreLayout) {
    luck = newLuck, coin = newCoin, xp = newXP;
    Configure(false, {customSpacing, customSpacingInt, displayAsInt, ignoreLayout});
}

void MultipliersCell::ConfigureMultipliersForExploration(float newLuck, float newCoin, float newXP, bool customSpacing,
                                                         int customSpacingInt, bool displayAsInt, bool ignoreLayout) {
    luck = newLuck, coin = newCoin, xp = newXP;
    Configure(true, {customSpacing, customSpacingInt, displayAsInt, ignoreLayout});
}

std::string MultipliersCell::DisplayAmount(float value, bool showAsPercentage, bool displayAsInt) {
    return FormatNumber(value, displayAsInt ? "#" : "F1") + (showAsPercentage ? "%" : "x");
}

// Pictures, numbers and parents are each optional: what content doesn't name is skipped.
void MultipliersCell::Configure(bool showAsPercentage, const Options& options) {
    struct Badge {
        // These refer to the cell's own fields and copy only the value, so a badge is good for
        // this call alone.
        float value;
        const Ref<SceneObject>& parent;
        const Ref<Image>& image;
        const Ref<Label>& amount;
    };
    for (const Badge& badge :
         {Badge{luck, luckParent, luckImage, luckAmount}, Badge{coin, coinParent, coinImage, coinAmount},
          Badge{xp, xpParent, xpImage, xpAmount}}) {
        const float value = showAsPercentage ? badge.value * 100 : badge.value;
        // A factor of 1.5 becomes 150 as a percentage and shows, being above 100. A factor of
        // exactly 1 is hidden in both forms.
        const bool show = value > (showAsPercentage ? 100 : 1);
        if (badge.image) badge.image->Object().SetActive(show);
        if (badge.amount) {
            badge.amount->SetText(DisplayAmount(value, showAsPercentage, options.displayAsInt));
            badge.amount->Object().SetActive(show);
            // The number lies on its picture, and later badges on earlier ones.
            if (badge.image) badge.image->Object().SetAsLastSibling();
            badge.amount->Object().SetAsLastSibling();
        }
        if (badge.parent) badge.parent->SetActive(show);
    }
    if (!options.ignoreLayout) LayoutItems(options.customSpacing, options.customSpacingInt);
}

void MultipliersCell::LayoutItems(bool customSpacing, int customSpacingInt) {
    Row* row = Object().Get<Row>();
    // Without a row, or with a parent unnamed, the gap stays as it was.
    if (!row || !luckParent || !coinParent || !xpParent) return;
    const bool all =
        luckParent->ActiveInHierarchy() && coinParent->ActiveInHierarchy() && xpParent->ActiveInHierarchy();
    // A custom spacing of 0 counts as none. With all three badges seen, `allActive` wins over it;
    // with two, a custom -60 replaces the -80.
    const int others = customSpacing && customSpacingInt != 0 ? customSpacingInt : twoActive;
    row->SetGap(static_cast<float>(all ? allActive : others));
}

}  // namespace game
