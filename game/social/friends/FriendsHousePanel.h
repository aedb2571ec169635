#pragma once
// What lies over a friend's house: the way home.

#include "game/ui/panels/Panel.h"

namespace game {

class FriendsHousePanel : public Panel {
public:
    void ReturnHomePressed();

    void OnFirstFrame() override;

    BOOST_DESCRIBE_CLASS(FriendsHousePanel, (Panel), (ReturnHomePressed), (), ())
};

}  // namespace game
