/*
 * Works through a list of picture paths, one in each idle frame, and switches itself off when
 * nothing is left. OnFrame picks the moment and TakeNext handles one path, while LookAgain starts
 * a new search and switches the frames on again.
 */
#include "game/house/PicturesAhead.h"

#include "engine/Engine.h"
#include "engine/staging/Theatre.h"
#include "game/house/HouseController.h"
#include "game/house/states/GameState.h"
#include "game/ui/pictures/SpriteManager.h"

namespace game {

using namespace engine;

void PicturesAhead::OnFrame() {
    const Engine& engine = Engine::Current();
    // Where nobody watches, nobody waits either.
    if (!engine.display || engine.display->Hidden()) return SetEnabled(false);
    const HouseController* house = HouseController::Instance();
    const bool idle = house && !house->IsProcessing(true) && !engine.input.Touched() &&
                      const_cast<HouseController*>(house)->StateMachine().IsState<GameState>();
    // A busy frame only postpones the work: the component stays enabled and tries again in the
    // next one.
    if (idle && !TakeNext()) SetEnabled(false);
}

void PicturesAhead::LookAgain() {
    searched = false;
    SetEnabled(true);
}

bool PicturesAhead::TakeNext() {
    Theatre* theatre = Engine::Current().theatre.get();
    if (!theatre || !theatre->album.Keeps()) return false;
    // Wanted is asked once per search. Later calls go on with what remains of the list.
    if (!std::exchange(searched, true)) {
        missing = Wanted();
        std::erase_if(missing, [&](const std::string& path) { return theatre->album.Has(path); });
    }
    if (missing.empty()) {
        OnAllTaken();
        return false;
    }
    const std::string next = missing.front();
    missing.erase(missing.begin());
    SpriteManager::ReleaseResourceSprite(SpriteManager::GetResourceSprite(next));
    return true;
}

}  // namespace game
