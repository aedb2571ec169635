#pragma once
// A sound for a moment of an animation:
//
//     "Landing": {"SoundCue": {"sound": "Sounds/ChestLand"}}    // an object below the animator's
//     "calls": [[0.2, "Landing:Play"]]                          // in its clip

#include "engine/content/ComponentTypes.h"

namespace game {

class SoundCue : public engine::Component {
public:
    void Play();

protected:
    std::string sound;  // its bank and its group

    BOOST_DESCRIBE_CLASS(SoundCue, (), (Play), (sound), ())
};

}  // namespace game
