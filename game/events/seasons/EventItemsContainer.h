#pragma once
// What cats can find for an event at one place of the map.

#include "game/events/seasons/SpecialEvent.h"

namespace game {

class EventItemsContainer : public engine::Component {
public:
    // Hides where there is nothing.
    void ConfigureWithItems(const SpecialEvent* event, const LocationItem* location);
    void ClearItems();

    void OnDisabled() override { ClearItems(); }

protected:
    engine::Ref<engine::SceneObject> contentParent;
    std::string findableCellPrefab;
    BOOST_DESCRIBE_CLASS(EventItemsContainer, (), (), (contentParent, findableCellPrefab), ())
};

}  // namespace game
