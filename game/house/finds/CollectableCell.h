#pragma once
// A place in the album of finds: shows a thing once it was found.

#include "engine/core/Action.h"
#include "game/ui/widgets/RuredButton.h"

namespace engine {
class Label;
class Skin;
}  // namespace engine

namespace game {

class CollectableItem;
class ManagedImage;

class CollectableCell : public engine::Component {
public:
    using SelectionDelegate = engine::Action<const CollectableItem*>;

    // Without a thing, and for one that wasn't found, it stays as its template shows it. `place` is that of the thing
    // in its catalogue, which decides on its colour.
    void Configure(const CollectableItem* collectable, size_t place, SelectionDelegate selection);

    void Select() { selectionDelegate(collectable); }
    void PulseButton(bool pulse) { button->SetPulsing(pulse); }

protected:
    engine::Ref<ManagedImage> collectableImage;
    engine::Ref<engine::Label> displayName;
    engine::Ref<engine::SceneObject> found;  // is seen until it was
    engine::Ref<RuredButton> button;
    engine::Ref<engine::Skin> tile;
    BOOST_DESCRIBE_CLASS(CollectableCell, (), (Select), (collectableImage, displayName, found, button, tile), ())

private:
    const CollectableItem* collectable = nullptr;
    SelectionDelegate selectionDelegate;
};

}  // namespace game
