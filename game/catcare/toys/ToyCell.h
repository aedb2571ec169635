#pragma once

#include "engine/content/ComponentTypes.h"
#include "engine/core/Action.h"

namespace game {

class ManagedImage;
struct ToyItem;

// A toy of the player's, to be looked at.
class ToyCell : public engine::Component {
public:
    using SelectionDelegate = engine::Action<const ToyItem&>;

    void Configure(const ToyItem& item, SelectionDelegate selected);
    void OnSelection() { selectionDelegate(*toy); }

protected:
    engine::Ref<ManagedImage> itemImage;
    BOOST_DESCRIBE_CLASS(ToyCell, (), (OnSelection), (itemImage), ())

private:
    const ToyItem* toy = nullptr;
    SelectionDelegate selectionDelegate;
};

}  // namespace game
