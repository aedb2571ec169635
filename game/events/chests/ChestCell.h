#pragma once
// One place for a chest: closed while cats can find it, open once they have, or locked until it is bought.

#include "game/events/chests/RuredChest.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

class ChestCell : public engine::Component {
public:
    void Configure(const RuredChestItem& chest);
    // Light shows where the next chest will be.
    void Light(bool on);
    void HideChest() { picture->SetSpriteAsTransparent(); }

    // Leads to the island, or to the shop.
    void OnSelect();

protected:
    int index = 0;  // among the places
    engine::Ref<ManagedImage> picture;
    engine::Ref<engine::SceneObject> lockedState, lightRays;
    BOOST_DESCRIBE_CLASS(ChestCell, (), (OnSelect), (index, picture, lockedState, lightRays), ())

private:
    RuredChestItem chestItem;
};

}  // namespace game
