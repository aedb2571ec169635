#pragma once
// A dear old thing that waits in the suitcase of a room.

#include "game/house/finds/CollectableItem.h"

namespace game {

class KeepsakeItem : public CollectableItem {
public:
    std::string ResourceLocation() const override { return "Keepsakes/"; }

    BOOST_DESCRIBE_CLASS(KeepsakeItem, (CollectableItem), (), (), ())

protected:
    const CollectableManager* Manager() const override;
    Inventory<std::string>* Found() const override;
};

}  // namespace game
