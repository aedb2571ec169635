#pragma once
// The keepsake of a room: it waits there in a suitcase until the player finds it.

#include "engine/content/ComponentTypes.h"

namespace game {

class CollectableItem;
class Suitcase;

class RoomKeepsake : public engine::Component {
public:
    // None without one, or outside the house.
    const CollectableItem* Keepsake() const;
    bool IsToBeFound() const;

    // Where the suitcase stands.
    engine::SceneObject* Anchor() const { return keepsakeAnchor.Get(); }
    // None once it was opened.
    game::Suitcase* Suitcase() const { return suitcase.Get(); }
    // Puts up the closed suitcase, unless the keepsake was found.
    void Check();
    // In place of the one before.
    game::Suitcase& AddSuitcase(bool isOpen, const CollectableItem* inside);

protected:
    std::string keepsake;  // its id
    engine::Ref<engine::SceneObject> keepsakeAnchor;
    BOOST_DESCRIBE_CLASS(RoomKeepsake, (), (), (keepsake, keepsakeAnchor), ())

private:
    engine::Ref<game::Suitcase> suitcase;
};

}  // namespace game
