#pragma once
// What lies on one field of the lucky wheel.

#include "game/events/presents/Gift.h"
#include "game/ui/pictures/ManagedImage.h"

namespace engine {
class Label;
}

namespace game {

class LuckySpinSegment : public engine::Component {
public:
    void Configure(const Gift& reward);
    // The number beside its picture; none for a cat or a piece of furniture.
    static std::string GetItemAmount(const Gift& reward);

protected:
    engine::Ref<ManagedImage> itemImage;
    engine::Ref<engine::Label> itemAmount;
    BOOST_DESCRIBE_CLASS(LuckySpinSegment, (), (), (itemImage, itemAmount), ())
};

}  // namespace game
