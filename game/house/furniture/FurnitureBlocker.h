#pragma once
// Makes the furniture before a cat see-through, so that the player sees what the cat does. It stands on an object with
// a ball that furniture meets, and goes with it.

#include <string>

#include "engine/content/ComponentTypes.h"

namespace engine {
class Collider;
}

namespace game {

class FurnitureItem;

class FurnitureBlocker : public engine::Component {
public:
    // The cat that it belongs to.
    std::string CatId;

    void OnCreated() override;
    void OnDestroyed() override;

    BOOST_DESCRIBE_CLASS(FurnitureBlocker, (), (), (), (CatId))

private:
    void Met(engine::Collider& other);
    void Left(engine::Collider& other);

    // What it touches: a piece with several colliders stands here several times.
    std::vector<engine::Ref<FurnitureItem>> furniture;
};

// For a cat that eats a treat, and for one that celebrates.
class FurnitureTreatCollider : public FurnitureBlocker {
    BOOST_DESCRIBE_CLASS(FurnitureTreatCollider, (FurnitureBlocker), (), (), ())
};
class FurnitureCelebrationCollider : public FurnitureBlocker {
    BOOST_DESCRIBE_CLASS(FurnitureCelebrationCollider, (FurnitureBlocker), (), (), ())
};

}  // namespace game
