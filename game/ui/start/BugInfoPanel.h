#pragma once
// Stands on the message that the game can't read its files, and marks it for the loader.

#include "engine/core/Component.h"
#include "engine/data/Fields.h"

namespace game {

class BugInfoPanel : public engine::Component {
    BOOST_DESCRIBE_CLASS(BugInfoPanel, (), (), (), ())
};

}  // namespace game
