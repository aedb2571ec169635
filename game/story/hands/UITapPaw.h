#pragma once
// A paw that belongs to a part of the interface and is seen there once: when that is shown again, it goes.

#include "engine/content/ComponentTypes.h"

namespace game {

class UITapPaw : public engine::Component {
public:
    // It has been seen. Its animation says so.
    void Shown() { played = true; }
    void Die() { Object().Destroy(); }

    void OnEnabled() override;

    BOOST_DESCRIBE_CLASS(UITapPaw, (), (Shown, Die), (), (played))

private:
    bool played = false;
};

}  // namespace game
