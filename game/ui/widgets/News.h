#pragma once

#include <optional>

#include "engine/content/ComponentTypes.h"

namespace game {

// A count or a dot at the corner of a tile. When it appears or counts on, the tile's picture jumps.
class News : public engine::Component {
public:
    void OnFrame() override;
    void OnDisabled() override;

    BOOST_DESCRIBE_CLASS(News, (), (), (), ())

private:
    std::optional<std::string> told;  // what was written on it then
};

}  // namespace game
