#pragma once
// Where a cat finds room among the others of its room, as they are at this moment. Each takes up some places: that
// where it is, or those to which it goes.

#include <vector>

#include "engine/math/Vector.h"

namespace game {

class RuredController;

class CatSpace {
public:
    explicit CatSpace(const RuredController& cat);

    // Whether the cat would stand there without standing in another one.
    bool IsFree(const engine::Vector3& place) const { return !IsTaken(place, bodyWidth); }
    // Whether head and tail have room there, too.
    bool IsComfortable(const engine::Vector3& place) const;
    // The others that are there, or will be.
    std::vector<RuredController*> OthersAt(const engine::Vector3& place) const;
    // Whether those would walk off for it. Nobody does from a treat, or from a celebration, and who is still getting
    // down from there needs a moment.
    bool MayTake(const engine::Vector3& place) const;

    // The place on the floor that is free and nearest to this one. Where there is room enough, no head gets into a wall
    // there, or into another cat's tail.
    engine::Vector3 FreePlaceNear(const engine::Vector3& wanted) const;
    // Any place of the room. Where many live, it is where fewest are.
    engine::Vector3 FreePlace() const;
    // Such a place to which it walks through nobody, if one is found soon.
    engine::Vector3 FreePlaceOnFreeWay() const;

private:
    static constexpr float bodyWidth = 0.95f;  // cats stop a little before the place where they are sent
    static constexpr float bodyLength = 1.4f;

    struct Other {
        RuredController* cat;
        std::vector<engine::Vector3> places;

        bool IsWithin(float distance, const engine::Vector3& place) const;
    };

    bool IsTaken(const engine::Vector3& place, float apart) const;
    // How far the nearest other cat is from there, now or when it has arrived.
    float SpaceAround(const engine::Vector3& place) const;

    // How near others come to it on its way there, if all walk straight on.
    float SpaceOnWay(const engine::Vector3& to) const;

    // The floors on which it walks.
    int AreaMask() const;

    const RuredController& cat;
    std::vector<Other> others;
};

}  // namespace game
