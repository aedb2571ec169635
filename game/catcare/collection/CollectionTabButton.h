#pragma once
// A register at the side of the book of cats: one for each rarity. That of the heroes shines.

#include "game/cats/Rarity.h"
#include "game/ui/pictures/ManagedImage.h"
#include "game/ui/store/SelectableButton.h"

namespace game {

class CollectionTabButton : public SelectableButton {
public:
    // One that is still to come can't be opened; there is none today.
    void ConfigureTab(Rarity newRarity, bool isComingSoon);
    game::Rarity Rarity() const { return rarity; }
    bool IsComingSoon() const { return comingSoon; }

    // The open one answers no finger.
    void Select(bool selected) override;

protected:
    engine::Ref<engine::Label> rarityLabel;
    engine::Ref<ManagedImage> rarityBadge;
    engine::Ref<engine::SceneObject> lightRays, comingSoonImage;
    BOOST_DESCRIBE_CLASS(CollectionTabButton, (SelectableButton), (),
                         (rarityLabel, rarityBadge, lightRays, comingSoonImage), ())

private:
    game::Rarity rarity = game::Rarity::Common;
    bool comingSoon = false;
};

}  // namespace game
