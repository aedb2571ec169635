#include "game/story/moments/StoryMomentSpecialOfferIAP.h"

#include "game/app/attention/Arrivals.h"
#include "game/app/attention/Occupation.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredManager.h"
#include "game/house/DataController.h"
#include "game/shop/offers/SpecialCatPanel.h"
#include "game/shop/offers/SpecialDealBanner.h"
#include "game/story/moments/Listen.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

static const bool specialOfferKnown = StoryMoment::Join<StoryMomentSpecialOfferIAP>();

void StoryMomentSpecialOfferIAP::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMoment::PrepareMoment(firstMomentAfterRestart);
    if (PlayerKitties::Instance()->ContainsRuredId(PlayerKitties::ZaroriIdentifier)) return Complete();
    if (playtime <= 0) return Speak();
    if (SpecialDealBanner* banner = SpecialDealBanner::Find()) banner->ShowOffer(RuredManager::Instance()->Zarori());
    // Else she would be offered as soon as he comes back to the game.
    DataController::Instance()->specialOfferPanelLastCheckDate.Begin();
    StartTask(OfferLater());
    Complete();
}

Task StoryMomentSpecialOfferIAP::OfferLater() {
    KeptWait& lastShown = DataController::Instance()->specialOfferPanelLastCheckDate;
    const DateTime begun = lastShown.Began();
    co_await GameSeconds(playtime);
    co_await Until([] { return Occupation::HandsAreFree() && Arrivals::IsTimeForNews(); });
    // Who has looked at her himself meanwhile knows all that there is to tell.
    if (lastShown.Began() > begun) co_return;
    Arrivals::NewsCame();
    const SpecialDealBanner* banner = SpecialDealBanner::Find();
    if (banner && banner->Object().ActiveSelf()) Speak();
}

void StoryMomentSpecialOfferIAP::Speak() {
    if (dialogue.empty()) return Offer();
    Say(DialogueCharacters::Dive, dialogue, {this, &StoryMomentSpecialOfferIAP::Offer}, true);
}

void StoryMomentSpecialOfferIAP::Offer() {
    const RuredItem* zarori = RuredManager::Instance()->Zarori();
    if (SpecialDealBanner* banner = SpecialDealBanner::Find()) banner->ShowOffer(zarori);
    auto* panel = PanelManager::Instance()->GetPanel<SpecialCatPanel>();
    if (!panel || !panel->ShowWithRured(zarori)) return Complete();
    Listen(PanelManager::Instance()->onPanelHidden, this, &StoryMomentSpecialOfferIAP::OnPanelHidden, true);
}

void StoryMomentSpecialOfferIAP::OnPanelHidden(Panel& panel) {
    if (!panel.Object().Get<SpecialCatPanel>()) return;
    Listen(PanelManager::Instance()->onPanelHidden, this, &StoryMomentSpecialOfferIAP::OnPanelHidden, false);
    Complete();
}

}  // namespace game
