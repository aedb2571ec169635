/*
 * Works out how open the points of a figure's mesh are to their surroundings and how much glow
 * they get from walls nearby, both as bytes. Begin gathers the neighbours, their triangle trees
 * and the walls; GoOn then shades the next points within a budget, so that one search can be
 * spread over several calls. Its threads read only what the search holds, never the shapes kept
 * for each model. Those shapes are shared between searches, and ForgetPoints drops their meshes
 * where the tree is already built.
 */
#include "engine/draw/stage/SoftShade.h"

#include <algorithm>
#include <condition_variable>
#include <functional>
#include <mutex>
#include <numbers>
#include <numeric>
#include <thread>

namespace engine {

namespace {

// Directions around +z, closer together where more light comes from.
const std::array<Vector3, 16>& Rays() {
    static const auto rays = [] {
        std::array<Vector3, 16> made;
        for (size_t i = 0; i < made.size(); i++) {
            // The root of the share spreads the rays evenly over a disc, which is then lifted onto
            // the half sphere. So z falls from 0.98 for the first ray to 0.18 for the last, and
            // all have length 1.
            float share = (static_cast<float>(i) + 0.5f) / static_cast<float>(made.size());
            float angle = static_cast<float>(i) * std::numbers::pi_v<float> * (3 - std::sqrt(5.f));
            made[i] = {std::sqrt(share) * std::cos(angle), std::sqrt(share) * std::sin(angle), std::sqrt(1 - share)};
        }
        return made;
    }();
    return rays;
}

// Turns +z towards the normal.
glm::mat3 Towards(const Vector3& normal) {
    // A side nearly parallel to the normal would give a cross product near zero, which can't be
    // normalized, so steep normals take x instead.
    Vector3 side = std::abs(normal.y) < 0.9f ? Vector3(0, 1, 0) : Vector3(1, 0, 0);
    Vector3 x = glm::normalize(glm::cross(side, normal));
    return {x, glm::cross(normal, x), normal};
}

// Sends 16 rays from just above the surface and takes the mean of how far they come. The normal
// must have length 1.
float Openness(const Vector3& place, const Vector3& normal, const std::vector<ShadingNeighbour>& neighbours) {
    constexpr float leave = 0.004f * unitsPerMetre;  // so that a surface does not meet itself
    Vector3 from = place + normal * leave;
    glm::mat3 towards = Towards(normal);
    std::array<float, 16> free;  // how far each ray comes
    free.fill(SoftShade::reach);
    for (const ShadingNeighbour& other : neighbours) {
        if (other.bounds.DistanceTo(from) > SoftShade::reach) continue;
        // The rays go into the space of the model rather than its triangles into the world, so one
        // tree serves all figures of that model. What is left in `free` carries over to the next
        // neighbour.
        Vector3 start = Transform(other.toModel, from);
        glm::mat3 turn = glm::mat3(other.toModel) * towards;
        std::array<Vector3, 16> rays;
        for (size_t i = 0; i < rays.size(); i++) rays[i] = turn * Rays()[i];
        other.tree->Shorten(start, rays, free);
    }
    float open = std::accumulate(free.begin(), free.end(), 0.f) / (SoftShade::reach * static_cast<float>(free.size()));
    // With nothing in reach this gives 1, with three quarters of the way free 0.6, and from 0.5625
    // downwards it stays at 0.3.
    return std::max(0.3f, 1 - 1.6f * (1 - open));
}

// Threads that wait for work: to start one takes as long as to shade hundreds of points.
class Helpers {
public:
    // They last as long as the program.
    static Helpers& All() {
        // Never deleted, because destroying a thread that can still be joined would end the
        // program.
        static Helpers& all = *new Helpers;
        return all;
    }

    size_t Count() const { return threads.size(); }

    // Calls share(0), share(1) ... at once, here and by the helpers that are awake, and returns when all are done.
    void Run(size_t shares, const std::function<void(size_t)>& share) {
        // There is one set of counters and one `work`, so only one Run may be under way, and a
        // share must not call Run itself.
        std::unique_lock lock(mutex);
        work = &share;
        next = done = 0;
        count = shares;
        // A single share needs no helper: the lock is held until the caller has taken it.
        if (shares > 1) begun.notify_all();
        while (next < count) TakeOne(lock);
        // Helpers may still be busy with shares they took, and `share` belongs to the caller, so
        // it must outlive them all.
        ended.wait(lock, [&] { return done == count; });
    }

private:
    Helpers() {
        try {
            // Starts at 1 because the caller works too: 8 processors give 7 helpers. If the number
            // is unknown it is 0, and there are none.
            for (unsigned i = 1; i < std::thread::hardware_concurrency(); i++) threads.emplace_back([this] { Help(); });
        } catch (const std::system_error&) {
            // Where no more threads are to be had, fewer help.
        }
    }

    [[noreturn]] void Help() {
        std::unique_lock lock(mutex);
        for (;;) {
            // A helper that wakes after the last share was taken finds nothing left and sleeps on.
            begun.wait(lock, [&] { return next < count; });
            TakeOne(lock);
        }
    }

    // Needs the lock held and a share left. The lock is open only during the work itself, so the
    // counters change under it alone.
    void TakeOne(std::unique_lock<std::mutex>& lock) {
        const size_t mine = next++;
        const std::function<void(size_t)>& share = *work;
        lock.unlock();
        share(mine);
        lock.lock();
        if (++done == count) ended.notify_one();
    }

    std::mutex mutex;
    std::condition_variable begun, ended;
    const std::function<void(size_t)>* work = nullptr;
    size_t next = 0, done = 0, count = 0;  // shares
    std::vector<std::thread> threads;
};

// Calls work(i) for every number below the count, on all processors.
template <class Work>
void ForEachAtOnce(size_t count, const Work& work) {
    constexpr size_t worthIt = 60;  // numbers for one processor
    // 59 numbers stay with the caller, 150 make two shares, and no more are made than there are
    // threads to take them.
    const size_t shares = std::clamp<size_t>(count / worthIt, 1, Helpers::All().Count() + 1);
    Helpers::All().Run(shares, [&](size_t share) {
        // Shares interleave, as 0, 2, 4 and 1, 3, 5, so that a costly stretch of numbers is
        // divided among them.
        for (size_t i = share; i < count; i += shares) work(i);
    });
}

}  // namespace

SoftShade::Search SoftShade::Begin(const Figure& figure, std::shared_ptr<const ModelMesh> mesh,
                                   const Stage::Figures& all) {
    Search search;
    search.mesh = std::move(mesh);
    search.place = figure.place;
    search.glowReach = light.wallGlowReach * unitsPerMetre;
    const bool glows = !figure.model->IsWall() && figure.model->TakesShadows();
    if (glows) search.glow = light.wallGlow;
    const Bounds space = BoundsOf(figure);
    // The figure itself is not left out: if it is among them and throws, it shades itself too.
    for (const auto& other : all) {
        if (!Throws(*other)) continue;
        const Bounds bounds = BoundsOf(*other);
        if (bounds.IsWithin(reach, space))
            search.neighbours.push_back({TreeOf(other->model), glm::inverse(other->place), bounds});
        if (glows && other->model->IsWall() && bounds.IsWithin(search.glowReach, space)) search.walls.push_back(bounds);
    }
    return search;
}

void SoftShade::Search::GoOn(int& points) {
    const size_t first = found.size(), count = std::min(mesh->points.size() - first, static_cast<size_t>(points));
    // Makes room before the threads start, so that each writes to a place of its own and nothing
    // moves meanwhile.
    found.resize(first + count);
    ForEachAtOnce(count, [&](size_t i) { found[first + i] = At(mesh->points[first + i]); });
    // Leaves the rest of the budget to the caller: with 100 points to go and a budget of 250, 150
    // remain.
    points -= static_cast<int>(count);
}

PointShade SoftShade::Search::At(const ModelPoint& point) const {
    const auto byte = [](float part) { return static_cast<uint8_t>(255 * part + 0.5f); };
    const Vector3 at = Transform(place, point.place);
    // Starting at the reach makes the glow 0 without a wall near enough; it is full where the
    // point touches the bounds of one.
    float nearest = glowReach;
    for (const Bounds& wall : walls) nearest = std::min(nearest, wall.DistanceTo(at));
    return {byte(Openness(at, glm::normalize(glm::mat3(place) * point.normal), neighbours)),
            byte(glow * (1 - nearest / glowReach))};
}

Bounds SoftShade::BoundsOf(const Figure& figure) {
    const Bounds& box = ShapeOf(figure.model).box;
    Vector3 middle = (box.low + box.high) / 2.f, half = (box.high - box.low) / 2.f;
    Vector3 center = Transform(figure.place, middle), extent(0);
    // Adds up how far each turned half axis goes along the world's axes. Halves of 2 and 1, turned
    // by 45 degrees, reach 2.12.
    for (int axis = 0; axis < 3; axis++) extent += glm::abs(Vector3(figure.place[axis])) * half[axis];
    return {center - extent, center + extent};
}

SoftShade::Shape& SoftShade::ShapeOf(const std::shared_ptr<const Model>& model) {
    auto [entry, isNew] = shapes.try_emplace(model);
    if (isNew) {
        entry->second.mesh = model->Mesh(Distance::house);  // soft shade knows no details
        for (const ModelPoint& point : entry->second.mesh->points) entry->second.box.Include(point.place);
        // Clears out models that are gone, only when a new one comes. The new entry stays, since
        // the caller still holds its model.
        std::erase_if(shapes, [](const auto& other) { return other.first.expired(); });
    }
    return entry->second;
}

std::shared_ptr<const TriangleTree> SoftShade::TreeOf(const std::shared_ptr<const Model>& model) {
    // The names follow the order of the members in Shape. The mesh is needed only while there is
    // no tree.
    auto& [box, mesh, tree] = ShapeOf(model);
    if (!tree) {
        std::vector<TriangleTree::Triangle> triangles;
        const auto groups = {ModelMesh::Plain, ModelMesh::Patterned, ModelMesh::Floor};
        size_t count = 0;
        for (auto group : groups) count += mesh->triangles[group].size() / 3;
        triangles.reserve(count);
        for (auto group : groups) {
            const std::vector<uint32_t>& corners = mesh->triangles[group];
            for (size_t i = 0; i < corners.size(); i += 3) {
                auto place = [&](size_t corner) { return mesh->points[corners[i + corner]].place; };
                triangles.push_back({place(0), place(1), place(2)});
            }
        }
        tree = std::make_shared<TriangleTree>(triangles);
    }
    return tree;
}

// A shape without a tree keeps its mesh, because TreeOf would still have to build from it; the box
// stays in either case.
void SoftShade::ForgetPoints() {
    for (auto& [model, shape] : shapes)
        if (shape.tree) shape.mesh.reset();
}

}  // namespace engine
