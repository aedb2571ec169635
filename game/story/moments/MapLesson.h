#pragma once
// What steps about exploring share: the HUD's way to the map may be the only one, and on the map the story leads.

#include "game/story/StoryMoment.h"
#include "game/story/hands/PawManager.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

class LocationItem;
class LuresPanel;
class MapPanel;
class MapZoomedView;
class RoomManager;
class RuredController;

class MapLesson : public StoryMoment {
protected:
    // None in a scene without them.
    static MapPanel* Map();
    static LuresPanel* Lures();
    static MapZoomedView* Card();  // of the place that the player looks at
    static const LocationItem* FindPlace(const std::string& id);

    // Only the way to the map is open, and a paw shows it. Whoever chooses a room for what has just come home, or meets
    // somebody, does that first.
    void ForceMapButton();
    // The inventory, which the HUD opens and locks with its buttons, stays as it was.
    static void UnlockOnly(const std::vector<HUDPanel::Buttons>& buttons);
    static void HideMap();
    // Also one of those panels that are made anew for each thing they show.
    template <class T>
    static bool IsAnyOpen() {
        return std::ranges::any_of(PanelManager::Instance()->ActivePanels(), [](const engine::Ref<Panel>& panel) {
            return panel && panel->Object().template Get<T>();
        });
    }
    static void LockVisitButton(bool lock);
    static void LockHardwarePurchase();

    // The player can't leave a map over which the story leads. But whoever comes home closes it, and so does what needs
    // the house: then it opens again when he has nothing else to do. Called whenever a panel has gone.
    void ReturnToMap();
    // Whether that is still so.
    virtual bool NeedsMap() const;
    // It is back.
    virtual void LeadOverMap() {}

    // Cats come home while nothing else goes on, which the open map keeps them from. A lesson that waits there for a
    // cat lets them in all the same: also who has come while another screen lay over the map.
    void LetInWhoIsBack(bool on);

    // --- What it may hear of. Nothing until it listens.

    void ListenToPanels(bool on);
    void ListenToHiddenPanels();
    virtual void OnPanelShown(Panel&) {}
    virtual void OnPanelHidden(Panel&) {}
    void ListenToCard(bool on);
    virtual void OnCard(bool /*shown*/) {}

    // The first cat of a room that isn't one of the story's; none where there is none.
    static RuredController* FindCommonCat(const RoomManager* room);

    engine::Ref<TutorialHand> tutorialHand;

    BOOST_DESCRIBE_CLASS(MapLesson, (StoryMoment), (), (), ())

private:
    engine::Task LightMapButton();
    engine::Task OpenMapAgain();
    static engine::Task WatchDoor();
    engine::TaskHandle leading, door;
};

}  // namespace game
