#pragma once
// A location, who is away there, and a button that brings all of them home at once.

#include "engine/core/Action.h"
#include "game/exploration/trips/ExploringRuredButton.h"

namespace game {

class ReturningCatsCell : public engine::Component {
public:
    // The action runs when cats have come home: time to make the row anew.
    void ConfigureWithLocation(const LocationItem& place, engine::Action<> whenChanged);
    // Takes what the button says: the price falls while the player looks at it.
    void OnRushAll();

    // Each cat costs at least a gem.
    static int RushCostOf(const std::vector<CatRecord>& cats);

    void OnFrame() override { ShowCost(); }

protected:
    std::string exploringRuredPrefab;  // a template
    engine::Ref<engine::SceneObject> container;
    engine::Ref<ManagedImage> locationIcon;
    engine::Ref<engine::Label> locationName, gemCost;
    engine::Ref<RuredButton> rushAllButton;

    BOOST_DESCRIBE_CLASS(ReturningCatsCell, (), (OnRushAll),
                         (exploringRuredPrefab, container, locationIcon, locationName, gemCost, rushAllButton), ())

private:
    void ShowCost();
    void OnCatReturned(const CatRecord& cat);

    std::vector<CatRecord> kitties;
    int shownCost = 0;
    engine::Action<> changed;
};

}  // namespace game
