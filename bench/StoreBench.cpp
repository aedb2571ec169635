// What it takes to change to the fullest shelves of store and inventory, once their pictures are on the device. Drawing
// isn't counted, for it may be done in software here.

#include <filesystem>

#include "bench/Bench.h"
#include "game/Game.h"
#include "game/house/finds/KeepsakesManager.h"
#include "game/shop/inventory/InventoryPanel.h"
#include "game/shop/store/StorePanel.h"
#include "game/ui/panels/PanelManager.h"

MEASURE(Store) {
    const std::filesystem::path folder = std::filesystem::temp_directory_path() / "whiskerholm-store-bench";
    std::filesystem::remove_all(folder);
    engine::Engine::Options options{.dataFolder = folder};
    options.display = engine::Display::Options{.width = 1280, .height = 720, .hidden = true};
    game::Game played(std::move(options));
    const auto frames = [&](int count) {
        while (count-- > 0) played.engine.Frame(1 / 30.0);
    };
    played.engine.scenes.Load("Home");
    frames(5);
    game::KeepsakesManager::Instance()->DebugUnlockAll = true;
    const auto measure = [&](std::string_view name, game::InventoryShopBasePanel& panel, int from, int to) {
        panel.ShowWithCategory(to);
        frames(60);
        bench::Report(name, bench::Median(
                                [&] {
                                    panel.CategoryButtonPressed(to);
                                    played.engine.interface.Arrange(played.engine.screen);
                                },
                                [&] {
                                    panel.CategoryButtonPressed(from);
                                    frames(10);
                                }));
        panel.Hide();
        frames(20);
    };
    using game::InventoryPanel, game::StorePanel;
    const game::PanelManager& panels = *game::PanelManager::Instance();
    measure("change_to_hats_in_the_store_us", *panels.GetPanel<StorePanel>(), StorePanel::furnitureIndex,
            StorePanel::hatIndex);
    measure("change_to_keepsakes_in_the_inventory_us", *panels.GetPanel<InventoryPanel>(),
            InventoryPanel::materialsIndex, InventoryPanel::keepsakesIndex);
    std::filesystem::remove_all(folder);
}
