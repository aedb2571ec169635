#include "game/catcare/GoToCat.h"

#include "engine/core/Contains.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/exploration/ExplorationManager.h"
#include "game/netclient/userdata/ByItself.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

namespace {

// Who is back from a trip waits there while the player is busy.
bool IsAtDoor(const CatRecord& cat) {
    const ExplorationManager* explorers = ExplorationManager::Instance();
    return explorers && engine::Contains(explorers->ExploringKittiesReadyToReturn(false), cat);
}

void LetIn(const CatRecord& cat) {
    const ByItself clockDoesIt;
    ExplorationManager::Instance()->CompleteCatExploration(cat, true);
}

}  // namespace

void GoToCat(const CustomRuredAttributes& cat) {
    PlayerKitties& player = *PlayerKitties::Instance();
    const CatRecord own = player.GetRured(cat.catId);
    const bool isAtDoor = IsAtDoor(own), isAway = player.IsExploring(own) && !isAtDoor;
    if (!isAtDoor && !isAway && !HouseCats::FindCatInRooms(cat.catId)) return;
    // The screens that led here would cover it.
    if (!isAway) PanelManager::Instance()->ClearPanels(nullptr);
    isAtDoor ? LetIn(own) : player.FindCat(own);
}

}  // namespace game
