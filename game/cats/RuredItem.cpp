#include "game/cats/RuredItem.h"

#include "game/app/util/Date.h"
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
    if (IsRuredAdventuresItem()) return RuredEventType::RuredAdventures;
    return IsSpecialEventItem() ? RuredEventType::SpecialEvent : RuredEventType::None;
}

bool RuredItem::IsOwned(const RuredItem* item) {
    return item && PlayerKitties::GetCustomRuredAttributes(item->CatId());
}

bool RuredItem::AvailableInStore() const {
    return AvailableInStoreAt(Utils::Date::GetServerTime());
}

bool RuredItem::AvailableInStoreAt(const engine::DateTime& dateTime) const {
    return AvailabilityItem::CheckAvailablitiesAt(availabilityItems, dateTime);
}

bool RuredItem::AddAvailability(std::shared_ptr<AvailabilityItem> availabilityItem) {
    return AvailabilityItem::AddAvailability(availabilityItems, std::move(availabilityItem));
}

}  // namespace game
