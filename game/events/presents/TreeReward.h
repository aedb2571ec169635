#pragma once
// A tree of the garden that carries a present: it bobs and glitters until somebody taps it, with what the season has
// put on it.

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
    struct Bobbing {
        engine::Ref<engine::SceneObject> part;
        engine::Vector3 atRest;  // its size
        engine::Tween tween;
    };
    void Bob(engine::SceneObject& part);

    bool HasAddedReward = false;
    std::string yardReward;
    engine::Ref<engine::SceneObject> particleSystem;
    std::vector<Bobbing> bobbing;
};

}  // namespace game
