#pragma once
// Up to three badges in a row: how much more luck, coins and XP something brings. Only what is more than usual shows.

#include <algorithm>

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "engine/interface/Row.h"

namespace game {

class MultipliersCell : public engine::Component {
public:
    // As factors, "1.5x". `displayAsInt` rounds them; `ignoreLayout` leaves the gaps between the badges as they are.
    void ConfigureMultipliers(float newLuck, float newCoin, float newXP, bool customSpacing = false,
                              int customSpacingInt = 0, bool displayAsInt = false, bool ignoreLayout = false);
    // As percentages, "150.0%".
    void ConfigureMultipliersForExploration(float newLuck, float newCoin, float newXP, bool customSpacing = false,
                                            int customSpacingInt = 0, bool displayAsInt = false,
                                            bool ignoreLayout = false);

    bool ShowsAny() const { return std::max({luck, coin, xp}) > 1; }

    static std::string DisplayAmount(float value, bool showAsPercentage, bool displayAsInt);

    // The gaps between the badges: when all are seen, and when fewer are.
    int allActive = -40, twoActive = -80;

protected:
    engine::Ref<engine::SceneObject> luckParent, coinParent, xpParent;
    engine::Ref<engine::Image> luckImage, coinImage, xpImage;
    engine::Ref<engine::Label> luckAmount, coinAmount, xpAmount;

    BOOST_DESCRIBE_CLASS(MultipliersCell, (), (allActive, twoActive),
                         (luckParent, coinParent, xpParent, luckImage, coinImage, xpImage, luckAmount, coinAmount,
                          xpAmount),
                         (luck, coin, xp))

private:
    struct Options {
        bool customSpacing;
        int customSpacingInt;
        bool displayAsInt, ignoreLayout;
    };
    void Configure(bool showAsPercentage, const Options& options);
    void LayoutItems(bool customSpacing, int customSpacingInt);

    float luck = 1, coin = 1, xp = 1;
};

}  // namespace game
