#pragma once
// All places for chests side by side: on the map, and beside the house.

#include "engine/core/Interval.h"
#include "game/events/chests/ChestCell.h"

namespace game {

class ChestRewardsPopup : public engine::Component {
public:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnFrame() override;

protected:
    std::vector<engine::Ref<ChestCell>> cells;  // in the order of the places
    BOOST_DESCRIBE_CLASS(ChestRewardsPopup, (), (), (cells), ())

private:
    void UpdateCells();
    void LightNext();

    engine::Interval look{0.3f};
};

}  // namespace game
