#pragma once
// Keeps parts of scenes that come and go, such as the cells of a list, so that few have to be made.

#include <functional>
#include <vector>

#include "engine/core/Log.h"
#include "engine/core/SceneObject.h"

namespace game {

template <class T>
class Pool {
public:
    using Creator = std::function<T*()>;
    using Action = std::function<void(T*)>;

    // The activator readies an object that is handed out, the deactivator parks one that came back.
    Pool(Creator objectCreator, Action objectDestructor, Action objectActivator, Action objectDeactivator,
         int maxPoolSize, bool prewarm = false);
    virtual ~Pool() = default;

    // An idle object, or a new one when there is none.
    T* GetObject();

    // Takes an object back. What the pool holds above its size, it destroys. With `keepAlive` objects come back as
    // they are, and are parked by DisableZombies.
    void ReturnToPool(T* object, bool keepAlive = false);
    void ReturnAllToPool(bool keepAlive = false);
    // Takes all back and makes new ones up to the pool's size.
    void ReWarm(bool keepAlive = false);
    void DisableZombies();
    // Destroys all objects, also those that are out.
    void ClearPool();

    void SetCreator(Creator creator) { objectCreator = std::move(creator); }
    void SetDestructor(Action destructor) { objectDestructor = std::move(destructor); }
    void SetActivator(Action activator) { objectActivator = std::move(activator); }
    void SetDeactivator(Action deactivator) { objectDeactivator = std::move(deactivator); }
    void SetMaxSize(int size) { maxPoolSize = size; }
    bool PoolFull() const { return currentlyPooled == maxPoolSize; }

    int id = 0;  // for the owner's use

protected:
    // Objects that were destroyed elsewhere, with their scene for example, read as none.
    using Objects = std::vector<engine::Ref<T>>;
    Objects activeObjects;
    Objects inactiveObjects;  // the last one goes out first

private:
    void AddIdle();
    static std::vector<T*> Live(const Objects& objects);

    Creator objectCreator;
    Action objectDestructor, objectActivator, objectDeactivator;
    int maxPoolSize;
    int currentlyPooled = 0;  // made and not destroyed
};

template <class T>
Pool<T>::Pool(Creator objectCreator, Action objectDestructor, Action objectActivator, Action objectDeactivator,
              int maxPoolSize, bool prewarm)
    : objectCreator(std::move(objectCreator)),
      objectDestructor(std::move(objectDestructor)),
      objectActivator(std::move(objectActivator)),
      objectDeactivator(std::move(objectDeactivator)),
      maxPoolSize(maxPoolSize) {
    if (!prewarm) return;
    if (maxPoolSize == 0) engine::Log::Warning("Pool size is 0. No objects will be pre loaded.");
    while (currentlyPooled < maxPoolSize) AddIdle();
}

template <class T>
void Pool<T>::AddIdle() {
    T* object = objectCreator();
    objectDeactivator(object);
    inactiveObjects.push_back(object);
    ++currentlyPooled;
}

template <class T>
std::vector<T*> Pool<T>::Live(const Objects& objects) {
    std::vector<T*> live;
    for (const engine::Ref<T>& object : objects)
        if (object) live.push_back(object.Get());
    return live;
}

template <class T>
T* Pool<T>::GetObject() {
    T* object = nullptr;
    while (!object && !inactiveObjects.empty()) {
        object = inactiveObjects.back().Get();
        inactiveObjects.pop_back();
        if (!object) --currentlyPooled;
    }
    if (!object) {
        if (currentlyPooled >= maxPoolSize)
            engine::Log::Warning("Pool has reached max capacity. Operations now == O(Instantiate)");
        object = objectCreator();
        ++currentlyPooled;
    }
    activeObjects.push_back(object);
    objectActivator(object);
    return object;
}

template <class T>
void Pool<T>::ReturnToPool(T* object, bool keepAlive) {
    const auto place = std::find(activeObjects.begin(), activeObjects.end(), object);
    if (place != activeObjects.end()) activeObjects.erase(place);
    if (currentlyPooled > maxPoolSize) {
        --currentlyPooled;
        return objectDestructor(object);
    }
    if (!keepAlive) objectDeactivator(object);
    inactiveObjects.push_back(object);
}

template <class T>
void Pool<T>::ReturnAllToPool(bool keepAlive) {
    for (T* object : Live(activeObjects)) {
        if (!keepAlive) objectDeactivator(object);
        inactiveObjects.push_back(object);
    }
    activeObjects.clear();
}

template <class T>
void Pool<T>::ReWarm(bool keepAlive) {
    ReturnAllToPool(keepAlive);
    while (currentlyPooled < maxPoolSize) AddIdle();
    currentlyPooled = maxPoolSize;
}

template <class T>
void Pool<T>::DisableZombies() {
    for (T* object : Live(inactiveObjects))
        if (object->Object().ActiveSelf()) objectDeactivator(object);
}

template <class T>
void Pool<T>::ClearPool() {
    for (const Objects& objects : {std::exchange(activeObjects, {}), std::exchange(inactiveObjects, {})})
        for (T* object : Live(objects)) objectDestructor(object);
    currentlyPooled = 0;
}

}  // namespace game
