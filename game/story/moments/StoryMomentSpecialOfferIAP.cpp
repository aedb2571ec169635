/*
 * Offers Zarori in a banner and a panel, after the dialogue if there is one. The step completes
 * when the player already has the cat, when the panel can't be shown, or when it is hidden again.
 */
#include "game/story/moments/StoryMomentSpecialOfferIAP.h"

#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredManager.h"
#include "game/shop/offers/SpecialCatPanel.h"
#include "game/shop/offers/SpecialDealBanner.h"
#include "game/story/moments/Listen.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

static const bool specialOfferKnown = StoryMoment::Join<StoryMomentSpecialOfferIAP>();

void StoryMomentSpecialOfferIAP::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMoment::PrepareMoment(firstMomentAfterRestart);
    if (PlayerKitties::Instance()->ContainsRuredId(PlayerKitties::ZaroriIdentifier)) return Complete();
    if (dialogue.empty()) return Offer();
    Say(DialogueCharacters::Dive, dialogue, {this, &StoryMomentSpecialOfferIAP::Offer}, true);
}

void StoryMomentSpecialOfferIAP::Offer() {
    const RuredItem* zarori = RuredManager::Instance()->Zarori();
    if (SpecialDealBanner* banner = SpecialDealBanner::Find()) banner->ShowOffer(zarori);
    auto* panel = PanelManager::Instance()->GetPanel<SpecialCatPanel>();
    // With no panel on screen, no hiding would ever come to end the step. The banner has been
    // given the offer by then.
    if (!panel || !panel->ShowWithRured(zarori)) return Complete();
    Listen(PanelManager::Instance()->onPanelHidden, this, &StoryMomentSpecialOfferIAP::OnPanelHidden, true);
}

void StoryMomentSpecialOfferIAP::OnPanelHidden(Panel& panel) {
    if (!panel.Object().Get<SpecialCatPanel>()) return;
    // Stops listening before completing, so that a later hiding of the same panel can't complete
    // the step again.
    Listen(PanelManager::Instance()->onPanelHidden, this, &StoryMomentSpecialOfferIAP::OnPanelHidden, false);
    Complete();
}

}  // namespace game
