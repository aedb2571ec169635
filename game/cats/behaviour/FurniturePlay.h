#pragma once
// How a cat uses furniture: it goes there, gets onto it, and plays or sleeps until that is over.

#include <string>

#include "engine/core/Task.h"

namespace game {

class FurnitureItem;
class RuredController;

class FurniturePlay {
public:
    explicit FurniturePlay(RuredController& cat) : cat(cat) {}

    // --- Going there

    // To any piece that is free. Where none is, the cat chooses something else.
    void MoveToRandomProp();
    void MoveToSetProp(FurnitureItem* item);
    // Whether it is on its way to furniture, and still further from it than that.
    bool CanRuredPropWalkBeCancelled(float distance) const;
    // It has arrived.
    void RunPropAnim();
    // Onto the nearest piece that is free, without a step on the floor; else over what shuts it in, or over anything if
    // it would rest inside another cat. False where neither is possible or needed.
    bool HopAside(bool isInAnother = false);

    // --- Being there at once. Nothing happens without furniture.

    // As if it had walked there.
    void InstantFurnitureInteraction(FurnitureItem* item);
    // Asleep from this moment on.
    void SleepOnProp(FurnitureItem* item);
    // The player drops it there.
    void LandOn(FurnitureItem& item);

    // --- The end

    // What others cut short earns nothing.
    void PropAnimComplete(bool allowReward);
    // Somebody takes the piece away: the cat falls to the floor.
    void LoseProp();

    // For some time it doesn't choose furniture again. That time runs out frame by frame.
    bool IsCoolingDown() const { return furnitureOnCoolDown; }
    void CoolDown();

private:
    // Whether it gets there, and nobody is in its way while it uses the piece.
    bool CanUse(FurnitureItem& item) const;
    // Whether furniture keeps it from nearly all of the room's floor.
    bool IsShutIn() const;
    // Out of there, to floor where no way leads.
    bool LeapOver();
    // Jumps up, or walks onto what is flat.
    engine::Task GetOntoProp();
    void BeginPropAnim();
    void PlayOn(FurnitureItem& item, const std::string& trigger);

    RuredController& cat;
    bool furnitureOnCoolDown = false;
    float furnitureCooldownTime = 0;  // seconds of it that have passed
};

}  // namespace game
