#pragma once
// Shows the picture of a path, such as "Presents/present lid", for as long as it is seen. It takes no memory otherwise.

#include "game/ui/pictures/ManagedImage.h"

namespace game {

class ResourceImage : public ManagedImage {
public:
    void OnEnabled() override;
    void OnDisabled() override;

protected:
    std::string path;

    BOOST_DESCRIBE_CLASS(ResourceImage, (ManagedImage), (), (path), ())
};

}  // namespace game
