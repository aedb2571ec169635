#include "game/events/candy/EventCatPanel.h"

#include "game/app/analytics/CVAnalytics.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/util/Names.h"
#include "game/cats/CatPictures.h"
#include "game/cats/RuredItem.h"
#include "game/cats/visits/RuredSpawner.h"
#include "game/events/candy/EventDealBanner.h"
#include "game/events/candy/SpecialOfferPackage.h"
#include "game/events/seasons/SpecialEventManager.h"
#include "game/events/seasons/SpecialEventTheme.h"
#include "game/house/DataController.h"
#include "game/shop/offers/SpecialCatOffers.h"
#include "game/shop/offers/SpecialCatPanel.h"
#include "game/shop/offers/SpecialOfferState.h"
#include "game/shop/purchases/PurchaseManager.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(EventCatPanel)

bool EventCatPanel::ShowWithRured(const RuredItem* cat) {
    const SpecialOfferPackage* pack = SpecialOfferPackage::Find(cat);
    if (!pack || RuredItem::IsOwned(cat)) return false;
    rured = cat;
    eventPack = PurchaseManager::GetSpecialPackForRured(SpecialCatOffers::NameOnOffer(*cat));
    season = SpecialEventManager::CurrentSpecialEvent();
    UpdateThemeUI(season);
    packageDisplayer->Show(*pack);
    Show();
    DataController::Instance()->specialEventOfferPanelLastCheckDate.Begin();
    return true;
}

void EventCatPanel::HideIfShowingRured(const RuredItem* cat) {
    if (cat && cat == rured) Hide();
}

// The season may end while the player looks at its offer.
void EventCatPanel::OnFrame() {
    if (season && season != SpecialEventManager::CurrentSpecialEvent()) Hide();
}

void EventCatPanel::UpdateThemeUI(const SpecialEvent* event) {
    if (event) titleText->SetText(Translation::Get("SpecialEvents/{0}/SpecialOfferPanel/Title", {event->FirstName()}));
    SpecialEventTheme::SetImageMaterial(panelBackground.Get(), event);
    SpecialEventTheme::SetImageMaterial(ears.Get(), event);
    SpecialEventTheme::SetImageMaterial(titleText.Get(), event);
    ThemeUIGroup::UpdateThemeUI(themesUIGroups, event);
}

void EventCatPanel::OnShow() {
    Panel::OnShow();
    if (RuredSpawner* visits = RuredSpawner::Instance()) visits->PauseSpawnTimer();
    if (!rured) return Hide();
    UpdateRuredDetails();
    UpdatePack();
    CVAnalytics::ReportRuredEvent(SpecialCatOffers::EventWhenShown(*rured));
}

void EventCatPanel::UpdateRuredDetails() {
    const CatRecord& cat = rured->Attributes();
    ruredName->SetText(cat->Name());
    ruredBadge->SetSprite(GetParameterWrapper(cat->rarity));
    description->SetText(Format(Translation::Get("Panels/SpecialCatPanel/Description"), rured->PopupDescription()));
}

void EventCatPanel::UpdatePack() {
    buyButton->SetInteractable(eventPack);
    if (!eventPack) return;
    coinsAmount->SetText(Format("{0:n0}", PurchaseManager::GetCoins(eventPack->friendlyID)));
    gemsAmount->SetText(Format("{0:n0}", PurchaseManager::GetGems(eventPack->friendlyID)));
    buyPrice->SetText(CVIAPManager::GetPriceForItem(eventPack->friendlyID));
}

void EventCatPanel::OnBuy() {
    if (!eventPack) return;
    PanelManager::Instance()->HidePanel("CandyStorePanel");
    CVIAPManager::PurchaseItem(eventPack->friendlyID, [](const std::string&) {
        CVAudioManager::Play("buy with coin", Utils::SoundLibraries::Sounds);
        if (EventDealBanner* banner = EventDealBanner::Find()) banner->OfferExpired();
    });
}

void EventCatPanel::OnHide() {
    Panel::OnHide();
    ruredBadge->SetSpriteAsTransparent();
    rured = nullptr;
    if (!PanelManager::Instance()->IsPanelActive<SpecialCatPanel>()) SpecialOfferState::End();
    if (RuredSpawner* visits = RuredSpawner::Instance()) visits->ResumeSpawnTimer();
}

}  // namespace game
