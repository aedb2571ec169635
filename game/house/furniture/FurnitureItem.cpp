/*
 * Runs one piece of furniture: its shape, the places where cats use it, the experience it gives
 * and the way it shows. Become comes first, since it sets the catalogue entry, the places and the
 * wait that other methods read. A visit leads through InteractionBegan to InteractionComplete, and
 * the list of users kept on the way decides whether another cat may come. Being hidden, being seen
 * from afar and being see-through are separate states, joined when the models are shown.
 */
#include "game/house/furniture/FurnitureItem.h"

#include "engine/animation/Animator.h"
#include "engine/animation/ObjectTweens.h"
#include "engine/core/Contains.h"
#include "engine/core/Time.h"
#include "engine/math/Rounding.h"
#include "engine/navigation/NavAgent.h"
#include "engine/navigation/NavObstacle.h"
#include "engine/physics/BoxCollider.h"
#include "engine/staging/ModelView.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/CameraNode.h"
#include "game/house/furniture/FurnitureAudioHelper.h"
#include "game/house/furniture/FurnitureMoves.h"
#include "game/house/furniture/FurnitureRide.h"

namespace game {

using namespace engine;

namespace {

// A cat that is nearly there doesn't turn back any more.
bool CanTurnBack(const Ref<RuredController>& cat) {
    return cat && cat->Play().CanRuredPropWalkBeCancelled(0.2f);
}

constexpr float opacityForPlacing = 0.5f;
constexpr float secondsToAppear = 0.2f;

// How high the boxes are in which fingers and cats meet it, and how near to its front cats stand between two pieces.
constexpr float boxHeight = 1.5f, leastDistance = 0.5f;

const PlayerDataFurniture& Tuning() {
    return PlayerDataManager::Instance().furniture;
}

}  // namespace

void FurnitureItem::OnCreated() {
    animator = Object().GetInChildren<Animator>(true);
}

void FurnitureItem::Become(ShopFurnitureItem& entry, const FurnitureUse& use) {
    data = &entry;
    model->Show(entry.ItemId(), "", Vector3(1));
    const Vector3 size(entry.Size()[0], boxHeight, entry.Size()[1]);
    for (BoxCollider* box : {furnitureBuffer.Get(), touchArea.Get()}) {
        box->SetSize(size);
        // Raised by half its height of 1.5, the box has its bottom at 0 and its top at 1.5.
        box->SetCenter({0, boxHeight / 2, 0});
    }
    navMeshObstacle = Object().GetInChildren<NavObstacle>(true);
    if (navMeshObstacle) navMeshObstacle->size = size;

    auto& moves = Object().Add<FurnitureMoves>();
    moves.use = use;
    moves.Choose(1, walkUpTrigger, dropTrigger);
    if (!use.ride.empty()) Object().Add<FurnitureRide>().Begin(*model, entry.ItemId(), use);

    // Without a place of its own in the use, the cat stands on the floor beside the piece, and
    // OpenSide moves that place from side to side.
    usedFromFloor = !use.at;
    liesBeforeIt = use.at && use.at->y == 0;
    // Taken before OpenSide turns this anchor; read later, it would already hold the turn of a
    // side, and turns would add up.
    useTurn = animationOffsetAnchor->LocalRotation();
    for (SceneObject* place : {dropPosition.Get(), animationOffsetAnchor.Get()})
        place->SetLocalPosition(use.at.value_or(Vector3(0)));
    distanceBefore = use.before.value_or(distanceBefore);
    // OpenSide reads data, usedFromFloor and useTurn, so it can run only after they are set.
    OpenSide(0, distanceBefore);
    // Lists that bring sounds of their own are kept. An empty one gets the sound of the use once
    // per cycle, since TriggerAudio picks by cycle.
    for (std::vector<FurnitureAudio>* sounds : {&dropAudio, &walkupAudio})
        if (sounds->empty()) sounds->resize(static_cast<size_t>(totalPropCycles), {use.sound, 0});

    lastInteractionDate = std::make_unique<KeptWait>(
        "FurnitureItem_LastInteraction_" + entry.ItemId(),
        [] { return TimeSpan::FromMinutes(Tuning().resetXPDuration); }, KeptWait::Form{.none = DateTime::Max()});
    // A wait still running from before puts the count past the last decay step, so the piece goes
    // on giving 0. Otherwise -1 means unused. HasCooldown needs the wait made just above.
    interactionCount = HasCooldown() ? static_cast<int>(Tuning().decayXP.size()) : -1;
}

// Works out the place from position and rotation alone and leaves out the piece's scale, so the
// places don't shift while Appear changes it. This holds for places directly below the piece.
Stance FurnitureItem::StanceOf(const Ref<SceneObject>& place) const {
    const Stance own{Object().Position(), Object().Rotation()};
    if (!place) return own;
    return {own.position + own.rotation * place->LocalPosition(), own.rotation * place->LocalRotation()};
}

// Puts the entry and exit at a distance before the chosen side; odd turns face the other
// dimension. For a size of 2 by 1 and a distance of 0.5, side 0 lies 0.5 + 0.5 = 1 from the middle
// along z, and side 1 lies 1 + 0.5 = 1.5 along x. Places that the use fixes on the piece stay
// where Become put them.
void FurnitureItem::OpenSide(int quarterTurns, float distance) {
    const float depth = static_cast<float>(data->Size()[quarterTurns % 2 ? 0 : 1]);
    const Quaternion side = FromEuler({0, 90.f * static_cast<float>(quarterTurns), 0});
    const Vector3 before = side * Vector3(0, 0, depth / 2 + distance);
    for (SceneObject* place : {entryPosition.Get(), exitPosition.Get()}) place->SetLocalPosition(before);
    const Quaternion turn = usedFromFloor ? side * useTurn : useTurn;
    // However a cat has come, it looks the same way.
    for (SceneObject* place : {dropPosition.Get(), animationOffsetAnchor.Get(), entryPosition.Get()}) {
        if (usedFromFloor) place->SetLocalPosition(before);
        place->SetLocalRotation(turn);
    }
}

// Looks for a side that a cat can use by opening each in turn, so the side tried last is the one
// that stays open. A return after a success therefore needs no further step. Given a cat with an
// agent, the side must also be within that agent's reach.
void FurnitureItem::OpenFreeSide(const RuredController* comes) {
    const RoomManager* room = Object().GetInParents<RoomManager>(true);
    // The places must not move while a cat uses them.
    if (!room || IsRuredOnFurniture(nullptr)) return;
    const NavAgent* agent = comes ? comes->NavMeshAgent() : nullptr;
    const auto isFree = [&](int side, float distance) {
        constexpr float nearby = 0.2f;
        OpenSide(side, distance);
        const Vector3 entry = EntryPosition().position;
        return SampleNavigation(entry, nearby, room->NavMeshMask()) && (!agent || agent->Reaches(entry));
    };
    const auto opensOneOf = [&](const std::vector<int>& sides, float distance, float behind) {
        // The farther point is tested first and the real distance last, because the last test
        // leaves its distance set.
        return std::ranges::any_of(sides,
                                   [&](int side) { return isFree(side, distance + behind) && isFree(side, distance); });
    };
    constexpr float halfACat = 0.4f;  // which would end in a wall
    const std::vector<int> all = {0, 1, 3, 2};
    std::vector<int> best;
    const FurnitureMoves* moves = Object().Get<FurnitureMoves>();
    // A side named by the use comes before the sides chosen by the camera, though neither shuts
    // out the others: all four follow below.
    if (moves && moves->use.side)
        best = {*moves->use.side};
    else if (usedFromFloor && room->RoomCameraNode())
        best = SidesWithFaces(room->RoomCameraNode()->InitialRotation());
    // Within each group, sides with space behind the cat come first, then those without. A
    // preferred side without that space still wins over another side that has it.
    for (const auto& sides : {best, all})
        if (opensOneOf(sides, distanceBefore, halfACat) || opensOneOf(sides, distanceBefore, 0)) return;
    if (opensOneOf(all, leastDistance, 0)) return;
    // This cat reaches no side, so the search runs once more without asking for reach. With no
    // agent then, it can't recurse again.
    if (agent) return OpenFreeSide();
    // Nothing is free, yet the places must stand somewhere: the front, at the least distance.
    OpenSide(0, leastDistance);
}

// Picks the sides whose yaw differs from the camera's by more than 45 and less than 135 degrees,
// the largest difference first. With the piece at 0 and the camera at 30, the sides differ by 30,
// 60, 150 and 120, which gives 3, then 1. At exactly 45 none qualifies, and the caller falls back
// to all sides.
std::vector<int> FurnitureItem::SidesWithFaces(float cameraYaw) const {
    constexpr float inFront = 45, behind = 135;
    std::vector<std::pair<float, int>> sides;
    for (const int side : {0, 1, 2, 3}) {
        const float yaw = ToEuler(Object().Rotation()).y + 90.f * static_cast<float>(side);
        const float away = std::abs(std::remainder(yaw - cameraYaw, 360.f));
        if (away > inFront && away < behind) sides.emplace_back(-away, side);
    }
    std::ranges::sort(sides);
    std::vector<int> best;
    for (const auto& [away, side] : sides) best.push_back(side);
    return best;
}

std::string FurnitureItem::ItemId() const {
    return data ? data->ItemId() : "";
}

bool FurnitureItem::IsRug() const {
    return data && data->ItemNameAsUniqueID().find("Rug") != std::string::npos;
}

// Gives the local x and z, rounded to whole units: x 2.1 and z 2.9 become "2 3".
std::string FurnitureItem::Place() const {
    const Vector3& place = Object().LocalPosition();
    return std::to_string(RoundToInt(place.x)) + " " + std::to_string(RoundToInt(place.z));
}

void FurnitureItem::ResetNavMeshObstacle() {
    if (!navMeshObstacle) return;
    navMeshObstacle->SetEnabled(false);
    navMeshObstacle->SetEnabled(true);
}

// --- Joy

bool FurnitureItem::HasCooldown() const {
    return lastInteractionDate && lastInteractionDate->HasBegun();
}

void FurnitureItem::OnFrame() {
    if (!HasCooldown() || !lastInteractionDate->IsOver()) return;
    // Once the wait is over, the count returns to -1, so the next interaction earns the first step
    // of the decay again.
    lastInteractionDate->Clear();
    interactionCount = -1;
}

int FurnitureItem::AddInteraction(int xp) {
    // Counts before it asks for the decay, so the first use after -1 reads step 0.
    ++interactionCount;
    return XPDecay(xp);
}

// With decay steps 1 and 0.5 and an xp of 5, the first use gives 5, the second 2.5 rounded up to
// 3, and the third 0, which also starts the wait.
int FurnitureItem::XPDecay(int xp) {
    const auto& decay = Tuning().decayXP;
    if (interactionCount < 0) return xp;
    if (interactionCount < static_cast<int>(decay.size()))
        return CeilToInt(decay[static_cast<size_t>(interactionCount)] * static_cast<float>(xp));
    // Begun only once, so that further uses during the wait don't prolong it.
    if (!HasCooldown()) lastInteractionDate->Begin();
    return 0;
}

// --- Who uses it

bool FurnitureItem::HasRoomForCat() const {
    constexpr float around = 0.35f;
    // Only a cat that lies on the floor before the piece needs open floor; for other uses, or
    // outside a room, the answer is yes.
    const RoomManager* room = liesBeforeIt ? Object().GetInParents<RoomManager>(true) : nullptr;
    return !room || IsOpenFloor(AnimationOffsetAnchor().position, around, room->NavMeshMask());
}

bool FurnitureItem::HasFreePlace() const {
    // Cats that no longer exist take up no place.
    return static_cast<int>(Present(currentKittiesUsingProp).size()) < maxNumberKitties;
}

bool FurnitureItem::IsAvailable() const {
    return HasFreePlace() && HasRoomForCat();
}

// Clears the list before it answers, so it isn't const. Out go cats that are gone, that neither
// walk to a prop nor use one, or that have turned to another prop. A full piece still accepts a
// drop if one of its cats can be sent off.
bool FurnitureItem::IsAvailableForDrop() {
    std::erase_if(currentKittiesUsingProp, [this](const Ref<RuredController>& cat) {
        if (!cat) return true;
        const bool uses = cat->CurrentAction() == CurrentActions::WalkingToProp ||
                          cat->CurrentAction() == CurrentActions::RunningPropAnim;
        return !uses || (cat->CurrentProp() && cat->CurrentProp() != this);
    });
    return HasRoomForCat() && (HasFreePlace() || std::ranges::any_of(currentKittiesUsingProp, CanTurnBack));
}

void FurnitureItem::RuredWalkingToProp(RuredController* cat) {
    if (cat) currentKittiesUsingProp.push_back(cat);
}

void FurnitureItem::InteractionBegan(RuredController* cat, PropInteractionTypes type) {
    if (!cat) return;
    SetPulsing(false);
    // With two cycles the count runs 0, 1, 0, 1.
    if (++currentPropCycle >= totalPropCycles) currentPropCycle = 0;
    // The forced choice holds for one interaction, since the exchange clears it, and it overrides
    // the step just taken.
    if (std::exchange(forceToUseAnimationB, false)) currentPropCycle = 1;
    if (auto* moves = Object().Get<FurnitureMoves>()) moves->Choose(currentPropCycle, walkUpTrigger, dropTrigger);
    // A cat that walked here has been a user since it set out.
    if (type != PropInteractionTypes::WalkUp) AddUser(*cat);
    if (!animator) return;
    if (!propCycleParameterName.empty()) animator->SetInt(propCycleParameterName, currentPropCycle);
    animator->SetTrigger("Idle");
    if (type == PropInteractionTypes::Drop) animator->SetTrigger("Drop");
    // A swing also swings with a cat that slept there when the game began.
    if (type != PropInteractionTypes::Drop) animator->SetTrigger("WalkUp");
}

// Makes a place on a full piece by sending off the first cat that can still turn back. If none
// can, the new cat isn't entered.
void FurnitureItem::AddUser(RuredController& cat) {
    if (!HasFreePlace()) {
        const auto onItsWay = std::ranges::find_if(currentKittiesUsingProp, CanTurnBack);
        if (onItsWay == currentKittiesUsingProp.end()) return;
        // The cat is held by reference because the erase ends the iterator. It leaves the list
        // before it is sent off, so it no longer counts as a user by then.
        RuredController& sentOff = **onItsWay;
        currentKittiesUsingProp.erase(onItsWay);
        sentOff.ForceMoveToRandomDestination();
    }
    currentKittiesUsingProp.push_back(&cat);
}

void FurnitureItem::InteractionComplete(RuredController* cat) {
    if (!cat) return;
    // What moved with the cat comes to rest.
    if (animator && IsRuredOnFurniture(cat)) animator->SetTrigger("Idle");
    // Comes after the test above, which needs the cat still in the list. A cat that was no user
    // leaves the animation alone.
    std::erase(currentKittiesUsingProp, cat);
}

void FurnitureItem::PurgeInteractingKitties() {
    // The list is emptied before any cat is told, so whatever LoseProp sets off finds no users
    // here and can't disturb this loop. The last to come is told first.
    const std::vector<RuredController*> users = Present(std::exchange(currentKittiesUsingProp, {}));
    for (auto user = users.rbegin(); user != users.rend(); ++user) (*user)->Play().LoseProp();
    if (animator) animator->SetTrigger("Idle");
}

bool FurnitureItem::IsRuredOnFurniture(const RuredController* cat) const {
    const std::vector<RuredController*> users = Present(currentKittiesUsingProp);
    // A null cat asks whether anyone uses it at all.
    return cat ? Contains(users, cat) : !users.empty();
}

// --- How it looks and sounds

void FurnitureItem::SetPulsing(bool pulse) {
    // Asking again for the state it is in changes nothing, so a running pulse doesn't start over.
    if (!pulseAnchor || pulse == pulseRoutine.Running()) return;
    pulseRoutine.Stop();
    // A pulse stopped midway would otherwise leave the anchor at whatever scale it had reached.
    pulseAnchor->SetLocalScale(Vector3(1));
    if (pulse) pulseRoutine = StartTask(Pulse());
}

Task FurnitureItem::Pulse() {
    // Has no end of its own; SetPulsing stops it.
    for (float time = 0;; time += Time::Delta()) {
        pulseAnchor->SetLocalScale(Vector3(pulseConfig.ScaleAt(time)));
        co_await NextFrame();
    }
}

void FurnitureItem::SetTransparent(bool transparent, bool furniturePlacement) {
    // As long as one blocker is left, a call to make it solid is refused.
    if (transparent == isTransparent || (!transparent && !Present(blockers).empty())) return;
    isTransparent = transparent;
    fade.Finish();
    // On the way back the fade starts at 0.6 or above: from a placing opacity of 0.5 it steps to
    // 0.6 and then rises to 1.
    SetOpacity(transparent ? 1 : std::max(opacity, 0.6f));
    const float to = !transparent ? 1 : furniturePlacement ? opacityForPlacing : opacityWhenInTheWay;
    fade = TweenTo(
        *this, [](const FurnitureItem& item) { return item.opacity; }, &FurnitureItem::SetOpacity, to,
        transparent ? secondsToFade : secondsToComeBack);
}

void FurnitureItem::SetOpacity(float to) {
    opacity = to;
    ModelView::SetOpacity(Object(), to);
}

void FurnitureItem::AddBlocker(Component& blocker) {
    if (!Contains(blockers, &blocker)) blockers.push_back(&blocker);
    SetTransparent(true, false);
}

void FurnitureItem::RemoveBlocker(Component& blocker) {
    std::erase(blockers, &blocker);
    // Takes effect only when the last blocker has gone: with two cats behind the piece, the first
    // to leave changes nothing.
    SetTransparent(false, false);
}

void FurnitureItem::SetRenderersActive(bool active) {
    // Compared before the flag is overwritten; the lines below need to know whether this call
    // changed anything.
    const bool changes = active != renderersEnabled;
    renderersEnabled = active;
    isHidden = !active;
    if (animator) animator->SetEnabled(active);
    for (Collider* collider : Object().GetAllInChildren<Collider>(true)) collider->SetEnabled(active);
    if (changes && !isSeenFromAfar) Appear(active);
    // Already visible from afar, it doesn't grow, so the obstacle is reset here instead of at the
    // end of Appear.
    if (changes && isSeenFromAfar && active) ResetNavMeshObstacle();
    ShowModels();
}

void FurnitureItem::SetSeenFromAfar(bool seen) {
    if (seen == isSeenFromAfar) return;
    isSeenFromAfar = seen;
    // A piece that isn't hidden shows its models anyway, so only the flag matters for later.
    if (!isHidden) return;
    Appear(seen);
    ShowModels();
}

void FurnitureItem::Appear(bool appears) {
    // Starts from the opposite end of the scale, whatever an earlier change had reached.
    Object().SetLocalScale(Vector3(appears ? 0.f : 1.f));
    const Tween change = ScaleTo(Object(), appears ? 1.f : 0.f, secondsToAppear);
    // The obstacle is reset only after the scale has settled, and not for a piece that is merely
    // seen from afar.
    if (renderersEnabled) change.Then({this, &FurnitureItem::ResetNavMeshObstacle});
}

void FurnitureItem::ShowModels() {
    for (ModelView* view : Object().GetAllInChildren<ModelView>(true)) view->SetEnabled(!isHidden || isSeenFromAfar);
    // Puts the current opacity on the models again after they were switched, so a see-through
    // piece stays so.
    SetOpacity(opacity);
}

void FurnitureItem::TriggerAudio(bool dropped) {
    const std::vector<FurnitureAudio>& sounds = dropped ? dropAudio : walkupAudio;
    // A hidden piece makes no sound, even when seen from afar, and neither does a cycle beyond the
    // end of the list.
    if (!renderersEnabled || currentPropCycle >= static_cast<int>(sounds.size())) return;
    const FurnitureAudio& sound = sounds[static_cast<size_t>(currentPropCycle)];
    if (sound.clipName.empty()) return;
    CVAudioManager::PlayDelayed3D(sound.clipName, FurnitureAudioHelper::soundBank, sound.delay, Object().Position());
}

REGISTER_COMPONENT(FurnitureItem)

}  // namespace game
