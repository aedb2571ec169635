#pragma once
// The small cells of a floor on which somebody can stand. Finds ways past those that rest there for a while, in a
// fraction of the time that it takes to cut them out of the floor.

#include <vector>

#include "engine/math/Vector.h"

namespace engine {

class FloorCells {
public:
    FloorCells() = default;
    // From the corner with the smallest x and z, row after row along x.
    FloorCells(const Vector3& corner, float size, int width, std::vector<bool> freeOnes);

    // From now on, nobody can stand so near to this point.
    void Block(const Vector3& middle, float distance);
    // Whether somebody can stand everywhere so near to it.
    bool IsFree(const Vector3& middle, float distance) const;
    // The corners of a short way, from the first one after the start to the end; none when there is no way. Who starts
    // where nobody can stand leaves that place first, if it is no further than that.
    std::vector<Vector3> FindPath(const Vector3& start, const Vector3& end, float leaves) const;

private:
    static constexpr int none = -1;

    Vector3 Middle(int cell) const;
    // Calls visit(cell, how far away it is, in cells) for each that is so near.
    template <class Visit>
    void VisitNear(const Vector3& middle, float distance, Visit visit) const;
    // The nearest free cell.
    int Nearest(const Vector3& point, float maxDistance) const;
    float Distance(int from, int to) const;
    // Whether there are only free cells between them.
    bool IsStraight(int from, int to) const;

    Vector3 corner{0};
    float size = 1;
    int width = 0, depth = 0;
    std::vector<bool> free;
};

}  // namespace engine
