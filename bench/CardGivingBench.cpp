// What it takes to give a card to a cat for somebody who has many: all of them are saved with it.

#include "bench/Bench.h"
#include "game/Game.h"
#include "game/catcare/cards/CardGiving.h"
#include "game/catcare/collection/InventoryCatCollectionPanel.h"
#include "game/cats/PlayerKitties.h"
#include "game/events/cards/RuredCardManager.h"
#include "game/ui/panels/PanelManager.h"

using namespace engine;

MEASURE(CardGiving) {
    game::Game played({.display = Display::Options{.hidden = true}});
    const auto play = [&](int frames) {
        while (frames-- > 0) played.engine.Frame(1 / 30.0);
    };
    played.engine.scenes.Load("Home");
    play(5);
    for (int i = 0; i < 300; ++i) {
        const auto cat = std::make_shared<game::CustomRuredAttributes>(*game::PlayerKitties::Instance()->Dive());
        cat->catId = "C" + std::to_string(10000 + i);
        cat->rarity = game::Rarity::Common;
        cat->placed = false;
        game::PlayerKitties::Instance()->AddToCatCollection(cat);
    }
    const game::RuredCard* card = game::RuredCardManager::GetCard("CatThings");
    game::RuredCardManager::Instance()->AddCards(game::RuredCardManager::Cards(1000, card));
    game::CardGiving::Open(card);
    play(30);
    auto& collection = *game::PanelManager::Instance()->GetPanel<game::InventoryCatCollectionPanel>();
    bench::Report("give_card_with_300_cats_us", bench::Median([&] { collection.CardPanel()->OnAssign(); },
                                                              [&] {
                                                                  collection.SelectedRured()->levelXP = 0;
                                                                  play(60);
                                                              }));
}
