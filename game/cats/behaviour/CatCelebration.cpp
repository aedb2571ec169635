/*
 * Gives a cat a spot to celebrate on, plays the celebration there and sends the cat on afterwards.
 * StartCelebration makes that spot where the cat is and passes it on to GoTo by way of
 * MoveToCelebrate. Perform brings the cat to the spot in `waiting`, and CelebrateAnimCompleted,
 * which the animator's hook calls, cleans up and lets it walk ahead.
 */
#include "game/cats/behaviour/CatCelebration.h"

#include "engine/animation/Animator.h"
#include "engine/content/Templates.h"
#include "engine/core/Random.h"
#include "game/cats/behaviour/CatScenes.h"
#include "game/cats/behaviour/CatSounds.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"

namespace game {

using namespace engine;

CatCelebration::CatCelebration(RuredController& cat)
    : OwnScene(cat, CurrentActions::WalkToCelebate, CurrentActions::Celebrate, "cat/CelebrationBlocker") {}

void CatCelebration::StartCelebration(bool forceRotation) {
    // From a sofa it jumps down first.
    if (cat.CurrentAction() == CurrentActions::RunningPropAnim) cat.Play().PropAnimComplete(false);
    // A cat on furniture isn't forced to idle and doesn't start instantly, because it has to come
    // down to the spot first.
    const bool onFurniture = cat.Body().HasToGetDown();
    Vector3 place = cat.Body().Floor();
    if (cat.Room()) place.y = cat.Room()->GroundHeight(true);
    if (forceRotation) cat.Object().SetRotation(Quaternion(1, 0, 0, 0));
    if (!onFurniture) cat.Rest().ForceIdle(0);

    const MasterCamera* camera = MasterCamera::Instance();
    const bool isSeen = camera && camera->MainCam();
    // Without a camera the cat keeps its own direction, which is 0 if `forceRotation` has just
    // reset it.
    const float yaw = isSeen ? YawAlong(camera->MainCam()->Object().Position() - place) : cat.Body().Yaw();
    SceneObject& made = Templates::Make("cat/Celebration");
    made.SetPosition(place);
    made.SetRotation(FromEuler({0, yaw, 0}));
    MoveToCelebrate(made.Get<RuredCelebration>(), !onFurniture);
}

void CatCelebration::MoveToCelebrate(RuredCelebration* celebration, bool instant) {
    if (celebration) GoTo(*celebration, instant);
}

void CatCelebration::Perform() {
    // The number is set before the trigger, so that it is there when the animator chooses a clip.
    if (Animator* animator = cat.Animator())
        animator->SetInt("Celebrate_LevelUp_RandomAnimation", Random::Between(1, 7));
    const SceneObject& place = waiting->Object();
    const float yaw = ToEuler(place.Rotation()).y;
    cat.Body().SetAbout(cat.Body().TakePlace(place.Position(), yaw, "Celebrate_LevelUp"));
    CelebrationStarted();
}

void CatCelebration::CelebrationStarted() {
    (*RuredController::onCelebrateStarted)(cat);
}

void CatCelebration::CelebrateAnimCompleted() {
    // Picked up in the middle of it, the cat returns and begins again.
    if (cat.CurrentAction() != CurrentActions::Celebrate) return;
    MeowInHouse(cat);
    // `waiting` is still needed here, so Clear comes later.
    if (waiting) cat.Body().PutAt(waiting->Object().Position());
    cat.Blocker().Remove();
    (*RuredController::onCelebrateAnimationComplete)(cat);
    Clear();
    cat.WalkAhead();
}

}  // namespace game
