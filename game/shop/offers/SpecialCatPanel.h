#pragma once
// Offers a special cat, together with coins and gems.

#include "engine/interface/Label.h"
#include "game/ui/panels/Panel.h"
#include "game/ui/pictures/ManagedImage.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

class RuredItem;
struct IAPItem;

class SpecialCatPanel : public Panel {
public:
    // False for a cat that the player has.
    bool ShowWithRured(const RuredItem* cat);
    void HideIfShowingRured(const RuredItem* cat);
    void OnBuy();

    void OnShow() override;
    void OnHide() override;

protected:
    engine::Ref<ManagedImage> ruredImage, ruredBadge;
    engine::Ref<engine::Label> ruredName, description, coinsAmount, gemsAmount, buyPrice;
    engine::Ref<RuredButton> buyButton;

    BOOST_DESCRIBE_CLASS(SpecialCatPanel, (Panel), (OnBuy),
                         (ruredImage, ruredBadge, ruredName, description, coinsAmount, gemsAmount, buyPrice, buyButton),
                         ())

private:
    void ShowCat();
    void ShowPack();

    const RuredItem* rured = nullptr;
    const IAPItem* specialPack = nullptr;
};

}  // namespace game
