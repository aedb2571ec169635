/*
 * Watches frame by frame whether the player is stuck in a step of the story, and loads the current
 * scene again after 40 seconds without a break. The helpers each look for a reason not to count: a
 * button to press, a hint on the screen, or something that will happen by itself. Where the object
 * they would ask is absent, they answer as if there were such a reason, so a half-built scene
 * isn't taken for a dead end.
 */
#include "game/story/DeadEnd.h"

#include "engine/Engine.h"
#include "engine/core/Time.h"
#include "game/app/attention/Occupation.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/hud/HUDPanel.h"
#include "game/house/renovation/RenovateInfo.h"
#include "game/netclient/transport/CVLog.h"
#include "game/story/StoryMomentManager.h"
#include "game/story/VainRuns.h"
#include "game/story/hands/PawManager.h"
#include "game/story/hands/TutorialFloatingImageSwap.h"
#include "game/ui/start/SceneTransitionCanvas.h"

namespace game {

using namespace engine;

namespace {

// A step of the main channel goes first; one of AnyTime counts only when the main channel has
// none.
const StoryMoment* StepThatWaits() {
    const StoryMomentManager& story = *StoryMomentManager::Instance();
    const StoryMoment* step = story.CurrentMoment(StoryChannel::Main);
    return step ? step : story.CurrentMoment(StoryChannel::AnyTime);
}

bool MayPressAnything() {
    const HUDPanel* hud = MomentLocks::HUDPanelRef();
    return !hud || std::ranges::any_of(hud->PrimaryHUDButtons(), [](const Ref<RuredButton>& button) {
        return button && button->Interactable() && button->Object().ActiveInHierarchy();
    });
}

bool IsShownTheWay() {
    const PawManager* paws = PawManager::Instance();
    return !paws || paws->PointingHand() ||
           Engine::Current().world.SceneRoot().GetInChildren<TutorialFloatingImageSwap>();
}

// A cat comes home by itself, and a room gets ready.
bool AwaitsSomething() {
    const HouseController* house = HouseController::Instance();
    return !house || PlayerKitties::InstanceIsNull() || PlayerKitties::Instance()->AreAnyKittiesExploring() ||
           std::ranges::any_of(house->AllRooms(), [](const RoomManager* room) {
               // A room without RenovateInfo has nothing to wait for, and the checks before it
               // keep empty entries from being followed.
               return room && room->RenovateInfo() &&
                      room->RenovateInfo()->CurrentStatus() == RenovateInfo::RenovateStatus::Renovating;
           });
}

}  // namespace

Task WatchForDeadEnds() {
    constexpr float patience = 40;  // seconds; no cat plays or eats for so long
    // A single frame adds at most one second, so a frame that lasted 300 seconds counts as 1. One
    // frame in which the player isn't stuck sets the sum back to 0.
    for (float waited = 0; waited < patience;) {
        co_await NextFrame();
        const bool isStuck = Occupation::HandsAreFree() && !MayPressAnything() && !IsShownTheWay() &&
                             !AwaitsSomething() && StepThatWaits();
        // While the game sleeps, nobody waits.
        waited = isStuck ? waited + std::min<float>(Time::RealDelta(), 1) : 0;
    }
    // The loop ends only right after a frame that found a waiting step, and nothing is awaited in
    // between, so there is a step to name here.
    CVLog::LogError("The story leads nowhere in " + StepThatWaits()->MomentId() + ", so the house begins anew");
    NoteVainRun();
    HouseCats::RemoveVisitingCats();
    SceneTransitionCanvas::GoTo(Engine::Current().scenes.Current());
}

}  // namespace game
