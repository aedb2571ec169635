#pragma once
// Darkens the whole screen and brings it back, in two seconds. After one of them nothing is seen, and the house can
// change unnoticed.

#include "game/ui/panels/Panel.h"

namespace game {

class FadeToBlackPanel : public Panel {
public:
    void OnShow() override { StartTask(Leave()); }
    void OnBackPressed() override {}

    BOOST_DESCRIBE_CLASS(FadeToBlackPanel, (Panel), (), (), ())

private:
    engine::Task Leave();
};

}  // namespace game
