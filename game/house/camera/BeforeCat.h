#pragma once
// Lets the player see the face and the feet of the cat that the camera follows: furniture, suitcases and other cats
// before her are see-through meanwhile, and bushes and little trees are gone. Rugs stay, and what she uses until she
// has got down from it, and cats on photos.

#include <vector>

#include "engine/core/Ref.h"
#include "engine/math/Vector.h"

namespace engine {
class Component;
}

namespace game {

class FurnitureItem;
class GardenThings;
class RuredController;
class Suitcase;

class BeforeCat {
public:
    // For whom it clears the view.
    explicit BeforeCat(engine::Component& owner) : owner(owner) {}

    // Looks from there again. Without a cat, nothing is in the way any more.
    void Look(const engine::Vector3& eye, const RuredController* cat);

private:
    void LookForThings(const engine::Vector3& eye, const RuredController* cat);
    void LookForLeaves(const engine::Vector3& eye, const RuredController* cat);
    void LookForCats(const engine::Vector3& eye, const RuredController* cat);

    engine::Component& owner;
    std::vector<engine::Ref<FurnitureItem>> furniture;
    std::vector<engine::Ref<Suitcase>> suitcases;
    engine::Ref<GardenThings> garden;  // of the cat
    std::vector<engine::Ref<RuredController>> cats;
};

}  // namespace game
