#pragma once
// Pools of plain objects, lists, maps and arrays, which keep their memory for the next user.

#include <functional>
#include <map>
#include <memory>
#include <vector>

#include "engine/core/Log.h"

namespace game {

// Owns all objects that it made. Whoever gets one gives it back.
template <class T>
class ObjectPool {
public:
    using Action = std::function<void(T&)>;

    explicit ObjectPool(std::function<std::unique_ptr<T>()> createFunction = std::make_unique<T>,
                        Action actionOnGet = {}, Action actionOnRelease = {})
        : createFunction(std::move(createFunction)),
          actionOnGet(std::move(actionOnGet)),
          actionOnRelease(std::move(actionOnRelease)) {}

    T* Get() {
        if (idle.empty()) idle.push_back(objects.emplace_back(createFunction()).get());
        T* element = idle.back();
        idle.pop_back();
        if (actionOnGet) actionOnGet(*element);
        return element;
    }

    // The caller's variable is empty afterwards.
    void Release(T*& element) {
        const bool twice = !idle.empty() && idle.back() == element;
        if (twice) engine::Log::Error("Internal error. Trying to destroy object that is already released to pool.");
        if (actionOnRelease) actionOnRelease(*element);
        if (!twice) idle.push_back(element);
        element = nullptr;
    }

    size_t CountAll() const { return objects.size(); }
    size_t CountInactive() const { return idle.size(); }
    size_t CountActive() const { return CountAll() - CountInactive(); }

private:
    std::function<std::unique_ptr<T>()> createFunction;
    Action actionOnGet, actionOnRelease;
    std::vector<std::unique_ptr<T>> objects;
    std::vector<T*> idle;
};

// One pool for all users of a kind of container. They come empty.
template <class Container>
class ContainerPool {
public:
    static Container* Get() { return Shared().Get(); }
    static void Release(Container*& element) { Shared().Release(element); }

private:
    static ObjectPool<Container>& Shared() {
        static ObjectPool<Container> pool(std::make_unique<Container>, {}, [](Container& used) { used.clear(); });
        return pool;
    }
};
template <class T>
using ListPool = ContainerPool<std::vector<T>>;
template <class TKey, class TValue>
using DictionaryPool = ContainerPool<std::map<TKey, TValue>>;

// Arrays by their length. They come with default values.
template <class T>
class ArrayPool {
public:
    using Array = std::vector<T>;

    static Array* Get(size_t length) {
        const auto clear = [length](Array& used) { used.assign(length, T()); };
        const auto create = [length] { return std::make_unique<Array>(length); };
        return pools.try_emplace(length, create, nullptr, clear).first->second.Get();
    }
    // Throws std::out_of_range for a length that nobody got before.
    static void Release(size_t length, Array*& element) { pools.at(length).Release(element); }

private:
    static inline std::map<size_t, ObjectPool<Array>> pools;
};

}  // namespace game
