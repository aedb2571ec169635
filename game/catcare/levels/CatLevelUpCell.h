#pragma once
// A thing that a cat's new level unlocks. A tap opens the screen where it is found.

#include "game/cats/CatLevelManager.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

class CatLevelUpCell : public engine::Component {
public:
    void ConfigureCell(const UnlockTier& unlocks, SpriteWrapper sprite);
    void OnItemSelect();

protected:
    engine::Ref<ManagedImage> item;
    engine::Ref<engine::SceneObject> shopTag;  // on what can be bought from now on
    BOOST_DESCRIBE_CLASS(CatLevelUpCell, (), (OnItemSelect), (item, shopTag), ())

private:
    UnlockTier unlockItem;
};

}  // namespace game
