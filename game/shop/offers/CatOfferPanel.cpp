/*
 * Offers one special cat together with the pack that sells it. Choose must come before the panel
 * is shown, since OnShow closes it again when no cat is set. While it is open the timer for
 * visiting cats stands still. A purchase reports back through a callback, which may come after the
 * panel has gone.
 */
#include "game/shop/offers/CatOfferPanel.h"

#include "engine/Engine.h"
#include "game/app/analytics/CVAnalytics.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/util/Names.h"
#include "game/cats/CatPictures.h"
#include "game/cats/RuredItem.h"
#include "game/cats/visits/RuredSpawner.h"
#include "game/shop/offers/SpecialCatOffers.h"
#include "game/shop/purchases/PurchaseManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

void CatOfferPanel::Choose(const RuredItem& cat) {
    rured = &cat;
    pack = PurchaseManager::GetSpecialPackForRured(SpecialCatOffers::NameOnOffer(cat));
}

void CatOfferPanel::HideIfShowingRured(const RuredItem* cat) {
    // `rured` is null after hiding, so without the first test a null cat would match it.
    if (cat && cat == rured) Hide();
}

void CatOfferPanel::OnShow() {
    // It comes by itself, and a finger may be on its way to what was there before.
    Engine::Current().interface.pointers.IgnoreForOffer(0.4f);
    // Paused before the check for a cat, so that the resume in OnHide has its pause even when the
    // panel closes at once.
    if (RuredSpawner* visits = RuredSpawner::Instance()) visits->PauseSpawnTimer();
    if (!rured) return Hide();
    ShowCat();
    ShowPack();
    CVAnalytics::ReportRuredEvent(SpecialCatOffers::EventWhenShown(*rured));
}

void CatOfferPanel::ShowCat() {
    const CatRecord& cat = rured->Attributes();
    ruredName->SetText(cat->Name());
    ruredBadge->SetSprite(GetParameterWrapper(cat->rarity));
    description->SetText(Format(Translation::Get("Panels/SpecialCatPanel/Description"), rured->PopupDescription()));
}

void CatOfferPanel::ShowPack() {
    // A cat without a pack is still shown, but can't be bought.
    buyButton->SetInteractable(pack);
    if (!pack) return;
    coinsAmount->SetText(Format("{0:n0}", PurchaseManager::GetCoins(pack->friendlyID)));
    gemsAmount->SetText(Format("{0:n0}", PurchaseManager::GetGems(pack->friendlyID)));
    buyPrice->SetText(CVIAPManager::GetPriceForItem(pack->friendlyID));
}

void CatOfferPanel::OnBuy() {
    if (!pack) return;
    BeforePurchase();
    // The panel is held through a Ref and tested, because it may be gone by the time the purchase
    // ends. The sound plays in either case.
    CVIAPManager::PurchaseItem(pack->friendlyID, [panel = Ref(this)](const std::string&) {
        CVAudioManager::Play("buy with coin", Utils::SoundLibraries::Sounds);
        if (panel) panel->OnBought();
    });
}

void CatOfferPanel::OnHide() {
    ruredBadge->SetSpriteAsTransparent();
    rured = nullptr;
    OnOfferSeen();
    if (RuredSpawner* visits = RuredSpawner::Instance()) visits->ResumeSpawnTimer();
}

}  // namespace game
