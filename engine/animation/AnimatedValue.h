#pragma once
// One value that clips change, of one thing in the scene. Clips give it as up to four numbers.

#include "engine/core/Ref.h"
#include "engine/math/Vector.h"

namespace engine {

class AnimatedValue {
public:
    explicit AnimatedValue(Referable& owner) : owner(&owner) {}
    virtual ~AnimatedValue() = default;

    // Whether the thing is still there. Without it, nothing else may be called.
    bool Exists() const { return bool(owner); }

    // Keeps in mind how it is without any clip.
    virtual void Remember() {}
    // What a clip would give for that.
    virtual Vector4 Rest() const = 0;
    virtual void Show(const Vector4& value) = 0;

private:
    Ref<Referable> owner;
};

}  // namespace engine
