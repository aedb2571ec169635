#pragma once
// A tab of the screen with all friends.

#include "game/ui/widgets/RuredButton.h"

namespace engine {
class Skin;
}

namespace game {

class FriendsTabButton : public RuredButton {
public:
    void Select() { Show(true); }
    void Deselect() { Show(false); }
    void TabPressed();

    void OnCreated() override;

    BOOST_DESCRIBE_CLASS(FriendsTabButton, (RuredButton), (TabPressed), (), ())

private:
    // The chosen one can't be pressed.
    void Show(bool selected);
};

}  // namespace game
