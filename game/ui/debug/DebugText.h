#pragma once
// Says which build this is, and how many frames it plays in a second. Players don't see it.

#include "engine/interface/Label.h"

namespace game {

class DebugText : public engine::Component {
public:
    void OnCreated() override;
    void OnFirstFrame() override;
    void OnFrame() override;

protected:
    engine::Ref<engine::Label> debugBuild, debugFPS;
    float updateInterval = 0.5f;  // seconds

    BOOST_DESCRIBE_CLASS(DebugText, (), (), (debugBuild, debugFPS, updateInterval), ())

private:
    float accum = 0, timeleft = 0;  // the rates of all frames, and seconds, until the next update
    int frames = 0;
};

}  // namespace game
