#pragma once
// A map over which the story can lead the player: it locks all but one thing to touch, and points at that.

#include "game/ui/panels/Panel.h"
#include "game/ui/widgets/RuredButton.h"
#include "game/ui/widgets/TapHand.h"

namespace game {

class LocationItem;
class MapManager;

class GuidedMap : public Panel {
public:
    // --- Each locks all but what it names, until ReturnToNormal.

    void LockAll(bool excludeMysteryIsland);
    void ForceTapLocation(const LocationItem* place);
    void ForceVisit();
    void ForceRush();
    void ReturnToNormal();
    // The way home is among what they lock.
    bool IsLed() const { return !homeButton->Interactable(); }
    // The story hasn't found the island yet, or whoever went there now would not come back.
    bool IslandIsLocked() const {
        return !IslandIsOpen() || (!returnToMapButton->Interactable() && !mysteryIslandButton->Interactable());
    }

    // Shows how to bring a cat home, and locks nothing.
    void SoftRush(const LocationItem* place);
    // As if the player tapped on the place.
    void ForceZoomedView(const LocationItem* place);
    void KillHand() { tutorialHand.Remove(); }

    game::MapManager* MapManager() const;
    RuredButton* MysteryIslandButton() const { return mysteryIslandButton.Get(); }
    // Shows that of the town, or that of the island in the mist: the one on which a place lies.
    virtual void ShowIslandOf(const LocationItem& place) = 0;

protected:
    // Also as a story leads there.
    static bool IslandIsOpen();
    void PointAtVisitButton();

    engine::Ref<RuredButton> homeButton, returnToMapButton, mysteryIslandButton, visitButton;
    BOOST_DESCRIBE_CLASS(GuidedMap, (Panel), (), (homeButton, returnToMapButton, mysteryIslandButton, visitButton), ())

private:
    // What stays open: the button that sends cats, and the one to the island.
    void Lock(std::string_view why, bool visit, bool island = false);
    void ShowMapOf(int place);

    TapHand tutorialHand;
};

}  // namespace game
