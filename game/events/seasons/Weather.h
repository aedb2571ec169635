#pragma once
// What falls from the sky: all objects below this one. Who looks at a cat from nearby sees none of it, since it would
// pass right before his eyes.

#include "engine/content/ComponentTypes.h"

namespace game {

class Weather : public engine::Component {
public:
    void OnCreated() override;

    BOOST_DESCRIBE_CLASS(Weather, (), (), (), ())
};

}  // namespace game
