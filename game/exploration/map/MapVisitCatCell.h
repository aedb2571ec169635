#pragma once

#include "engine/interface/Label.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

// The cat that was chosen before the map opened, and is about to explore one of its places.
class MapVisitCatCell : public engine::Component {
public:
    // Nobody leaves it empty.
    void SetCat(CatRecord cat);

    void OnEnabled() override { SetCat(rured); }
    void OnDisabled() override { catImage->SetSpriteAsTransparent(); }

protected:
    engine::Ref<ManagedImage> catImage;
    engine::Ref<engine::Label> catName;

    BOOST_DESCRIBE_CLASS(MapVisitCatCell, (), (), (catImage, catName), ())

private:
    CatRecord rured;
};

}  // namespace game
