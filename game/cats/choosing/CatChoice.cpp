/*
 * Keeps the choice buttons over the cats from covering each other, finds the cat whose button is
 * nearest to a finger, and passes on the chosen cat. The choices share the list in all, whose
 * first entry lays out the buttons of the others too. Each button is placed relative to its own
 * cat's point on the screen.
 */
#include "game/cats/choosing/CatChoice.h"

#include "engine/interface/Canvas.h"
#include "engine/staging/ScreenPoints.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/cats/choosing/SelectCatPanel.h"
#include "game/house/camera/MasterCamera.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

void CatChoice::OnAfterFrame() {
    if (this != all->front()) return;  // the first one does it for all
    constexpr int rounds = 20;
    struct Place {
        Vector2 cat, middle;  // in pixels of the screen
        float unit;           // how many each unit of the button takes
    };
    std::vector<Place> places;
    for (const CatChoice* choice : *all) {
        const Camera& camera = *choice->Object().Get<Canvas>()->SeenBy();
        const Vector3 place = choice->Object().Position();
        // One unit of the button's width in the world, laid along the camera's right, so that its
        // projection below gives the pixels per unit.
        const Vector3 step = camera.Object().Rotation() * Vector3(glm::length(choice->Object().ToWorld()[0]), 0, 0);
        const Vector2 cat(PointOnScreen(camera, place));
        places.push_back({cat, cat, glm::distance(cat, Vector2(PointOnScreen(camera, place + step)))});
    }
    // Parting one pair can push a button into a third, hence the repeated rounds.
    for (int round = 0; round < rounds; ++round)
        for (size_t i = 0; i < places.size(); ++i)
            for (size_t j = 0; j < i; ++j) {
                Place &one = places[i], &other = places[j];
                const Vector2 way = one.middle - other.middle;
                const float apart = button->Size().x * (one.unit + other.unit) / 2, distance = glm::length(way);
                if (distance >= apart) continue;
                // Each takes half of the overlap: 60 pixels apart where 100 are needed moves both
                // by 20. Buttons on almost the same spot have no usable direction and part
                // sideways.
                const Vector2 push = (distance > 1 ? way / distance : Vector2(1, 0)) * (apart - distance) / 2.f;
                one.middle += push;
                other.middle -= push;
            }
    for (size_t i = 0; i < places.size(); ++i)
        (*all)[i]->button->SetPosition((places[i].middle - places[i].cat) / places[i].unit);
}

// Treats buttons as circles and returns null if none is within reach. Each hit lowers reach to its
// own distance: with a reach of 30, a button missed by 20 rules out a later one missed by 25.
// Inside a button the distance is negative.
RuredController* CatChoice::CatBeside(const Vector2& finger, float reach) {
    const CatChoice* nearest = nullptr;
    for (const CatChoice* choice : *all) {
        const FlatMatrix toScreen = choice->button->ToScreen();
        const Vector2 middle(toScreen * Vector3(choice->button->Size() / 2.f, 1));
        const float radius = choice->button->Size().x / 2 * glm::length(Vector2(toScreen[0]));
        const float missed = glm::distance(finger, middle) - radius;
        if (missed > reach) continue;
        reach = missed;
        nearest = choice;
    }
    return nearest ? nearest->Object().GetInParents<RuredController>(true) : nullptr;
}

void CatChoice::OnChosen() {
    const Ref<RuredController> cat = Object().GetInParents<RuredController>(true);
    if (!cat || !selectedDelegate) return;
    // The tap has been answered with this.
    if (auto* panel = PanelManager::Instance()->GetPanel<SelectCatPanel>()) panel->BlockConfigureTap = true;
    // The delegate hears of the cat before the camera moves to it.
    selectedDelegate.RunOnce(cat.Get());
    if (MasterCamera* camera = MasterCamera::Instance()) camera->EnterRuredCam(cat.Get());
}

}  // namespace game
