#pragma once
// What is heard as rewards arrive where they are counted. Of many, some are.

#include "engine/content/ComponentTypes.h"

namespace game {

class ArrivalSound : public engine::Component {
public:
    void Play();

protected:
    std::string sound;  // a group of "Sounds"; empty for silence
    BOOST_DESCRIBE_CLASS(ArrivalSound, (), (), (sound), ())
};

}  // namespace game
