// What it takes to turn a page of the collection for somebody who has many cats: with their portraits, which are files.

#include <filesystem>

#include "bench/Bench.h"
#include "bench/PlayedGame.h"
#include "engine/paint/Png.h"
#include "game/catcare/collection/InventoryCatCollectionPanel.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/appearance/CatModels.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/scroll/ScrollViewPagination.h"

using namespace engine;

MEASURE(CatPages) {
    bench::PlayedGame played;
    played.engine.scenes.Load("Home");
    played.Frames(5);
    played.AddCats(300);
    const auto& cats = game::PlayerKitties::Instance()->CatCollection();
    // The collection must hold a cat with this id: its files are the source for all the copies
    // below.
    const auto first = std::ranges::find(cats, "C10000", &game::CustomRuredAttributes::catId);
    const auto look = game::CatModels::LookOf(*game::PlayerKitties::Instance()->Dive());
    // One look is drawn once in each of the two sizes. What matters here is that there are files
    // to read, not that the cats look different.
    for (const bool thumbnail : {false, true})
        WritePng(game::CatModels::TakePortrait(*look, "", game::CustomRuredAttributes::GetSpriteTextureSize(thumbnail)),
                 (*first)->GetSpriteTexturePath(thumbnail));
    // Every later cat gets files of its own, so that no two share a path. copy_file throws when
    // the target is already there, so none of these cats may have a portrait yet.
    for (auto cat = first + 1; cat != cats.end(); ++cat)
        for (const bool thumbnail : {false, true})
            std::filesystem::copy_file((*first)->GetSpriteTexturePath(thumbnail),
                                       (*cat)->GetSpriteTexturePath(thumbnail));

    auto& panel = *game::PanelManager::Instance()->GetPanel<game::InventoryCatCollectionPanel>();
    panel.ShowWithRured(*first);
    // Lets the panel open before the measuring starts.
    played.Frames(15);
    auto& pages = *panel.Object().GetInChildren<game::ScrollViewPagination>();
    bench::Report("turn_page_of_300_cats_us", bench::Median(
                                                  [&] {
                                                      pages.OnNextPage();
                                                      // Arranging belongs to the price of a new page.
                                                      // Without this line it would be left to the next
                                                      // frame, which runs as preparation and isn't
                                                      // counted.
                                                      played.engine.interface.Arrange(played.engine.screen);
                                                  },
                                                  [&] { played.Frames(1); }));
}
