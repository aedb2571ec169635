#pragma once
// A part of a scene object that gives it a behaviour or a look. The engine calls its hooks.

#include "engine/core/ComponentType.h"
#include "engine/core/Ref.h"
#include "engine/core/Task.h"

namespace engine {

class SceneObject;

class Component : public Referable {
public:
    SceneObject& Object() const { return *componentLife.object; }
    const ComponentType& Type() const { return *componentLife.type; }

    // A disabled component gets no calls of the frame. Its tasks go on.
    void SetEnabled(bool enabled);
    bool Enabled() const { return componentLife.enabled; }
    // Enabled, on an object that is active in the hierarchy.
    bool Live() const { return componentLife.live; }

    // Runs a task to its first wait and goes on with it in later frames, until this object is switched off.
    TaskHandle StartTask(Task task);
    void StopAllTasks();

    // Removes this component alone at the end of the frame. The object stays.
    void Destroy();

    // --- Hooks. Each does nothing unless a class answers it.

    // The object became active for the first time. Should this fail, none of those up to OnDestroyed is called.
    virtual void OnCreated() {}
    // Created, or switched on again.
    virtual void OnEnabled() {}
    // Once, at the start of the first whole frame in which it is live, before any frame hook.
    virtual void OnFirstFrame() {}
    // Every frame while live.
    virtual void OnFrame() {}
    // Every frame while live, after all frame hooks, tasks and animators.
    virtual void OnAfterFrame() {}
    virtual void OnDisabled() {}
    // Goes for good. Called only if it was created.
    virtual void OnDestroyed() {}
    // Its object got another parent or another place among its siblings, or goes at the end of the frame.
    virtual void OnMovedInTree() {}

    // An animation changed some of its fields.
    virtual void OnAnimated() {}

    // The app went to the background (true) or came back.
    virtual void OnAppPaused(bool) {}
    // The app got the player's attention (true) or lost it.
    virtual void OnAppFocused(bool) {}
    virtual void OnAppQuit() {}

private:
    friend struct ComponentClass;
    friend class SceneObject;
    friend class World;
    friend class Tasks;

    // Grouped under one name, so that they don't stand in the way of names that subclasses use.
    struct Life {
        SceneObject* object = nullptr;
        const ComponentType* type = nullptr;
        bool enabled = true;
        bool created = false, live = false, started = false, going = false;
        bool halfMade = false;  // being created, or that failed: it can't be live
        bool queued = false, inFrames = false, inAfterFrames = false;  // the world's lists it stands in
        bool hostsTasks = false;
    };
    Life componentLife;
};

template <class T>
const ComponentClass& ComponentClass::Of() {
    static const ComponentClass asked{
        NextNumber(), [](const Component& component) { return dynamic_cast<const T*>(&component) != nullptr; }};
    return asked;
}

// A component as a T; none if it isn't one, which is found out faster than by a dynamic_cast.
template <class T>
T* As(Component* component) {
    if (!component || !ComponentClass::Of<T>().Includes(*component)) return nullptr;
    if constexpr (std::is_base_of_v<Component, T>)
        return static_cast<T*>(component);
    else
        return dynamic_cast<T*>(component);
}

template <class T>
ComponentType& ComponentType::Of() {
    static ComponentType type{detail::PlainName(typeid(T)), 0, ENGINE_OVERRIDES(T, OnFrame),
                              ENGINE_OVERRIDES(T, OnAfterFrame)};
    return type;
}

}  // namespace engine
