/*
 * Builds the translation terms of a catalogue cat from its id, and derives its event kind and
 * whether the player owns it.
 */
#include "game/cats/RuredItem.h"

#include "game/cats/PlayerKitties.h"
#include "game/ui/panels/Translation.h"

namespace game {

std::string RuredItem::IntroductionTerm() const {
    return Translation::MakeTerm("Cats/{0}/Introduction", {CatId()});
}

std::string RuredItem::Introduction() const {
    return Translation::Get(IntroductionTerm());
}

std::string RuredItem::PopupDescription() const {
    return Translation::Get("Cats/{0}/Offer", {CatId()});
}

RuredItem::RuredEventType RuredItem::RuredType() const {
    // The weekly challenge goes first: a cat that also has a special event's id still counts as
    // RuredAdventures.
    if (IsRuredAdventuresItem()) return RuredEventType::RuredAdventures;
    return IsSpecialEventItem() ? RuredEventType::SpecialEvent : RuredEventType::None;
}

bool RuredItem::IsOwned(const RuredItem* item) {
    return item && PlayerKitties::GetCustomRuredAttributes(item->CatId());
}

}  // namespace game
