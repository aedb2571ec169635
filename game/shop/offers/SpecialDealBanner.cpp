/*
 * Shows a cat's offer with the time it has left, and ends it when that time is up or the cat is
 * bought. ShowOffer sets the cat that the frame update, the tap and OfferExpired work with.
 * OfferExpired clears it again, and without a cat those three do nothing.
 */
#include "game/shop/offers/SpecialDealBanner.h"

#include "game/app/util/Date.h"
#include "game/cats/CatPictures.h"
#include "game/cats/RuredItem.h"
#include "game/house/hud/HUDPanel.h"
#include "game/shop/offers/SpecialCatOffers.h"
#include "game/shop/offers/SpecialCatPanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(SpecialDealBanner)

SpecialDealBanner* SpecialDealBanner::Find() {
    const auto* hud = PanelManager::Find<HUDPanel>();
    return hud ? hud->Object().GetInChildren<SpecialDealBanner>(true) : nullptr;
}

bool SpecialDealBanner::ShowOffer(const RuredItem* cat) {
    rured = cat;
    const auto offer = SpecialCatOffers::Find(cat);
    const bool isOn = offer && !offer->isOver.Value() && !RuredItem::IsOwned(cat);
    // Begun just once, so that showing the banner again doesn't prolong the offer.
    if (isOn && !offer->time.HasBegun()) offer->time.Begin();
    if (isOn) catImage->SetSprite(GetParameterWrapper(cat, asThumbnail));
    Object().SetActive(isOn);
    return isOn;
}

void SpecialDealBanner::OnFrame() {
    const auto offer = SpecialCatOffers::Find(rured);
    if (!offer) return;
    if (offer->time.IsOver()) return OfferExpired();
    timeLeft->SetText(Utils::Date::TimeFormat(offer->time.Left()));
}

void SpecialDealBanner::OfferExpired(const RuredItem* cat) {
    // Another cat's end leaves this offer alone. The steps below still need rured to close the
    // panel and mark the offer, so it is cleared after them.
    if (!rured || (cat && cat != rured)) return;
    if (const PanelManager* panels = PanelManager::Instance())
        if (auto* panel = panels->GetPanel<SpecialCatPanel>()) panel->HideIfShowingRured(rured);
    if (const auto offer = SpecialCatOffers::Find(rured)) offer->isOver = true;
    rured = nullptr;
    Object().SetActive(false);
}

void SpecialDealBanner::OnSelect() {
    if (!rured || LockForFtu) return;
    if (auto* panel = PanelManager::Instance()->GetPanel<SpecialCatPanel>()) panel->ShowWithRured(rured);
}

}  // namespace game
