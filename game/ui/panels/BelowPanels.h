#pragma once
// Hides what the player reads in the house while a screen lies over it: it would shine through the veil, or stick out
// beside a popup.
//
//     "Place": {"Group": {}, "BelowPanels": {"content": "Bubble"}, "children": {"Bubble": ...}}

#include "engine/content/ComponentTypes.h"
#include "engine/interface/Box.h"

namespace game {

class BelowPanels : public engine::Component {
public:
    static constexpr auto needs = {"content"};

    // Whether a panel lies on that point of the screen that came after the one of the target.
    static bool Covered(const engine::SceneObject* target, engine::Vector2 point);
    // Whether one that is on its way out can still be seen there, above the target.
    static bool BehindGoingPanel(const engine::SceneObject* target, engine::Vector2 point);

    // Nothing of it is seen: a screen lies over it, or goes just now.
    bool HidesAll() const;

    // What an animation has just begun to show below a screen is never seen.
    void OnAfterFrame() override;

protected:
    engine::Ref<engine::Box> content;
    BOOST_DESCRIBE_CLASS(BelowPanels, (), (), (content), (hidden))

private:
    bool readable = false, hidden = false;
};

}  // namespace game
