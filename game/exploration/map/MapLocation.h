#pragma once
// A place on the map: its landmark, its name, and the cats that are away there. A closed place lies in the dusk, with
// the level that opens it. A tap opens its card.

#include "engine/animation/Animator.h"
#include "engine/interface/Label.h"
#include "game/exploration/LocationItem.h"
#include "game/exploration/map/MapRuredIcon.h"
#include "game/ui/pictures/ManagedImage.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

class MapLocation : public engine::Component {
public:
    // Which place it is, and the folder of its pictures. Once, before it is seen.
    void SetLocation(const game::LocationItem& item, std::string pictures);

    const game::LocationItem& LocationItem() const { return *locationItem; }
    RuredButton* LocationButton() const { return locationButton.Get(); }
    MapRuredIcon* RuredIcon() const { return ruredIcon.Get(); }
    const std::vector<CatRecord>& KittiesAtLocation() const { return kittiesAtLocation; }
    bool IsUnlocked() const { return isUnlocked; }

    // --- Bringing it up to date

    // All of it, when the map appears and when cats leave or come home.
    void ConfigureLocation();
    void SetLocationKitties();
    // Whether it is open.
    void UnlockDetails();

    // --- A tap

    void OnTap();
    void IconTapped();
    void IslandTapped();

    // --- For the story

    void SetInteractable(bool to);
    void SetPulsing(bool to) { storyPulse = to; }
    // A tap opens the card with pulsing buttons that bring cats home.
    void ForceRush(bool pulse) { forceRush = pulse; }
    void SoftRush(bool pulse) { softRush = pulse; }

    void OnEnabled() override { ConfigureLocation(); }
    void OnFrame() override;
    void OnDisabled() override;

protected:
    engine::Ref<RuredButton> locationButton, nameButton;
    engine::Ref<engine::Label> locationName, levelTag;
    engine::Ref<ManagedImage> zoneImage, dusk;
    engine::Ref<engine::SceneObject> lightRays, fireflies;
    engine::Ref<MapRuredIcon> ruredIcon;

    BOOST_DESCRIBE_CLASS(MapLocation, (), (OnTap),
                         (locationButton, nameButton, locationName, levelTag, zoneImage, dusk, lightRays, fireflies,
                          ruredIcon),
                         (isUnlocked, isNew))

private:
    void ShowPictures(bool opensNow);

    const game::LocationItem* locationItem = nullptr;
    std::string pictures;
    std::vector<CatRecord> kittiesAtLocation;
    double nextUpdateCheck = 0;
    bool isUnlocked = false;
    bool isNew = false;  // open, and not seen so before
    bool storyPulse = false, forceRush = false, softRush = false;
};

}  // namespace game
