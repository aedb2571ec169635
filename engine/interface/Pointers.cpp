/*
 * Turns the touches of each frame into events for widgets. Run matches touches to the fingers it
 * remembers and takes each through Begin, Move and End, or through Ignore when widgets shall hear
 * no more of it. A finger remembers who took its press and its drag, so that the matching
 * OnPointerUp and OnEndDrag reach the same objects later. MoveOver keeps the chain of objects
 * below the finger, from which entering and leaving are told.
 */
#include "engine/interface/Pointers.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Contains.h"
#include "engine/core/Time.h"
#include "engine/interface/PointerHandler.h"

namespace engine {

// Centimetres by which a mouse may move while it clicks.
static constexpr float slipOfMouse = 0.2f;

void Pointers::IgnoreFor(float seconds) {
    ignoredUntil = Time::Real() + seconds;
}

void Pointers::IgnoreForOffer(float seconds) {
    IgnoreFor(seconds);
    offerIgnoresUntil = ignoredUntil;
}

void Pointers::Run(const Input& input, const Screen& screen) {
    lastTap.OnFrame();
    // Comes first, so that a finger which vanished has let go before the touches of this frame are
    // handled.
    ForgetLost(input);
    const bool ignoreAll = Time::Real() < ignoredUntil;
    // A second tap after one that an offer has ignored. Buttons look at the time in which it ends, and a slow finger
    // would seem to mean the price below it.
    constexpr double soon = 1;  // seconds: the first one may be lifted late
    const bool offerCame = offerIgnoresUntil > 0 && Time::Real() < offerIgnoresUntil + soon;
    const auto isSecondForOffer = [&](Vector2 place) {
        return offerCame && lastTap.WasOn(nullptr) && lastTap.IsRepeatedAt(place);
    };
    const float threshold =
        dragThreshold > 0 ? static_cast<float>(dragThreshold) : std::floor(6 * screen.density / 210);
    // At 96 dots per inch a finger drags after 2 pixels, but a mouse only after about 7.6, which
    // are its 0.2 centimetres.
    const float mouseThreshold = std::max(threshold, slipOfMouse * screen.density / 2.54f);
    for (const Touch& touch : input.Touches()) {
        auto finger = std::find_if(fingers.begin(), fingers.end(),
                                   [&](const Finger& known) { return known.pointer.finger == touch.finger; });
        const bool isNew = finger == fingers.end();
        if (isNew) {
            finger = fingers.emplace(finger);
            finger->pointer.finger = touch.finger;
            finger->pointer.start = touch.position;
            finger->since = Time::Real();
        }
        finger->pointer.position = touch.position;
        finger->pointer.moved = touch.moved;
        const bool ignoreThis = ignoreAll || (isNew && isSecondForOffer(touch.position));
        // For a new finger this happens before Begin, so no widget hears of it at all. One that is
        // already down gives back its press and drag here.
        if (ignoreThis && !finger->ignored) Ignore(*finger);
        finger->ignoredForOffer |= ignoreAll && Time::Real() < offerIgnoresUntil;
        const bool isMouse = touch.finger == Input::mouse;
        // An ignored finger stays in the list until it is lifted. Were it erased sooner, the next
        // frame would take it for a new one and press with it.
        if (!finger->ignored) isNew ? Begin(*finger) : Move(*finger, isMouse ? mouseThreshold : threshold);
        if (touch.phase != Touch::Phase::Ended) continue;
        if (!finger->ignored) End(*finger);
        if (finger->ignoredForOffer) lastTap.Note(finger->pointer.position);
        fingers.erase(finger);
    }
    if (ignoreAll || input.Wheel() == Vector2(0)) return;
    Pointer pointer;
    pointer.finger = Input::mouse;
    pointer.position = input.PointerPosition();
    pointer.wheel = input.Wheel();
    PointerHandler::SendUp(find(pointer.position), &PointerHandler::OnWheel, pointer);
}

void Pointers::Begin(Finger& finger) {
    Pointer& pointer = finger.pointer;
    pointer.target = find(pointer.position);
    finger.caught = PointerHandler::SendUp(pointer.target.Get(), &PointerHandler::OnPointerCatch, pointer);
    // The widgets hear that the finger entered before one of them is pressed, and also when the
    // press was caught.
    MoveOver(pointer.target.Get(), finger);
    if (finger.caught) return;
    finger.presser = PointerHandler::SendUp(pointer.target.Get(), &PointerHandler::OnPointerDown, pointer);
}

void Pointers::Move(Finger& finger, float threshold) {
    Pointer& pointer = finger.pointer;
    MoveOver(find(pointer.position), finger);
    if (!pointer.dragging && glm::distance(pointer.position, pointer.start) >= threshold) {
        pointer.dragging = true;
        // The drag is offered from where the finger came down, not from where it is now. If nobody
        // takes it, dragger stays empty, and lifting the finger can still click.
        finger.dragger = PointerHandler::SendUp(pointer.target.Get(), &PointerHandler::OnBeginDrag, pointer);
        // If the same object took both press and drag, it keeps the press until the finger is
        // lifted.
        if (finger.dragger && !(finger.dragger == finger.presser)) {
            // A list that scrolls takes the finger away from the button in it.
            PointerHandler::Send(finger.presser.Get(), &PointerHandler::OnPointerUp, pointer);
            finger.presser = nullptr;
        }
    }
    if (pointer.dragging && pointer.moved != Vector2(0))
        PointerHandler::Send(finger.dragger.Get(), &PointerHandler::OnDrag, pointer);
}

void Pointers::End(Finger& finger) {
    const Pointer& pointer = finger.pointer;
    PointerHandler::Send(finger.presser.Get(), &PointerHandler::OnPointerUp, pointer);
    const bool isOutdated = IsOutdated(finger);
    // Clicks an object only if the finger is still over it or something below it in the tree.
    // After sliding from a button to its neighbour, neither gets the click, but a panel around
    // both may.
    const auto click = [&](SceneObject* at) {
        const SceneObject* over = pointer.over.Get();
        const bool still = !finger.caught && !isOutdated && over && (over == at || over->IsUnder(*at));
        if (!still || !PointerHandler::Send(at, &PointerHandler::OnPointerClick, pointer)) return false;
        lastClick = Time::Real();
        return true;
    };
    // After a drag only the dragger may be clicked, then comes the drop, and OnEndDrag is last, so
    // the dragger still holds its drag while others answer the drop.
    if (finger.dragger) {
        click(finger.dragger.Get());
        PointerHandler::SendUp(pointer.over.Get(), &PointerHandler::OnDrop, pointer);
        PointerHandler::Send(finger.dragger.Get(), &PointerHandler::OnEndDrag, pointer);
    } else {
        SceneObject* at = pointer.target.Get();
        while (at && !click(at)) at = at->Parent();
    }
    MoveOver(nullptr, finger);
}

void Pointers::Ignore(Finger& finger) {
    finger.ignored = true;
    PointerHandler::Send(finger.presser.Get(), &PointerHandler::OnPointerUp, finger.pointer);
    // Ends the drag without OnDrop, so nothing is let go on whatever lies below.
    PointerHandler::Send(finger.dragger.Get(), &PointerHandler::OnEndDrag, finger.pointer);
    MoveOver(nullptr, finger);
}

void Pointers::ForgetLost(const Input& input) {
    for (auto finger = fingers.begin(); finger != fingers.end();) {
        const bool isThere = std::ranges::count(input.Touches(), finger->pointer.finger, &Touch::finger);
        if (!isThere && !finger->ignored) Ignore(*finger);
        finger = isThere ? finger + 1 : fingers.erase(finger);
    }
}

bool Pointers::IsOutdated(const Finger& finger) const {
    constexpr double longPress = 0.5;  // seconds: two thumbs that tap quickly mean both
    // A finger down at 10.0 while another clicks at 10.2 is outdated when lifted at 10.6, but
    // still clicks at 10.4, as it has lain for less than half a second.
    return lastClick > finger.since && Time::Real() - finger.since > longPress;
}

void Pointers::MoveOver(SceneObject* over, Finger& finger) {
    // Comparing the object isn't enough: if over is empty while entered still holds a chain, the
    // rest of that chain has yet to hear that the finger left.
    if (finger.pointer.over == over && finger.entered.empty() == !over) return;
    finger.pointer.over = over;
    // The new chain is complete before anybody is told. Objects in both chains hear nothing: going
    // from one button to another in the same panel, the panel is neither left nor entered.
    const std::vector<Ref<SceneObject>> before = std::exchange(finger.entered, {});
    for (SceneObject* at = over; at; at = at->Parent()) finger.entered.emplace_back(at);

    // Tells all of the first list that are not in the second.
    const auto tell = [&](const auto& all, const auto& others, void (PointerHandler::*hook)(const Pointer&)) {
        for (const Ref<SceneObject>& object : all) {
            if (!object || Contains(others, object)) continue;
            for (size_t i = 0; object && i < object->Components().size(); ++i)
                if (auto* handler = As<PointerHandler>(object->Components()[i].get())) (handler->*hook)(finger.pointer);
        }
    };
    tell(before, finger.entered, &PointerHandler::OnPointerExit);
    tell(finger.entered, before, &PointerHandler::OnPointerEnter);
}

}  // namespace engine
