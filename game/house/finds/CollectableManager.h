#pragma once
// Knows all things of one kind that the player can find, and which were found.

#include <string_view>

#include "engine/content/ComponentTypes.h"
#include "game/house/finds/CollectableItem.h"

namespace game {

class CollectableManager : public engine::Component {
public:
    // In the order of the catalogue.
    const std::vector<const CollectableItem*>& Items() const { return items; }
    // None for an unknown id.
    const CollectableItem* GetCollectableWithID(std::string_view id) const;

    // The ids of what was found, in the order in which it was; none without a player.
    virtual game::Inventory<std::string>* Inventory() const = 0;
    // The same, or all there are while everything counts as found.
    std::vector<std::string> GetCollectedIDs() const;

    // For testers: everything counts as found.
    bool DebugUnlockAll = false;

    BOOST_DESCRIBE_CLASS(CollectableManager, (), (DebugUnlockAll), (), ())

protected:
    template <class Item>
    void List(const std::vector<Item>& catalogue) {
        for (const Item& item : catalogue) items.push_back(&item);
    }
    // Lets engineers switch DebugUnlockAll.
    void JoinDebugMenu(std::string_view id, std::string_view label);

private:
    std::vector<const CollectableItem*> items;
};

}  // namespace game
