#pragma once
// Lets the stars and coins that cats earn fly from them to where they are counted.

#include "engine/content/ComponentTypes.h"
#include "game/cats/behaviour/PlayEarnings.h"

namespace game {

class CatEarnings : public engine::Component {
public:
    void OnCreated() override;

    BOOST_DESCRIBE_CLASS(CatEarnings, (), (), (), ())

private:
    void Fly(RuredController& cat, PlayEarnings::Earned earned);
    engine::Task ShowXPOnArrival();
};

}  // namespace game
