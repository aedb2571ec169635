// What a photo takes from the shutter to its files, and a decorated one with ten stickers on it.

#include <filesystem>

#include "bench/Bench.h"
#include "game/Game.h"
#include "game/social/photos/EditPhotoPanel.h"
#include "game/social/photos/PhotoPanel.h"
#include "game/social/photos/PhotoUtils.h"
#include "game/social/photos/StickerCell.h"
#include "game/social/photos/TakePhotoPanel.h"
#include "game/ui/panels/PanelManager.h"

MEASURE(Photos) {
    const std::filesystem::path folder = std::filesystem::temp_directory_path() / "whiskerholm-photos-bench";
    std::filesystem::remove_all(folder);
    engine::Engine::Options options{.dataFolder = folder};
    options.display = engine::Display::Options{.width = 1280, .height = 720, .hidden = true};
    game::Game played(std::move(options));
    const auto frames = [&](int count) {
        while (count-- > 0) played.engine.Frame(1 / 30.0);
    };
    played.engine.scenes.Load("Home");
    frames(60);
    const game::PanelManager& panels = *game::PanelManager::Instance();
    auto& mode = *panels.GetPanel<game::TakePhotoPanel>();
    const auto open = [&] {
        panels.GetPanel<game::PhotoPanel>()->Hide();
        frames(20);
        mode.Show();
        frames(20);
    };
    bench::Report("shutter_to_files_us", bench::Median([&] { mode.OnTakePhoto(); }, open));

    auto& editor = *panels.GetPanel<game::EditPhotoPanel>();
    const auto decorate = [&] {
        editor.Configure(game::PhotoUtils::StoredPath(0, game::PhotoUtils::PhotoType::Photo));
        frames(30);
        auto* cell = editor.Object().GetInChildren<game::StickerCell>();
        for (int i = 0; i < 10; ++i) cell->OnCreateSticker();
        frames(2);
    };
    const auto done = [&] { editor.OnDone(); };
    bench::Report("bake_ten_stickers_us", bench::Median(done, [&] {
                      frames(20);
                      decorate();
                  }));
    std::filesystem::remove_all(folder);
}
