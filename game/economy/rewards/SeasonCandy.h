#pragma once
// What a season pays in, such as the eggs of Easter. Each has its own in content/catalogue/season-themes.json.

#include "game/ui/pictures/SpriteWrapper.h"

namespace game {

struct SeasonCandy {
    std::string identifier;  // the picture that stands for it in texts
    SpriteRef icon;
    SpriteRef reward;              // the same above its shadow
    std::string hudBarBackground;  // the colours of the bar that shows how much there is
    static constexpr auto required = {"identifier", "icon", "reward"};
};
BOOST_DESCRIBE_STRUCT(SeasonCandy, (), (identifier, icon, reward, hudBarBackground))

}  // namespace game
