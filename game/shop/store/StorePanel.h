#pragma once
// The store, where coins buy furniture, hats and treats. It can open right at a thing, which a reward or a quest has
// promised:
//
//     PanelManager::Instance()->GetPanel<StorePanel>()->ShowWithSelectedItem(sofa);
//
// Those who know no more than that there is a store call `rewardFeatures->showStoreAt`.

#include "game/cats/CustomRuredAttributes.h"
#include "game/shop/treats/TreatCounts.h"
#include "game/ui/store/InventoryShopBasePanel.h"

namespace game {

class ShopItem;

class StorePanel : public InventoryShopBasePanel {
public:
    // A thing that isn't on sale now opens its shelf. While the store is shown, it opens there the next time.
    void ShowWithSelectedItem(const ShopItem* item);
    // At the hats, for the cat that will wear the one that the player buys. It is remembered until the store closes.
    void ShowHatsFor(const CatRecord& cat);
    const CatRecord& CatForHat() const { return catForHat; }

    // For categories: whether the player's treats are counted above, and the colours of the frame.
    void ShowHeader(bool withTreats, const std::string& colors = "apricot");
    // Where only ribbons pay.
    void ShowRibbonHeader();

    void ShowCoinShop();
    void ShowGemShop();

    void OnShow() override;
    void OnHide() override;

protected:
    engine::Ref<TreatCounts> treats;
    engine::Ref<engine::SceneObject> coins, gems, ribbons;  // gems make room for the treats
    engine::Ref<engine::Skin> frameBG;
    BOOST_DESCRIBE_CLASS(StorePanel, (InventoryShopBasePanel), (ShowCoinShop, ShowGemShop),
                         (treats, coins, gems, ribbons, frameBG), ())

private:
    void ShownWithItem();

    const ShopItem* showWithItemItem = nullptr;
    CatRecord catForHat;
};

}  // namespace game
