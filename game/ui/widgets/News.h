#pragma once

#include <optional>

#include "engine/content/ComponentTypes.h"

namespace game {

// A count or a dot at the corner of a button, or a glow round it. It says that something waits there, so it is only
// seen while the button can be pressed. When it appears or counts on, the picture of a tile jumps.
class News : public engine::Component {
public:
    void OnFrame() override;
    void OnDisabled() override;

    BOOST_DESCRIBE_CLASS(News, (), (), (), ())

private:
    std::optional<std::string> told;  // what was written on it then
};

}  // namespace game
