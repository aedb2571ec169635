#include "game/catcare/toys/ToyInteractionLauncher.h"

#include "engine/Engine.h"
#include "game/app/util/Names.h"
#include "game/app/util/StoryQuestions.h"
#include "game/catcare/toys/ToyInteractionManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/camera/MasterCamera.h"
#include "game/ui/debug/DebugMenu.h"
#include "game/ui/start/SceneTransitionCanvas.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ToyInteractionLauncher)

void ToyInteractionLauncher::OnCreated() {
    if (*instance) return Object().Destroy();
    *instance = this;
    Object().KeepAcrossScenes();
    Engine::Current().scenes.onLoaded.Add(this, &ToyInteractionLauncher::OnSceneLoaded);
    DebugMenu::SetFunction("ToyInteraction_Play", "Play with a cat", {this, &ToyInteractionLauncher::PlayWithAnyCat});
}

void ToyInteractionLauncher::PrepareToyInteraction(ToyInteractionTypes type, const std::string& roomId,
                                                   const CatRecord& ruredAttributes) {
    nextInteractionType = type;
    nextRoomId = roomId;
    nextRured = ruredAttributes;
    // The house closes behind them: its visitors say goodbye as when the game ends, or they would stay for good.
    HouseCats::RemoveVisitingCats();
    if (!PlayerKitties::InstanceIsNull()) PlayerKitties::Instance()->SaveCats();
    SceneTransitionCanvas::GoTo(Utils::Scenes::ToyHome);
}

void ToyInteractionLauncher::OnSceneLoaded(const std::string& scene) {
    if (scene == Utils::Scenes::ToyHome) {
        if (ToyInteractionManager* toys = ToyInteractionManager::Instance())
            toys->StartToyInteraction(nextInteractionType, nextRoomId, nextRured);
    } else if (scene == Utils::Scenes::DeleteDataScene || scene == Utils::Scenes::RemoteDataReplace) {
        nextRured = nullptr;  // another house comes, and a cat of the same id lives there, too
    } else if (MasterCamera* camera = MasterCamera::Instance(); camera && nextRured && scene == Utils::Scenes::Home) {
        camera->StartTask(ReturnToRuredCam());
    }
}

Task ToyInteractionLauncher::ReturnToRuredCam() {
    // The introduction goes on from the view of the whole house, and may have locked the way out of any other.
    if (!storyQuestions->isFreePlayMomentOrCompletedFTU()) co_return;
    constexpr int patience = 60;  // frames in which the house brings its cats
    const std::string catId = nextRured->catId;
    for (int frame = 0; frame < patience; ++frame) {
        co_await EndOfFrame();
        RuredController* cat = HouseCats::Find(catId);
        if (!cat) continue;
        MasterCamera::Instance()->EnterRuredCam(cat);
        co_return;
    }
}

void ToyInteractionLauncher::PlayWithAnyCat() {
    const std::vector<CatRecord> cats = PlayerKitties::Instance()->CatCollectionInHouse();
    if (!cats.empty()) PrepareToyInteraction(ToyInteractionTypes::LaserPointer, cats.front()->roomNumber, cats.front());
}

}  // namespace game
