#pragma once
// What lies over the toy home: the way back to the house, and what there is to do, until the player does it.

#include "game/ui/panels/Panel.h"

namespace engine {
class Animator;
class Label;
}

namespace game {

class ToyUIPanel : public Panel {
public:
    void Exit();

    void OnFirstFrame() override;
    void OnFrame() override;

protected:
    engine::Ref<engine::Label> hint;
    engine::Ref<engine::Animator> hintAnimator;
    BOOST_DESCRIBE_CLASS(ToyUIPanel, (Panel), (Exit), (hint, hintAnimator), ())
};

}  // namespace game
