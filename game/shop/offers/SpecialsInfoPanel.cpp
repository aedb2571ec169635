#include "game/shop/offers/SpecialsInfoPanel.h"

#include "engine/Engine.h"
#include "engine/content/Templates.h"
#include "game/shop/currency/ShopCurrencyPanel.h"
#include "game/shop/purchases/PurchaseManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(SpecialsInfoPanel)

void SpecialsInfoPanel::ShowWithIAPItem(std::string product) {
    iapItem = std::move(product);
    Show();
}

void SpecialsInfoPanel::OnShow() {
    // It comes by itself right after the day's present, with its price where that was collected.
    Engine::Current().interface.pointers.IgnoreForOffer(1);
    ShopCurrencyPanel::NoteXPDoublerOffer();
    purchaseButton->SetInteractable(!iapItem.empty());
    if (iapItem.empty()) return;
    if (iapItem == Products::xpDoubler) panel = &Templates::Make("widgets/XPDoublerContainer", container.Get());
    price->SetText(CVIAPManager::GetPriceForItem(iapItem));
}

void SpecialsInfoPanel::OnPurchase() {
    buys = !iapItem.empty();
    Hide();
}

// The shop follows in any case, also by itself, and with prices over the buttons of the house. While the store is
// asked, nothing lies above that.
void SpecialsInfoPanel::OnHide() {
    Engine::Current().interface.pointers.IgnoreForOffer(0.4f);
    if (panel) panel->Destroy();
    ShopCurrencyPanel::ShowForType(ShopCurrencyType::Specials);
    if (std::exchange(buys, false)) CVIAPManager::PurchaseItem(iapItem);
}

}  // namespace game
