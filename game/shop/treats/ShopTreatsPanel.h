#pragma once
// The treat shop: whoever wants to give a treat and has none left finds packs of all treats here.

#include "game/ui/panels/Panel.h"

namespace game {

class ShopTreatsPanel : public Panel {
public:
    void OnInfo();

    void OnShow() override;
    void OnHide() override;

protected:
    std::string shopTreatCellPrefab = "widgets/TreatPack";
    engine::Ref<engine::SceneObject> scrollContent;
    BOOST_DESCRIBE_CLASS(ShopTreatsPanel, (Panel), (OnInfo), (shopTreatCellPrefab, scrollContent), ())
};

}  // namespace game
