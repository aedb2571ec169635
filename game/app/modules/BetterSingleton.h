#pragma once
// A manager that lives long: the first copy registers itself when it is created, later ones remove themselves.

#include "engine/content/Templates.h"
#include "engine/core/Log.h"
#include "engine/core/PerRun.h"
#include "engine/core/SceneObject.h"

namespace game {

template <class T>
class BetterSingleton : public engine::Component {
public:
    // The registered manager. It is never searched for: asking too early is an error in the order of creation.
    static T* Instance() {
        if (!registered->instance && !registered->wasDestroyed)
            engine::Log::Error("Singleton is being called before Registration. Investigate script execution order");
        return registered->instance.Get();
    }
    static bool InstanceIsNull() { return !registered->instance; }

    // Makes the manager from its template, unless there is one. False when there is nothing to do or no template.
    static bool AutoInstantiateBetterSingletonPrefab(const std::string& resource);

    void OnCreated() final { Register(); }
    void OnDestroyed() final {
        if (registered->instance != this) return;
        registered->wasDestroyed = true;
        Deinitialize();
        registered->instance = nullptr;
    }

protected:
    // Whether a later copy takes its whole object with it, not only this component.
    virtual bool DestroyGameObject() const { return false; }
    virtual void Register();
    // The manager starts its work; once for each registration.
    virtual void Initialize() {}
    virtual void Deinitialize() {}

private:
    struct Registration {
        engine::Ref<T> instance;
        bool wasDestroyed = false;
    };
    static inline engine::PerRun<Registration> registered;
};

template <class T>
bool BetterSingleton<T>::AutoInstantiateBetterSingletonPrefab(const std::string& resource) {
    if (!InstanceIsNull() || resource.empty() || !engine::Templates::Exists(resource)) return false;
    engine::Templates::Make(resource).name = resource;
    return true;
}

template <class T>
void BetterSingleton<T>::Register() {
    if (!registered->instance) {
        registered->instance = static_cast<T*>(this);
        return Initialize();
    }
    if (registered->instance == this) return;
    engine::Log::Error("Duplicate Singleton '" + Type().name +
                       "' is attempting to register. The singleton component is being removed from '" + Object().name +
                       "'");
    DestroyGameObject() ? Object().Destroy() : Destroy();
}

}  // namespace game
