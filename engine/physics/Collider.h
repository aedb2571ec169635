#pragma once
// Gives an object a shape that rays can hit and others can touch. Nothing is held back by it.
//
// A collider with listeners tells them which others it overlaps, once a frame after everything has moved. One of the
// two must be a trigger. The end of a contact is told whatever ends it, also when either is switched off or destroyed.

#include "engine/core/Event.h"
#include "engine/core/SceneObject.h"
#include "engine/physics/Layer.h"
#include "engine/physics/Solid.h"

namespace engine {

class Collider : public Component {
public:
    Event<Collider&> onContact, onContactEnd;

    Layer GetLayer() const { return layer; }
    void SetLayer(Layer to) { layer = to; }
    void SetTrigger(bool to) { trigger = to; }
    const Vector3& Center() const { return center; }
    void SetCenter(const Vector3& to) { center = to, shaped = false; }

    // What it takes up in the world at the moment.
    const Solid& Shape() const;
    // How far away a ray hits it; nothing when it doesn't.
    std::optional<float> Hit(const Ray& ray, float length = 1000) const { return Shape().Meets(ray, length); }

    void OnEnabled() override;
    void OnDisabled() override;

protected:
    Layer layer;
    bool trigger = false;
    Vector3 center{0, 0, 0};  // seen from its object
    BOOST_DESCRIBE_CLASS(Collider, (), (), (layer, trigger, center), ())

    mutable bool shaped = false;

private:
    friend class Contacts;

    // Its shape where its object is now, whose axes have these lengths.
    virtual Solid MakeShape(const Vector3& scale) const = 0;

    mutable Solid shape;
    mutable Matrix shapedAt{1};
    std::vector<Collider*> touching;  // that its listeners know of
};

}  // namespace engine
