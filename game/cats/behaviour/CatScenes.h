#pragma once
// What waits for a cat in the house, and where. As long as one of these exists, its cat comes back to it.

#include "engine/content/ComponentTypes.h"

namespace game {

// Something that a cat walks to: it stands at one place before, and at another one afterwards.
class CatScene : public engine::Component {
public:
    engine::SceneObject& EntryPoint() const { return entryPoint ? *entryPoint : Object(); }
    engine::SceneObject& ExitPoint() const { return exitPoint ? *exitPoint : Object(); }

protected:
    engine::Ref<engine::SceneObject> entryPoint, exitPoint;
    BOOST_DESCRIBE_CLASS(CatScene, (), (), (entryPoint, exitPoint), ())
};

// A treat that the player gave it.
class RuredTreat : public CatScene {
public:
    std::string TreatID;
    std::string effect;  // a template that appears where it stands when the cat begins to eat
    void BeginEating();

    BOOST_DESCRIBE_CLASS(RuredTreat, (CatScene), (), (), (TreatID))
};

// A new level.
class RuredCelebration : public CatScene {
    BOOST_DESCRIBE_CLASS(RuredCelebration, (CatScene), (), (), ())
};

// It shows itself to the player for the first time.
class RuredAdoptionIntro : public CatScene {
    BOOST_DESCRIBE_CLASS(RuredAdoptionIntro, (CatScene), (), (), ())
};

}  // namespace game
