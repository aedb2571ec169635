#include "game/shop/offers/SpecialsInfoPanel.h"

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
    Panel::OnShow();
    ShopCurrencyPanel::NoteXPDoublerOffer();
    purchaseButton->SetInteractable(!iapItem.empty());
    if (iapItem.empty()) return;
    if (iapItem == Products::xpDoubler) panel = &Templates::Make("widgets/XPDoublerContainer", container.Get());
    price->SetText(CVIAPManager::GetPriceForItem(iapItem));
}

void SpecialsInfoPanel::OnPurchase() {
    if (!iapItem.empty()) CVIAPManager::PurchaseItem(iapItem);
    Hide();
}

void SpecialsInfoPanel::OnHide() {
    if (panel) panel->Destroy();
    ShopCurrencyPanel::ShowForType(ShopCurrencyType::Specials);
    Panel::OnHide();
}

}  // namespace game
