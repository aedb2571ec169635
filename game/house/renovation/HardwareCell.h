#pragma once
// A material that a renovation needs: how much of it the player has, and what the rest costs in gems.

#include "engine/content/ComponentTypes.h"
#include "engine/core/Action.h"

namespace engine {
class Label;
class Skin;
}  // namespace engine

namespace game {

class ManagedImage;
class MaterialItem;

class HardwareCell : public engine::Component {
public:
    // So much of a material is needed. `onItemChange` runs when the player has bought some; `hidePurchase` sells none.
    void Configure(const MaterialItem& material, int cost, engine::Action<> onItemChange, bool hidePurchase);

    // Buys what is missing.
    void OnIncrementHardware();

protected:
    engine::Ref<engine::Skin> tile, tag;
    engine::Ref<ManagedImage> item;
    engine::Ref<engine::Label> nameText, amount, gemCount;
    engine::Ref<engine::SceneObject> purchaseBG, tick;
    BOOST_DESCRIBE_CLASS(HardwareCell, (), (OnIncrementHardware),
                         (tile, tag, item, nameText, amount, gemCount, purchaseBG, tick), (gemsCost))

private:
    int Owned() const;
    int Missing() const { return std::max(0, cost - Owned()); }
    void ShowAmount();

    const MaterialItem* hardware = nullptr;
    int cost = 0;
    int gemsCost = 1;
    engine::Action<> onItemChangeDelegate;
};

}  // namespace game
