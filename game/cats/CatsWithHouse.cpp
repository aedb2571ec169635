// What cats have to do while the house loads.

#include "game/cats/PlayerKitties.h"
#include "game/economy/ItemManager.h"
#include "game/economy/catalogue/ShopItem.h"
#include "game/house/HouseSteps.h"
#include "game/netclient/userdata/ByItself.h"

namespace game {

namespace {

// Wraps a step so that it runs with a ByItself alive for its whole length, and is skipped when
// there is no PlayerKitties.
template <class Place>
bool Join(Place place, void (*step)(PlayerKitties&)) {
    return StepList<Place>::Join(place, [step] {
        const ByItself nobodyDidThis;
        if (!PlayerKitties::InstanceIsNull()) step(*PlayerKitties::Instance());
    });
}

// Nothing that was there before is new.
void ClearNewStatuses(PlayerKitties& player) {
    // The collection may hold empty records, so each is checked before it is written to.
    for (const CatRecord& cat : player.CatCollection())
        if (cat) cat->isNew = false;
    if (ItemManager* items = ItemManager::Instance())
        for (ShopItem* item : items->ShopItems()) item->SetIsNew(false);
}

// Runs while the program's statics are set up. The && chain stops at the first Join that returns
// false, and the steps after it are then not joined.
[[maybe_unused]] const bool joined =
    Join(HouseLoad::Cats, [](PlayerKitties& player) { player.LoadCats(false); }) &&
    Join(HouseLoad::VisitingQuestCats, [](PlayerKitties& player) { player.LoadVisitingQuestCats(); }) &&
    Join(HouseLoad::NewMarks, ClearNewStatuses) &&
    Join(HousePostLoad::SaveCats, [](PlayerKitties& player) { player.SaveCats(); });

}  // namespace

}  // namespace game
