#include "game/shop/offers/SpecialOfferState.h"

#include "game/events/candy/EventCatOffers.h"
#include "game/events/candy/EventCatPanel.h"
#include "game/house/HouseController.h"
#include "game/house/states/StateChain.h"
#include "game/shop/offers/SpecialCatOffers.h"
#include "game/shop/offers/SpecialCatPanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

namespace {
[[maybe_unused]] const bool specialOfferJoined = StateChain::Join<SpecialOfferState>(HouseState::SpecialOffer);

bool IsOfferSeen() {
    const PanelManager& panels = *PanelManager::Instance();
    return panels.IsPanelActive<SpecialCatPanel>() || panels.IsPanelActive<EventCatPanel>();
}

}  // namespace

void SpecialOfferState::Enter() {
    HouseController& home = *house;
    if (home.showSpecialDealPanel && !home.IsProcessingAction()) SpecialCatOffers::CheckSpecialCatZaroriOffer();
    // Roza comes another time.
    if (home.showEventDealPanel && EventCatOffers::CheckEventCatOffer()) return;
    if (SpecialCatOffers::IsTimeForRoza() && !home.IsProcessingAction()) SpecialCatOffers::CheckSpecialCatRozaOffer();
}

void SpecialOfferState::Execute() {
    if (!IsOfferSeen()) End();
}

void SpecialOfferState::Exit() {
    house->StateMachine().ChangeState(StateChain::After(HouseState::SpecialOffer));
}

void SpecialOfferState::End() {
    HouseController* house = HouseController::Instance();
    if (house && house->StateMachine().IsState<SpecialOfferState>()) house->StateMachine().GetCurrentState()->Exit();
}

}  // namespace game
