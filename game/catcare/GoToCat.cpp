#include "game/catcare/GoToCat.h"

#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/house/camera/MasterCamera.h"

namespace game {

using namespace engine;

namespace {

// When the screen that asks for it has begun to go.
Task FollowCat(Ref<RuredController> cat) {
    co_await EndOfFrame();
    MasterCamera* camera = MasterCamera::Instance();
    if (cat && camera) camera->EnterRuredCam(cat.Get(), false);
}

}  // namespace

void GoToCat(const CustomRuredAttributes& cat) {
    if (cat.exploring) return Do(rewardFeatures->showMapAt, cat.location);
    const SceneObject* object = HouseCats::FindCatInRooms(cat.catId);
    MasterCamera* camera = MasterCamera::Instance();
    if (object && camera) camera->StartTask(FollowCat(object->Get<RuredController>()));
}

}  // namespace game
