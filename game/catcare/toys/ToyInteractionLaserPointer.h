#pragma once
// The player leads a red dot over the floor, and the cat runs after it.

#include "game/catcare/toys/ChasingCat.h"
#include "game/catcare/toys/LaserDot.h"
#include "game/catcare/toys/ToyInteraction.h"

namespace game {

class ToyInteractionLaserPointer : public ToyInteraction {
public:
    void Configure(const CatRecord& attributes) override;
    void OnFrame() override;

    static constexpr auto needs = {"laser", "ruredSpawnPoint"};

protected:
    engine::Ref<LaserDot> laser;
    engine::Ref<engine::SceneObject> ruredSpawnPoint;
    float laserClampRadius = 2.5f;  // the dot gets no further from the middle
    std::string ruredPrefab = "toys/Cat";
    BOOST_DESCRIBE_CLASS(ToyInteractionLaserPointer, (ToyInteraction), (),
                         (laser, ruredSpawnPoint, laserClampRadius, ruredPrefab), ())

private:
    // Whatever stands round the floor wobbles.
    static void NudgeToy(const engine::Vector2& finger);
    // Moves the dot towards what a finger touches of the floor.
    void Lead(const engine::Vector2& finger);

    engine::Ref<ChasingCat> rured;
    float ledFor = 0;  // seconds
};

}  // namespace game
