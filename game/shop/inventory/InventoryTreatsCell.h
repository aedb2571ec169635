#pragma once
// A treat of the player's: how many there are, what it does, and a lock while it isn't open yet.

#include "engine/interface/Label.h"
#include "game/ui/store/InventoryShopPanelCell.h"

namespace game {

class MultipliersCell;
class TreatItem;

class InventoryTreatsCell : public InventoryShopPanelCell {
public:
    // `forcedLock` locks it whatever the player's level.
    void Configure(const TreatItem& treat, OnCellSelectedDelegate cellSelected, bool forcedLock);
    void OnCellSelected() override { cellSelectedDelegate(); }

    // A lock, large or with the level that opens it.
    static std::string LockedLevel();
    static std::string LockedLevel(int level);

protected:
    engine::Ref<engine::Label> titleText, durationText, effectText, lockedText, action;
    engine::Ref<engine::SceneObject> lockedOverlay;
    engine::Ref<game::MultipliersCell> multipliers;
    BOOST_DESCRIBE_CLASS(InventoryTreatsCell, (InventoryShopPanelCell), (),
                         (titleText, durationText, effectText, lockedText, action, lockedOverlay, multipliers), ())

private:
    void ConfigureLockedOverlay(bool forcedLock, int minLevel);
};

}  // namespace game
