#pragma once
// What lies over the toy home: the way back to the house, and for a moment what there is to do.

#include "game/ui/panels/Panel.h"

namespace engine {
class Label;
}

namespace game {

class ToyUIPanel : public Panel {
public:
    void Exit();

    void OnFirstFrame() override;

protected:
    engine::Ref<engine::Label> hint;
    BOOST_DESCRIBE_CLASS(ToyUIPanel, (Panel), (Exit), (hint), ())
};

}  // namespace game
