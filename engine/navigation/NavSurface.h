#pragma once
// A floor on which agents find their way, such as that of a room. Obstacles leave holes in it: whenever one of them
// comes, goes or is switched, the ways are found anew at their next use.

#include <memory>
#include <optional>
#include <vector>

#include "engine/core/SceneObject.h"
#include "engine/navigation/FloorCells.h"

class dtNavMesh;
class dtNavMeshQuery;

namespace engine {

class NavSurface : public Component {
public:
    // A point on a surface, which knows the surface's piece it lies on.
    struct Place {
        Vector3 point{0};
        unsigned piece = 0;
    };

    // Somebody that rests, and how near a way may lead past.
    struct Other {
        Vector3 place{0};
        float distance = 0;
    };

    NavSurface();
    ~NavSurface() override;
    void OnEnabled() override;
    void OnDisabled() override;

    // The floor's rectangle, from its object. Its height is that of the object.
    Vector2 from{0, 0}, to{0, 0};
    // Which agents may walk here: those whose mask has one of these bits.
    int areaMask = 1;

    // The nearest point to walk on, no further away than that.
    std::optional<Place> Nearest(const Vector3& point, float maxDistance) const;
    // The corners of the shortest way, from the first one after the start to the end. Where the end can't be reached,
    // the way leads as near as it gets.
    std::vector<Vector3> FindPath(const Place& start, const Place& end) const;
    // The same past others; nothing when they block all ways.
    std::vector<Vector3> FindPathPast(const std::vector<Other>& others, const Vector3& start, const Vector3& end) const;
    // A step as far as the surface allows.
    Place Step(const Place& start, const Vector3& to) const;
    // Whether one can stand everywhere so near to it.
    bool IsOpen(const Vector3& point, float distance) const { return Current().cells.IsFree(point, distance); }
    // Grows whenever the ways have changed.
    int Version() const;

    // The nearest point of all surfaces with such a mask, and whose it is; nobody's when none is so near.
    static std::pair<NavSurface*, Place> At(const Vector3& point, float maxDistance, int areaMask);
    // The ways round an obstacle at this place are to be found anew.
    static void ForgetWaysAt(const Vector3& place);
    // Grows whenever that happens, on any surface.
    static int Changes();

    // How near to walls and furniture the middle of an agent gets.
    static constexpr float agentRadius = 0.35f;
    // How near a way leads past the ends of others, if neither of its ends is nearer.
    static constexpr float distanceToOthers = 0.9f;

    BOOST_DESCRIBE_CLASS(NavSurface, (), (from, to, areaMask), (), ())

private:
    struct FreeMesh {
        void operator()(dtNavMesh* mesh) const;
        void operator()(dtNavMeshQuery* query) const;
    };
    // All ways there are. Without a query, there is none.
    struct Ways {
        FloorCells cells;
        std::unique_ptr<dtNavMesh, FreeMesh> mesh;
        std::unique_ptr<dtNavMeshQuery, FreeMesh> query;
    };

    Ways Build() const;
    const Ways& Current() const;
    bool Covers(const Vector3& place) const;

    mutable Ways ways;
    mutable bool upToDate = false;
    mutable int version = 0;
};

// The nearest point to walk on, within that distance and of these areas.
std::optional<Vector3> SampleNavigation(const Vector3& point, float maxDistance, int areaMask);
// Whether agents of these areas can stand there, and everywhere within that distance.
bool IsOpenFloor(const Vector3& point, float distance, int areaMask);

}  // namespace engine
