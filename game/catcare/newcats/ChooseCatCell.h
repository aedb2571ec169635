#pragma once

#include "game/cats/CustomRuredAttributes.h"
#include "game/ui/pictures/ManagedImage.h"

namespace engine {
class Label;
class Skin;
}  // namespace engine

namespace game {

class RuredButton;

// One of the cats that the player can adopt: its picture, its name and what it is like.
class ChooseCatCell : public engine::Component {
public:
    using AdoptDelegate = engine::Action<int>;

    // The action learns which one it was.
    void Configure(int index, const CatRecord& kitty, AdoptDelegate whenAdopted);
    void OnAdopt() { adoptDelegate(index); }

    RuredButton* AdoptButton() const { return adoptButton.Get(); }

protected:
    engine::Ref<engine::Label> catName, catPersonality;
    engine::Ref<ManagedImage> catImage;
    engine::Ref<engine::Skin> backgroundImage;
    engine::Ref<RuredButton> adoptButton;
    BOOST_DESCRIBE_CLASS(ChooseCatCell, (), (OnAdopt),
                         (catName, catPersonality, catImage, backgroundImage, adoptButton), ())

private:
    int index = 0;
    AdoptDelegate adoptDelegate;
};

}  // namespace game
