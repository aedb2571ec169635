#pragma once

#include "game/exploration/LocationItem.h"

namespace game {

// An area of the island in the mist. It takes one cat at a time, which brings a chest. Then the area is closed until
// the next round of chests.
class IslandLocationItem : public LocationItem {
public:
    int MostCats() const override { return 1; }
    int GetRandomVisitTime() const override;

    BOOST_DESCRIBE_CLASS(IslandLocationItem, (LocationItem), (), (), ())
};

}  // namespace game
