#include "game/story/hands/TutorialHand.h"

#include "engine/Engine.h"
#include "engine/animation/Tweens.h"
#include "engine/animation/WidgetTweens.h"
#include "engine/interface/Canvas.h"
#include "game/cats/CatPictures.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/quests/list/QuestDetailsPopup.h"
#include "game/quests/list/QuestPopupPanel.h"
#include "game/story/MomentLocks.h"
#include "game/story/hands/PawManager.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(TutorialHand)

namespace {

constexpr float pawPause = 0.4f;    // before and after it presses
constexpr float pawSize = 250;      // of its picture
const Vector2 toes(-0.3f, -0.42f);  // from the picture's middle, in parts of it, for a paw from the upper right
const Vector2 armDirection(0.616f, 0.788f);            // of the same paw
constexpr float before = 15, comesFrom = 60, nod = 8;  // how far its toes lie from the target
constexpr float pressDepth = 28;                       // and how far on it

float CanvasScale(const SceneObject& object) {
    const Canvas* canvas = nullptr;
    for (const SceneObject* at = &object; at; at = at->Parent())
        if (const auto* found = at->Get<Canvas>()) canvas = found;
    return canvas ? canvas->Scale() : 1;
}

// How high a panel lies on the stack; below all for what stands on none.
int PlaceOnStack(const Panel* panel) {
    const auto& stack = PanelManager::Instance()->ActivePanels();
    const auto found = std::find(stack.begin(), stack.end(), panel);
    return panel && found != stack.end() ? static_cast<int>(found - stack.begin()) : -1;
}

// Whether a panel lies on that point that came after the one of the target.
bool IsCovered(const SceneObject* target, Vector2 point) {
    if (!PanelManager::Instance() || !PanelManager::Instance()->GetActivePanel()) return false;
    const Panel* own = target ? target->GetInParents<Panel>(true) : nullptr;
    const int height = PlaceOnStack(own);
    for (const SceneObject* hit : Engine::Current().interface.At(point)) {
        const Panel* panel = hit->GetInParents<Panel>(true);
        if (panel != own && PlaceOnStack(panel) > height) return true;
    }
    return false;
}

// Whether the player reads the card of a wish or looks through the camera, and the target isn't there. Both leave much
// of the house to be seen, and the light on it would shine through them.
bool IsLookingElsewhere(const SceneObject* target) {
    const auto isElsewhere = [target](const Component* open) {
        return open && open->Object().ActiveInHierarchy() && !(target && target->IsUnder(open->Object()));
    };
    const PanelManager* panels = PanelManager::Instance();
    const QuestPopupPanel* wishes = MomentLocks::QuestList();
    return (wishes && isElsewhere(wishes->ActiveQuestDetailsPopup())) ||
           (panels && isElsewhere(panels->GetPanel("TakePhotoPanel")));
}

}  // namespace

void TutorialHand::OnCreated() {
    group = Object().Get<Group>();
    if (group) group->SetOpacity(0);
    ShowInfo(false);
}

// --- What it shows

void TutorialHand::PlayTap(const Vector3& worldPos, float delay, float scale) {
    Play(Motion::Tap, {nullptr, worldPos}, {}, delay, scale);
}

void TutorialHand::PlayTap(SceneObject& trackingTarget, const Vector3& offset, float delay, float scale) {
    Play(Motion::Tap, {&trackingTarget, offset, true}, {}, delay, scale);
}

void TutorialHand::PlayDrag(const Vector3& start, const Vector3& end, float delay, float scale) {
    Play(Motion::Drag, {nullptr, start}, {nullptr, end}, delay, scale);
}

void TutorialHand::PlayDrag(SceneObject& from, const Vector3& fromOffset, SceneObject& to, const Vector3& toOffset,
                            float delay, float scale) {
    Play(Motion::Drag, {&from, fromOffset, true}, {&to, toOffset, true}, delay, scale);
}

void TutorialHand::Play(Motion what, Anchor first, Anchor second, float delay, float scale) {
    motion = what;
    primaryAnchor = std::move(first);
    secondaryAnchor = std::move(second);
    hiding = false;
    StopAllTasks();
    StopTweens();
    begun = false;
    pendingDelay = delay;
    pendingScale = scale;
    pending = !Object().ActiveInHierarchy();
    if (!pending) Start();
}

void TutorialHand::OnEnabled() {
    if (std::exchange(pending, false)) Start();
}

void TutorialHand::Start() {
    StartTask(motion == Motion::Tap ? TapAnimation(pendingDelay, pendingScale)
                                    : DragAnimation(pendingDelay, pendingScale));
}

// Its tasks end here. When it is seen again, it begins anew.
void TutorialHand::OnDisabled() {
    StopTweens();
    if (group) group->SetOpacity(0);
    pending = motion != Motion::None && !hiding;
    if (begun) pendingDelay = 0;
    begun = false;
}

Task TutorialHand::TapAnimation(float delay, float scale) {
    if (delay > 0) co_await RealSeconds(delay);
    do {
        BeginCycle(scale);
        co_await RealSeconds(PlayExpand(scaleTime));
        MoveAway(nod, pawPause / 3, Ease::InOutSine);
        MoveAway(0, pawPause / 3, Ease::InOutSine, pawPause / 3);
        co_await RealSeconds(pawPause);
        PlayClick();
        co_await RealSeconds(tapHoldTime);
        PlayUnClick();
        ++tapCount;
        co_await RealSeconds(pawPause);
        PlayShrink(scaleTime);
        if (looping && loopDelay > 0) co_await Rest();
    } while (looping);
}

Task TutorialHand::DragAnimation(float delay, float scale) {
    constexpr float grip = 0.2f, way = 0.6f, arrival = 0.8f, release = 0.3f;
    if (delay > 0) co_await RealSeconds(delay);
    do {
        BeginCycle(scale);
        co_await RealSeconds(PlayExpand(scaleTime));
        co_await RealSeconds(pawPause);
        PlayClick();
        TakeCopy();
        co_await RealSeconds(grip);
        TweenTo(*this, &TutorialHand::Carried, &TutorialHand::SetCarried, 1, way).Ease(Ease::InOutSine).InRealTime();
        co_await RealSeconds(arrival);
        PlayUnClick();
        ++tapCount;
        co_await RealSeconds(release);
        PlayShrink(scaleTime);
        if (looping && loopDelay > 0) co_await Rest();
    } while (looping);
}

Wait TutorialHand::Rest() {
    constexpr float longPause = 2;
    resting = loopDelay > longPause;
    return RealSeconds(loopDelay);
}

void TutorialHand::BeginCycle(float scale) {
    begun = true;
    resting = false;
    // On the screen, a paw far away in the house is as large as any other.
    baseScale = std::min(scale, 1.f);
    StopTweens();
    carried = 0;
    away = comesFrom;
    ChooseSide();
    pressed = false;
    ShowPicture(normalSprite);
    copy->Object().SetActive(false);
    Place();
}

void TutorialHand::ForceHide(bool destroyOnHide) {
    StopAllTasks();
    if (!Object().ActiveInHierarchy()) {
        if (destroyOnHide) Object().Destroy();
        return;
    }
    hiding = true;
    StartTask(HideAnimation(destroyOnHide));
}

Task TutorialHand::HideAnimation(bool destroyOnHide) {
    StopTweens();
    co_await EndOfFrame();
    co_await GameSeconds(PlayShrink(scaleTime));
    motion = Motion::None;
    if (destroyOnHide) Object().Destroy();
}

void TutorialHand::ShowInfo(bool show) {
    if (pawInfo) pawInfo->SetActive(show);
}

// --- Its movements

float TutorialHand::PlayExpand(float time) {
    SceneObject& paw = pawImage->Object();
    paw.SetLocalScale(Vector3(0, 0, 1));
    ScaleTo(paw, Vector3(baseScale, baseScale, 1), time).Ease(Ease::InOutExpo).InRealTime();
    if (group) FadeTo(*group, 1, time).InRealTime();
    MoveAway(0, time, Ease::OutQuad);
    return time;
}

float TutorialHand::PlayShrink(float time) {
    ScaleTo(pawImage->Object(), Vector3(0, 0, 1), time).Ease(Ease::InOutExpo).InRealTime();
    if (group) FadeTo(*group, 0, time).InRealTime();
    return time;
}

void TutorialHand::PlayClick() {
    pressed = true;
    ShowPicture(clickedSprite);
    MoveAway(-before - pressDepth, 0.11f, Ease::InQuad);
    if (PawManager* paws = PawManager::Instance()) paws->OnPress(*this);
}

void TutorialHand::PlayUnClick() {
    pressed = false;
    ShowPicture(normalSprite);
    copy->Object().SetActive(false);
    MoveAway(0, 0.2f, Ease::OutBack);
}

void TutorialHand::MoveAway(float to, float seconds, Ease ease, float delay) {
    TweenTo(*this, &TutorialHand::Away, &TutorialHand::SetAway, to, seconds).Ease(ease).InRealTime().After(delay);
}

void TutorialHand::StopTweens() {
    Tweens::Stop(*this);
    if (pawImage) Tweens::Stop(pawImage->Object());
    if (group) Tweens::Stop(*group);
}

// --- Where it is

bool TutorialHand::Find(const Anchor& anchor, HandSpot& spot) const {
    const float scale = CanvasScale(Object());
    SceneObject* target = anchor.target.Get();
    if (anchor.hasTarget && !target) return false;
    Box* box = target ? target->Get<Box>() : nullptr;
    if (!box) return HandSpot::FindInWorld(anchor.position + (target ? target->Position() : Vector3(0)), scale, spot);
    spot = HandSpot::Of(*box, scale);
    spot.middle += Vector2(anchor.position);
    return true;
}

bool TutorialHand::CanPoint() const {
    HandSpot spot;
    if (!IsShown(primaryAnchor) || !IsShown(secondaryAnchor) || !Find(primaryAnchor, spot)) return false;
    if (IsLookingElsewhere(primaryAnchor.target.Get())) return false;
    const Vector2 pixels = Engine::Current().screen.Size() / 2.f + spot.middle * CanvasScale(Object());
    return !IsCovered(primaryAnchor.target.Get(), pixels);
}

bool TutorialHand::FindLit(HandSpot& spot) const {
    if (hiding || !begun || !Object().ActiveInHierarchy() || !Find(primaryAnchor, spot)) return false;
    HandSpot end;
    if (motion == Motion::Drag && Find(secondaryAnchor, end)) spot = spot.With(end);
    return true;
}

std::vector<Vector2> TutorialHand::Way() const {
    HandSpot spot;
    if (!FindLit(spot)) return {};
    std::vector<Vector2> way;
    for (const Anchor* anchor : {&primaryAnchor, &secondaryAnchor}) {
        if (anchor == &secondaryAnchor && motion != Motion::Drag) break;
        if (!Find(*anchor, spot)) return {};
        way.push_back(Engine::Current().screen.Size() / 2.f + spot.middle * CanvasScale(Object()));
    }
    return way;
}

// Towards the middle of the screen there is room. Below there are often words.
void TutorialHand::ChooseSide() {
    HandSpot spot;
    if (!Find(primaryAnchor, spot)) return;
    const Vector2 half = Engine::Current().screen.Size() / CanvasScale(Object()) / 2.f;
    const float room = pawSize + before;
    side.x = spot.middle.x + spot.half.x + room * 0.7f < half.x ? 1.f : -1.f;
    side.y = spot.middle.y + spot.half.y + room < half.y ? 1.f : -1.f;
}

void TutorialHand::ShowPicture(const std::string& pose) {
    const std::string from = std::string(side.y > 0 ? "Top" : "Bottom") + (side.x > 0 ? "Right" : "Left");
    pawImage->SetSprite("Hands/" + pose + from);
    pawShadow->SetSprite("HandShadows/" + pose + from);
}

void TutorialHand::TakeCopy() {
    const auto* cat = Target() ? Target()->GetInParents<RuredController>(true) : nullptr;
    if (!cat || !cat->Record()) return;
    copy->SetSprite(GetParameterWrapper(cat->Record(), false));
    copy->Object().SetActive(true);
}

void TutorialHand::OnAfterFrame() {
    Place();
}

void TutorialHand::Place() {
    HandSpot spot;
    if (motion == Motion::None || !Find(primaryAnchor, spot)) return;
    // A long button is touched near its end, so that the arm lies beside what stands above it.
    if (const float longer = spot.half.x - spot.half.y; longer > 0 && motion == Motion::Tap) {
        spot.middle.x += side.x * longer;
        spot.half.x = spot.half.y;
    }
    HandSpot end;
    Vector2 place = spot.middle;
    if (motion == Motion::Drag && carried > 0 && Find(secondaryAnchor, end)) {
        constexpr float arc = 50;  // hands don't move in straight lines
        place = glm::mix(spot.middle, end.middle, carried) + Vector2(0, arc * 4 * carried * (1 - carried));
    }
    const Vector2 arm = side * armDirection;
    const float edge = spot.EdgeTowards(arm);
    // On a small thing its toes stay in front of the middle.
    const float distance = std::max(edge + before + away, edge * 0.45f);
    const Vector2 tip = place + arm * distance;
    copy->OwnBox().SetPosition(place);
    const Vector2 middle = tip - side * toes * pawSize * baseScale;
    pawImage->OwnBox().SetPosition(middle);
    pawShadow->OwnBox().SetPosition(middle + (pressed ? Vector2(-2, -5) : Vector2(-6, -16)));
    pawShadow->Object().SetLocalScale(pawImage->Object().LocalScale());
    if (pawInfo) pawInfo->Get<Box>()->SetPosition(spot.middle - Vector2(0, spot.half.y + 50));
}

}  // namespace game
