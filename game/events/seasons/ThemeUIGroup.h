#pragma once
// What a screen shows only during the events that it is meant for. A screen has a list of these.

#include "engine/content/References.h"
#include "game/events/seasons/SpecialEventSelector.h"

namespace game {

class ThemeUIGroup {
public:
    using List = std::vector<ThemeUIGroup>;

    const game::SpecialEventSelector& SpecialEventSelector() const { return specialEventSelector; }
    void Show(bool show) const;

    // Shows the group that fits the event best, and hides all others; for no event all of them.
    static void UpdateThemeUI(const List& groups, const SpecialEvent* event);

    BOOST_DESCRIBE_CLASS(ThemeUIGroup, (), (), (), (specialEventSelector, eventUI))

private:
    game::SpecialEventSelector specialEventSelector;
    std::vector<engine::Ref<engine::SceneObject>> eventUI;
};

}  // namespace game
