#pragma once
// Says what a login is good for, and logs in.

#include "game/ui/panels/Panel.h"

namespace game {

class FacebookConnectPanel : public Panel {
public:
    void LoginPressed();

    BOOST_DESCRIBE_CLASS(FacebookConnectPanel, (Panel), (LoginPressed), (), ())
};

}  // namespace game
