#pragma once
// A tree of the garden that carries a present: it bobs and glitters until somebody taps it.

#include "engine/animation/Tween.h"
#include "engine/core/SceneObject.h"

namespace game {

class TreeReward : public engine::Component {
public:
    // With the templates of its sparks, and of what rises from it when it is tapped.
    void Carry(const std::string& sparks, std::string popup);
    // Gives the present. False for a tree that has given it already.
    bool OnTapped();

    BOOST_DESCRIBE_CLASS(TreeReward, (), (), (), (HasAddedReward))

private:
    bool HasAddedReward = false;
    std::string yardReward;
    engine::Ref<engine::SceneObject> particleSystem;
    engine::Tween bobbing;
};

}  // namespace game
