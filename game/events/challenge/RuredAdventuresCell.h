#pragma once
// A place on the weekly ranking: who has it, with how much, and the present that it would bring.

#include "engine/interface/Box.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "engine/interface/Skin.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

class RuredAdventuresCell : public engine::Component {
public:
    // Places count from 1. The name stands as somebody typed it.
    void Configure(int position, const std::string& name, long score);
    // 0 for a cell that shows nobody.
    int Position() const { return place; }
    // It shows nobody, or not any longer.
    void Forget() { place = 0; }

    void SpriteCleanUp() { profileImage->SetSpriteAsTransparent(); }
    void OnDestroyed() override { SpriteCleanUp(); }

protected:
    engine::Ref<engine::Skin> background, profileFrame;
    engine::Ref<engine::Image> positionBadge, collectionIcon;
    engine::Ref<engine::Label> position, playerName, collectionCount, ribbons;
    engine::Ref<ManagedImage> profileImage, presentImage;
    engine::Ref<engine::Box> collection;  // both that belong to what was collected
    bool isPlayer = false;
    BOOST_DESCRIBE_CLASS(RuredAdventuresCell, (), (),
                         (background, profileFrame, positionBadge, collectionIcon, position, playerName,
                          collectionCount, ribbons, profileImage, presentImage, collection, isPlayer),
                         (place))

private:
    // In a narrow row what was collected stands below the name.
    void Arrange();

    int place = 0;
};

}  // namespace game
