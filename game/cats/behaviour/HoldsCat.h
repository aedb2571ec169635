#pragma once
// On what floats over a cat and waits for a finger. As long as it is there, the cat stays below it and looks at the
// player: at once if it walks about, or else after what it does.

#include "engine/content/ComponentTypes.h"

namespace game {

class RuredController;

class HoldsCat : public engine::Component {
public:
    static bool Above(const RuredController& cat);

    void OnFirstFrame() override;

    BOOST_DESCRIBE_CLASS(HoldsCat, (), (), (), ())
};

}  // namespace game
