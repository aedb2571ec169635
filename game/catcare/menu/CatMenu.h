#pragma once
// Opens round the head of a cat when the player taps the cat that the camera looks at: its name, and a button for all
// that can be done with it. After a few seconds it goes by itself.
//
// CatPopups makes it and hangs it over the cat.

#include "engine/content/ComponentTypes.h"
#include "engine/core/PerRun.h"
#include "game/app/attention/Occupation.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/ui/widgets/RuredButton.h"
#include "game/ui/widgets/TapHand.h"

namespace engine {
class Label;
}

namespace game {

class ManagedImage;
class RuredController;

class CatMenu : public engine::Component {
public:
    // For all menus: the introduction clears it while it keeps the map closed.
    struct Allowed {
        bool exploreEnabled = true;
    };
    static inline engine::PerRun<Allowed> allowed;

    // --- Whose menu it is; none while it hangs over nobody

    RuredController* RuredControllerRef() const;
    // As the player's collection has it.
    const CatRecord& Rured();
    // After the cat was given another name.
    void UpdateCatMenuName(const CustomRuredAttributes& kitty);

    // --- What its buttons do. Those that lead elsewhere close it.

    void OnInfoSelected();
    void OnMapSelected();
    // Asks first.
    void OnSwapSelected();
    void OnRemoveHatSelected();
    void OnToySelected();

    // --- For the introduction

    // Leaves only the way to the map, and may point at it.
    void ForceExploration(bool showFTUHand);
    void ReturnToNormal();

    void OnFirstFrame() override;
    void OnAfterFrame() override;
    void OnDisabled() override;

protected:
    engine::Ref<RuredButton> infoButton, mapButton, swapButton, removeHatButton, toyButton;
    engine::Ref<engine::Label> catName;
    engine::Ref<ManagedImage> catImage, hatImage;
    engine::Ref<engine::SceneObject> circle;  // has a place for each button
    engine::Ref<engine::Animator> animator;
    float secondsTillHide = 5;
    float radius = 216;

    BOOST_DESCRIBE_CLASS(CatMenu, (),
                         (OnInfoSelected, OnMapSelected, OnSwapSelected, OnRemoveHatSelected, OnToySelected),
                         (infoButton, mapButton, swapButton, removeHatButton, toyButton, catName, catImage, hatImage,
                          circle, animator, secondsTillHide, radius),
                         ())

private:
    void ShowFace();
    void ConfigureButtons();
    // What a treat does is told where the menu opens, and gives way to it.
    void SetTreatBadgeShown(bool shown) const;
    engine::Task HideLater(float closingDelay);
    engine::Task PointAtMap();
    // Stands flat on the screen, as large as what lies along its edges.
    void FacePlayer();
    // Spreads the buttons that are on evenly over a half circle.
    void SpreadButtons();

    CatRecord rured;
    Occupation choosing{Doing::ChoosingDeed};
    bool spread = false;  // the buttons had their places before
    TapHand tutorialHand;
};

}  // namespace game
