#pragma once
// Changes a value smoothly over some time.
//
//     MoveTo(door, {0, 2, 0}, 0.5f).Ease(Ease::OutBack).InRealTime().Then({this, &Room::Entered});
//     ScaleTo(ribbon, 1.1f, 0.5f).BackAndForth();
//     TweenTo(lamp, &Lamp::Light, &Lamp::SetLight, 0, 2).After(1);
//     TweenTo(camera, &Camera::fieldOfView, 18, 4);
//     co_await RotateTo(lid, {0, 0, 70}, 0.2f);
//
// It belongs to what it changes and ends without a word when that is gone; it goes on while that is switched off.
// It starts from the value that it finds when it begins. When two change the same value, the later one wins.

#include <memory>
#include <type_traits>

#include "engine/animation/RunningTween.h"
#include "engine/core/Task.h"
#include "engine/math/Color.h"
#include "engine/math/Vector.h"

namespace engine {

// Names a tween, to say how it runs and to end it early. One that has ended stays a valid name.
class Tween {
public:
    static constexpr int endless = 0;

    Tween() = default;
    // Starts it. In game time, from now on.
    explicit Tween(std::unique_ptr<detail::RunningTween> start);

    // --- How it runs. Each returns the tween, so that more can be said.

    // OutQuad unless set; TweenAway goes evenly.
    Tween Ease(engine::Ease ease) const;
    // Goes on while the game's time stands still.
    Tween InRealTime() const;
    // Waits first.
    Tween After(float seconds) const;
    // Starts over at each end.
    Tween Repeat(int times = endless) const;
    // Returns to the start at each end. Once is there and back.
    Tween BackAndForth(int times = endless) const;

    // --- What follows

    // Calls it at the end, also when finished early, but not when stopped.
    Tween Then(Action<> action) const;
    // Lets another one wait for the end of this one, and returns that one. To stop one is to stop both.
    Tween Then(Tween next) const;

    // --- Ending it early

    // Whether it has not ended yet.
    bool Running() const { return running && !running->ended; }
    // Goes to its end at once, with those before it.
    void Finish() const;
    // Leaves everything where it is.
    void Stop() const;

private:
    Ref<detail::RunningTween> running;
};

// `co_await tween;` waits until it has ended, in whatever way.
inline Wait operator co_await(Tween tween) {
    return Until([tween] { return !tween.Running(); });
}

namespace detail {

template <class T>
T Mix(const T& from, const T& to, float part) {
    return static_cast<T>(from + (to - from) * part);
}
inline Quaternion Mix(const Quaternion& from, const Quaternion& to, float part) {
    return glm::slerp(from, to, part);
}

template <class T>
T Moved(const T& from, const Vector3& by) {
    return from + T(by);
}
inline Quaternion Moved(const Quaternion& from, const Vector3& degrees) {
    return from * FromEuler(degrees);
}

// Brings a value to another one.
template <class Target, class Get, class Set, class T>
class ValueTween final : public RunningTween {
public:
    ValueTween(Target& on, Get get, Set set, const T& to, float seconds)
        : RunningTween(on, seconds), on(on), get(get), set(set), to(to) {}
    void Begin() override { from = std::invoke(get, on); }
    void Show(float part) override { std::invoke(set, on, part == 1 ? to : Mix(from, to, part)); }

private:
    Target& on;  // lives as long as `target`
    Get get;
    Set set;
    T from{}, to;
};

// Moves a value away from where it is.
template <class Target, class Get, class Set, class Offset>
class OffsetTween final : public RunningTween {
public:
    OffsetTween(Target& on, Get get, Set set, Offset offset, float seconds)
        : RunningTween(on, seconds), on(on), get(get), set(set), offset(std::move(offset)) {
        ease = engine::Ease::Linear;
    }
    void Begin() override { from = std::invoke(get, on); }
    void Show(float part) override { std::invoke(set, on, Moved(from, offset(part))); }

private:
    Target& on;  // lives as long as `target`
    Get get;
    Set set;
    Offset offset;
    std::decay_t<std::invoke_result_t<Get, Target&>> from{};
};

}  // namespace detail

// Any value of a component, object or other target: a number, vector, rotation or colour, with what reads and
// what sets it, as methods or functions.
template <class Target, class Get, class Set>
Tween TweenTo(Target& target, Get get, Set set, const std::decay_t<std::invoke_result_t<Get, Target&>>& to,
              float seconds) {
    using T = std::decay_t<decltype(to)>;
    return Tween(std::make_unique<detail::ValueTween<Target, Get, Set, T>>(target, get, set, to, seconds));
}

// The same for a field that is simply set.
template <class Target, class Class, class T>
requires(!std::is_function_v<T>) Tween
    TweenTo(Target& target, T Class::*field, const std::type_identity_t<T>& to, float seconds) {
    return TweenTo(
        target, field, [field](Target& on, const T& value) { on.*field = value; }, to, seconds);
}

// Moves a vector or rotation away from where it is. `offset` says how far when a part of the time is over, from 0 to 1;
// for a rotation in degrees.
template <class Target, class Get, class Set, class Offset>
Tween TweenAway(Target& target, Get get, Set set, Offset offset, float seconds) {
    return Tween(std::make_unique<detail::OffsetTween<Target, Get, Set, Offset>>(target, get, set, offset, seconds));
}

}  // namespace engine
