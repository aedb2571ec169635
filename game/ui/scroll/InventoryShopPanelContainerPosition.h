#pragma once
// Moves an area between the middle and the foot of the one around it.

#include "engine/interface/Box.h"

namespace game {

class InventoryShopPanelContainerPosition : public engine::Component {
public:
    void AnchorToCenter() { Anchor(heightOffset); }
    void AnchorToBottom() { Anchor(0); }

    void OnCreated() override;

protected:
    engine::Ref<engine::Box> container;  // the area around it

    BOOST_DESCRIBE_CLASS(InventoryShopPanelContainerPosition, (), (AnchorToCenter, AnchorToBottom), (container), ())

private:
    void Anchor(float height) { rectTransform->SetPosition({rectTransform->Position().x, height}); }

    engine::Ref<engine::Box> rectTransform;
    float heightOffset = 0;
};

}  // namespace game
