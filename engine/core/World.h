#pragma once
// All scene objects, and the calls that bring them to life: created, enabled, first frame, every frame,
// disabled, destroyed. There is one world at a time.

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/SceneObject.h"
#include "engine/core/Tasks.h"

namespace engine {

class World {
public:
    World();
    ~World();
    static World& Current();
    static bool Exists();

    // --- Finding things. Those at the top of the scene come first, then those that outlast scenes.

    // The first component of a class; none when there is none.
    template <class T>
    T* Find(bool includeInactive = false) const {
        T* found = scene->GetInChildren<T>(includeInactive);
        return found ? found : kept->GetInChildren<T>(includeInactive);
    }
    template <class T>
    std::vector<T*> FindAll(bool includeInactive = false) const {
        std::vector<T*> all = scene->GetAllInChildren<T>(includeInactive);
        for (T* more : kept->GetAllInChildren<T>(includeInactive)) all.push_back(more);
        return all;
    }
    // An active object by its name, or by a path that starts at the top.
    SceneObject* Find(std::string_view path) const;

    // The hidden parents of what stands at the top: in the scene, and across scenes.
    SceneObject& SceneRoot() const { return *scene; }
    SceneObject& KeptRoot() const { return *kept; }

    // --- The parts of a frame

    void RunFirstFrames();
    void RunFrames();
    void RunAfterFrames();
    // Removes what was destroyed since the last time. From then on every reference to it reads as none.
    void RemoveDestroyed();

    // Runs a step in which all must succeed, such as entering a scene: the first hook that fails ends it, and its
    // exception goes on to the caller. At all other times a failing hook is logged, and everything else goes on.
    void AllOrNothing(const std::function<void()>& step);

    // --- What happens to the app

    void AppPaused(bool paused);
    void AppFocused(bool focused);
    void AppQuit();

    Tasks& RunningTasks() { return tasks; }

private:
    friend class SceneObject;
    friend class Component;

    // An object's place in the tree or its switch changed: switches it and all below on or off.
    void UpdateActive(SceneObject& object);
    void UpdateGoing(SceneObject& object);
    void Wake(Component& component);
    void GoLive(Component& component);
    void GoDark(Component& component);
    void Join(std::vector<Component*>& list, bool Component::Life::*member, Component& component);
    // It goes: its tasks end, and it hears so.
    void SayGoodbye(Component& component);
    void SayGoodbye(SceneObject& object);
    // Calls hooks only for those that are still live.
    void ForgetDark();

    std::unique_ptr<SceneObject> scene, kept;
    std::vector<Component*> starting;  // live, not yet in the lists below
    std::vector<Component*> inFrames, inAfterFrames;
    std::vector<Ref<SceneObject>> destroyed;
    std::vector<Ref<Component>> destroyedAlone;
    Tasks tasks;
};

}  // namespace engine
