#include "game/house/hud/MakesWayForCat.h"

#include "engine/animation/Tweens.h"
#include "engine/animation/WidgetTweens.h"
#include "game/app/attention/Occupation.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/hud/HudFeatures.h"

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
    const auto& pawPointsInto = hudFeatures->pawPointsInto;
    SetAway(CatHasStage() && !(pawPointsInto && pawPointsInto(Object())));
}

void MakesWayForCat::SetAway(bool to) {
    if (std::exchange(isAway, to) == to) return;
    constexpr Vector2 below{0, -60};
    Group& group = *Object().Get<Group>();
    Box& box = *Object().Get<Box>();
    Tweens::Stop(group);
    Tweens::Stop(box);
    group.SetTouchable(!to);
    FadeTo(group, to ? 0 : 1, 0.2f).InRealTime();
    MoveTo(box, to ? below : Vector2(0), to ? 0.2f : 0.3f).Ease(to ? Ease::InQuad : Ease::OutBack).InRealTime();
}

REGISTER_COMPONENT(MakesWayForCat)

}  // namespace game
