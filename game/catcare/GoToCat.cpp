#include "game/catcare/GoToCat.h"

#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

void GoToCat(const CustomRuredAttributes& cat) {
    PlayerKitties& player = *PlayerKitties::Instance();
    const bool isAtHome = HouseCats::FindCatInRooms(cat.catId);
    // The screens that led here would cover it.
    if (isAtHome && !cat.exploring) PanelManager::Instance()->ClearPanels(nullptr);
    if (isAtHome || cat.exploring) player.FindCat(player.GetRured(cat.catId));
}

}  // namespace game
