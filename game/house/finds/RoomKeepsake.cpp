/*
 * Decides whether a room's keepsake is still to be found and puts up the suitcase for it. The id
 * is looked up first in the manager's catalogue, then in the inventory of finds, and Check adds a
 * closed suitcase only if both allow it.
 */
#include "game/house/finds/RoomKeepsake.h"

#include "engine/content/Templates.h"
#include "game/app/persist/Inventory.h"
#include "game/app/util/StoryCue.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/CameraNode.h"
#include "game/house/finds/KeepsakesManager.h"
#include "game/house/finds/Suitcase.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(RoomKeepsake)

const CollectableItem* RoomKeepsake::Keepsake() const {
    const KeepsakesManager* manager = KeepsakesManager::Instance();
    return manager ? manager->GetCollectableWithID(keepsake) : nullptr;
}

bool RoomKeepsake::IsToBeFound() const {
    if (!Keepsake()) return false;
    // Keepsake() is null without a manager, so past that check there is one to dereference.
    const game::Inventory<std::string>* found = KeepsakesManager::Instance()->Inventory();
    // Without an inventory the keepsake counts as not yet found.
    return !found || !found->ContainsItem(keepsake);
}

void RoomKeepsake::Check() {
    // One that is being opened stays as it is.
    if (!suitcase && IsToBeFound()) AddSuitcase(false, Keepsake());
}

Suitcase& RoomKeepsake::AddSuitcase(bool isOpen, const CollectableItem* inside) {
    // The former suitcase goes first, so this component keeps one at a time.
    if (suitcase) suitcase->Object().Destroy();
    RoomManager& room = *Object().Get<RoomManager>();
    const KeepsakesManager& manager = *KeepsakesManager::Instance();
    SceneObject& made =
        Templates::Make(isOpen ? manager.OpenSuitcasePrefab() : manager.ClosedSuitcasePrefab(), &Object());
    made.SetPosition((keepsakeAnchor ? *keepsakeAnchor : room.RoomCameraNode()->CameraPosition()).Position());
    suitcase = made.Get<game::Suitcase>();
    suitcase->Configure(room, inside);
    if (isOpen) GiveQuestCue("KeepsakeFound");
    return *suitcase;
}

}  // namespace game
