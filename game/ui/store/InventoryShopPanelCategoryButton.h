#pragma once
// A tab at the side of a store, for one of its categories.

#include "game/ui/widgets/RuredButton.h"

namespace game {

class InventoryShopPanelCategoryButton : public RuredButton {
public:
    void Select(bool selected);

    // The player's level that opens the category, for who locks the tab. It does nothing by itself.
    int MinimumLevelRequired() const { return minimumLevelRequired; }
    // A lock, and that level below it.
    std::string LockedLevel() const;

    // Whether the player knows about hats.
    static bool IsHatCategoryAvailable();

protected:
    // Each is shown in its own state.
    engine::Ref<engine::SceneObject> selectedGO, deselectedGO;
    int minimumLevelRequired = 0;

    BOOST_DESCRIBE_CLASS(InventoryShopPanelCategoryButton, (RuredButton), (),
                         (selectedGO, deselectedGO, minimumLevelRequired), ())
};

}  // namespace game
