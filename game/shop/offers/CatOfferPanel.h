#pragma once
// Offers a special cat for real money, together with coins and gems. What else it shows is up to the panels that are
// one. While it is open, no visitor comes.

#include "engine/interface/Label.h"
#include "game/ui/panels/Panel.h"
#include "game/ui/pictures/ManagedImage.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

class RuredItem;
struct IAPItem;

class CatOfferPanel : public Panel {
public:
    void HideIfShowingRured(const RuredItem* cat);
    void OnBuy();

    void OnShow() override;
    void OnHide() override;

protected:
    // Takes the cat, and the pack that it comes in.
    void Choose(const RuredItem& cat);
    const RuredItem* Cat() const { return rured; }

    virtual void ShowCat();
    virtual void BeforePurchase() {}
    // The banner that led here goes.
    virtual void OnBought() = 0;
    // The player has closed it, or has the cat.
    virtual void OnOfferSeen() = 0;

    engine::Ref<ManagedImage> ruredBadge;
    engine::Ref<engine::Label> ruredName, description, coinsAmount, gemsAmount, buyPrice;
    engine::Ref<RuredButton> buyButton;
    BOOST_DESCRIBE_CLASS(CatOfferPanel, (Panel), (OnBuy),
                         (ruredBadge, ruredName, description, coinsAmount, gemsAmount, buyPrice, buyButton), ())

private:
    void ShowPack();

    const RuredItem* rured = nullptr;
    const IAPItem* pack = nullptr;
};

}  // namespace game
