// What a photo takes from the shutter to its files, and a decorated one with ten stickers on it.

#include "bench/Bench.h"
#include "bench/PlayedGame.h"
#include "game/social/photos/EditPhotoPanel.h"
#include "game/social/photos/PhotoPanel.h"
#include "game/social/photos/PhotoUtils.h"
#include "game/social/photos/StickerCell.h"
#include "game/social/photos/TakePhotoPanel.h"
#include "game/ui/panels/PanelManager.h"

// Times two calls in the game of a new player: OnTakePhoto, and OnDone of the editor with ten
// stickers. The frames and panels that lead up to each call run as preparation, outside the
// timing. The editor opens a stored photo, and the data folder starts out new, so the shutter has
// to be measured first.
MEASURE(Photos) {
    bench::PlayedGame played;
    played.engine.scenes.Load("Home");
    played.Frames(60);
    const game::PanelManager& panels = *game::PanelManager::Instance();
    auto& mode = *panels.GetPanel<game::TakePhotoPanel>();
    const auto open = [&] {
        panels.GetPanel<game::PhotoPanel>()->Hide();
        played.Frames(20);
        mode.Show();
        played.Frames(20);
    };
    bench::Report("shutter_to_files_us", bench::Median([&] { mode.OnTakePhoto(); }, open));

    auto& editor = *panels.GetPanel<game::EditPhotoPanel>();
    const auto decorate = [&] {
        editor.Configure(game::PhotoUtils::StoredPath(0, game::PhotoUtils::PhotoType::Photo));
        played.Frames(30);
        // Looked up again in each run, after the editor has been configured and has had 30 frames.
        auto* cell = editor.Object().GetInChildren<game::StickerCell>();
        for (int i = 0; i < 10; ++i) cell->OnCreateSticker();
        played.Frames(2);
    };
    const auto done = [&] { editor.OnDone(); };
    bench::Report("bake_ten_stickers_us", bench::Median(done, [&] {
                      played.Frames(20);
                      decorate();
                  }));
}
