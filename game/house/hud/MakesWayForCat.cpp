/*
 * Works out two states in each frame, whether a cat has the stage and whether there is nothing to
 * show, and acts only when one of them has changed. A change first stops the running tweens; then
 * emptiness sets the opacity to 0 at once, while otherwise the group fades and the box slides, out
 * or in. Touch depends on the cat alone.
 */
#include "game/house/hud/MakesWayForCat.h"

#include "engine/animation/Tweens.h"
#include "engine/animation/WidgetTweens.h"
#include "game/app/attention/Occupation.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/hud/HudFeatures.h"
#include "game/house/placement/ReturnToShelf.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

using namespace engine;

bool MakesWayForCat::CatHasStage() {
    const RuredController* cat = MasterCamera::ShowsCat() ? MasterCamera::Instance()->CurrentRuredCamRured() : nullptr;
    if (!cat) return false;
    const CurrentActions action = cat->CurrentAction();
    return Occupation::Is(Doing::ChoosingDeed) || Occupation::Is(Doing::MeetingCat) ||
           action == CurrentActions::WalkingToTreat || action == CurrentActions::RunningTreatAnim;
}

void MakesWayForCat::OnFrame() {
    constexpr float moment = 0.25f;
    const auto& pawPointsInto = hudFeatures->pawPointsInto;
    // The exchange stores the new state and gives back the old one, so a tween starts once per
    // change and not again in each frame.
    const bool wasAway = std::exchange(isAway, CatHasStage() && !(pawPointsInto && pawPointsInto(Object())));
    const bool wasEmpty = std::exchange(isEmpty, !Object().GetInChildren<RuredButton>() || ReturnsToShelf());
    if (wasAway == isAway && wasEmpty == isEmpty) return;
    Group& group = *Object().Get<Group>();
    Tweens::Stop(group);
    Tweens::Stop(*Object().Get<Box>());
    group.SetTouchable(!isAway);
    if (isEmpty) return group.SetOpacity(0);
    // What was empty waits 0.25 before it comes back; after a cat it comes back at once.
    isAway ? MakeWay() : Show(wasEmpty ? moment : 0);
}

void MakesWayForCat::Show(float after) {
    FadeTo(*Object().Get<Group>(), 1, 0.2f).InRealTime().After(after);
    MoveTo(*Object().Get<Box>(), {0, 0}, 0.3f).Ease(Ease::OutBack).InRealTime().After(after);
}

void MakesWayForCat::MakeWay() {
    FadeTo(*Object().Get<Group>(), 0, 0.2f).InRealTime();
    MoveTo(*Object().Get<Box>(), {0, -60}, 0.2f).Ease(Ease::InQuad).InRealTime();
}

REGISTER_COMPONENT(MakesWayForCat)

}  // namespace game
