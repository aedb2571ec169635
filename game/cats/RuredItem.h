#pragma once
// A cat of the catalogue: one with a name and a look of its own, to be found, bought or won. Entries last for the
// whole run, so everybody may keep pointers to them. Nobody changes what the player's cats begin with.

#include "game/cats/CustomRuredAttributes.h"
#include "game/economy/availability/iAvailabilityItemChecking.h"

namespace game {

class RuredItem : public iAvailabilityItemChecking {
public:
    enum class RuredEventType { None, SpecialEvent, RuredAdventures };
    BOOST_DESCRIBE_NESTED_ENUM(RuredEventType, None, SpecialEvent, RuredAdventures)

    static constexpr auto required = {"attributes"};

    const CatRecord& Attributes() const { return attributes; }
    const std::string& CatId() const { return attributes->catId; }
    // Names its model. No cat has one, so each looks as its attributes say.
    const std::string& RigId() const { return rigId; }
    std::string GetSpriteResourcePath(bool thumbnail) const { return attributes->GetSpriteResourcePath(thumbnail); }

    // What it says when the player meets it.
    std::string IntroductionTerm() const;
    std::string Introduction() const;
    std::string PopupDescription() const;  // on offers

    // What it earns more than other cats, in percent.
    int Multiplier() const { return multiplier; }

    bool Purchasable() const { return purchasable; }
    RuredEventType RuredType() const;
    bool IsSpecialEventItem() const { return !specialEventId.empty(); }
    const std::string& SpecialEventId() const { return specialEventId; }
    bool IsGiftBoxItem() const { return giftBoxItem; }  // comes from an event's gift box
    bool IsRuredAdventuresItem() const { return attributes->isRuredAdventuresCat; }

    // Whether the player has this cat; false for none.
    static bool IsOwned(const RuredItem* item);

    BOOST_DESCRIBE_CLASS(RuredItem, (iAvailabilityItemChecking),
                         (attributes, rigId, multiplier, purchasable, specialEventId, giftBoxItem), (), ())

private:
    CatRecord attributes;
    std::string rigId;
    int multiplier = 0;
    bool purchasable = false;
    std::string specialEventId;
    bool giftBoxItem = false;
};

}  // namespace game
