// What it takes to give a card to a cat for somebody who has many: all of them are saved with it.

#include "bench/Bench.h"
#include "bench/PlayedGame.h"
#include "game/catcare/cards/CardGiving.h"
#include "game/catcare/collection/InventoryCatCollectionPanel.h"
#include "game/events/cards/RuredCardManager.h"
#include "game/ui/panels/PanelManager.h"

using namespace engine;

MEASURE(CardGiving) {
    bench::PlayedGame played;
    played.engine.scenes.Load("Home");
    played.Frames(5);
    played.AddCats(300);
    const game::RuredCard* card = game::RuredCardManager::GetCard("CatThings");
    // Plenty of the same card, since Median gives it several times over.
    game::RuredCardManager::Instance()->AddCards(game::RuredCardManager::Cards(1000, card));
    game::CardGiving::Open(card);
    played.Frames(30);
    // The panel is used without asking whether there is one, so it must exist once the card has
    // been opened and the frames have run.
    auto& collection = *game::PanelManager::Instance()->GetPanel<game::InventoryCatCollectionPanel>();
    bench::Report("give_card_with_300_cats_us", bench::Median([&] { collection.CardPanel()->OnAssign(); },
                                                              [&] {
                                                                  // Sets the cat back before each call, so that each
                                                                  // giving starts from the same experience. The 60
                                                                  // frames let whatever the last one began run on
                                                                  // outside the measured time.
                                                                  collection.SelectedRured()->levelXP = 0;
                                                                  played.Frames(60);
                                                              }));
}
