#pragma once
// A row of cards that show rewards. When there are more than fit, the player scrolls through them.

#include "engine/interface/ScrollView.h"
#include "game/economy/rewards/ResultCell.h"

namespace game {

class ResultRow : public engine::Component {
public:
    // Adds a card for it; see ResultCell. The row begins anew at its left end.
    ResultCell& Add(const BaseReward& reward, float revealDelay);
    void Clear();

    void OnCreated() override;

    // Those that are shown, from the left.
    std::vector<ResultCell*> Cells() const { return Object().GetAllInChildren<ResultCell>(true); }

protected:
    std::string cell;  // a template
    engine::Ref<engine::ScrollView> scroll;
    float tilt = 0;  // how many degrees the outer two lean outwards
    // How far a card goes down for each unit of it that lies beyond an end of the window.
    float sinking = 0;

    BOOST_DESCRIBE_CLASS(ResultRow, (), (), (cell, scroll, tilt, sinking), ())

private:
    engine::Task Arrange();
    void Lower();

    engine::TaskHandle arranging;
};

}  // namespace game
