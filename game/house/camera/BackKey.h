#pragma once
// What the back key does in the house while no panel is open: it leads from a cat back to its room, and from anywhere
// else out of the game, after a question.

#include <functional>

#include "engine/content/ComponentTypes.h"
#include "engine/core/PerRun.h"

namespace game {

class BackKey : public engine::Component {
public:
    // The introduction is on, and keeps the player with the cat that it is about. Without an answer: no.
    static inline engine::PerRun<std::function<bool()>> isIntroductionOn;

    void OnFirstFrame() override;

    BOOST_DESCRIBE_CLASS(BackKey, (), (), (), ())

private:
    void OnPressed();
};

}  // namespace game
