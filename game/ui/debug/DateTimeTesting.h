#pragma once

#include "engine/core/Component.h"
#include "engine/data/Fields.h"

namespace game {

// In a scene that engineers build to look into dates: tells how this device writes them.
class DateTimeTesting : public engine::Component {
public:
    void OnFirstFrame() override;

    BOOST_DESCRIBE_CLASS(DateTimeTesting, (), (), (), ())
};

}  // namespace game
