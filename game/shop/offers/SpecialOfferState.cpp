#include "game/shop/offers/SpecialOfferState.h"

#include "game/events/candy/EventCatOffers.h"
#include "game/house/HouseController.h"
#include "game/house/states/StateChain.h"
#include "game/shop/offers/SpecialCatOffers.h"

namespace game {

namespace {
[[maybe_unused]] const bool specialOfferJoined = StateChain::Join<SpecialOfferState>(HouseState::SpecialOffer);
}

void SpecialOfferState::Execute() {
    if (!StateChain::MayShow(HouseState::SpecialOffer)) return;
    if (house->showSpecialDealPanel) SpecialCatOffers::CheckSpecialCatZaroriOffer();
    // Roza comes another time.
    const bool hasOffer = house->showEventDealPanel && EventCatOffers::CheckEventCatOffer();
    if (!hasOffer && SpecialCatOffers::IsTimeForRoza()) SpecialCatOffers::CheckSpecialCatRozaOffer();
    Exit();
}

void SpecialOfferState::Exit() {
    house->StateMachine().ChangeState(StateChain::After(HouseState::SpecialOffer));
}

}  // namespace game
