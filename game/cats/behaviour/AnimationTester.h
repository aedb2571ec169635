#pragma once
// In a scene that engineers build: lets a cat use one piece of furniture after the other, to see whether both fit.

#include "engine/animation/Animator.h"

namespace game {

class FurnitureItem;

class AnimationTester : public engine::Component {
public:
    enum class AnimTypes { WalkUp, Drop, Sleep };

    // In place of the piece before, and with the cat on it.
    void CreateItem();
    // Each shows what the other's name says: the scene's buttons stand so.
    void NextButtonPressed() { Turn(-1); }
    void PreviousButtonPressed() { Turn(1); }

    void WalkUpPressed() { Play(AnimTypes::WalkUp); }
    void DropPressed() { Play(AnimTypes::Drop); }
    // From the next time on.
    void SleepingPressed() { currentAnimType = AnimTypes::Sleep; }
    void RepeatButtonPressed();

    void OnFirstFrame() override { CreateItem(); }

protected:
    std::vector<std::string> furniture;  // ids of the catalogue
    engine::Ref<engine::Animator> ruredAnimator;

    BOOST_DESCRIBE_CLASS(AnimationTester, (),
                         (CreateItem, NextButtonPressed, PreviousButtonPressed, WalkUpPressed, DropPressed,
                          SleepingPressed, RepeatButtonPressed),
                         (furniture, ruredAnimator), (currentItemIndex))

private:
    void Turn(int by);
    void Play(AnimTypes type);
    engine::Task Animate();
    // What the cat does, and the piece with it.
    void LetCatUse(FurnitureItem& item);

    int currentItemIndex = 0;
    engine::Ref<FurnitureItem> currentItem;
    AnimTypes currentAnimType = AnimTypes::WalkUp;
};

}  // namespace game
