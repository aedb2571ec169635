#pragma once
// Lets a walking cat's paws stand still on the floor: it steps as fast as it gets on. Belongs on the cat itself, with
// its model below.

#include "engine/content/ComponentTypes.h"

namespace engine {
class Animator;
}

namespace game {

class CatSteps : public engine::Component {
public:
    // The way that one round of the walk is made for, at a scale of 1: units a second.
    float fits = 1.36f;
    BOOST_DESCRIBE_CLASS(CatSteps, (), (fits), (), ())

    void OnCreated() override;
    void OnFrame() override;

private:
    engine::Ref<engine::Animator> animator;
    engine::Vector3 last{0};
};

}  // namespace game
