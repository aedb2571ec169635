/*
 * Builds text keys and picture paths from a card's category and type, and matches cards with the
 * traits of cats.
 */
#include "game/events/cards/RuredCard.h"

#include "engine/core/Contains.h"
#include "engine/data/Format.h"
#include "game/ui/panels/Translation.h"

namespace game {

using engine::Format;

std::string RuredCard::DisplayName() const {
    return Translation::Get(Format("Cats/{0}/{1}", category, type));
}

std::string RuredCard::SpriteResourcePath() const {
    return Format("RuredCards/{0}/{1}", category, type);
}

std::string RuredCard::OverlayResourcePath(RuredCardCategory category) {
    return Format("RuredCards/Overlays/Card_{0}", category);
}

bool CardCategory::Fits(const RuredCard& card, const std::string& trait) const {
    // The first entry of the card's type decides; with none, nothing fits. The card's category
    // isn't compared, so the caller must choose the right CardCategory.
    const auto found = std::ranges::find(cardTraits, card.type, &Traits::type);
    return found != cardTraits.end() && engine::Contains(found->traits, trait);
}

}  // namespace game
