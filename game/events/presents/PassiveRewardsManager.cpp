/*
 * Puts bubbles with random amounts over rooms that hold cats and leads the player to them.
 * CheckPassiveRewardsCollectionDate begins a round and starts Stage, which darkens the house and
 * points at the first bubble whenever nothing else is going on. A collected bubble reports to
 * Collected, which turns to the next one or, after the last, gives back the HUD and the quests.
 * With autoCollectRewards, CollectRewards dismisses the bubbles in the player's place.
 */
#include "game/events/presents/PassiveRewardsManager.h"

#include "engine/animation/Tweens.h"
#include "engine/animation/WidgetTweens.h"
#include "engine/content/Templates.h"
#include "engine/core/Present.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/interface/Box.h"
#include "game/app/attention/NeedsLight.h"
#include "game/app/tuning/PassiveRewardsTuning.h"
#include "game/app/util/StoryQuestions.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/events/presents/PassiveRewards.h"
#include "game/house/DataController.h"
#include "game/house/HouseController.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/hud/HUDPanel.h"
#include "game/house/hud/HudFeatures.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(PassiveRewardsManager)

namespace {

constexpr float secondsBetweenBubbles = 1;

// The manager's own two occupations are left out, or the staging would be interrupted by itself.
bool DoesSomethingElse() {
    return std::ranges::any_of(Occupation::All(), [](Doing what) {
        return what != Doing::CollectingPresents && what != Doing::FindingPresents;
    });
}

// It comes and goes while the view does.
void ShowMansionOverlay(bool show) {
    constexpr float seconds = 0.5f;
    const MasterCamera* camera = MasterCamera::Instance();
    SceneObject* overlay = camera ? camera->MansionOverlay() : nullptr;
    if (!overlay) return;
    Group& group = *overlay->Get<Group>();
    // Ends an earlier fade, so that two of them don't pull at the same opacity.
    Tweens::Stop(group);
    overlay->SetActive(true);
    FadeTo(group, show ? 1 : 0, seconds).InRealTime().Then([overlay, show] { overlay->SetActive(show); });
}

}  // namespace

void PassiveRewardsManager::OnCreated() {
    Singleton::OnCreated();
}

bool PassiveRewardsManager::CanPresentPassiveRewards() const {
    return storyQuestions->allTutorialGroupsCompleted() &&
           PlayerLevel::Now() >= passiveRewardsTuning->levelToShowPresents &&
           DataController::Instance()->lastPassiveRewardsCollectedDate.IsOver();
}

void PassiveRewardsManager::CheckPassiveRewardsCollectionDate() {
    GeneratePassiveRewards();
    // With no bubble made, the wait isn't begun, so a later check can try again.
    if (Rewards().empty()) return;
    DataController::Instance()->lastPassiveRewardsCollectedDate.Begin();
    collects = Occupation(Doing::CollectingPresents);
    staging = StartTask(Stage());
    // CollectRewards ends the staging that has just begun. With waitForTap the first bubble is
    // left to the player, and the others follow through Collected.
    if (autoCollectRewards && !waitForTap) CollectRewards(secondsBetweenBubbles);
}

void PassiveRewardsManager::GeneratePassiveRewards() {
    for (RoomManager* room : HouseController::Instance()->RoomsRenovated()) AddPassiveReward(*room);
}

void PassiveRewardsManager::AddPassiveReward(RoomManager& room) {
    const int cats = static_cast<int>(room.RoomKitties()->KittiesInRoom().size());
    if (cats == 0 || passiveRewardsPrefab.empty()) return;
    const PassiveRewardsTuning& tuning = *passiveRewardsTuning;
    // Drawn once per room and multiplied by its cats: 3 cats and a draw of 4 coins make 12.
    const int xp = Random::Below(tuning.minPassiveXP, tuning.maxPassiveXP);
    const int coins = Random::Below(tuning.minPassiveCoins, tuning.maxPassiveCoins);
    const int gems = Random::Below(tuning.minPassiveGems, tuning.maxPassiveGems);
    auto& bubble = Templates::Make<PassiveRewards>(passiveRewardsPrefab, &room.Object());
    bubble.SetGain(cats * xp, cats * coins, cats * gems, &room);
    rewards.emplace_back(&bubble);
}

// --- What is seen meanwhile

// On the way there, the paw would come from a side that fits no longer. A step of the story that ends takes all paws
// away, also this one.
Task PassiveRewardsManager::PointAt(const PassiveRewards& bubble) {
    const Ref<Box> target = bubble.Button().Object().Get<Box>();
    // Ends when the bubble's box is gone. A paw that was taken away makes its Ref empty, and a new
    // one comes once the camera rests.
    for (Ref<SceneObject> paw; target; co_await NextFrame()) {
        const MasterCamera* camera = MasterCamera::Instance();
        if (!paw && !(camera && camera->Moving())) paw = hand.TapOn(*target);
    }
}

Task PassiveRewardsManager::Stage() {
    constexpr float moment = 0.2f;  // one deed often follows another
    for (;;) {
        Darken();
        co_await Until(DoesSomethingElse);
        // Any other deed sets the count back to 0. After 0.15 seconds of quiet and a new deed, a
        // full 0.2 seconds must pass before it gets dark again.
        for (float quiet = 0; quiet < moment; quiet = DoesSomethingElse() ? 0 : quiet + Time::RealDelta()) {
            // Brighten clears findsFirst, so this happens at most once for each darkening.
            if (findsFirst && NeedsLight()) Brighten();
            co_await NextFrame();
        }
    }
}

void PassiveRewardsManager::Darken() {
    // Needs at least one bubble; Collected stops the staging when the last is gone.
    const PassiveRewards& first = *Rewards().front();
    if (MasterCamera* camera = MasterCamera::Instance()) camera->ReturnToPan();
    findsFirst = Occupation(Doing::FindingPresents);
    ShowMansionOverlay(true);
    if (HUDPanel* hud = PanelManager::Find<HUDPanel>()) hud->HideButtons(false);
    Do(hudFeatures->lockQuests, true);
    Do(hudFeatures->showQuests, false);
    for (RoomManager* room : HouseController::Instance()->AllRooms()) room->UpdateBadgeVisibility();
    LookAt(*first.Room());
    if (!pointing.Running()) pointing = StartTask(PointAt(first));
}

// Gives back only the light and takes the paw away. The HUD and the quests stay hidden until
// EndStaging, as Stage may darken again.
void PassiveRewardsManager::Brighten() {
    findsFirst = {};
    pointing.Stop();
    hand.Remove();
    ShowMansionOverlay(false);
}

void PassiveRewardsManager::EndStaging() {
    // Both CollectRewards and Collected call this, and only the call that finds the staging
    // running restores the HUD. It stops Stage before brightening, so that it can't darken the
    // house again.
    if (!staging.Running()) return;
    staging.Stop();
    Brighten();
    if (HUDPanel* hud = PanelManager::Find<HUDPanel>()) hud->ShowButtons(false);
    Do(hudFeatures->showQuests, true);
    Do(hudFeatures->lockQuests, false);
}

void PassiveRewardsManager::LookAt(const RoomManager& room) {
    if (MasterCamera* camera = MasterCamera::Instance()) camera->SetPassiveCamPosition(room);
}

// --- Collecting

void PassiveRewardsManager::Collected(PassiveRewards& bubble) {
    // Taken off the list before the rest is counted, so that the next bubble is at the front.
    std::erase(rewards, Ref(&bubble));
    bubble.Object().Destroy();
    const std::vector<PassiveRewards*> left = Rewards();
    if (left.empty()) {
        // Over a room at the edge of the house, the purses would cover the ribbons of others.
        if (const RoomManager* room = HouseController::FindRoom(HouseController::LivingRoomR01Identifier))
            LookAt(*room);
        collects = {};
        EndStaging();
    } else {
        // Keeps the chain going: each dismissed bubble comes back here and starts the wait for the
        // next, a second at a time, or none with disableAnimation.
        if (autoCollectRewards) CollectRewards(secondsBetweenBubbles);
        if (!disableAnimation) LookAt(*left.front()->Room());
    }
    for (RoomManager* room : HouseController::Instance()->AllRooms()) room->UpdateBadgeVisibility();
}

void PassiveRewardsManager::CollectRewards(float delay) {
    EndStaging();
    collecting.Stop();
    collecting = StartTask(CollectRewardsIE(disableAnimation ? 0 : delay));
}

Task PassiveRewardsManager::CollectRewardsIE(float delay) {
    co_await RealSeconds(delay);
    // What flies behind a screen, nobody sees.
    co_await Until([] { return !PanelManager::Instance()->GetActivePanel(); });
    // Read only after the waits, since the player may have tapped a bubble meanwhile and the list
    // may be empty.
    const std::vector<PassiveRewards*> left = Rewards();
    if (!left.empty()) left.front()->OnDismiss();
}

}  // namespace game
