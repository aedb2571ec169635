/*
 * Draws one place for a chest and answers a tap on it. Configure keeps a copy of the chest, and
 * its state later decides in OnSelect whether the tap buys the place or leads to the island. A tap
 * on a found chest does nothing.
 */
#include "game/events/chests/ChestCell.h"

#include "game/app/attention/Occupation.h"
#include "game/events/chests/RuredChestsManager.h"
#include "game/exploration/map/MapPanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

REGISTER_COMPONENT(ChestCell)

void ChestCell::Configure(const RuredChestItem& chest) {
    chestItem = chest;
    const bool isFound = chest.foundState == ChestFoundStates::Found;
    picture->SetSprite(RuredChestsManager::GetSpriteResourcePathForChestType(chest.chestType, isFound));
    const bool isLocked = chest.foundState == ChestFoundStates::Locked;
    picture->SetTint(isLocked ? engine::Color(1, 1, 1, 0.5f) : engine::Color(1));
    if (lockedState) lockedState->SetActive(isLocked);
}

void ChestCell::Light(bool on) {
    // ChestHudGroup calls this in every frame, so the rays are switched only on a change.
    if (lightRays && lightRays->ActiveSelf() != on) lightRays->SetActive(on);
}

void ChestCell::OnSelect() {
    if (Occupation::NeedsHouse()) return;
    auto* map = PanelManager::Instance()->GetPanel<MapPanel>();
    // Nobody buys a place to which nothing leads yet.
    if (!map || map->IslandIsLocked()) return;
    // What is bought is the place, by its own number, and not a certain chest.
    if (chestItem.foundState == ChestFoundStates::Locked) return RuredChestsManager::Instance()->UnlockChest(index);
    if (chestItem.foundState == ChestFoundStates::Locate) map->ShowMysteryIsland();
}

}  // namespace game
