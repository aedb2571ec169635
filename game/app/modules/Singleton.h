#pragma once
// A manager of which each scene has one. It is found by its type; a second copy removes its own object.

#include "engine/core/PerRun.h"
#include "engine/core/World.h"

namespace game {

template <class T>
class Singleton : public engine::Component {
public:
    // The manager of the loaded scenes; none when there is none.
    static T* Instance() {
        if (!*instance) *instance = engine::World::Current().Find<T>();
        return instance->Get();
    }

    // Subclasses that answer these call them first.
    void OnCreated() override {
        if (*instance && *instance != this)
            Object().Destroy();
        else
            *instance = static_cast<T*>(this);
    }
    void OnDestroyed() override {
        if (*instance == this) *instance = nullptr;
    }

private:
    static inline engine::PerRun<engine::Ref<T>> instance;
};

}  // namespace game
