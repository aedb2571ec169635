#pragma once
// One of the things that an event had to offer. It lies in the dark until it is told that the player got it.

#include "engine/content/ComponentTypes.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

class SpecialEventReward;

class EventEndedItemsCell : public engine::Component {
public:
    // False for a reward without a picture.
    bool ConfigureCell(const SpecialEventReward* eventReward);
    // Whether the player got it.
    bool RevealIfCollected();
    void RevealCell();

protected:
    engine::Ref<ManagedImage> item;
    BOOST_DESCRIBE_CLASS(EventEndedItemsCell, (), (), (item), ())

private:
    const SpecialEventReward* reward = nullptr;
};

}  // namespace game
