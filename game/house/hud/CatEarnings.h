#pragma once
// Lets the stars, coins and gems that cats earn fly from them to where they are counted.

#include "game/cats/behaviour/RuredController.h"

namespace game {

class CatEarnings : public engine::Component {
public:
    void OnCreated() override;

    BOOST_DESCRIBE_CLASS(CatEarnings, (), (), (), ())

private:
    void Fly(RuredController& cat, RuredController::Earned earned);
    engine::Task ShowXPOnArrival();
};

}  // namespace game
