#include "game/shop/offers/IAPSpecialsState.h"

#include "game/app/attention/Arrivals.h"
#include "game/house/HouseController.h"
#include "game/house/states/StateChain.h"
#include "game/shop/currency/ShopCurrencyPanel.h"
#include "game/shop/offers/SpecialsInfoPanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

namespace {
[[maybe_unused]] const bool specialsJoined = StateChain::Join<IAPSpecialsState>(HouseState::IAPSpecials);

// He may have bought it meanwhile.
void OfferDoubler() {
    if (ShopCurrencyPanel::CanShowXPDoublerOffer()) PanelManager::Instance()->ShowPanel<SpecialsInfoPanel>();
}
}  // namespace

void IAPSpecialsState::Enter() {
    if (ShopCurrencyPanel::CanShowXPDoublerOffer()) Arrivals::Announce(Arrival::Offer, OfferDoubler);
    Exit();
}

void IAPSpecialsState::Exit() {
    house->StateMachine().ChangeState(StateChain::After(HouseState::IAPSpecials));
}

}  // namespace game
