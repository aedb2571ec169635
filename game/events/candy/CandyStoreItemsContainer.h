#pragma once
// What the candy store sells: all goods of the event that is on. At Christmas a good that the player hasn't had moves
// the bar of presents first; then bar, candy and good change in the same frame.

#include "game/events/seasons/SpecialEvent.h"
#include "game/ui/store/InventoryShopPanelCategoryContainer.h"

namespace game {

class CandyStorePanel;

class CandyStoreItemsContainer : public InventoryShopPanelCategoryContainer {
public:
    std::string ContainerTitle() const override;
    const Cells& GetCells(Box& cellParent) override;
    std::string GetMainButtonTitle() const override;
    void MainButtonPressed() override;
    void CategorySelected() override;

    // None for what isn't on sale.
    InventoryShopPanelCell* GetCellForItem(const ShopItem* item) const;
    // "<sprite name=\"Egg\"> {0}", with the currency of the event.
    static std::string PriceFormat();

    BOOST_DESCRIBE_CLASS(CandyStoreItemsContainer, (InventoryShopPanelCategoryContainer), (), (), ())

private:
    // What the button does with the chosen thing.
    enum class Deed { None, View, Buy, SoldOut, Offer, Hint };
    Deed DeedForSelected() const;

    CandyStorePanel& Store() const;
    void OnCandyItemSelected(const SpecialEventReward& reward, const InventoryShopPanelCell* cell);
    void RefreshMainButton();

    void View(const RuredItem& cat);
    void Buy(const SpecialEventReward& reward);
    void Pay(const SpecialEventReward& reward, bool movesBar);

    // Each step on the bar, one at a time: what came with the Christmas pack, and what is bought.
    static engine::Task CheckIAP(engine::Ref<CandyStoreItemsContainer> self);
    static engine::Task LetOthersSpeak();
    // The next full one, as soon as nobody speaks.
    static engine::Task ShowPresent();
    static engine::Task BuyWithStep(engine::Ref<CandyStoreItemsContainer> self, const SpecialEventReward& reward);
    static constexpr float stepDelay = 0.5f;
    engine::TaskHandle steps;

    const SpecialEventReward* selectedRewardItem = nullptr;
};

}  // namespace game
