#pragma once
// Tell a cat that a part of its animation begins or is over. content/animations/Cat.json puts them on its states.

#include "engine/animation/Animator.h"
#include "game/app/modules/audio/OwnSound.h"

namespace game {

class RuredController;

// A part with which something ends that the cat does. A cat that was told something else meanwhile leaves the part, but
// that ends nothing.
class DeedHook : public engine::StateHook {
public:
    void OnEnter(engine::Animator& animator) override;
    void OnLeave(engine::Animator& animator) override;
    BOOST_DESCRIBE_CLASS(DeedHook, (), (), (), ())

protected:
    virtual void OnEnd(RuredController& cat) = 0;

private:
    int deed = 0;  // the cat's, when the part began
};

// Idling is over.
class RuredIdleAnimBehaviour : public DeedHook {
public:
    void OnLeave(engine::Animator& animator) override;
    BOOST_DESCRIBE_CLASS(RuredIdleAnimBehaviour, (DeedHook), (), (), ())

protected:
    void OnEnd(RuredController& cat) override;
};

// Playing on furniture is over.
class RuredFurnitureAnimBehaviour : public DeedHook {
    BOOST_DESCRIBE_CLASS(RuredFurnitureAnimBehaviour, (DeedHook), (), (), ())

protected:
    void OnEnd(RuredController& cat) override;
};

// Is heard where the furniture stands that the cat uses. Fades when the cat does something else before its end, and
// ends at once when the cat goes.
class RuredFurnitureAudioTrigger : public engine::StateHook {
public:
    void OnEnter(engine::Animator& animator) override;
    void OnLeave(engine::Animator& animator) override;

    std::string audioClipName, audioBankName;  // a group of sounds, and its bank
    BOOST_DESCRIBE_CLASS(RuredFurnitureAudioTrigger, (), (audioClipName, audioBankName), (), ())

private:
    OwnSound sound;
};

// The cat begins to eat its treat, has eaten it up, and has enjoyed it.
class RuredTreatAnimBehaviour : public engine::StateHook {
public:
    void OnEnter(engine::Animator& animator) override;

    std::string bitesClip;  // a sound, from the first bite to the last
    BOOST_DESCRIBE_CLASS(RuredTreatAnimBehaviour, (), (bitesClip), (), ())

private:
    OwnSound bites;
};
class RuredTreatExitAnimBehaviour : public engine::StateHook {
public:
    void OnEnter(engine::Animator& animator) override;
    void OnLeave(engine::Animator& animator) override;

    std::string treatEatingClip;  // a sound
    BOOST_DESCRIBE_CLASS(RuredTreatExitAnimBehaviour, (), (treatEatingClip), (), ())

private:
    OwnSound eating;
};
class RuredTreatCompleteBehaviour : public DeedHook {
    BOOST_DESCRIBE_CLASS(RuredTreatCompleteBehaviour, (DeedHook), (), (), ())

protected:
    void OnEnd(RuredController& cat) override;
};

// It has celebrated its new level.
class RuredCelebrateAnimBehaviour : public DeedHook {
public:
    void OnLeave(engine::Animator& animator) override;
    BOOST_DESCRIBE_CLASS(RuredCelebrateAnimBehaviour, (DeedHook), (), (), ())

protected:
    void OnEnd(RuredController& cat) override;
};

// It shows itself in one of several ways, and then has done so.
class RuredAdoptionIntroAnimBehaviour : public engine::StateHook {
public:
    static constexpr int TotalIntroductions = 5;
    void OnEnter(engine::Animator& animator) override;
    void OnLeave(engine::Animator& animator) override { OnEnter(animator); }
    BOOST_DESCRIBE_CLASS(RuredAdoptionIntroAnimBehaviour, (), (), (), ())
};
class RuredAdoptionIntroCompleteAnimBehaviour : public DeedHook {
    BOOST_DESCRIBE_CLASS(RuredAdoptionIntroCompleteAnimBehaviour, (DeedHook), (), (), ())

protected:
    void OnEnd(RuredController& cat) override;
};

}  // namespace game
