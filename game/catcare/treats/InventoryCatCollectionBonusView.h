#pragma once
// A row of badges: all that a cat enjoys at the moment.
//
//     bonuses->LoadBonuses(cat, false, true);

#include "game/catcare/treats/InventoryCatCollectionBonusCell.h"
#include "game/catcare/treats/TreatWatch.h"

namespace game {

class InventoryCatCollectionBonusView : public engine::Component {
public:
    // Its treat, its hat or the offer of one, and what all of it comes to. Without any of them the row is hidden.
    void LoadBonuses(const CatRecord& cat, bool showMultipliers, bool hideEquipHat);
    void ClearBonuses();
    bool HasBonusCells() const { return !bonusCells.empty(); }
    const std::vector<engine::Ref<InventoryCatCollectionBonusCell>>& BonusCells() const { return bonusCells; }

    // Whether it would wear one, and the player knows about hats.
    static bool CanEquipHat(const CustomRuredAttributes& cat);

    void OnFrame() override { treatWatch.OnFrame(); }

protected:
    std::string bonusCell = "widgets/BonusBadge", equipHatCell = "widgets/EquipHatBadge";
    engine::Ref<engine::SceneObject> container;  // the badges stand below it; without one, below the row itself
    BOOST_DESCRIBE_CLASS(InventoryCatCollectionBonusView, (), (), (bonusCell, equipHatCell, container), ())

private:
    InventoryCatCollectionBonusCell& Add(const std::string& badge);

    std::vector<engine::Ref<InventoryCatCollectionBonusCell>> bonusCells;
    TreatWatch treatWatch;
};

}  // namespace game
