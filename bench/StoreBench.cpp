// What it takes to change to the fullest shelves of store and inventory, once their pictures are on the device. Drawing
// isn't counted, for it may be done in software here.

#include "bench/Bench.h"
#include "bench/PlayedGame.h"
#include "game/house/finds/KeepsakesManager.h"
#include "game/shop/inventory/InventoryPanel.h"
#include "game/shop/store/StorePanel.h"
#include "game/ui/panels/PanelManager.h"

MEASURE(Store) {
    bench::PlayedGame played;
    played.engine.scenes.Load("Home");
    played.Frames(5);
    game::KeepsakesManager::Instance()->DebugUnlockAll = true;
    const auto measure = [&](std::string_view name, game::InventoryShopBasePanel& panel, int from, int to) {
        panel.ShowWithCategory(to);
        played.Frames(60);
        bench::Report(name, bench::Median(
                                [&] {
                                    panel.CategoryButtonPressed(to);
                                    played.engine.interface.Arrange(played.engine.screen);
                                },
                                [&] {
                                    panel.CategoryButtonPressed(from);
                                    played.Frames(10);
                                }));
        panel.Hide();
        played.Frames(20);
    };
    using game::InventoryPanel, game::InventoryShelf, game::StorePanel, game::StoreShelf;
    const game::PanelManager& panels = *game::PanelManager::Instance();
    measure("change_to_hats_in_the_store_us", *panels.GetPanel<StorePanel>(), StoreShelf::Furniture, StoreShelf::Hats);
    measure("change_to_keepsakes_in_the_inventory_us", *panels.GetPanel<InventoryPanel>(), InventoryShelf::Materials,
            InventoryShelf::Keepsakes);
}
