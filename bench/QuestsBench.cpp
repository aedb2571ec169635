// What it costs in each frame that somebody could ask for something, and nobody can.

#include "bench/Bench.h"
#include "game/Game.h"
#include "game/economy/ItemManager.h"
#include "game/quests/RuredQuestManager.h"

using namespace engine;

MEASURE(Quests) {
    game::Game played({.display = Display::Options{.width = 1280, .height = 720, .hidden = true}});
    *game::RuredQuestManager::silenced = true;
    played.engine.scenes.Load("Home");
    for (int frame = 0; frame < 5; ++frame) played.engine.Frame(1 / 30.0);

    // All furniture was just bought, and only Dive lives here. What is left could ask at any time.
    game::ItemManager& items = *game::ItemManager::Instance();
    for (const game::ShopItem* item : items.ShopItems()) items.SetItemPurchaseDate(item, false);
    game::RuredQuestManager& quests = *game::RuredQuestManager::Instance();
    *game::RuredQuestManager::silenced = false;
    for (auto* factories : {&quests.quickQuests, &quests.characterQuests})
        std::erase_if(*factories, [](const auto& factory) { return factory->CanGenerateQuest(); });
    bench::Report("nobody_can_ask_us", bench::Median([&] { quests.OnFrame(); }));
}
