#pragma once
// A list of listeners to call when something happens.
// Raising it calls the listeners there were at that moment, in the order they were added; those whose
// owner is gone drop out by themselves. Removing an unknown listener does nothing.

#include <cstring>
#include <memory>
#include <vector>

#include "engine/core/Action.h"

namespace engine {

// Names a listener that was added as a function, to remove it again.
using ListenerId = uint64_t;

template <class... Args>
class Event {
public:
    // A method of an object.
    template <class Owner, class Class>
    void Add(Owner* owner, void (Class::*method)(Args...)) {
        Append({Key(owner, method), Action<Args...>(owner, method)});
    }
    template <class Owner, class Class>
    void Remove(Owner* owner, void (Class::*method)(Args...)) {
        RemoveKey(Key(owner, method));
    }

    // A function that belongs to an object, such as one that uses `this`.
    ListenerId Add(Referable* owner, std::function<void(Args...)> function) {
        return AddAction(Action<Args...>(owner, std::move(function)));
    }
    // A function that needs nobody.
    ListenerId Add(std::function<void(Args...)> function) { return AddAction(Action<Args...>(std::move(function))); }
    void Remove(ListenerId id) { RemoveKey(Key(id)); }

    void Clear() { listeners.reset(); }
    bool HasListeners() const {
        return listeners && std::any_of(listeners->begin(), listeners->end(), [](auto& l) { return bool(l.action); });
    }

    void operator()(Args... args) const {
        const std::shared_ptr<const Listeners> now = listeners;
        if (!now) return;
        for (const Listener& listener : *now) listener.action(args...);
    }

private:
    // What tells one listener from another: its owner and method, or its number.
    struct Key {
        const void* owner = nullptr;
        unsigned char method[2 * sizeof(void*)] = {};

        explicit Key(ListenerId id) { std::memcpy(method, &id, sizeof id); }
        template <class Owner, class Method>
        Key(Owner* owner, Method method) : owner(static_cast<const Referable*>(owner)) {
            static_assert(sizeof method <= sizeof this->method);
            std::memcpy(this->method, &method, sizeof method);
        }
        bool operator==(const Key&) const = default;
    };
    struct Listener {
        Key key;
        Action<Args...> action;
    };
    using Listeners = std::vector<Listener>;

    ListenerId AddAction(Action<Args...> action) {
        static ListenerId last = 0;
        Append({Key(++last), std::move(action)});
        return last;
    }

    void Append(Listener listener) {
        Listeners& list = Editable();
        std::erase_if(list, [](const Listener& old) { return !old.action; });
        list.push_back(std::move(listener));
    }

    void RemoveKey(const Key& key) {
        if (!listeners) return;
        Listeners& list = Editable();
        // The last one that was added goes first, should one be there twice.
        auto found = std::find_if(list.rbegin(), list.rend(), [&](const Listener& l) { return l.key == key; });
        if (found != list.rend()) list.erase(std::next(found).base());
    }

    // A call under way keeps its own list: change a copy then.
    Listeners& Editable() {
        if (!listeners) listeners = std::make_shared<Listeners>();
        if (listeners.use_count() > 1) listeners = std::make_shared<Listeners>(*listeners);
        return *listeners;
    }

    std::shared_ptr<Listeners> listeners;
};

}  // namespace engine
