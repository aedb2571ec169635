#pragma once
// The first thing a player sees: the cats at home, the game's name, and a button that says hello to them.

#include "engine/core/SceneObject.h"

namespace game {

class WelcomeScreen : public engine::Component {
public:
    // The cats answer.
    void SayHello();

protected:
    engine::Ref<engine::SceneObject> greeting;
    BOOST_DESCRIBE_CLASS(WelcomeScreen, (), (SayHello), (greeting), ())
};

}  // namespace game
