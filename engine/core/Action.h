#pragma once
// Something to call later. It names its owner, and once the owner is gone, calling it does nothing:
// so whoever keeps an action never has to ask whether it still makes sense.

#include <functional>
#include <utility>

#include "engine/core/Ref.h"

namespace engine {

template <class... Args>
class Action {
public:
    Action() = default;
    Action(std::nullptr_t) {}

    // A method of an object.
    template <class Owner, class Class>
    Action(Owner* owner, void (Class::*method)(Args...))
        : Action(static_cast<Referable*>(owner), [owner, method](Args... args) { (owner->*method)(args...); }) {}

    // Any function that belongs to an object, such as one that uses `this`.
    Action(Referable* owner, std::function<void(Args...)> function)
        : owner(owner), owned(true), function(std::move(function)) {}

    // A function that needs nobody.
    template <class Function>
    requires std::is_invocable_v<Function&, Args...> Action(Function function) : function(std::move(function)) {}

    // Whether calling it does anything.
    explicit operator bool() const { return function && (!owned || owner); }

    void operator()(Args... args) const {
        if (!*this) return;
        // The call may replace or destroy this very action.
        std::function<void(Args...)> call = function;
        call(args...);
    }

    // Calls it and forgets it first, so that it can be set anew from inside the call.
    void RunOnce(Args... args) { std::exchange(*this, {})(args...); }

private:
    Ref<Referable> owner;
    bool owned = false;
    std::function<void(Args...)> function;
};

}  // namespace engine
