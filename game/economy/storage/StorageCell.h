#pragma once
// A card of the storage: a thing, and how many of it the player has. A tap says what it is.

#include <functional>

#include "engine/content/ComponentTypes.h"

namespace engine {
class Label;
}

namespace game {

class ManagedImage;
class MaterialItem;

// Something that the player has in stock. Its count is asked for whenever it is shown.
struct StoredThing {
    std::string picture;  // its path
    std::function<int()> count;
    std::string title, info;
};

class StorageCell : public engine::Component {
public:
    void Configure(StoredThing thing);
    void Configure(const MaterialItem& material);
    // Shows how many there are now.
    void Refresh();

    void OnSelection();

protected:
    engine::Ref<ManagedImage> item;
    engine::Ref<engine::Label> amount;
    BOOST_DESCRIBE_CLASS(StorageCell, (), (OnSelection), (item, amount), ())

private:
    StoredThing thing;
};

}  // namespace game
