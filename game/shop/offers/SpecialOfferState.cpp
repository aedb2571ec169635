/*
 * Makes the house's one attempt at a special cat offer when its turn in the chain comes. Execute
 * waits while the player is coming in, tries once, and leaves on a later call when the hands are
 * free. End finishes the state from outside, when the panel is done.
 */
#include "game/shop/offers/SpecialOfferState.h"

#include "game/app/attention/Occupation.h"
#include "game/events/candy/EventCatOffers.h"
#include "game/house/HouseController.h"
#include "game/house/states/StateChain.h"
#include "game/shop/offers/SpecialCatOffers.h"

namespace game {

namespace {
[[maybe_unused]] const bool specialOfferJoined = StateChain::Join<SpecialOfferState>(HouseState::SpecialOffer);

}  // namespace

void SpecialOfferState::Execute() {
    // The player looks at an offer.
    if (hasOffered && !Occupation::HandsAreFree()) return;
    if (hasOffered) return Exit();
    if (Occupation::Is(Doing::ComingIn)) return;
    // Whoever is busy gets none this time.
    if (!Occupation::HandsAreFree()) return Exit();
    hasOffered = true;
    if (house->showSpecialDealPanel) SpecialCatOffers::CheckSpecialCatZaroriOffer();
    // Roza comes another time.
    if (house->showEventDealPanel && EventCatOffers::CheckEventCatOffer()) return;
    // The hands are asked again because Zarori's check may just have opened a panel, and Roza's
    // must not follow on top of it.
    if (SpecialCatOffers::IsTimeForRoza() && Occupation::HandsAreFree()) SpecialCatOffers::CheckSpecialCatRozaOffer();
}

void SpecialOfferState::Exit() {
    StateChain::GoOnAfter(HouseState::SpecialOffer);
}

void SpecialOfferState::End() {
    HouseController* house = HouseController::Instance();
    // The panel also opens by a tap on the banner. Closing it while the house is in another state
    // must not move the chain on.
    if (house && house->StateMachine().IsState<SpecialOfferState>()) house->StateMachine().GetCurrentState()->Exit();
}

}  // namespace game
