/*
 * Scrolls a content box within its parent, the window, by moving the position of the content.
 * Fingers, the wheel and the setters all end in MoveTo, which alone writes the position and calls
 * onScrolled. OnDrag follows the finger while OnAfterFrame measures the speed; once no finger is
 * left, Glide carries on with that speed or springs back from beyond an end. After each such frame
 * ShowBar passes the seen part on to the ScrollBar, which lays out its thumb from it.
 */
#include "engine/interface/ScrollView.h"

#include "engine/core/Time.h"

namespace engine {

REGISTER_COMPONENT(ScrollView)
REGISTER_COMPONENT(ScrollBar)

namespace {

constexpr float keptEachSecond = 0.135f;  // of the speed while gliding
constexpr float slowest = 5;              // units a second; anything slower stands still
constexpr float seenToGlide = 60;         // units a second
constexpr float wheelStep = 120;

Box& WindowOf(const Box& content) {
    return *content.Object().Parent()->Get<Box>();
}

}  // namespace

void ScrollBar::Show(float newFrom, float newTo) {
    if (from == newFrom && to == newTo) return;
    from = newFrom, to = newTo;
    if (Live()) OwnBox().PlacesChanged();
}

float ScrollBar::Way() {
    const Vector2 room = OwnBox().Size(), thumb = OwnBox().Children().front()->Size();
    return std::max(room.x - thumb.x, room.y - thumb.y);
}

void ScrollBar::Place(const std::vector<Box*>& boxes, Vector2 size) const {
    if (boxes.empty()) return;
    const int along = size.y > size.x ? 1 : 0;
    Vector2 corner{0, 0}, thumb = size;
    // A thumb never becomes too small to be seen.
    thumb[along] = std::min(size[along], std::max(size[along] * (to - from), 3 * size[1 - along]));
    // In a bar of 10 by 200 that shows 0.25 to 0.5, the thumb is 50 long and begins at a third of
    // the remaining 150, which is 50. Dividing by the hidden share lets a thumb of the least
    // length reach both ends, too.
    const float hidden = 1 - (to - from);
    if (hidden > 0) corner[along] = (size[along] - thumb[along]) * std::clamp(from / hidden, 0.f, 1.f);
    boxes.front()->Stand(corner, thumb);
}

// --- What is seen

Vector2 ScrollView::Excess() const {
    return content ? glm::max(content->Size() - WindowOf(*content).Size(), 0.f) : Vector2(0);
}

Vector2 ScrollView::Within(Vector2 offset) const {
    if (endless) return offset;
    const Vector2 excess = Excess();
    // Horizontally the position runs from minus the excess to 0, vertically from 0 to the excess.
    // Content that fits its window has no excess and is held at 0.
    return {std::clamp(offset.x, -excess.x, 0.f), std::clamp(offset.y, 0.f, excess.y)};
}

void ScrollView::MoveTo(Vector2 offset) {
    if (!content) return;
    // A direction that is switched off keeps its place, whatever the caller asks for.
    if (!horizontal) offset.x = content->Position().x;
    if (!vertical) offset.y = content->Position().y;
    if (offset == content->Position()) return;
    content->SetPosition(offset);
    onScrolled();
}

float ScrollView::HorizontalPosition() const {
    const float excess = Excess().x;
    return excess > 0 ? -content->Position().x / excess : 0;
}

float ScrollView::VerticalPosition() const {
    const float excess = Excess().y;
    // Runs against the position: 1 at 0, and 0 at the full excess. Content that fits counts as 1.
    return excess > 0 ? 1 - content->Position().y / excess : 1;
}

void ScrollView::SetHorizontalPosition(float to) {
    if (!content) return;
    velocity.x = 0;
    MoveTo({-Excess().x * to, content->Position().y});
}

void ScrollView::SetVerticalPosition(float to) {
    if (!content) return;
    velocity.y = 0;
    MoveTo({content->Position().x, Excess().y * (1 - to)});
}

// --- What moves it

Vector2 ScrollView::FingerPlace(Vector2 onScreen) const {
    return PointBefore(WindowOf(*content).ToScreen(), onScreen) * Vector2(1, -1);
}

float ScrollView::MovedAlong(const Pointer& pointer) const {
    if (!content) return 0;
    const Vector2 moved = glm::abs(FingerPlace(pointer.position) - FingerPlace(pointer.start));
    return std::max(horizontal ? moved.x : 0, vertical ? moved.y : 0);
}

bool ScrollView::OnPointerCatch(const Pointer&) {
    // Only a list that glides fast takes the press; a slower one lets it through to the button
    // below.
    return fingers.empty() && glm::length(velocity) > seenToGlide;
}

// Thumbs are thick, and pull the list wherever they touch it.
static bool IsOnBar(ScrollBar* bar, const Pointer& pointer) {
    return pointer.finger == Input::mouse && bar && bar->Live() && bar->OwnBox().Covers(pointer.start);
}

void ScrollView::Follow(const Pointer& finger, Vector2 from) {
    // Notes where finger and content are at this moment. OnDrag adds the way from here to the
    // grabbed position instead of summing up small steps.
    followed = finger.finger;
    pullsBar = IsOnBar(bar.Get(), finger);
    hold = FingerPlace(from);
    grabbed = content->Position();
}

float ScrollView::Pull() const {
    const float way = pullsBar ? bar->Way() : 0;
    // With an excess of 900 and 150 units of way for the thumb, the content moves 6 units against
    // each unit of the finger. Without a bar it moves along one to one.
    return way > 0 ? -Excess()[vertical ? 1 : 0] / way : 1;
}

bool ScrollView::OnBeginDrag(const Pointer& pointer) {
    if (!content) return false;
    fingers.push_back(pointer.finger);
    Follow(pointer, pointer.position);
    velocity = {0, 0};
    lastSeen = grabbed;
    return true;
}

bool ScrollView::OnDrag(const Pointer& pointer) {
    if (fingers.empty() || !content) return false;
    // The finger that came last leads. The others have their drags taken, but move nothing.
    if (pointer.finger != fingers.back()) return true;
    // When the leader changes, it starts from where the finger was before this frame: the list
    // doesn't jump, and this movement still counts.
    if (pointer.finger != followed) Follow(pointer, pointer.position - pointer.moved);
    const Vector2 wanted = grabbed + (FingerPlace(pointer.position) - hold) * Pull(), allowed = Within(wanted);
    if (pullsBar) return MoveTo(allowed), true;
    // Beyond an end it follows ever more slowly.
    const Vector2 beyond = wanted - allowed, half = WindowOf(*content).Size() / 2.f;
    // In a window 600 high, pulling 300 beyond the end shows 150, and no pull shows more than 300.
    MoveTo(allowed + beyond * half / (half + glm::abs(beyond)));
    return true;
}

bool ScrollView::OnEndDrag(const Pointer& pointer) {
    if (pullsBar) velocity = {0, 0};
    return std::erase(fingers, pointer.finger) > 0;
}

bool ScrollView::OnWheel(const Pointer& pointer) {
    if (!content) return false;
    // A list that only goes sideways is moved by the ordinary upward and downward turn of the
    // wheel.
    const Vector2 turn = vertical ? Vector2(-pointer.wheel.x, -pointer.wheel.y) : Vector2(pointer.wheel.y, 0);
    MoveTo(Within(content->Position() + turn * wheelStep));
    return true;
}

void ScrollView::OnAfterFrame() {
    const float seconds = Time::RealDelta();
    if (!content || seconds <= 0) return;
    if (!fingers.empty()) {
        // OnDrag has already moved the content, so here the speed is only measured. It keeps being
        // measured while a finger rests, so a list held still before it is let go hardly glides.
        const Vector2 speed = (content->Position() - lastSeen) / seconds;
        // Smooths out uneven frames; one of 0.05 seconds or more replaces the old speed entirely.
        velocity = glm::mix(velocity, speed, std::min(1.f, seconds * 20));
    } else {
        Glide(seconds);
    }
    lastSeen = content->Position();
    ShowBar();
}

void ScrollView::Glide(float seconds) {
    const Vector2 now = content->Position(), inside = Within(now);
    Vector2 next = now;
    for (int axis = 0; axis < 2; ++axis) {
        if (now[axis] != inside[axis]) {
            // Springs back.
            velocity[axis] = 0;
            // About 30 percent of the way is left after 0.1 seconds, however many frames that
            // took. Below half a unit it snaps to the end, as the exponential alone would go on
            // creeping.
            const float rest = (now[axis] - inside[axis]) * std::exp(-12 * seconds);
            next[axis] = inside[axis] + (std::abs(rest) < 0.5f ? 0 : rest);
        } else if (velocity[axis] != 0) {
            // The power makes the slowing independent of the frame rate: 1000 units a second
            // become 135 after one second.
            velocity[axis] *= std::pow(keptEachSecond, seconds);
            if (std::abs(velocity[axis]) < slowest) velocity[axis] = 0;
            next[axis] += velocity[axis] * seconds;
        }
    }
    MoveTo(next);
}

void ScrollView::ShowBar() {
    if (!bar) return;
    const int axis = vertical ? 1 : 0;
    const float all = content->Size()[axis], excess = Excess()[axis];
    // The bar is hidden when there is next to nothing to scroll, which also keeps the division
    // below from an empty content.
    bar->Object().SetActive(excess > 0.5f);
    if (excess <= 0.5f) return;
    const float hidden = vertical ? excess - content->Position().y : -content->Position().x;
    // With a content of 1000, an excess of 600 and a vertical position of 150, 450 are hidden
    // before the seen part, so the bar shows 0.45 to 0.85.
    bar->Show(hidden / all, (hidden + all - excess) / all);
}

void ScrollView::OnDisabled() {
    // An OnEndDrag may not arrive while this is disabled, and a finger left in the list would keep
    // it from gliding later.
    fingers.clear();
    velocity = {0, 0};
}

}  // namespace engine
