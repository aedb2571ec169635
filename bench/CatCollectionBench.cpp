// What it takes to save many cats, beside the part of it that nobody can leave out: packing their text.

#include "bench/Bench.h"
#include "engine/Engine.h"
#include "engine/content/Templates.h"
#include "game/app/persist/JsonHelper.h"
#include "game/cats/PlayerKitties.h"

MEASURE(CatCollection) {
    engine::Engine engine;
    engine::Templates::Make("managers/PlayerKitties");
    game::PlayerKitties& player = *game::PlayerKitties::Instance();
    for (int i = 0; i < 300; ++i) {
        // 7919 and 1000 have no common factor, so the 300 ids all differ, but they don't come in
        // order: C10000, C10919, C10838.
        const std::string id = "C" + std::to_string(10000 + i * 7919 % 1000);
        const auto cat = std::make_shared<game::CustomRuredAttributes>(id, game::Gender(i % 2), "Minka " + id, "R01");
        cat->SetColors({1, 0.72f, 0.44f, 1}, {1, 0.96f, 0.9f, 1}, {0.94f, 0.56f, 0.27f, 1}, {0.43f, 0.28f, 0.22f, 1},
                       {0.49f, 0.73f, 0.42f, 1});
        cat->SetVisiting(false);
        // Gives 0, 31, 62 and so on, different for each cat, since 31 and 300 have no common
        // factor either.
        cat->levelXP = i * 31 % 300;
        player.AddToCatCollection(cat);
    }
    const std::string text = game::JsonHelper::ToJson(player.CatCollection());
    // One cat gains a point before each call, so that no save finds the same state as the one
    // before.
    bench::Report("save_300_cats_us",
                  bench::Median([&] { player.SaveCats(); }, [&] { ++player.CatCollection().front()->levelXP; }));
    // The text was made beforehand, so this times the packing alone, to compare with the whole
    // save above.
    bench::Report("pack_text_of_300_cats_us", bench::Median([&] { game::JsonHelper::CompressString(text); }));
}
