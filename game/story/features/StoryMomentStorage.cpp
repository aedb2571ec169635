#include "game/story/features/StoryMomentStorage.h"

#include "game/catcare/collection/InventoryCatCollectionPanel.h"
#include "game/exploration/map/MapPanel.h"

namespace game {

static const bool storageKnown = StoryMoment::Join<StoryMomentStorage>();

void StoryMomentStorage::PrepareMoment(bool firstMomentAfterRestart) {
    FeatureStep::PrepareMoment(firstMomentAfterRestart);
    Say(DialogueCharacters::HaraldBrineholm, dialogueComponents, {this, &StoryMomentStorage::ShowIsland}, true);
}

void StoryMomentStorage::ShowIsland() {
    // "Done" at Dive's new level has opened it. Below the map, it would wait for whoever goes home.
    PanelManager::Instance()->HidePanel<InventoryCatCollectionPanel>();
    if (MapPanel* map = Map()) map->ShowMysteryIsland();
    Later(0.5f, WhenDone());
}

void StoryMomentStorage::TriggerComplete() {
    FeatureStep::TriggerComplete();
    if (HUDPanel* hud = HUDPanelRef()) hud->ShowPrimaryButtons(true);
}

}  // namespace game
