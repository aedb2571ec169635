#pragma once
// Begins to listen to an event, or ends that. However often a step is told to listen, it hears all once.

namespace game {

template <class Event, class Owner, class Method>
void Listen(Event& event, Owner* owner, Method method, bool on) {
    event.Remove(owner, method);
    if (on) event.Add(owner, method);
}

}  // namespace game
