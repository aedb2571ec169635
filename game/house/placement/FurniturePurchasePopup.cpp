/*
 * Shows what the player is placing and sells it copy by copy. Configure sets the piece and its
 * texts, UpdateButtons decides again and again whether it can be had, and OnConfirmPurchase pays
 * if storage is empty, lets ItemPlacement put the piece down and offers the next. Counts aren't
 * kept here but asked from ItemManager, so the texts are right only if CalculateFurnitureCost runs
 * after each change of stock.
 */
#include "game/house/placement/FurniturePurchasePopup.h"

#include "engine/core/Time.h"
#include "engine/data/Format.h"
#include "engine/data/NumberText.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/util/Names.h"
#include "game/economy/ItemManager.h"
#include "game/economy/ItemPictures.h"
#include "game/economy/PlayerCurrency.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/house/hud/HUDPanel.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/netclient/transport/CVLog.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/rewards/ParticleStorms.h"

namespace game {

using namespace engine;

namespace {
// A finger that taps twice buys one piece.
constexpr double secondsToNextPiece = 0.4;
}  // namespace

void FurniturePurchasePopup::Configure(game::ShopItem* item, bool fromStore) {
    purchaseMode = fromStore;
    // The picture is set only for another piece; the same piece with a new mode keeps it.
    if (shopItem != item) itemImage->SetSprite(GetParameterWrapper(item, asThumbnail));
    shopItem = item;
    CalculateFurnitureCost();
}

int FurniturePurchasePopup::GetInventoryCount() const {
    // No piece counts as no stock, so NeedToPurchaseItem is true then.
    return shopItem ? ItemManager::Instance()->GetItemStock(shopItem) : 0;
}

int FurniturePurchasePopup::Price() const {
    // Needs a piece whenever storage is empty, so callers make sure of shopItem first.
    return NeedToPurchaseItem() ? shopItem->ItemCost().costAmount : 0;
}

void FurniturePurchasePopup::CalculateFurnitureCost() {
    if (!shopItem) return;
    CVLog::LogFormat("ITEM OWNED COUNT: {0}", ItemManager::Instance()->GetItemOwnedCount(shopItem));
    CVLog::LogFormat("ITEM PLACED COUNT: {0}", ItemManager::Instance()->GetItemPlacedCount(shopItem));
    const int price = Price();
    // The next one isn't the player's yet, however much it looks like that.
    const ItemPlacement* placement = ItemPlacement::Instance();
    itemName->SetText(placement && placement->HasPlaced()
                          ? Translation::Get("Panels/MainHudPanel/FurniturePopUpPurchase/OneMore")
                          : shopItem->ItemName());
    inventoryText->SetText(Translation::Get("Panels/MainHudPanel/FurniturePopUpPurchase/InventoryCount/Text") + " " +
                           FormatNumber(GetInventoryCount()));
    itemCost->SetText("<sprite name=\"Coin\">" +
                      (price == 0 ? Translation::Get("Panels/Common/Status/Free") : Format("{0:n0}", price)));
    buyButton->SetText(Translation::Get(price == 0 ? "Panels/Common/Term/Place" : "Panels/Common/Term/Buy"));
    ShowCopies();
}

// Some pieces can be had more often than there are paws. These show the row with the next copy.
void FurniturePurchasePopup::ShowCopies() {
    const int owned = ItemManager::Instance()->GetItemOwnedCount(shopItem);
    const int placed = ItemManager::Instance()->GetItemPlacedCount(shopItem);
    const std::vector<SceneObject*> paws = copies->Children();
    const int row = static_cast<int>(paws.size());
    // Whole division finds the row. With 5 paws, a quantity of 12 and 7 placed, 7 / 5 * 5 gives 5,
    // so the paws stand for copies 5 to 9. With all 12 placed, the minimum of 11 keeps the last
    // row, from 10, instead of going past the end. There must be at least one paw to divide by.
    const int first = std::min(placed, shopItem->Quantity() - 1) / row * row;
    for (int i = 0; i < row; ++i) {
        SceneObject& paw = *paws[static_cast<size_t>(i)];
        const int copy = first + i;
        paw.SetActive(copy < shopItem->Quantity());
        // Copies count from 0, so the one numbered `placed` is the next to go down. With 3 owned
        // and 2 placed, copies 0 and 1 get the colour of owned ones, copy 2 that of the next, and
        // copy 3 the last colour.
        paw.Get<Image>()->SetColors(copy == placed ? "sign:#FF9F3F" : copy < owned ? "sign:#2DB477" : "sign:#DCCFE0");
    }
}

void FurniturePurchasePopup::UpdateButtons() {
    const ItemPlacement* placement = ItemPlacement::Instance();
    remove->Object().SetActive(placement && placement->CanPutAway());
    // The order matters: without a piece, the price must not be asked. lastPlaced starts at -1, so
    // the first piece doesn't have to wait.
    const bool can = shopItem && placement && placement->CanPlaceNewItem() &&
                     Time::Real() - lastPlaced >= secondsToNextPiece &&
                     (!NeedToPurchaseItem() || (MayOwnAnother() && PlayerCurrency::Instance()->CanSpendCoins(Price())));
    // Runs in each frame, so it stops here unless the answer has changed, and the pulse isn't set
    // anew all the time.
    if (buyButton->Interactable() == can) return;
    buyButton->SetInteractable(can);
    buyButton->SetPulsing(can);
}

bool FurniturePurchasePopup::MayOwnAnother() const {
    // What costs the candy of an event is bought elsewhere.
    return shopItem->ItemCost().costType == ShopItemCost::CostTypes::Coin &&
           ItemManager::Instance()->GetItemOwnedCount(shopItem) < shopItem->Quantity();
}

bool FurniturePurchasePopup::Pay() {
    const int price = Price();
    CVLog::Log(Format("CONFIRMING PURCHASE. SPENDING COINS {0}", price), "yellow");
    // Nothing is heard or seen of a payment unless the coins were really taken.
    if (PlayerCurrency::Instance()->SpendCoins(price, PlayerCurrency::SpendTypes::Furniture,
                                               shopItem->ItemNameAsUniqueID(), "Furniture")) {
        CVAudioManager::Play("buy furniture", Utils::SoundLibraries::Sounds);
        if (ParticleStorms* storms = ParticleStorms::Instance())
            storms->SpawnPaymentStorm(ParticleStorms::GetParticleCountForRewardSize(price), itemCost->OwnBox());
        return true;
    }
    // Short of coins, the player gets to the shop for them, and the offer stays where it stands.
    Object().GetInParents<HUDPanel>()->ShowCoinShop();
    return false;
}

void FurniturePurchasePopup::OnConfirmPurchase() {
    auto* furniture = dynamic_cast<ShopFurnitureItem*>(shopItem);
    ItemPlacement* placement = ItemPlacement::Instance();
    // Asked before paying, so that no coins go for a piece that can't be put down.
    if (!furniture || !placement || !placement->CanPlaceNewItem()) return;
    // A copy from storage skips all of this. MayOwnAnother comes before Pay, so nothing is charged
    // once the quantity is reached.
    if (NeedToPurchaseItem() && !(MayOwnAnother() && Pay())) return;
    placement->PlaceNewItem();
    lastPlaced = Time::Real();
    // From here on, stock and price are those of the next copy, and the one just placed is
    // counted.
    CalculateFurnitureCost();
    // Decides both whether another copy may be bought and which of the two delegates runs. With a
    // quantity of 3 and an empty storage, 2 owned copies lead to a new offer for coins, while 3
    // close the popup.
    const bool single = ItemManager::Instance()->OneItemAllowed(shopItem);
    // Whoever has one more in storage goes on from there.
    purchaseMode = NeedToPurchaseItem() && !single;
    if (!NeedToPurchaseItem() || (!single && MayOwnAnother()))
        placement->Offer(*furniture);
    else
        Object().SetActive(false);
    (single ? placeSingleItemDelegate : placeItemDelegate).RunOnce();
}

void FurniturePurchasePopup::OnRemove() {
    if (ItemPlacement* placement = ItemPlacement::Instance()) placement->DeclineOffer();
}

REGISTER_COMPONENT(FurniturePurchasePopup)

}  // namespace game
