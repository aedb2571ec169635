/*
 * Fills one cell with a material, the amount owned and needed, and the gem price of the rest.
 * Configure() sets everything up and fixes that price. OnIncrementHardware() then buys all that is
 * missing in one go, draws the amount anew and tells the owner through the delegate.
 */
#include "game/house/renovation/HardwareCell.h"

#include "engine/Engine.h"
#include "engine/interface/Label.h"
#include "engine/interface/Skin.h"
#include "engine/paint/Theme.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/economy/CannotAfford.h"
#include "game/economy/PlayerCurrency.h"
#include "game/economy/materials/HardwareManager.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

using namespace engine;

void HardwareCell::Configure(const MaterialItem& material, int needed, Action<> onItemChange, bool hidePurchase) {
    hardware = &material;
    cost = needed;
    onItemChangeDelegate = std::move(onItemChange);
    const size_t place = HardwareManager::Instance()->PlaceOf(material);
    tile->SetColors(Engine::Current().interface.Look().TileColors(place));
    item->SetSprite(material.ImageResourcePath());
    nameText->SetText(material.Name());
    ShowAmount();
    // Needs `hardware` and `cost` from above. With 5 needed, 2 owned and a price of 10 for each,
    // it comes to 30.
    gemsCost = Missing() * PlayerDataManager::Instance().hardware.gemsCost;
    gemCount->SetText(Format("{0:n0}", gemsCost));
    // Has to follow ShowAmount(), which would switch the purchase part on again while something is
    // missing.
    if (!hidePurchase) return;
    purchaseBG->SetActive(false);
    Object().Get<Box>()->SetHeight(tile->Object().Get<Box>()->Size().y);  // leaves no hole where it would be
}

int HardwareCell::Owned() const {
    return HardwareManager::Instance()->GetHardwareCount(hardware);
}

void HardwareCell::ShowAmount() {
    const bool enough = Missing() == 0;
    tick->SetActive(enough);
    purchaseBG->SetActive(!enough);
    tag->SetColors(enough ? "material" : "materialMissing");
    const char* const color = enough ? "<color=white>" : "<color=#800000>";
    // Only the owned amount is coloured; the tag closes before the slash.
    amount->SetText(Format("{0}{1:n0}</color>/{2:n0}", color, Owned(), cost));
}

void HardwareCell::OnIncrementHardware() {
    const int missing = Missing();
    if (missing == 0) return;
    // Gems go first: if they don't suffice, no material is added and the delegate does not run.
    if (!PlayerCurrency::Instance()->SpendGems(gemsCost, hardware->ID(), "buyHardware"))
        return OnCannotAfford(ShopItemCost::CostTypes::Gem);
    HardwareManager::Instance()->AddHardware(hardware, missing);
    ShowAmount();
    onItemChangeDelegate();
}

REGISTER_COMPONENT(HardwareCell)

}  // namespace game
