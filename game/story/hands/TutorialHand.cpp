#include "game/story/hands/TutorialHand.h"

#include "engine/Engine.h"
#include "engine/animation/Tweens.h"
#include "engine/animation/WidgetTweens.h"
#include "engine/core/Time.h"
#include "engine/interface/Canvas.h"
#include "game/app/attention/Occupation.h"
#include "game/cats/CatPictures.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/exploration/map/MapManager.h"
#include "game/exploration/map/MapZoomedView.h"
#include "game/quests/list/QuestDetailsPopup.h"
#include "game/quests/list/QuestPopupPanel.h"
#include "game/story/MomentLocks.h"
#include "game/story/hands/PawManager.h"
#include "game/story/hands/WordsOnScreen.h"
#include "game/ui/panels/BelowPanels.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(TutorialHand)

namespace {

constexpr float secondsToGrow = 0.2f;
constexpr float pawPause = 0.4f;    // before and after it presses
constexpr float pawSize = 250;      // of its picture
constexpr float armLength = 80;     // of that part of it that nobody misses
const Vector2 toes(-0.3f, -0.42f);  // from the picture's middle, in parts of it, for a paw from the upper right
const Vector2 armDirection(0.616f, 0.788f);            // of the same paw
constexpr float leanBesideCats = 52;                   // degrees that this one is turned down
constexpr float before = 15, comesFrom = 60, nod = 8;  // how far its toes lie from the target
constexpr float pressDepth = 28;                       // and how far on it

float CanvasScale(const SceneObject& object) {
    const Canvas* canvas = nullptr;
    for (const SceneObject* at = &object; at; at = at->Parent())
        if (const auto* found = at->Get<Canvas>()) canvas = found;
    return canvas ? canvas->Scale() : 1;
}

// A long button is touched near its end, so that the arm lies beside what stands above it.
HandSpot EndTowards(HandSpot spot, Vector2 side) {
    if (const float longer = spot.half.x - spot.half.y; longer > 0) {
        spot.middle.x += side.x * longer;
        spot.half.x = spot.half.y;
    }
    return spot;
}

// How far to the right of its cat something lies that floats round one.
std::optional<float> BesideItsCat(const SceneObject* target, const HandSpot& spot, float scale) {
    const RuredController* cat = spot.inWorld || !target ? nullptr : target->GetInParents<RuredController>(true);
    HandSpot ofCat;
    if (!cat || !HandSpot::FindInWorld(cat->Object().Position(), scale, ofCat)) return {};
    return spot.middle.x - ofCat.middle.x;
}

// As a paw from one of the corners sees a way that is written for one from the upper right, which leans.
Vector2 Lean(Vector2 way, Vector2 side, float degrees) {
    const float turn = glm::radians(degrees), cosine = std::cos(turn), sine = std::sin(turn);
    return side * Vector2(way.x * cosine + way.y * sine, way.y * cosine - way.x * sine);
}

// Whether the player reads the card of a wish or looks through the camera, and the target isn't there. Both leave much
// of the house to be seen, and the light on it would shine through them. The card of a place does the same to the map.
bool IsLookingElsewhere(const SceneObject* target) {
    const auto isElsewhere = [target](const Component* open) {
        return open && open->Object().ActiveInHierarchy() && !(target && target->IsUnder(open->Object()));
    };
    const PanelManager* panels = PanelManager::Instance();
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
    if (begun) pace.delay = 0;
    begun = false;
}

Task TutorialHand::TapAnimation() {
    if (pace.delay > 0) co_await RealSeconds(pace.delay);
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
        TweenTo(*this, &TutorialHand::Carried, &TutorialHand::SetCarried, 1, way).Ease(Ease::InOutSine).InRealTime();
        co_await RealSeconds(arrival);
        Release();
        co_await RealSeconds(release);
        Go();
        co_await Rest();
    }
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
    MoveAway(-before - pressDepth, 0.11f, Ease::InQuad);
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
    resting = OnlyReminds();
    return RealSeconds(pace.pause);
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

// From where it hides the fewest words, and else rather from above, since there are often some below. Its arm may reach
// beyond the screen, rather than over words, but not much more.
void TutorialHand::ChooseSide() {
    HandSpot spot;
    if (!Find(primaryAnchor, spot)) return;
    const Vector2 half = Engine::Current().screen.Size() / CanvasScale(Object()) / 2.f;
    // What floats round a cat is touched from beside it, or the arm would lie on its face.
    const std::optional<float> besideCat = BesideItsCat(Target(), spot, CanvasScale(Object()));
    lean = besideCat ? leanBesideCats : 0;
    const Vector2 room = (besideCat ? Vector2(0.85f, 0.4f) : Vector2(0.5f, 0.75f)) * (pawSize + before);
    const std::vector<WordsOnScreen> words = WordsOnScreen::All();
    float fewest = std::numeric_limits<float>::max();
    for (const Vector2 from : {Vector2(1, 1), Vector2(-1, 1), Vector2(1, -1), Vector2(-1, -1)}) {
        if (besideCat && from.x * *besideCat < -spot.half.x) continue;
        const Vector2 reach = from * spot.middle + spot.half + room;
        const Vector2 beyond = glm::max(reach - half, 0.f);
        const float ofArm = beyond.x + beyond.y, ofMitten = std::max(ofArm - armLength, 0.f);
        const float hidden = ofArm * 15 + ofMitten * pawSize + HiddenFrom(from, spot, words);
        if (hidden >= fewest) continue;
        fewest = hidden;
        side = from;
    }
}

void TutorialHand::MakeWayForWords() {
    constexpr double secondsBetweenLooks = 0.2;
    if (hasMadeWay || pressed || resting || Time::Real() < nextLookAtWords) return;
    nextLookAtWords = Time::Real() + secondsBetweenLooks;
    const Vector2 before = side;
    ChooseSide();
    if (side == before) return;
    hasMadeWay = true;
    ShowPicture("Pointing");
}

// The part of the words on which it would lie, in square units.
float TutorialHand::HiddenFrom(Vector2 from, const HandSpot& spot, const std::vector<WordsOnScreen>& words) const {
    const HandSpot end = motion == Motion::Tap ? EndTowards(spot, from) : spot;
    const Vector2 arm = Lean(armDirection, from, lean);
    const Vector2 tip = end.middle + arm * end.EdgeTowards(arm);
    const float scale = CanvasScale(Object());
    const Vector2 middleOfScreen = Engine::Current().screen.Size() / 2.f;
    float hidden = 0;
    for (const WordsOnScreen& text : words) {
        const SceneObject* target = Target();
        if (target && text.object->IsUnder(*target)) continue;
        const Vector2 low = (text.low - middleOfScreen) / scale, high = (text.high - middleOfScreen) / scale;
        float part = 0;
        for (const float along : {50.f, 120.f, 190.f, 260.f}) {  // mitten, wrist, arm and cuff
            constexpr float halfWidth = 45;
            const Vector2 at = tip + arm * along;
            const Vector2 both = glm::min(high, at + halfWidth) - glm::max(low, at - halfWidth);
            if (both.x > 0 && both.y > 0) part += both.x * both.y;
        }
        // What lies under another screen can't be read anyway.
        if (part > 0 && !BelowPanels::Covered(text.object, (text.low + text.high) / 2.f)) hidden += part;
    }
    return hidden;
}

void TutorialHand::ShowPicture(std::string_view pose) {
    const std::string picture = std::string(pose) + (side.y > 0 ? "Top" : "Bottom") + (side.x > 0 ? "Right" : "Left");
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
    for (const Ref<ManagedImage>& image : {pawImage, pawShadow}) image->Object().SetActive(!isHidden);
    if (isHidden) copy->Object().SetActive(false);
}

void TutorialHand::Place() {
    HandSpot spot;
    if (motion == Motion::None || !Find(primaryAnchor, spot)) return;
    if (motion == Motion::Tap) spot = EndTowards(spot, side);
    HandSpot end;
    Vector2 place = spot.middle;
    if (motion == Motion::Drag && carried > 0 && Find(secondaryAnchor, end)) {
        constexpr float arc = 50;  // hands don't move in straight lines
        place = glm::mix(spot.middle, end.middle, carried) + Vector2(0, arc * 4 * carried * (1 - carried));
    }
    const Vector2 arm = Lean(armDirection, side, lean);
    const float edge = spot.EdgeTowards(arm);
    // On a small thing its toes stay in front of the middle.
    const float distance = std::max(edge + before + away, edge * 0.45f);
    const Vector2 tip = place + arm * distance;
    copy->OwnBox().SetPosition(place);
    const Vector2 middle = tip - Lean(toes, side, lean) * pawSize * pace.size;
    for (const Ref<ManagedImage>& image : {pawImage, pawShadow})
        image->Object().SetLocalRotation(FromEuler({0, 0, -lean * side.x * side.y}));
    pawImage->OwnBox().SetPosition(middle);
    pawShadow->OwnBox().SetPosition(middle + (pressed ? Vector2(-2, -5) : Vector2(-6, -16)));
    pawShadow->Object().SetLocalScale(pawImage->Object().LocalScale());
    if (pawInfo) pawInfo->Get<Box>()->SetPosition(spot.middle - Vector2(0, spot.half.y + 50));
}

}  // namespace game
