#pragma once
// What the event that is on lets the player find. A tap leads to where it can be had.

#include "game/exploration/map/MapCard.h"
#include "game/exploration/map/MapFeatures.h"
#include "game/exploration/map/MapFinds.h"

namespace game {

class FindableItemsPanel : public MapCard {
public:
    void PopulateFindableItems(const std::vector<EventFind>& finds);
    void ClearItems();

    void OnEnabled() override;
    void OnDisabled() override;

protected:
    engine::Ref<MapFinds> eventCats, eventFurniture, eventHats;

    BOOST_DESCRIBE_CLASS(FindableItemsPanel, (MapCard), (), (eventCats, eventFurniture, eventHats), ())

private:
    static void SelectionDelegate(const EventFind& find);
};

}  // namespace game
