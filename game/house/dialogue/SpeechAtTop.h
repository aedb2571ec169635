#pragma once
// On a panel that has at its foot what is spoken about: whoever speaks over it stands at its top.

#include "engine/content/ComponentTypes.h"

namespace game {

class SpeechAtTop : public engine::Component {
    BOOST_DESCRIBE_CLASS(SpeechAtTop, (), (), (), ())
};

}  // namespace game
