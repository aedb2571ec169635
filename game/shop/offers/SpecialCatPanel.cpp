/*
 * Adds the full picture of the cat to the common offer panel and ties its end to the rest of the
 * house: a purchase ends the banner's offer, and a seen offer lets the house go on.
 */
#include "game/shop/offers/SpecialCatPanel.h"

#include "game/cats/CatPictures.h"
#include "game/cats/RuredItem.h"
#include "game/house/DataController.h"
#include "game/shop/offers/SpecialDealBanner.h"
#include "game/shop/offers/SpecialOfferState.h"

namespace game {

REGISTER_COMPONENT(SpecialCatPanel)

bool SpecialCatPanel::ShowWithRured(const RuredItem* cat) {
    if (!cat || RuredItem::IsOwned(cat)) return false;
    Choose(*cat);
    Show();
    // Begun here and not by the caller, so a tap on the banner also puts off the panel's next
    // showing by itself.
    DataController::Instance()->specialOfferPanelLastCheckDate.Begin();
    return true;
}

void SpecialCatPanel::ShowCat() {
    CatOfferPanel::ShowCat();
    ruredImage->SetSprite(GetParameterWrapper(Cat(), inFull));
}

void SpecialCatPanel::OnBought() {
    if (SpecialDealBanner* banner = SpecialDealBanner::Find()) banner->OfferExpired();
}

void SpecialCatPanel::OnOfferSeen() {
    ruredImage->SetSpriteAsTransparent();
    SpecialOfferState::End();
}

}  // namespace game
