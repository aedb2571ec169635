#include "game/shop/offers/IAPSpecialsState.h"

#include "game/app/util/General.h"
#include "game/house/HouseController.h"
#include "game/house/states/StateChain.h"
#include "game/shop/currency/ShopCurrencyPanel.h"
#include "game/shop/offers/SpecialsInfoPanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

namespace {
[[maybe_unused]] const bool specialsJoined = StateChain::Join<IAPSpecialsState>(HouseState::IAPSpecials);
}

void IAPSpecialsState::Enter() {
    // Who comes back to a room that is being furnished hears of it another time.
    const bool isBusy = Utils::General::IsPlacingItem() || Utils::General::IsSelectingRoom();
    if (isBusy || !ShopCurrencyPanel::CanShowXPDoublerOffer()) return Exit();
    PanelManager::Instance()->ShowPanel<SpecialsInfoPanel>();
}

void IAPSpecialsState::Execute() {
    if (!PanelManager::Instance()->IsPanelActive<SpecialsInfoPanel>()) Exit();
}

void IAPSpecialsState::Exit() {
    house->StateMachine().ChangeState(StateChain::After(HouseState::IAPSpecials));
}

}  // namespace game
