#pragma once
// The store and the inventory of a player who has come home.

#include <gmock/gmock.h>

#include "engine/interface/Label.h"
#include "game/app/util/StoryCue.h"
#include "game/cats/HatManager.h"
#include "game/economy/CannotAfford.h"
#include "game/house/hud/HUDPanel.h"
#include "game/shop/inventory/InventoryPanel.h"
#include "game/shop/store/StorePanel.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/catcare/treats/TreatsFixture.h"

namespace game {

// The player looks at the living room, and has 1000 coins.
class ShopFixture : public TreatsFixture {
protected:
    static constexpr const char *armchair = "00027a", *cushion = "00026a", *lamp = "00007a";

    ShopFixture() {
        PlayerCurrency::Instance()->Coins() = 1000;
        onCannotAfford->Add([this](ShopItemCost::CostTypes currency) { shop = currency; });
    }

    static StorePanel& Store() { return PanelOf<StorePanel>(); }
    static InventoryPanel& Inventory() { return PanelOf<InventoryPanel>(); }
    static int Coins() { return PlayerCurrency::Instance()->Coins().Value(); }
    static ItemManager& Items() { return *ItemManager::Instance(); }
    static ShopItem& Furniture(const char* id) { return *ItemManager::GetShopItem(id); }
    static bool IsActive(Panel& panel) { return PanelManager::Instance()->GetActivePanel() == &panel; }
    // Copies of a piece that wait in storage.
    static void Store(const char* id, int copies) { Items().SetItemOwned(&Furniture(id), copies, true); }

    void Open(InventoryShopBasePanel& panel, int category) {
        panel.ShowWithCategory(category);
        Wait(0.4);
    }
    void Close(Panel& panel) {
        panel.Hide();
        Wait(0.4);
    }

    // The shop for coins has opened above. The player thinks better of it.
    void LeaveCoinShop() {
        EXPECT_EQ(shop, ShopItemCost::CostTypes::Coin);
        Wait(0.5);
        PanelManager& panels = *PanelManager::Instance();
        EXPECT_EQ(panels.GetActivePanel(), panels.GetPanel("ShopCurrencyPanel"));
        panels.HidePanel("ShopCurrencyPanel");
        Wait(0.5);
    }

    static engine::SceneObject& Part(const InventoryShopBasePanel& panel, const std::string& path) {
        return PartOf(panel.Object(), path);
    }
    template <class Cell = InventoryShopPanelCell>
    static std::vector<Cell*> Cells(const InventoryShopBasePanel& panel) {
        std::vector<Cell*> cells;
        for (const engine::SceneObject* cell : Part(panel, "Cells/Window/Content").Children())
            if (cell->ActiveSelf() && !cell->Going()) cells.push_back(cell->Get<Cell>());
        return cells;
    }
    // What is read there; empty where nothing is seen.
    static std::string Text(const engine::SceneObject& in, const std::string& path) {
        const engine::SceneObject& part = PartOf(in, path);
        return part.ActiveInHierarchy() && part.Get<engine::Label>()->Enabled() ? part.Get<engine::Label>()->Text()
                                                                                : "";
    }
    static std::string Text(const InventoryShopBasePanel& panel, const std::string& path) {
        return Text(panel.Object(), path);
    }
    static std::vector<std::string> Texts(const InventoryShopBasePanel& panel, const std::string& path) {
        std::vector<std::string> texts;
        for (const auto* cell : Cells(panel)) texts.push_back(Text(cell->Object(), path));
        return texts;
    }

    std::optional<ShopItemCost::CostTypes> shop;  // that opened because the player was short of it
};

}  // namespace game
