/*
 * Turns a rectangular floor into a Detour mesh with holes where obstacles stand, and finds points,
 * ways and steps on it. A switched obstacle only marks the surface as stale; the next call that
 * goes through Current() builds mesh and cells anew and raises the version. Nearest() and At() do
 * so and hand out places. FindPath(), FindPathPast() and Step() read what is already built, so
 * they come after such a call and need places that belong to the present mesh.
 */
#include "engine/navigation/NavSurface.h"

#include <recastnavigation/DetourNavMesh.h>
#include <recastnavigation/DetourNavMeshBuilder.h>
#include <recastnavigation/DetourNavMeshQuery.h>
#include <recastnavigation/Recast.h>

#include "engine/content/ComponentTypes.h"
#include "engine/core/PerRun.h"
#include "engine/navigation/NavObstacle.h"

namespace engine {

REGISTER_COMPONENT(NavSurface)

namespace {

PerRun<std::vector<NavSurface*>> surfaces;
PerRun<int> changes;

constexpr float cell = 0.125f;    // how finely the floor is measured
constexpr float headroom = 1;     // above the floor, for whatever stands on it
constexpr int longestPath = 256;  // in pieces and in corners
constexpr unsigned short walkable = 1;

// What Recast makes on the way from a floor to its pieces.
template <class T, void (*Free)(T*)>
struct Freed {
    // Build() can return early, and the destructor frees the Recast object on each of these ways
    // out.
    T* made;
    ~Freed() { Free(made); }
};

dtQueryFilter Everywhere() {
    dtQueryFilter filter;
    filter.setIncludeFlags(walkable);
    return filter;
}
const dtQueryFilter everywhere = Everywhere();

// The floor as Recast's field of cells, without the cells that obstacles cover and those next to them and to walls.
void MarkWalkable(rcContext& context, rcCompactHeightfield& field) {
    for (int i = 0; i < field.spanCount; i++) field.areas[i] = RC_WALKABLE_AREA;
    for (const NavObstacle* obstacle : NavObstacle::All()) {
        float outline[12];
        int at = 0;
        for (const Vector3& corner : obstacle->Corners())
            for (int axis = 0; axis < 3; axis++) outline[at++] = corner[axis];
        // The height range reaches beyond the field on both sides, so an obstacle cuts out its
        // outline whatever its own height.
        rcMarkConvexPolyArea(&context, outline, 4, field.bmin[1] - headroom, field.bmax[1] + headroom, RC_NULL_AREA,
                             field);
    }
    // Has to follow the marking, so that the margin also grows round obstacles. 0.35 / 0.125 = 2.8
    // is rounded up to 3 cells, which keeps an agent's middle at least its radius away.
    rcErodeWalkableArea(&context, static_cast<int>(std::ceil(NavSurface::agentRadius / cell)), field);
}

// Fine enough to pass somebody, and found in a fraction of the time.
FloorCells EverySecondCell(const rcCompactHeightfield& field, float height) {
    std::vector<bool> free;
    // Areas are stored by span. Build() gives each cell exactly one, so cell x of row z is found
    // at z * width + x.
    for (int z = 1; z < field.height; z += 2)
        for (int x = 1; x < field.width; x += 2) free.push_back(field.areas[z * field.width + x] != RC_NULL_AREA);
    // The fine cell 1 has its middle 1.5 cells from the field's edge. A cell of double size around
    // that middle reaches from 0.5 to 2.5, hence the shift by half a cell. Of 7 fine cells in a
    // row, 1, 3 and 5 are taken, which is 7 / 2 rounded down.
    const Vector3 corner(field.bmin[0] + cell / 2, height, field.bmin[2] + cell / 2);
    return {corner, 2 * cell, field.width / 2, std::move(free)};
}

dtNavMesh* MakeMesh(const rcPolyMesh& pieces) {
    // The filter lets through only pieces with this flag; without it no query would find any.
    std::vector<unsigned short> flags(static_cast<size_t>(pieces.npolys), walkable);
    dtNavMeshCreateParams params{};
    params.verts = pieces.verts;
    params.vertCount = pieces.nverts;
    params.polys = pieces.polys;
    params.polyAreas = pieces.areas;
    params.polyFlags = flags.data();
    params.polyCount = pieces.npolys;
    params.nvp = pieces.nvp;
    params.walkableHeight = headroom;
    params.walkableRadius = NavSurface::agentRadius;
    params.walkableClimb = cell;
    rcVcopy(params.bmin, pieces.bmin);
    rcVcopy(params.bmax, pieces.bmax);
    // The pieces' corners are counted in cells, so these sizes must equal those with which Build()
    // made the field.
    params.cs = params.ch = cell;
    params.buildBvTree = true;
    unsigned char* data = nullptr;
    int size = 0;
    if (!dtCreateNavMeshData(&params, &data, &size)) return nullptr;
    dtNavMesh* mesh = dtAllocNavMesh();
    // Once this succeeds, the mesh owns the data and frees it along with itself. After a failure
    // both are still to be freed here.
    if (dtStatusSucceed(mesh->init(data, size, DT_TILE_FREE_DATA))) return mesh;
    dtFree(data);
    dtFreeNavMesh(mesh);
    return nullptr;
}

}  // namespace

void NavSurface::FreeMesh::operator()(dtNavMesh* freed) const {
    dtFreeNavMesh(freed);
}
void NavSurface::FreeMesh::operator()(dtNavMeshQuery* freed) const {
    dtFreeNavMeshQuery(freed);
}

NavSurface::NavSurface() = default;
NavSurface::~NavSurface() = default;

void NavSurface::OnEnabled() {
    surfaces->push_back(this);
    // While it was disabled it was not in the list, so changes of obstacles did not reach it.
    upToDate = false;
}

void NavSurface::OnDisabled() {
    std::erase(*surfaces, this);
}

int NavSurface::Version() const {
    // Builds stale ways first. Otherwise an agent would compare equal numbers and walk on over the
    // old mesh.
    Current();
    return version;
}

const NavSurface::Ways& NavSurface::Current() const {
    if (upToDate) return ways;
    // Stays set even if the build yields nothing, so a fully covered floor is not built again at
    // each call, only after the next change.
    upToDate = true;
    version++;
    return ways = Build();
}

NavSurface::Ways NavSurface::Build() const {
    const Vector3 a = Transform(Object().ToWorld(), {from.x, 0, from.y});
    const Vector3 b = Transform(Object().ToWorld(), {to.x, 0, to.y});
    const Vector3 low = glm::min(a, b) - Vector3(0, cell, 0), high = glm::max(a, b) + Vector3(0, headroom, 0);

    rcContext context(false);
    int width = 0, depth = 0;
    rcCalcGridSize(&low.x, &high.x, cell, &width, &depth);
    if (width < 3 || depth < 3) return {};
    Freed<rcHeightfield, rcFreeHeightField> floor{rcAllocHeightfield()};
    Freed<rcCompactHeightfield, rcFreeCompactHeightfield> field{rcAllocCompactHeightfield()};
    Freed<rcContourSet, rcFreeContourSet> outlines{rcAllocContourSet()};
    Freed<rcPolyMesh, rcFreePolyMesh> pieces{rcAllocPolyMesh()};

    rcCreateHeightfield(&context, *floor.made, width, depth, &low.x, &high.x, cell, cell);
    // One span for each cell, one cell high. As the field begins one cell below the floor, the
    // spans' tops lie at the floor's height.
    for (int z = 0; z < depth; z++)
        for (int x = 0; x < width; x++) rcAddSpan(&context, *floor.made, x, z, 0, 1, RC_WALKABLE_AREA, 1);
    rcBuildCompactHeightfield(&context, 1, 1, *floor.made, *field.made);
    MarkWalkable(context, *field.made);
    rcBuildRegionsMonotone(&context, *field.made, 0, 0, 0);
    rcBuildContours(&context, *field.made, cell, 0, *outlines.made);
    rcBuildPolyMesh(&context, *outlines.made, DT_VERTS_PER_POLYGON, *pieces.made);
    if (pieces.made->npolys == 0) return {};  // furniture covers all of it

    Ways made;
    made.cells = EverySecondCell(*field.made, Object().Position().y);
    made.mesh.reset(MakeMesh(*pieces.made));
    if (!made.mesh) return {};
    made.query.reset(dtAllocNavMeshQuery());
    // The query keeps a bare pointer to the mesh, so both live in the same Ways. A search that
    // runs out of its 512 nodes yields only part of a way.
    made.query->init(made.mesh.get(), 512);
    return made;
}

bool NavSurface::Covers(const Vector3& point) const {
    const Vector3 a = Transform(Object().ToWorld(), {from.x, 0, from.y});
    const Vector3 b = Transform(Object().ToWorld(), {to.x, 0, to.y});
    const Vector3 low = glm::min(a, b), high = glm::max(a, b);
    return point.x >= low.x && point.x <= high.x && point.z >= low.z && point.z <= high.z;
}

std::optional<NavSurface::Place> NavSurface::Nearest(const Vector3& point, float maxDistance) const {
    const dtNavMeshQuery* query = Current().query.get();
    if (!query) return std::nullopt;
    Place nearest;
    const auto find = [&](float aside) {
        const Vector3 reach(aside, maxDistance, aside);
        query->findNearestPoly(&point.x, &reach.x, &everywhere, &nearest.piece, &nearest.point.x);
        // The search takes pieces whose bounds touch a box, so the point found may lie further off
        // than asked. With 0.125 allowed, one at 0.15 does not count, as a piece outside the box
        // could be nearer.
        return nearest.piece && std::hypot(nearest.point.x - point.x, nearest.point.z - point.z) <= aside;
    };
    // Most points lie on the surface, and few pieces are so near.
    if (!find(cell)) find(maxDistance);
    nearest.point.y = Object().Position().y;  // the pieces' heights are only as fine as the cells
    // Measured in space, after the height is set: a point 0.3 aside and 0.4 above the floor is 0.5
    // away.
    if (!nearest.piece || glm::distance(nearest.point, point) > maxDistance) return std::nullopt;
    return nearest;
}

std::vector<Vector3> NavSurface::FindPathPast(const std::vector<Other>& others, const Vector3& start,
                                              const Vector3& end) const {
    // A copy, so that the others block cells for this one search only.
    FloorCells cells = ways.cells;
    for (const Other& other : others) cells.Block(other.place, other.distance);
    return cells.FindPath(start, end, 2 * distanceToOthers);
}

std::vector<Vector3> NavSurface::FindPath(const Place& start, const Place& end) const {
    // Not Current(): a rebuild here would leave the pieces of both places belonging to a mesh that
    // is gone.
    const dtNavMeshQuery* query = ways.query.get();
    dtPolyRef pieces[longestPath];
    int count = 0;
    query->findPath(start.piece, end.piece, &start.point.x, &end.point.x, &everywhere, pieces, &count, longestPath);
    // The result is never empty; agents take its last corner without asking.
    if (count == 0) return {start.point};
    Vector3 last = end.point;
    if (pieces[count - 1] != end.piece) query->closestPointOnPoly(pieces[count - 1], &end.point.x, &last.x, nullptr);

    Vector3 corners[longestPath];
    int cornerCount = 0;
    query->findStraightPath(&start.point.x, &last.x, pieces, count, &corners[0].x, nullptr, nullptr, &cornerCount,
                            longestPath);
    if (cornerCount < 2) return {start.point};  // it is there
    // Detour's first corner is the start itself, so start, bend and end become bend and end.
    std::vector<Vector3> path(corners + 1, corners + cornerCount);
    for (Vector3& corner : path) corner.y = start.point.y;
    return path;
}

NavSurface::Place NavSurface::Step(const Place& start, const Vector3& to) const {
    dtPolyRef passed[16];
    int count = 0;
    Place end = start;
    ways.query->moveAlongSurface(start.piece, &start.point.x, &to.x, &everywhere, &end.point.x, passed, &count, 16);
    // The last piece passed is where the step ended, and the next step must begin from it.
    if (count > 0) end.piece = passed[count - 1];
    end.point.y = start.point.y;
    return end;
}

std::pair<NavSurface*, NavSurface::Place> NavSurface::At(const Vector3& point, float maxDistance, int areaMask) {
    std::pair<NavSurface*, Place> nearest;
    for (NavSurface* surface : *surfaces) {
        if (!(surface->areaMask & areaMask)) continue;
        const auto place = surface->Nearest(point, maxDistance);
        if (!place) continue;
        nearest = {surface, *place};
        // Narrows the search for the surfaces that follow: after a find at 0.6, one at 0.8 is
        // turned down.
        maxDistance = glm::distance(place->point, point);
    }
    return nearest;
}

int NavSurface::Changes() {
    return *changes;
}

void NavSurface::ForgetWaysAt(const Vector3& place) {
    ++*changes;
    // Only marks them. Ten obstacles switched before the next use cost one build and raise the
    // version by one, but Changes() by ten.
    for (NavSurface* surface : *surfaces)
        if (surface->Covers(place)) surface->upToDate = false;
}

std::optional<Vector3> SampleNavigation(const Vector3& point, float maxDistance, int areaMask) {
    const auto [surface, place] = NavSurface::At(point, maxDistance, areaMask);
    return surface ? std::optional(place.point) : std::nullopt;
}

bool IsOpenFloor(const Vector3& point, float distance, int areaMask) {
    // The point itself may be off the walkable floor by no more than a cell; the cells then decide
    // about its surroundings.
    const auto [surface, place] = NavSurface::At(point, cell, areaMask);
    return surface && surface->IsOpen(place.point, distance);
}

}  // namespace engine
