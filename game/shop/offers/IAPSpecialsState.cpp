/*
 * Gives the XP doubler's panel its turn in the chain of house states. Entering tries to show it at
 * once or passes on, and a later Execute passes on when the panel has closed.
 */
#include "game/shop/offers/IAPSpecialsState.h"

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
    ShopCurrencyPanel::CanShowXPDoublerOffer() ? Execute() : Exit();
}

void IAPSpecialsState::Execute() {
    // Asked before MayShow, so that a closed panel ends the state even while nothing may be shown.
    if (hasOffered && !PanelManager::Instance()->IsPanelActive<SpecialsInfoPanel>()) return Exit();
    if (hasOffered || !StateChain::MayShow()) return;
    hasOffered = true;
    PanelManager::Instance()->ShowPanel<SpecialsInfoPanel>();
}

void IAPSpecialsState::Exit() {
    StateChain::GoOnAfter(HouseState::IAPSpecials);
}

}  // namespace game
