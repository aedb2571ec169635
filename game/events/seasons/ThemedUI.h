#pragma once
// Shows what belongs to the event that is on, wherever it stands in the interface.

#include "game/events/seasons/ThemeUIGroup.h"

namespace game {

class ThemedUI : public engine::Component {
public:
    void OnFrame() override;

protected:
    ThemeUIGroup::List themesUIGroups;
    BOOST_DESCRIBE_CLASS(ThemedUI, (), (), (themesUIGroups), ())

private:
    const SpecialEvent* shown = nullptr;
};

}  // namespace game
