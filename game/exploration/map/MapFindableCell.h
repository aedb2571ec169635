#pragma once
// Something that can be found: its picture, or the shape of it alone as long as the player doesn't have it.

#include "engine/core/Action.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

class MapFindableCell : public engine::Component {
public:
    using SelectionDelegate = engine::Action<>;

    void Configure(ManagedSprite::ParameterWrapper sprite, bool found);

    // What a tap on it does.
    void SetSelectionDelegate(SelectionDelegate delegate) { selectionDelegate = std::move(delegate); }
    void OnSelect() { selectionDelegate(); }

protected:
    engine::Ref<ManagedImage> picture;

    BOOST_DESCRIBE_CLASS(MapFindableCell, (), (OnSelect), (picture), ())

private:
    SelectionDelegate selectionDelegate;
};

}  // namespace game
