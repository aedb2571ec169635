/*
 * Lays out the signs as rectangles in screen pixels. After each frame OnAfterFrame compares the
 * camera's matrix and the sizes of the visible signs with those of the last layout. If anything
 * differs, FindMoves measures the signs and the room middles, and SpreadOut places one sign after
 * another, the largest first. The signs then glide until every one has arrived, and nothing more
 * is done until the view changes.
 */
#include "game/house/signs/HouseSigns.h"

#include <algorithm>
#include <limits>

#include "engine/Engine.h"
#include "engine/staging/Camera.h"
#include "engine/staging/ScreenPoints.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/renovation/RenovateInfo.h"

namespace game {

using namespace engine;
using Space = HouseSign::Space;

namespace {

constexpr float gap = 4;  // pixels

struct Placed {
    HouseSign* sign;
    Space space;
};

// Two rectangles meet if they are too close both across and up. Signs that are 100 wide need 104
// between their middles; the small allowance keeps rounding from rejecting a place at exactly that
// distance.
bool Meet(const Space& one, const Space& other) {
    constexpr float touching = 0.01f;
    const Vector2 least = (one.size + other.size) / 2.f + gap - touching;
    return glm::all(glm::lessThan(glm::abs(one.middle - other.middle), least));
}

// The free place that is nearest to the one it wants: there it touches others, beside one and above or below another.
// None when there is no such place up to `farthest`.
std::optional<Vector2> NearestFreePlace(const Space& sign, std::vector<Space> taken,
                                        float farthest = std::numeric_limits<float>::max()) {
    // What it can't reach is not in its way.
    std::erase_if(taken, [&](const Space& other) {
        // If both are 100 wide and the sign may go 60, an obstacle more than 164 away across can't
        // matter. Without a limit everything stays in the list.
        const Vector2 reach = (sign.size + other.size) / 2.f + gap + farthest;
        return glm::any(glm::greaterThan(glm::abs(other.middle - sign.middle), reach));
    });
    const auto isFree = [&](Vector2 middle) {
        return std::ranges::none_of(taken, [&](const Space& other) { return Meet({middle, sign.size}, other); });
    };
    if (isFree(sign.middle)) return sign.middle;
    // The nearest free place has in each direction either the wanted coordinate or one that just
    // touches an obstacle. Trying every pair of these is therefore enough.
    std::vector<float> across{sign.middle.x}, up{sign.middle.y};
    for (const Space& other : taken) {
        const Vector2 least = (sign.size + other.size) / 2.f + gap;
        for (const float side : {-1.f, 1.f}) {
            across.push_back(other.middle.x + side * least.x);
            up.push_back(other.middle.y + side * least.y);
        }
    }
    // The nearest first: what lies farther away than a free place needs no look.
    std::ranges::stable_sort(across, {}, [&](float x) { return std::abs(x - sign.middle.x); });
    std::ranges::stable_sort(up, {}, [&](float y) { return std::abs(y - sign.middle.y); });
    std::optional<Vector2> best;
    // Starting from the limit makes the loops below reject whatever lies that far away or farther.
    float shortest = farthest;
    for (const float x : across) {
        // The way is at least as long as its part across, so no later column can be shorter
        // either. The same holds for the rows below.
        if (std::abs(x - sign.middle.x) >= shortest) break;
        for (const float y : up) {
            const float way = glm::distance(Vector2(x, y), sign.middle);
            if (way >= shortest) break;
            if (!isFree({x, y})) continue;
            best = {x, y};
            shortest = way;
        }
    }
    return best;
}

// Where a finger opens a room: the middle part of its floor.
Space HeartOf(const RoomManager& room, const Camera& camera) {
    constexpr float part = 0.15f;
    // A floor of 10 by 8 gives a middle of 1.5 by 1.2, so half of it is 0.75 by 0.6.
    const Vector2 half = room.RoomSize() * part / 2.f;
    Vector2 low(std::numeric_limits<float>::max()), high(std::numeric_limits<float>::lowest());
    for (const Vector2 side : {Vector2(-1, -1), {1, -1}, {-1, 1}, {1, 1}}) {
        const Vector2 corner(PointOnScreen(camera, room.Centre() + Vector3(half.x * side.x, 0, half.y * side.y)));
        low = glm::min(low, corner);
        high = glm::max(high, corner);
    }
    // Seen at an angle, the four corners form no upright rectangle, so this is the box around
    // them.
    return {(low + high) / 2.f, high - low};
}

}  // namespace

std::vector<Vector2> HouseSigns::SpreadOut(const std::vector<Space>& signs,
                                           const std::vector<std::vector<Space>>& leftFree) {
    std::vector<Vector2> moves;
    std::vector<Space> taken;
    for (size_t i = 0; i < signs.size(); ++i) {
        const Space& sign = signs[i];
        std::vector<Space> avoided = taken;
        // The list may be shorter than that of the signs, or empty as by default. Signs beyond its
        // end avoid just each other.
        if (i < leftFree.size()) avoided.insert(avoided.end(), leftFree[i].begin(), leftFree[i].end());
        // Far away, nobody would know whose it is.
        constexpr float farthest = 0.6f;  // times its size
        // A sign of 100 by 50 has a diagonal of about 112, and may go about 67 pixels.
        std::optional<Vector2> free = NearestFreePlace(sign, avoided, farthest * glm::length(sign.size));
        // Second try: it may now cover the middles of rooms and go any distance, but still keeps
        // off the signs placed before it.
        if (!free) free = NearestFreePlace(sign, taken);
        const Vector2 place = free.value_or(sign.middle);
        // Its final place, not the wanted one, is what later signs have to avoid.
        taken.push_back({place, sign.size});
        moves.push_back(place - sign.middle);
    }
    return moves;
}

void HouseSigns::OnAfterFrame() {
    const Camera* camera = Camera::Main();
    if (!camera) return;
    const Vector2 screen = Engine::Current().screen.Size();
    Sight now{camera->SeenFrom().ToScreen(screen.x / screen.y), {}};
    for (HouseSign* sign : HouseSign::All()) {
        // A sign of size zero takes up no room in the layout. When it appears, the list differs
        // and all places are found anew.
        if (const Vector2 size = sign->Size(); size != Vector2(0))
            now.signs.emplace_back(sign, size);
        else
            sign->Shrink();
    }
    if (now != last) {
        last = std::move(now);
        FindMoves(*camera);
        allAreThere = false;
    }
    if (allAreThere) return;
    allAreThere = true;
    // This operator calls MoveAside even after another sign has said no; a short-circuiting one
    // would let the signs glide one after the other.
    for (const auto& [sign, way] : moves) allAreThere &= sign->MoveAside(*camera, way);
}

void HouseSigns::FindMoves(const Camera& camera) {
    std::vector<Placed> signs;
    // Face also stores the scale and pixel size that MoveAside needs afterwards, so this has to
    // come first.
    for (const auto& [sign, size] : last.signs) signs.push_back({sign, sign->Face(camera)});
    std::vector<std::pair<const RoomManager*, Space>> hearts;
    if (const HouseController* house = HouseController::Instance())
        for (const RoomManager* room : house->AllRooms()) hearts.emplace_back(room, HeartOf(*room, camera));
    const auto neighbours = [&](const Placed& sign) {
        constexpr float far = 3;  // times as far as it is large, no sign moves
        std::vector<Space> near;
        // The middle of its own room isn't listed, as a tap on the sign is meant for that room
        // anyway. For a sign of 100 by 50, middles within about 335 pixels count.
        for (const auto& [room, heart] : hearts)
            if (room != sign.sign->Room() &&
                glm::distance(heart.middle, sign.space.middle) < far * glm::length(sign.space.size))
                near.push_back(heart);
        return near;
    };
    // Small ones move aside for large ones.
    std::ranges::stable_sort(signs, std::greater(),
                             [](const Placed& sign) { return sign.space.size.x * sign.space.size.y; });
    // Built after sorting, so that the same index means the same sign here, in the ways and in the
    // moves.
    std::vector<Space> spaces;
    std::vector<std::vector<Space>> leftFree;
    for (const Placed& sign : signs) {
        spaces.push_back(sign.space);
        leftFree.push_back(neighbours(sign));
    }
    const std::vector<Vector2> ways = SpreadOut(spaces, leftFree);
    moves.clear();
    for (size_t i = 0; i < signs.size(); ++i) moves.emplace_back(signs[i].sign, ways[i]);
}

RoomManager* HouseSigns::RoomAt(Vector2 point) {
    // Where a room is being renovated, the sign has only its button to offer, and lies over rooms that have more.
    const auto answers = [](const RoomManager& room) {
        // A room without such info answers too. A sign that doesn't answer is passed over, and
        // another one at the same point may still be found.
        return !room.RenovateInfo() || room.RenovateInfo()->CurrentStatus() != RenovateInfo::RenovateStatus::Renovating;
    };
    for (const HouseSign* sign : HouseSign::All())
        if (sign->Covers(point) && sign->Room() && answers(*sign->Room())) return sign->Room();
    return nullptr;
}

REGISTER_COMPONENT(HouseSigns)

}  // namespace game
