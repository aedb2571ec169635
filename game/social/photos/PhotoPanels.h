#pragma once
// Tells those who ask for photos that they can be taken here.

#include "engine/content/ComponentTypes.h"

namespace game {

class PhotoPanels : public engine::Component {
public:
    void OnCreated() override;

    BOOST_DESCRIBE_CLASS(PhotoPanels, (), (), (), ())
};

}  // namespace game
