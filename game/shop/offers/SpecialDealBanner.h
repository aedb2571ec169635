#pragma once
// At the edge of the house, as long as a special cat is on offer: its picture, and the time that is left. A tap shows
// what comes with it.

#include "engine/interface/Label.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

class RuredItem;

class SpecialDealBanner : public engine::Component {
public:
    // None where there is no HUD.
    static SpecialDealBanner* Find();

    // Its time begins with the first showing. False, and nothing to see, for a cat that the player has, and once the
    // offer is over.
    bool ShowOffer(const RuredItem* cat);
    // Over for good: that of this cat, or without one the offer that is shown.
    void OfferExpired(const RuredItem* cat = nullptr);

    // While the story points at something else, a tap does nothing.
    bool LockForFtu = false;
    void OnSelect();

    void OnFrame() override;

protected:
    engine::Ref<engine::Label> timeLeft;
    engine::Ref<ManagedImage> catImage;

    BOOST_DESCRIBE_CLASS(SpecialDealBanner, (), (OnSelect), (timeLeft, catImage), (LockForFtu))

private:
    const RuredItem* rured = nullptr;
};

}  // namespace game
