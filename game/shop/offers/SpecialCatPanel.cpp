#include "game/shop/offers/SpecialCatPanel.h"

#include "game/app/analytics/CVAnalytics.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/util/Names.h"
#include "game/cats/CatPictures.h"
#include "game/cats/RuredItem.h"
#include "game/cats/visits/RuredSpawner.h"
#include "game/house/DataController.h"
#include "game/shop/offers/SpecialCatOffers.h"
#include "game/shop/offers/SpecialDealBanner.h"
#include "game/shop/offers/SpecialOfferState.h"
#include "game/shop/purchases/PurchaseManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(SpecialCatPanel)

bool SpecialCatPanel::ShowWithRured(const RuredItem* cat) {
    if (!cat || RuredItem::IsOwned(cat)) return false;
    rured = cat;
    specialPack = PurchaseManager::GetSpecialPackForRured(SpecialCatOffers::NameOnOffer(*cat));
    Show();
    DataController::Instance()->specialOfferPanelLastCheckDate.Begin();
    return true;
}

void SpecialCatPanel::HideIfShowingRured(const RuredItem* cat) {
    if (cat && cat == rured) Hide();
}

void SpecialCatPanel::OnShow() {
    Panel::OnShow();
    if (RuredSpawner* visits = RuredSpawner::Instance()) visits->PauseSpawnTimer();
    if (!rured) return Hide();
    ShowCat();
    ShowPack();
    CVAnalytics::ReportRuredEvent(SpecialCatOffers::EventWhenShown(*rured));
}

void SpecialCatPanel::ShowCat() {
    const CatRecord& cat = rured->Attributes();
    ruredName->SetText(cat->Name());
    ruredBadge->SetSprite(GetParameterWrapper(cat->rarity));
    ruredImage->SetSprite(GetParameterWrapper(rured, inFull));
    description->SetText(Translation::Get("Panels/SpecialCatPanel/Description"));
    description->SetText(Format(description->Text(), rured->PopupDescription()));
}

void SpecialCatPanel::ShowPack() {
    buyButton->SetInteractable(specialPack);
    if (!specialPack) return;
    coinsAmount->SetText(Format("{0:n0}", PurchaseManager::GetCoins(specialPack->friendlyID)));
    gemsAmount->SetText(Format("{0:n0}", PurchaseManager::GetGems(specialPack->friendlyID)));
    buyPrice->SetText(CVIAPManager::GetPriceForItem(specialPack->friendlyID));
}

void SpecialCatPanel::OnBuy() {
    if (!specialPack) return;
    CVIAPManager::PurchaseItem(specialPack->friendlyID, [](const std::string&) {
        CVAudioManager::Play("buy with coin", Utils::SoundLibraries::Sounds);
        if (SpecialDealBanner* banner = SpecialDealBanner::Find()) banner->OfferExpired();
    });
}

void SpecialCatPanel::OnHide() {
    Panel::OnHide();
    for (ManagedImage* image : {ruredImage.Get(), ruredBadge.Get()}) image->SetSpriteAsTransparent();
    rured = nullptr;
    SpecialOfferState::End();
    if (RuredSpawner* visits = RuredSpawner::Instance()) visits->ResumeSpawnTimer();
}

}  // namespace game
