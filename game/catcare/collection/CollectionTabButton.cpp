/*
 * Shows a rarity's name and badge on a tab of the book, with rays of light for heroes.
 */
#include "game/catcare/collection/CollectionTabButton.h"

#include "game/cats/CatPictures.h"

namespace game {

REGISTER_COMPONENT(CollectionTabButton)

void CollectionTabButton::ConfigureTab(game::Rarity newRarity, bool isComingSoon) {
    rarity = newRarity;
    comingSoon = isComingSoon;
    rarityLabel->SetText(RarityName(rarity));
    rarityBadge->SetSprite(GetParameterWrapper(rarity));
    lightRays->SetActive(rarity == game::Rarity::Hero);
    comingSoonImage->SetActive(comingSoon);
}

void CollectionTabButton::Select(bool selected) {
    SelectableButton::Select(selected);
    // The chosen tab can't be pressed again, so its tiles aren't rebuilt for nothing.
    SetInteractableSilently(!selected);
}

}  // namespace game
