#pragma once
// Stands on a window that is no panel, such as those on the title screen, and says what the back key does there. It is
// heard by the topmost of these windows, and by no panel below.

#include "engine/content/References.h"
#include "engine/core/Component.h"

namespace game {

class LooseWindow : public engine::Component {
public:
    // Whether one is open, or was until this frame.
    static bool TakesBackKey();

    void OnEnabled() override;
    void OnDisabled() override;
    void OnFrame() override;

protected:
    std::vector<engine::Call> back;
    BOOST_DESCRIBE_CLASS(LooseWindow, (), (), (back), ())
};

}  // namespace game
