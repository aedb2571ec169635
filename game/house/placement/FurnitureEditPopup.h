#pragma once
// Floats over a piece of furniture that a finger holds, and fills until the player can furnish the room.

#include "engine/interface/Image.h"

namespace game {

class FurnitureItem;

class FurnitureEditPopup : public engine::Component {
public:
    static constexpr auto needs = {"fill"};

    void ShowAbove(const FurnitureItem& item);
    // From 0 to 1.
    void SetFill(float amount) { fill->SetAmount(amount); }

protected:
    engine::Ref<engine::Image> fill;
    BOOST_DESCRIBE_CLASS(FurnitureEditPopup, (), (), (fill), ())
};

}  // namespace game
