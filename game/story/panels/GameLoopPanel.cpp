/*
 * Fills the panel's places with the pictures and words of one loop from the catalogue.
 * ShowWithGameLoop must store the type before Show, because OnShow looks the entry up by it.
 * OnHide empties the places again and gives the cue that the panel was dismissed.
 */
#include "game/story/panels/GameLoopPanel.h"

#include "engine/content/NeededTexts.h"
#include "game/app/util/StoryCue.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(GameLoopPanel)

namespace {
const ContentValue<std::vector<GameLoopPanel::GameLoopEvent>> gameLoops("catalogue/game-loops", [](const auto& loops,
                                                                                                   const auto& file) {
    // Description is called here just for the texts it asks for; its result is dropped.
    NeedTexts(loops, file.json, Place(file), [](const GameLoopPanel::GameLoopEvent& loop) {
        for (const GameLoopPanel::GameLoopItem& item : loop.gameLoopEvents) item.Description();
    });
});
}

std::string GameLoopPanel::GameLoopItem::Description() const {
    // An imageName of "Map" asks for "Panels/GameLoopPanel/Map/Description".
    return Translation::Get("Panels/GameLoopPanel/{0}/Description", {imageName});
}

const GameLoopPanel::GameLoopEvent* GameLoopPanel::GetGameLoopEvent(GameLoop gameLoopType) {
    // The first entry of a type wins. The pointer leads into the catalogue, so the caller does not
    // own it.
    for (const GameLoopEvent& event : *gameLoops)
        if (event.gameLoopType == gameLoopType) return &event;
    return nullptr;
}

void GameLoopPanel::ShowWithGameLoop(GameLoop loop) {
    gameLoop = loop;
    Show();
}

void GameLoopPanel::OnShow() {
    const GameLoopEvent* event = GetGameLoopEvent(gameLoop);
    if (!event) return;
    // The shorter list decides: with 4 places and 3 items, the fourth place is left as OnHide
    // cleared it. Descriptions share the index of the images, so there must be a label for each
    // place that is filled.
    for (size_t i = 0; i < images.size() && i < event->gameLoopEvents.size(); ++i) {
        const GameLoopItem& item = event->gameLoopEvents[i];
        images[i]->SetSprite(GameLoopEvent::GetGameLoopEventResourcePath(item.imageName));
        descriptions[i]->SetText(item.Description());
    }
}

void GameLoopPanel::OnTap() {
    if (GetGameLoopEvent(gameLoop)) Hide();
}

void GameLoopPanel::OnHide() {
    for (const Ref<ManagedImage>& image : images) image->SetSpriteAsTransparent();
    for (const Ref<Label>& description : descriptions) description->SetText("");
    GiveStoryCue("LoopDismissed");
}

}  // namespace game
