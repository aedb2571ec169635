#pragma once
// Lets a thing swing to and fro about its place for as long as it is there: a balloon, a tail, a sign on a chain.

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"

namespace game {

class Sway : public engine::Component {
public:
    void OnCreated() override;
    void OnFrame() override;

protected:
    engine::Vector3 shift{0, 0, 0}, turn{0, 0, 0};  // how far it goes to each side; the turn in degrees
    float seconds = 3;                              // from one side to the other and back
    float start = 0;                                // at which part of that it begins
    BOOST_DESCRIBE_CLASS(Sway, (), (), (shift, turn, seconds, start), ())

private:
    engine::Vector3 place{0, 0, 0};
    engine::Quaternion rotation{1, 0, 0, 0};
};

}  // namespace game
