#pragma once
// Offers a special cat, together with coins and gems.

#include "game/shop/offers/CatOfferPanel.h"

namespace game {

class SpecialCatPanel : public CatOfferPanel {
public:
    // False for a cat that the player has.
    bool ShowWithRured(const RuredItem* cat);

protected:
    void ShowCat() override;
    void OnBought() override;
    void OnOfferSeen() override;

    engine::Ref<ManagedImage> ruredImage;
    BOOST_DESCRIBE_CLASS(SpecialCatPanel, (CatOfferPanel), (), (ruredImage), ())
};

}  // namespace game
