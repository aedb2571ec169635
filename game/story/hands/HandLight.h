#pragma once
// The light round what a paw points at: the rest of the screen grows dark, and a warm halo with two rings lies around
// it. A part of the interface is lifted above all this, whatever sticks out of it, and so is what the story says. Each
// press sends out a ring. Fingers go through.

#include "engine/content/ComponentTypes.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Group.h"
#include "engine/interface/Image.h"
#include "game/story/hands/HandSpot.h"

namespace game {

class HandLight : public engine::Component {
public:
    // Lights this up from now on, or follows it; `part` is that of the interface, none for a thing in the house. What
    // lies on a higher canvas, such as somebody who speaks, stays bright. On a popup, where all belongs to the
    // question, the words beside it stay readable.
    void Shine(const HandSpot& spot, engine::SceneObject* part, bool lifts, bool onPopup, float darkness);
    // Softly goes out.
    void Dim();
    void Press();

    void OnCreated() override;

protected:
    engine::Ref<engine::Image> dark, halo, ripple;
    BOOST_DESCRIBE_CLASS(HandLight, (), (), (dark, halo, ripple), (shining))

private:
    void Paint(const HandSpot& spot, bool amongWords);
    // Puts the light just above the canvas of that part, and the part above the light if that is wanted.
    void LayBelow(engine::SceneObject* part, bool lifts);
    // Lets this widget lie above the light, and no longer the one before it.
    void Lift(engine::Ref<engine::Canvas>& canvas, engine::SceneObject* widget);

    engine::Ref<engine::Group> group;
    engine::Ref<engine::Canvas> lifted, liftedWords;  // of the part, and of what the story says, while it shines
    HandSpot painted;  // for which its pictures were made
    bool paintedAmongWords = false;
    bool shining = false;
};

}  // namespace game
