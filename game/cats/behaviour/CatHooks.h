#pragma once
// Tell a cat that a part of its animation begins or is over. content/animations/Cat.json puts them on its states.

#include "engine/animation/Animator.h"

namespace game {

// Idling is over.
class RuredIdleAnimBehaviour : public engine::StateHook {
public:
    void OnLeave(engine::Animator& animator) override;
    BOOST_DESCRIBE_CLASS(RuredIdleAnimBehaviour, (), (), (), ())
};

// Playing on furniture is over.
class RuredFurnitureAnimBehaviour : public engine::StateHook {
public:
    void OnLeave(engine::Animator& animator) override;
    BOOST_DESCRIBE_CLASS(RuredFurnitureAnimBehaviour, (), (), (), ())
};

// The treat is eaten up, and then the cat has enjoyed it.
class RuredTreatExitAnimBehaviour : public engine::StateHook {
public:
    void OnEnter(engine::Animator& animator) override;
    void OnLeave(engine::Animator& animator) override;
    BOOST_DESCRIBE_CLASS(RuredTreatExitAnimBehaviour, (), (), (), ())
};
class RuredTreatCompleteBehaviour : public engine::StateHook {
public:
    void OnLeave(engine::Animator& animator) override;
    BOOST_DESCRIBE_CLASS(RuredTreatCompleteBehaviour, (), (), (), ())
};

// It has celebrated its new level.
class RuredCelebrateAnimBehaviour : public engine::StateHook {
public:
    void OnLeave(engine::Animator& animator) override;
    BOOST_DESCRIBE_CLASS(RuredCelebrateAnimBehaviour, (), (), (), ())
};

// It shows itself in one of several ways, and then has done so.
class RuredAdoptionIntroAnimBehaviour : public engine::StateHook {
public:
    static constexpr int TotalIntroductions = 5;
    void OnEnter(engine::Animator& animator) override;
    void OnLeave(engine::Animator& animator) override { OnEnter(animator); }
    BOOST_DESCRIBE_CLASS(RuredAdoptionIntroAnimBehaviour, (), (), (), ())
};
class RuredAdoptionIntroCompleteAnimBehaviour : public engine::StateHook {
public:
    void OnLeave(engine::Animator& animator) override;
    BOOST_DESCRIBE_CLASS(RuredAdoptionIntroCompleteAnimBehaviour, (), (), (), ())
};

}  // namespace game
