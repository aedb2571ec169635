#pragma once
// What opens above the map and goes softly, with all that it shows: the card of a place, or the finds of a season.

#include "engine/interface/Group.h"

namespace game {

class MapCard : public engine::Component {
public:
    // Whatever the story says. Nothing on it can be pressed any more.
    void Hide();
    bool IsClosing() const { return isClosing; }
    // At once.
    virtual void Forget();

    void OnEnabled() override;
    void OnDisabled() override;

protected:
    engine::Ref<engine::Group> frame;

    BOOST_DESCRIBE_CLASS(MapCard, (), (), (frame), ())

private:
    engine::Task SwitchOffLater();

    bool isClosing = false;
};

}  // namespace game
