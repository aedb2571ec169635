#pragma once
// Weak references: they read as none once the thing they name is gone, and never keep it alive.

#include <cstdint>
#include <type_traits>
#include <vector>

namespace engine {

// Anything that others may refer to without owning it: scene objects, their components, and plain
// objects that listen to events.
class Referable {
public:
    Referable();
    Referable(const Referable&) : Referable() {}
    Referable& operator=(const Referable&) { return *this; }
    virtual ~Referable();

private:
    template <class T>
    friend class Ref;

    // Which life each slot holds. A slot is used again, its life number never.
    static inline std::vector<uint32_t>& refLives = *new std::vector<uint32_t>(1);

    uint32_t refSlot, refLife;
};

template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* thing) : pointer(thing) {
        if (!thing) return;
        const Referable& referable = *thing;
        slot = referable.refSlot;
        life = referable.refLife;
    }
    template <class Other>
    requires std::is_convertible_v<Other*, T*> Ref(const Ref<Other>& other) : Ref(other.Get()) {}

    // The thing, or none when there is none or it is gone. Use it within the call; keep the reference.
    T* Get() const { return Referable::refLives[slot] == life ? pointer : nullptr; }
    T* operator->() const { return Get(); }
    T& operator*() const { return *Get(); }
    explicit operator bool() const { return Get() != nullptr; }

    bool operator==(const Ref& other) const { return Get() == other.Get(); }
    // Also with a pointer to a base class.
    template <class Other>
    bool operator==(const Other* other) const {
        return Get() == other;
    }

private:
    T* pointer = nullptr;
    uint32_t slot = 0, life = 0;
};

}  // namespace engine
