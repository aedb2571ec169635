#pragma once
// The card of a place: its scenery with the cats that are away there, who lives there, what can be found, and the
// button that sends cats. It opens above the map, and stays open while a shop or a choice of cats covers the map.

#include <functional>

#include "game/exploration/map/MapCard.h"
#include "game/exploration/map/MapFinds.h"
#include "game/exploration/map/MapRuredIcon.h"

namespace game {

class LocationItem;
class MapLocation;

class MapZoomedView : public MapCard {
public:
    // Hears whether it is shown.
    using ZoomedViewDelete = std::function<void(bool shown)>;

    void ConfigureLocation(MapLocation* location, bool pulseRush);
    MapLocation* CurrentLocation() const { return currentLocation.Get(); }

    // --- Sending cats

    void VisitButtonPressed();
    // Who may be chosen for a trip.
    static bool CatSelectValidation(const CatRecord& kitty);
    // Nobody, or nothing when the player has changed his mind.
    void OnCatSelectionMade(const std::optional<std::vector<CatRecord>>& kitties);

    // --- Closing

    // Unless the story keeps it open.
    void ClosePanel();
    void Forget() override;
    void ClearIcons();

    // --- For the story

    MapRuredIcon* GetFirstIcon() const { return ruredIcons.empty() ? nullptr : ruredIcons.front().Get(); }
    // It can't be closed.
    void SetLockView(bool to);
    void SetVisitButtonLocked(bool locked);
    bool VisitButtonLocked() const { return lockVisitButton; }
    bool FtuMode = false;  // one cat for each trip
    // It is open already when the story wants a cat to hurry.
    void PulseRush();
    void SetZoomedViewDelegate(ZoomedViewDelete delegate) { zoomedViewDelegate = std::move(delegate); }

    // Somebody who lives at a place says what there is to know about it.
    static void Introduce(const LocationItem& place);

    void OnEnabled() override;
    void OnDisabled() override;

protected:
    std::string ruredIconPrefab;  // a template
    std::vector<engine::Ref<engine::SceneObject>> ruredAnchors;
    engine::Ref<ManagedImage> locationImage, locationIcon, characterImage;
    engine::Ref<engine::Label> locationTitle, characterName, locationFullText, levelLockedIndicator;
    engine::Ref<RuredButton> visitButton, closeButton;
    engine::Ref<MapFinds> rareCats, furniture, hats, chests;
    engine::Ref<engine::SceneObject> lightRays;

    BOOST_DESCRIBE_CLASS(MapZoomedView, (MapCard), (VisitButtonPressed, ClosePanel),
                         (ruredIconPrefab, ruredAnchors, locationImage, locationIcon, characterImage, locationTitle,
                          characterName, locationFullText, levelLockedIndicator, visitButton, closeButton, rareCats,
                          furniture, hats, chests, lightRays),
                         (lockView))

private:
    void AddIcons();
    void ShowFinds();
    void ShowCharacter();
    void ConfigureVisitButton();
    void TryIntroducingLocation();
    bool IsIsland() const;
    // For so many more cats.
    int FreePlaces() const;
    void Clear();

    engine::Ref<MapLocation> currentLocation;
    std::vector<engine::Ref<MapRuredIcon>> ruredIcons;
    bool pulsesRush = false;    // the buttons that bring cats home
    bool isConfigured = false;  // since it was last seen
    bool lockView = false, lockVisitButton = false;
    ZoomedViewDelete zoomedViewDelegate;
};

}  // namespace game
