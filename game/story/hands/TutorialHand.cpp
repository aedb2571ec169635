/*
 * Runs a paw through cycles of coming, pressing, letting go and resting, until it is hidden or
 * given something else to show. Play stores the anchors and the pace, and starts an endless task,
 * at once or when the object is switched on. The tasks change states and start tweens of `away`,
 * `carried`, scale and opacity. Place turns these into positions after each frame, from where the
 * target is then, so that the paw follows what moves.
 */
#include "game/story/hands/TutorialHand.h"

#include "engine/Engine.h"
#include "engine/animation/Tweens.h"
#include "engine/animation/WidgetTweens.h"
#include "engine/core/Time.h"
#include "engine/interface/Canvas.h"
#include "game/app/attention/Occupation.h"
#include "game/cats/CatPictures.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/events/presents/PassiveRewards.h"
#include "game/exploration/map/MapManager.h"
#include "game/exploration/map/MapZoomedView.h"
#include "game/quests/list/QuestDetailsPopup.h"
#include "game/quests/list/QuestPopupPanel.h"
#include "game/story/MomentLocks.h"
#include "game/story/hands/PawManager.h"
#include "game/ui/panels/BelowPanels.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(TutorialHand)

namespace {

constexpr float secondsToGrow = 0.2f;
constexpr float pawPause = 0.4f;          // before and after it presses
constexpr float comesFrom = 60, nod = 8;  // how far its toes lie from their place
constexpr float pressDepth = 28;          // and how far they then lie on the target

// The walk goes on to the root and the last one found wins, so a canvas nested in another doesn't
// count.
const Canvas* OutermostCanvas(const SceneObject& object) {
    const Canvas* canvas = nullptr;
    for (const SceneObject* at = &object; at; at = at->Parent())
        if (const auto* found = at->Get<Canvas>()) canvas = found;
    return canvas;
}

float CanvasScale(const SceneObject& object) {
    const Canvas* canvas = OutermostCanvas(object);
    return canvas ? canvas->Scale() : 1;
}

// One at the edges of the screen, and not of a sign in the house.
bool IsButtonOnScreen(Vector2 pixel) {
    const std::vector<SceneObject*> touched = Engine::Current().interface.At(pixel);
    return !touched.empty() && touched.front()->GetInParents<RuredButton>() &&
           !OutermostCanvas(*touched.front())->InWorld();
}

// Whether the player reads the card of a wish or looks through the camera, and the target isn't there. Both leave much
// of the house to be seen, and the light on it would shine through them. The card of a place does the same to the map.
bool IsLookingElsewhere(const SceneObject* target) {
    const auto isElsewhere = [target](const Component* open) {
        return open && open->Object().ActiveInHierarchy() && !(target && target->IsUnder(open->Object()));
    };
    const PanelManager* panels = PanelManager::Instance();
    // What his cats have saved up comes first. It only waits while a screen is open.
    const Panel* top = panels ? panels->GetActivePanel() : nullptr;
    const bool isOnScreen = top && target && target->IsUnder(top->Object());
    // This answer is final and the cards below aren't asked: of what isn't on the open panel, only
    // a target within PassiveRewards can be pointed at.
    if (Occupation::Is(Doing::CollectingPresents) && !isOnScreen)
        return !target || !target->GetInParents<PassiveRewards>();
    const QuestPopupPanel* wishes = MomentLocks::QuestList();
    const MapManager* map = MapManager::Instance();
    return (wishes && isElsewhere(wishes->ActiveQuestDetailsPopup())) ||
           (panels && isElsewhere(panels->GetPanel("TakePhotoPanel"))) ||
           (map && target && target->IsUnder(map->Object()) && isElsewhere(map->ZoomedLocation()));
}

}  // namespace

void TutorialHand::OnCreated() {
    group = Object().Get<Group>();
    if (group) group->SetOpacity(0);
    ShowInfo(false);
}

// --- What it shows

void TutorialHand::Play(Motion what, Anchor first, Anchor second, const Pace& howFast) {
    motion = what;
    primaryAnchor = std::move(first);
    secondaryAnchor = std::move(second);
    pace = howFast;
    hiding = false;
    StopAllTasks();
    StopTweens();
    begun = false;
    pending = !Object().ActiveInHierarchy();
    if (!pending) Start();
}

void TutorialHand::OnEnabled() {
    if (std::exchange(pending, false)) Start();
}

void TutorialHand::Start() {
    StartTask(motion == Motion::Tap ? TapAnimation() : DragAnimation());
}

// Opacity above 0 means that a cycle is being shown, which is left alone. During the delay, or the
// pause after fading, a new task takes over at once. The delay is dropped from the stored pace, so
// later starts don't wait either.
void TutorialHand::Repeat() {
    if (motion == Motion::None || hiding || !Object().ActiveInHierarchy() || !group || group->Opacity() > 0) return;
    StopAllTasks();
    pace.delay = 0;
    Start();
}

// Its tasks end here. When it is seen again, it begins anew.
void TutorialHand::OnDisabled() {
    StopTweens();
    if (group) group->SetOpacity(0);
    pending = motion != Motion::None && !hiding;
    // A paw that has come before returns without the delay; one that was switched off while still
    // waiting waits for all of it again.
    if (begun) pace.delay = 0;
    begun = false;
}

Task TutorialHand::TapAnimation() {
    if (pace.delay > 0) co_await RealSeconds(pace.delay);
    // With the default pace a cycle takes 0.2 + 0.4 + 0.4 + 0.4 + 1.5 = 2.9 seconds: grow, nod,
    // press, wait, rest. The nod ends after 0.27 of its 0.4 seconds, before the press.
    for (;;) {
        Come();
        co_await RealSeconds(secondsToGrow);
        MoveAway(nod, pawPause / 3, Ease::InOutSine);
        MoveAway(0, pawPause / 3, Ease::InOutSine, pawPause / 3);
        co_await RealSeconds(pawPause);
        Press();
        co_await RealSeconds(pace.hold);
        Release();
        co_await RealSeconds(pawPause);
        Go();
        co_await Rest();
    }
}

Task TutorialHand::DragAnimation() {
    constexpr float grip = 0.2f, way = 0.6f, arrival = 0.8f, release = 0.3f;
    if (pace.delay > 0) co_await RealSeconds(pace.delay);
    for (;;) {
        Come();
        co_await RealSeconds(secondsToGrow);
        co_await RealSeconds(pawPause);
        Press();
        TakeCopy();
        co_await RealSeconds(grip);
        // The way takes 0.6 seconds and the wait 0.8, so the paw holds still for 0.2 before it
        // lets go. `carried` stays at 1 after that, so it also fades there; Come sets it back.
        TweenTo(*this, &TutorialHand::Carried, &TutorialHand::SetCarried, 1, way).Ease(Ease::InOutSine).InRealTime();
        co_await RealSeconds(arrival);
        Release();
        co_await RealSeconds(release);
        Go();
        co_await Rest();
    }
}

// A paw that is switched off can't play its fade, so it is destroyed at once if that is wanted.
// Otherwise `hiding` makes FindLit fail from here on, so the light needn't wait for the paw to
// fade.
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
    Go();
    co_await GameSeconds(secondsToGrow);
    motion = Motion::None;
    if (destroyOnHide) Object().Destroy();
}

void TutorialHand::ShowInfo(bool show) {
    if (pawInfo) pawInfo->SetActive(show);
}

// --- Its movements

void TutorialHand::Come() {
    begun = true;
    resting = false;
    StopTweens();
    carried = 0;
    away = comesFrom;
    // The side comes before the picture, whose name depends on it, and Place before Grow, so that
    // it doesn't start to grow where the last cycle ended.
    ChooseSide();
    hasMadeWay = false;
    pressed = false;
    ShowPicture("Pointing");
    copy->Object().SetActive(false);
    Place();
    Grow();
}

void TutorialHand::Grow() {
    SceneObject& paw = pawImage->Object();
    paw.SetLocalScale(Vector3(0, 0, 1));
    ScaleTo(paw, Vector3(pace.size, pace.size, 1), secondsToGrow).Ease(Ease::InOutExpo).InRealTime();
    if (group) FadeTo(*group, 1, secondsToGrow).InRealTime();
    MoveAway(0, secondsToGrow, Ease::OutQuad);
}

void TutorialHand::Press() {
    pressed = true;
    ShowPicture("Pressing");
    // At rest the toes lie 15 units before the edge, so `away` must go to -15 - 28 = -43 for them
    // to lie 28 units within it. Place limits that on small targets.
    MoveAway(-PawSide::before - pressDepth, 0.11f, Ease::InQuad);
    if (PawManager* paws = PawManager::Instance()) paws->OnPress(*this);
}

void TutorialHand::Release() {
    pressed = false;
    ShowPicture("Pointing");
    copy->Object().SetActive(false);
    MoveAway(0, 0.2f, Ease::OutBack);
}

void TutorialHand::Go() {
    ScaleTo(pawImage->Object(), Vector3(0, 0, 1), secondsToGrow).Ease(Ease::InOutExpo).InRealTime();
    if (group) FadeTo(*group, 0, secondsToGrow).InRealTime();
}

Wait TutorialHand::Rest() {
    // Go's fade runs within this pause: of the default 1.5 seconds the paw is gone for 1.3. The
    // flag stays false for a paw that does more than remind.
    resting = OnlyReminds();
    return RealSeconds(pace.pause);
}

void TutorialHand::MoveAway(float to, float seconds, Ease ease, float delay) {
    TweenTo(*this, &TutorialHand::Away, &TutorialHand::SetAway, to, seconds).Ease(ease).InRealTime().After(delay);
}

void TutorialHand::StopTweens() {
    // Movement, scale and opacity are tweened on three different objects, and one left running
    // would work against the next Come or Go.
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
    // A tap leaves the second anchor empty, and one without a target passes as shown. Whether
    // something covers it is asked for the start of a drag alone, not for its end.
    HandSpot spot;
    if (!IsShown(primaryAnchor) || !IsShown(secondaryAnchor) || !Find(primaryAnchor, spot)) return false;
    if (IsLookingElsewhere(primaryAnchor.target.Get())) return false;
    return !BelowPanels::Covered(primaryAnchor.target.Get(), InPixels(spot));
}

Vector2 TutorialHand::InPixels(const HandSpot& spot) const {
    return Engine::Current().screen.Size() / 2.f + spot.middle * CanvasScale(Object());
}

// It grows once more when the screen has gone, and the words under it can be read.
void TutorialHand::LookForGoingScreen() {
    HandSpot spot;
    const bool points = begun && !hiding && Find(primaryAnchor, spot);
    const bool isBehind = points && BelowPanels::BehindGoingPanel(primaryAnchor.target.Get(), InPixels(spot));
    if (!std::exchange(behindGoingScreen, isBehind) || isBehind || !points) return;
    ChooseSide();
    ShowPicture(pressed ? "Pressing" : "Pointing");
    Grow();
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
        way.push_back(InPixels(spot));
    }
    return way;
}

// A canvas in the house gives its own position, not that of the part on it. A destroyed target
// falls through to `position`, so a caller has to ask Find, too, as OutOfReach does.
std::optional<Vector3> TutorialHand::InHouse(const Anchor& anchor) {
    const SceneObject* target = anchor.target.Get();
    if (!target) return anchor.position;
    const Canvas* canvas = OutermostCanvas(*target);
    if (!canvas) return target->Position() + anchor.position;
    return canvas->InWorld() ? std::optional(canvas->Object().Position()) : std::nullopt;
}

// In its middle, or on both sides: nobody looks for anything in the gap between two buttons.
bool TutorialHand::IsBehindButton(const HandSpot& spot) const {
    HandSpot left = spot, right = spot;
    left.middle.x -= spot.half.x / 2;
    right.middle.x += spot.half.x / 2;
    return IsButtonOnScreen(InPixels(spot)) || (IsButtonOnScreen(InPixels(left)) && IsButtonOnScreen(InPixels(right)));
}

std::optional<Vector3> TutorialHand::OutOfReach() const {
    HandSpot spot;
    if (!FindLit(spot)) return {};
    for (const Anchor* anchor : {&primaryAnchor, &secondaryAnchor}) {
        if (anchor == &secondaryAnchor && motion != Motion::Drag) break;
        const std::optional<Vector3> place = InHouse(*anchor);
        if (!place || !Find(*anchor, spot)) continue;
        // Whoever is only reminded may look elsewhere.
        if ((spot.beyondEdge && !OnlyReminds()) || IsBehindButton(spot)) return place;
    }
    return {};
}

void TutorialHand::ChooseSide() {
    HandSpot spot;
    if (Find(primaryAnchor, spot)) side = PawSide::Best(Target(), spot, motion == Motion::Tap, CanvasScale(Object()));
}

void TutorialHand::MakeWayForWords() {
    constexpr double secondsBetweenLooks = 0.2;
    // `pressed` holds for the whole way of a drag, so the paw never changes sides while it
    // carries, and "Pointing" is the right pose below. The words on the screen are weighed five
    // times a second at most.
    if (hasMadeWay || pressed || resting || Time::Real() < nextLookAtWords) return;
    nextLookAtWords = Time::Real() + secondsBetweenLooks;
    const Vector2 before = side.corner;
    ChooseSide();
    if (side.corner == before) return;
    hasMadeWay = true;
    ShowPicture("Pointing");
}

void TutorialHand::ShowPicture(std::string_view pose) {
    const std::string picture = std::string(pose) + side.Name();
    pawImage->SetSprite("Hands/" + picture);
    pawShadow->SetSprite("HandShadows/" + picture);
}

void TutorialHand::TakeCopy() {
    const auto* cat = Target() ? Target()->GetInParents<RuredController>(true) : nullptr;
    if (!cat || !cat->Record()) return;
    copy->SetSprite(GetParameterWrapper(cat->Record(), inFull));
    copy->Object().SetActive(true);
}

void TutorialHand::OnAfterFrame() {
    MakeWayForWords();
    Place();
    // Whoever carries the cat himself sees where to, and needs no second cat.
    const bool isHidden = Occupation::Is(Doing::CarryingCat) || behindGoingScreen;
    // The pictures are switched off and not the paw itself, since OnDisabled would end its cycle.
    for (const Ref<ManagedImage>& image : {pawImage, pawShadow}) image->Object().SetActive(!isHidden);
    // Once off, it stays off until the next TakeCopy, even if the reason ends during this drag.
    if (isHidden) copy->Object().SetActive(false);
}

void TutorialHand::Place() {
    HandSpot spot;
    if (motion == Motion::None || !Find(primaryAnchor, spot)) return;
    if (motion == Motion::Tap) spot = side.TappedPart(spot);
    HandSpot end;
    Vector2 place = spot.middle;
    if (motion == Motion::Drag && carried > 0 && Find(secondaryAnchor, end)) {
        constexpr float arc = 50;  // hands don't move in straight lines
        // Highest halfway: at 0.25 of the way it adds 37.5 units, at 0.5 all 50, and nothing at
        // either end.
        place = glm::mix(spot.middle, end.middle, carried) + Vector2(0, arc * 4 * carried * (1 - carried));
    }
    const Vector2 arm = side.Arm();
    const float edge = spot.EdgeTowards(arm);
    // On a small thing its toes stay in front of the middle.
    const float distance = std::max(edge + PawSide::before + away, edge * 0.45f);
    const Vector2 tip = place + arm * distance;
    copy->OwnBox().SetPosition(place);
    const Vector2 middle = tip - side.Toes() * pace.size;
    for (const Ref<ManagedImage>& image : {pawImage, pawShadow})
        image->Object().SetLocalRotation(FromEuler({0, 0, side.Degrees()}));
    pawImage->OwnBox().SetPosition(middle);
    pawShadow->OwnBox().SetPosition(middle + (pressed ? Vector2(-2, -5) : Vector2(-6, -16)));
    pawShadow->Object().SetLocalScale(pawImage->Object().LocalScale());
    if (pawInfo) pawInfo->Get<Box>()->SetPosition(spot.middle - Vector2(0, spot.half.y + 50));
}

}  // namespace game
