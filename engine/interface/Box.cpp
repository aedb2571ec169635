/*
 * Lays out a tree of boxes in two directions: wanted sizes are gathered from the content upwards
 * and kept, while places and sizes are handed from the parent downwards. Changes only set flags;
 * the work is done when Settle runs, which Size starts from the outermost box. The lists of
 * children and widgets are likewise rebuilt only when they are next asked for after a change. The
 * scene objects get the resulting positions and scales.
 */
#include "engine/interface/Box.h"

#include "engine/interface/Arrangement.h"
#include "engine/interface/Group.h"

namespace engine {

REGISTER_COMPONENT(Box)

namespace {

// The part of a line from its start to its end that something takes.
struct Span {
    float start, length;
};

// In a room of 100, distances of 10 and 20 without a length give 70 from 10 on. With a length of
// 30, the start alone puts it at 10, the end alone at 50, both at 30, and neither at 35.
Span TakeSpan(std::optional<float> fromStart, std::optional<float> fromEnd, std::optional<float> length, float room) {
    const float start = fromStart.value_or(0), end = fromEnd.value_or(0);
    if (!length) return {start, std::max(0.f, room - start - end)};
    if (fromStart && !fromEnd) return {start, *length};
    if (fromEnd && !fromStart) return {room - end - *length, *length};
    return {start + (room - start - end - *length) / 2, *length};
}

}  // namespace

// --- Where it stands

Vector2 Box::Size() {
    // A size depends on all the boxes around it, so the layout has to begin at the outermost one.
    Box* top = this;
    while (top->parent) top = top->parent;
    top->Settle();
    return size;
}

void Box::SetSize(Vector2 to) {
    SetWidth(to.x);
    SetHeight(to.y);
}

void Box::SetWidth(float to) {
    if (width == to) return;
    width = to;
    PlaceChanged();
}

void Box::SetHeight(float to) {
    if (height == to) return;
    height = to;
    PlaceChanged();
}

void Box::SetMargins(float toLeft, float toTop, float toRight, float toBottom) {
    left = toLeft, top = toTop, right = toRight, bottom = toBottom;
    // A fixed size would win over the distances and leave the box in the middle between them.
    width.reset();
    height.reset();
    PlaceChanged();
}

void Box::Extend(float up, float toTheRight) {
    if (top) *top -= up;
    if (right) *right -= toTheRight;
    PlaceChanged();
}

void Box::SetPosition(Vector2 to) {
    // The wanted size does not depend on the position, so it is enough that the parent places its
    // children again.
    if (position == to) return;
    position = to;
    if (parent) parent->PlacesChanged();
}

FlatMatrix Box::ToScreen() const {
    const Box* top = this;
    while (top->parent) top = top->parent;
    if (top->view) return ThroughView(*top->view);
    const Matrix& place = Object().ToWorld();
    const Vector2 right(place[0]), down(-place[1]), corner = size * Vector2(pivot.x, 1 - pivot.y);
    // The object's origin lies at the pivot, so this goes back to the upper left corner: for a
    // size of 200 by 100 and a pivot in the middle, 100 to the left and 50 up.
    return {right, down, Vector2(place[3]) - right * corner.x - down * corner.y};
}

FlatMatrix Box::ThroughView(const Matrix& toPixels) const {
    // What is near stands nearly upright before the camera, so three corners say enough.
    const std::array<Vector3, 4> corners = Corners();
    std::array<Vector2, 4> seen;
    for (size_t i = 0; i < corners.size(); ++i) {
        const Vector4 point = toPixels * Vector4(corners[i], 1);
        if (point.w <= 0) return FlatMatrix(0);  // behind the camera
        seen[i] = Vector2(point) / point.w;
    }
    // The upper left corner is the origin, and the edges to its right and below it, divided by the
    // size, are the steps for one unit.
    return {(seen[2] - seen[1]) / std::max(size.x, 1.f), (seen[0] - seen[1]) / std::max(size.y, 1.f), seen[1]};
}

bool Box::Covers(Vector2 point) const {
    return Rect{0, 0, size.x, size.y}.Contains(PointBefore(ToScreen(), point));
}

std::array<Vector3, 4> Box::Corners() const {
    const Vector2 low = -pivot * size, high = low + size;
    std::array<Vector3, 4> corners{Vector3(low, 0), {low.x, high.y, 0}, Vector3(high, 0), {high.x, low.y, 0}};
    for (Vector3& corner : corners) corner = Vector3(Object().ToWorld() * Vector4(corner, 1));
    return corners;
}

Vector3 Box::Middle() const {
    const std::array<Vector3, 4> corners = Corners();
    return (corners[0] + corners[2]) / 2.f;
}

// --- The layout

void Box::StandIn(Vector2 room) {
    const std::optional<float> ownWidth = fitWidth ? Wanted().x : width;
    const Span across = TakeSpan(left, right, ownWidth, room.x);
    // The width has to be known first, because the content may need more height when it has less
    // room from side to side.
    const std::optional<float> ownHeight = fitHeight ? Wanted(across.length).y : height;
    const Span up = TakeSpan(bottom, top, ownHeight, room.y);
    if (shrinks) {
        const Vector2 free =
            glm::max(room - Vector2(left.value_or(0) + right.value_or(0), top.value_or(0) + bottom.value_or(0)), 1.f);
        // In a room of 300 with distances of 50 on both sides, a width of 400 gives 200 / 400 =
        // 0.5. The lower limit of 1 for the free room keeps the result above 0, as ShrinkTo later
        // divides by it.
        ShrinkTo(std::min({1.f, free.x / std::max(across.length, 1.f), free.y / std::max(up.length, 1.f)}));
    }
    Stand({across.start, up.start}, {across.length, up.length});
}

void Box::ShrinkTo(float part) {
    if (shrink == part) return;
    // What animations and code made of its scale stays.
    Object().SetLocalScale(Object().LocalScale() * (part / std::exchange(shrink, part)));
}

void Box::Stand(Vector2 newCorner, Vector2 newSize) {
    corner = newCorner;
    Resize(newSize);
    // The corner counts from the parent's lower left one, but the object's position from the
    // parent's pivot. With both pivots in the middle, a corner at 10 and a width of 100 in a
    // parent of 400 give 10 + 50 - 200 = -140.
    Vector2 place = corner + position + pivot * size;
    if (parent) place -= parent->pivot * parent->size;
    const Vector3 now = Object().LocalPosition();
    if (now.x != place.x || now.y != place.y) Object().SetLocalPosition({place.x, place.y, now.z});
}

void Box::StandAlone(Vector2 room, float unit) {
    // The scale makes up for the division: 1920 pixels with a unit of 2 are 960 units.
    Resize(room / unit);
    const Vector3 place(pivot * room, 0), scale(unit, unit, 1);
    if (Object().LocalPosition() != place) Object().SetLocalPosition(place);
    if (Object().LocalScale() != scale) Object().SetLocalScale(scale);
}

void Box::StandInWorld(const Matrix* toPixels) {
    // Only the pointer is kept, and ToScreen reads it later for all boxes below, so the matrix has
    // to live on and stay current.
    view = toPixels;
    Resize(Wanted());
}

void Box::Resize(Vector2 to) {
    // An unchanged size leaves the children alone, which lets the layout come to rest.
    if (size == to) return;
    size = to;
    PlacesChanged();
}

void Box::Settle() {
    // Placing one child may change another: then it goes round once more, though not for ever.
    for (int round = 0; round < 4 && !IsSettled(); ++round) {
        // The flag falls before the work, so that a change made while placing sets it again and is
        // seen in the next round.
        if (std::exchange(stale, false)) {
            PlaceChildren();
        }
        if (std::exchange(staleBelow, false))
            for (Box* child : Children()) child->Settle();
    }
}

void Box::PlaceChildren() {
    // Called for what it does besides: it brings the arrangement up to date.
    Widgets();
    if (arrangement && arrangement->Enabled()) return arrangement->Place(Children(), size);
    for (Box* child : Children())
        // A row that is switched off leaves all where they are.
        arrangement ? child->Stand(child->corner, child->size) : child->StandIn(size);
}

Vector2 Box::Wanted(float room) {
    // One result is kept, for the room last asked about; ContentChanged discards it.
    if (!wanted || wantedRoom != room) {
        Vector2 content{0, 0};
        if (!width || !height) content = ContentSize(width.value_or(room));
        wanted = Vector2(width.value_or(std::max(content.x, leastWidth)), height.value_or(content.y));
        wantedRoom = room;
    }
    return *wanted;
}

Vector2 Box::ContentSize(float room) {
    Vector2 content{0, 0};
    // Widgets comes first, since it also finds the arrangement used below.
    for (Widget* widget : Widgets()) content = glm::max(content, widget->WantedSize(room));
    if (arrangement) return glm::max(content, arrangement->WantedSize(Children(), room));
    for (Box* child : Children()) {
        const Vector2 margins(child->left.value_or(0) + child->right.value_or(0),
                              child->top.value_or(0) + child->bottom.value_or(0));
        // Without an arrangement the children lie over each other, so the largest one counts and
        // not their sum.
        content = glm::max(content, child->Wanted(room - margins.x) + margins);
    }
    return content;
}

const std::vector<Box*>& Box::Children() {
    if (!std::exchange(childrenStale, false)) return children;
    children.clear();
    for (SceneObject* object : Object().Children()) {
        if (!object->Shown()) continue;
        Box* box = object->Get<Box>();
        if (!box) box = &object->Add<Box>();
        box->parent = this;
        children.push_back(box);
    }
    // Adding a box above may mark this list as stale again through TreeChanged, although it has
    // just been filled.
    childrenStale = false;
    return children;
}

const std::vector<Widget*>& Box::Widgets() {
    if (!std::exchange(widgetsStale, false)) return widgets;
    widgets.clear();
    arrangement = nullptr;
    for (const auto& component : Object().Components()) {
        // Found before the check for live widgets, so that a disabled arrangement is still known
        // and PlaceChildren leaves the boxes where they are.
        if (auto* found = As<Arrangement>(component.get())) arrangement = found;
        auto* widget = As<Widget>(component.get());
        if (!widget || !widget->Live()) continue;
        // A group fades all that stands beside it, too.
        widgets.insert(As<Group>(widget) ? widgets.begin() : widgets.end(), widget);
    }
    return widgets;
}

// --- What changes

void Box::PlaceChanged() {
    ContentChanged();
    if (parent) parent->PlacesChanged();
}

void Box::ContentChanged() {
    // Goes up to the outermost box, since each wanted size may contain the one below. New places
    // are needed only around a box that fits its content or stands in an arrangement.
    for (Box* at = this; at; at = at->parent) {
        at->wanted.reset();
        Box* around = at->parent;
        if (around && (at->fitWidth || at->fitHeight || around->arrangement)) around->PlacesChanged();
    }
}

void Box::PlacesChanged() {
    stale = true;
    // Leaves a trail from the top, without which Settle would not find its way down to this box.
    for (Box* at = parent; at; at = at->parent) at->staleBelow = true;
}

void Box::WidgetsChanged() {
    widgetsStale = true;
    CountTreeChange();
    ContentChanged();
    PlacesChanged();
}

void Box::TreeChanged() {
    CountTreeChange();
    const SceneObject* above = Object().Parent();
    Box* now = above ? above->Get<Box>() : nullptr;
    // A new one may stand in an object that has none yet.
    if (above && !now && Live() && above->GetInParents<Box>(true)) now = &Object().Parent()->Add<Box>();
    // Both the former and the present parent need to know. They are the same one when only the
    // order or the visibility changed, and doing it twice does no harm.
    for (Box* around : {std::exchange(parent, now), now}) {
        if (!around) continue;
        around->childrenStale = true;
        around->ContentChanged();
        around->PlacesChanged();
    }
}

void Box::OnDestroyed() {
    // Children climb through their parent pointers, which must not lead to a destroyed box. One
    // that already has another parent keeps it.
    for (const SceneObject* object : Object().Children())
        if (Box* child = object->Get<Box>(); child && child->parent == this) child->parent = nullptr;
}

}  // namespace engine
