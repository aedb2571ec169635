#include "game/house/furniture/FurnitureItem.h"

#include "engine/animation/Animator.h"
#include "engine/animation/ObjectTweens.h"
#include "engine/core/Time.h"
#include "engine/staging/ModelView.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/cats/behaviour/RuredController.h"

namespace game {

using namespace engine;

namespace {

using CurrentActions = RuredController::CurrentActions;

// A cat that is nearer to its furniture than this doesn't turn back any more.
constexpr float nearlyThere = 0.2f;

constexpr float opacityForPlacing = 0.5f, opacityWhenInTheWay = 0.3f;
constexpr float secondsToFade = 0.6f, secondsToComeBack = 0.2f;
constexpr float secondsToAppear = 0.2f;

}  // namespace

void FurnitureItem::OnCreated() {
    animator = Object().GetInChildren<Animator>(true);
}

void FurnitureItem::OnFrame() {}

std::string FurnitureItem::ItemId() const {
    return "";
}

SceneObject& FurnitureItem::AnimationOffsetAnchor() const {
    return animationOffsetAnchor ? *animationOffsetAnchor : Object();
}

// --- Who uses it

bool FurnitureItem::IsAvailable() const {
    return static_cast<int>(Present(currentKittiesUsingProp).size()) < maxNumberKitties;
}

bool FurnitureItem::IsAvailableForDrop() {
    std::erase_if(currentKittiesUsingProp, [this](const Ref<RuredController>& cat) {
        if (!cat) return true;
        const bool uses = cat->CurrentAction() == CurrentActions::WalkingToProp ||
                          cat->CurrentAction() == CurrentActions::RunningPropAnim;
        return !uses || (cat->CurrentProp() && cat->CurrentProp() != this);
    });
    return IsAvailable() || std::any_of(currentKittiesUsingProp.begin(), currentKittiesUsingProp.end(),
                                        [](const auto& cat) { return cat->CanRuredPropWalkBeCancelled(nearlyThere); });
}

void FurnitureItem::RuredWalkingToProp(RuredController* cat) {
    if (cat) currentKittiesUsingProp.push_back(cat);
}

void FurnitureItem::InteractionBegan(RuredController* cat, PropInteractionTypes type) {
    if (!cat) return;
    SetPulsing(false);
    if (++currentPropCycle >= totalPropCycles) currentPropCycle = 0;
    if (std::exchange(forceToUseAnimationB, false)) currentPropCycle = 1;
    // A cat that walked here has been a user since it set out.
    if (type != PropInteractionTypes::WalkUp) AddUser(*cat);
    if (!animator) return;
    if (!propCycleParameterName.empty()) animator->SetInt(propCycleParameterName, currentPropCycle);
    animator->SetTrigger("Idle");
    if (type == PropInteractionTypes::Drop) animator->SetTrigger("Drop");
    if (type == PropInteractionTypes::WalkUp) animator->SetTrigger("WalkUp");
}

void FurnitureItem::AddUser(RuredController& cat) {
    if (!IsAvailable()) {
        const auto onItsWay =
            std::find_if(currentKittiesUsingProp.begin(), currentKittiesUsingProp.end(),
                         [](const auto& user) { return user && user->CanRuredPropWalkBeCancelled(nearlyThere); });
        if (onItsWay == currentKittiesUsingProp.end()) return;
        RuredController& sentOff = **onItsWay;
        currentKittiesUsingProp.erase(onItsWay);
        sentOff.ForceMoveToRandomDestination();
    }
    currentKittiesUsingProp.push_back(&cat);
}

void FurnitureItem::InteractionComplete(RuredController* cat) {
    if (cat) std::erase(currentKittiesUsingProp, cat);
}

void FurnitureItem::PurgeInteractingKitties() {
    const std::vector<RuredController*> users = Present(std::exchange(currentKittiesUsingProp, {}));
    for (auto user = users.rbegin(); user != users.rend(); ++user) (*user)->PropAnimComplete(false);
}

bool FurnitureItem::IsRuredOnFurniture(const RuredController* cat) const {
    const std::vector<RuredController*> users = Present(currentKittiesUsingProp);
    return cat ? std::find(users.begin(), users.end(), cat) != users.end() : !users.empty();
}

// --- How it looks and sounds

void FurnitureItem::SetPulsing(bool pulse) {
    if (!pulseAnchor || pulse == pulseRoutine.Running()) return;
    pulseRoutine.Stop();
    pulseAnchor->SetLocalScale(Vector3(1));
    if (pulse) pulseRoutine = StartTask(Pulse());
}

Task FurnitureItem::Pulse() {
    for (float time = 0;; time += Time::Delta()) {
        pulseAnchor->SetLocalScale(Vector3(pulseConfig.ScaleAt(time)));
        co_await NextFrame();
    }
}

void FurnitureItem::SetTransparent(bool transparent, bool furniturePlacement) {
    if (transparent == isTransparent || (!transparent && !Present(blockers).empty())) return;
    isTransparent = transparent;
    fade.Finish();
    SetOpacity(transparent ? 1 : 0.6f);
    const float to = !transparent ? 1 : furniturePlacement ? opacityForPlacing : opacityWhenInTheWay;
    fade = TweenTo(
        *this, [](const FurnitureItem& item) { return item.opacity; }, &FurnitureItem::SetOpacity, to,
        transparent ? secondsToFade : secondsToComeBack);
}

void FurnitureItem::SetOpacity(float to) {
    opacity = to;
    for (ModelView* view : Object().GetAllInChildren<ModelView>())
        if (Figure* figure = view->Shown()) figure->opacity = to;
}

void FurnitureItem::AddBlocker(Component& blocker) {
    if (std::find(blockers.begin(), blockers.end(), &blocker) == blockers.end()) blockers.push_back(&blocker);
    SetTransparent(true, false);
}

void FurnitureItem::RemoveBlocker(Component& blocker) {
    std::erase(blockers, &blocker);
    SetTransparent(false, false);
}

void FurnitureItem::SetRenderersActive(bool active) {
    if (active != renderersEnabled) {
        Object().SetLocalScale(Vector3(active ? 0.f : 1.f));
        ScaleTo(Object(), active ? 1.f : 0.f, secondsToAppear);
    }
    renderersEnabled = active;
    if (animator) animator->SetEnabled(active);
    for (ModelView* view : Object().GetAllInChildren<ModelView>(true)) view->SetEnabled(active);
    SetOpacity(opacity);
}

void FurnitureItem::TriggerAudio(bool dropped) {
    const std::vector<FurnitureAudio>& sounds = dropped ? dropAudio : walkupAudio;
    if (!renderersEnabled || currentPropCycle >= static_cast<int>(sounds.size())) return;
    const FurnitureAudio& sound = sounds[static_cast<size_t>(currentPropCycle)];
    if (sound.clipName.empty()) return;
    CVAudioManager::PlayDelayed3D(sound.clipName, "FurnitureSounds", sound.delay, Object().Position());
}

REGISTER_COMPONENT(FurnitureItem)

}  // namespace game
