#pragma once
// Something that happens when an animator enters a state or leaves it, or in each frame there. Content puts hooks on
// states by the names of their classes. Each animator has its own.
//
//     class CloseHook : public StateHook {
//     public:
//         void OnLeave(Animator& animator) override { ... }
//         int times = 1;
//         BOOST_DESCRIBE_CLASS(CloseHook, (), (times), (), ())
//     };
//     REGISTER_STATE_HOOK(CloseHook)              // in the .cpp file
//
//     "hooks": { "CloseHook": { "times": 3 } }    // on a state, in content

#include "engine/core/ComponentType.h"
#include "engine/core/Ref.h"
#include "engine/data/ReadValue.h"

namespace engine {

class Animator;

class StateHook : public Referable {
public:
    virtual void OnEnter(Animator&) {}
    // Every frame, after the clip has moved on.
    virtual void OnUpdate(Animator&) {}
    // For another state, or for the same once more. Not when the animator gets another controller, or its object is
    // switched off or goes.
    virtual void OnLeave(Animator&) {}
};

// What content can do with one class of hooks.
struct StateHookType {
    // Makes one with the fields that content gives.
    std::unique_ptr<StateHook> (*read)(const Json& json, const Place& place);
    std::unique_ptr<StateHook> (*copy)(const StateHook& hook);

    // None for an unknown name.
    static const StateHookType* Find(std::string_view name);

    template <class T>
    static bool Add() {
        auto read = [](const Json& json, const Place& place) -> std::unique_ptr<StateHook> {
            auto hook = std::make_unique<T>();
            ReadValue(json, *hook, place);
            return hook;
        };
        auto copy = [](const StateHook& hook) -> std::unique_ptr<StateHook> {
            return std::make_unique<T>(static_cast<const T&>(hook));
        };
        return Add(detail::PlainName(typeid(T)), {read, copy});
    }

private:
    static bool Add(std::string name, StateHookType type);
};

#define REGISTER_STATE_HOOK(Class) \
    [[maybe_unused]] static const bool registered##Class = ::engine::StateHookType::Add<Class>();

}  // namespace engine
