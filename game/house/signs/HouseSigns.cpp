#include "game/house/signs/HouseSigns.h"

#include "engine/Engine.h"
#include "engine/staging/Camera.h"
#include "engine/staging/ScreenPoints.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"

namespace game {

using namespace engine;
using Space = HouseSign::Space;

namespace {

constexpr float gap = 4;  // pixels

struct Placed {
    HouseSign* sign;
    Vector2 home;
    Space space;
    std::vector<Space> beside;
};

// How far one has to move until it no longer covers the other.
float Covered(const Space& one, const Space& other) {
    const Vector2 apart = glm::abs(one.middle - other.middle), least = (one.size + other.size) / 2.f + gap;
    return std::max(0.f, std::min(least.x - apart.x, least.y - apart.y));
}

bool Meet(const Space& one, const Space& other) {
    return Covered(one, other) > 0.01f;
}

bool Holds(const Space& space, Vector2 point) {
    return glm::all(glm::lessThan(glm::abs(point - space.middle), space.size / 2.f));
}

// The free place that is nearest to the one it wants: there it touches others, beside one and above or below another.
Vector2 NearestFreePlace(const Space& sign, const std::vector<Space>& taken) {
    const auto isFree = [&](Vector2 middle) {
        return std::ranges::none_of(taken, [&](const Space& other) { return Meet({middle, sign.size}, other); });
    };
    if (isFree(sign.middle)) return sign.middle;
    std::vector<float> across{sign.middle.x}, up{sign.middle.y};
    for (const Space& other : taken) {
        const Vector2 least = (sign.size + other.size) / 2.f + gap;
        for (const float side : {-1.f, 1.f}) {
            across.push_back(other.middle.x + side * least.x);
            up.push_back(other.middle.y + side * least.y);
        }
    }
    std::optional<Vector2> best;
    float shortest = 0;
    for (const float x : across)
        for (const float y : up) {
            const float way = glm::distance(Vector2(x, y), sign.middle);
            if ((best && way >= shortest) || !isFree({x, y})) continue;
            best = {x, y};
            shortest = way;
        }
    return best.value_or(sign.middle);
}

// Where a finger opens a room, whatever hangs over it: the middle part of its floor.
Space HeartOf(const RoomManager& room, const Camera& camera) {
    constexpr float part = 0.4f;
    const Vector2 half = room.RoomSize() * part / 2.f;
    Vector2 low(std::numeric_limits<float>::max()), high(std::numeric_limits<float>::lowest());
    for (const Vector2 side : {Vector2(-1, -1), {1, -1}, {-1, 1}, {1, 1}}) {
        const Vector2 corner(PointOnScreen(camera, room.Centre() + Vector3(half.x * side.x, 0, half.y * side.y)));
        low = glm::min(low, corner);
        high = glm::max(high, corner);
    }
    return {(low + high) / 2.f, high - low};
}

std::vector<RoomManager*> RoomsBut(const RoomManager* one) {
    const HouseController* house = HouseController::Instance();
    std::vector<RoomManager*> rooms = house ? house->AllRooms() : std::vector<RoomManager*>();
    std::erase(rooms, one);
    return rooms;
}

}  // namespace

std::vector<Vector2> HouseSigns::SpreadOut(const std::vector<Space>& signs) {
    std::vector<Vector2> moves;
    std::vector<Space> taken;
    for (const Space& sign : signs) {
        const Vector2 place = NearestFreePlace(sign, taken);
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
    for (HouseSign* sign : HouseSign::All())
        if (const Vector2 size = sign->Size(); size != Vector2(0)) now.signs.emplace_back(sign, size);
    if (allAreThere && now == last) return;
    last = std::move(now);

    std::vector<Placed> signs;
    for (const auto& [sign, size] : last.signs) {
        const Space home = sign->Face(*camera);
        signs.push_back({sign, home.middle, home, sign->Beside(*camera)});
    }
    // Whoever has a choice goes where the others have to move least, but never to where the player opens another room.
    // With rooms all round, it stays over its own.
    for (Placed& sign : signs) {
        if (sign.beside.empty()) continue;
        for (const RoomManager* room : RoomsBut(sign.sign->Room()))
            std::erase_if(sign.beside, [heart = HeartOf(*room, *camera)](auto& place) { return Meet(place, heart); });
        const auto cost = [&](const Space& place) {
            float sum = 0;
            for (const Placed& other : signs)
                if (other.beside.empty()) sum += Covered(place, other.space);
            return sum;
        };
        if (!sign.beside.empty()) sign.space = *std::ranges::min_element(sign.beside, {}, cost);
    }
    // Small ones move aside for large ones.
    std::ranges::stable_sort(signs, std::greater(),
                             [](const Placed& sign) { return sign.space.size.x * sign.space.size.y; });
    std::vector<Space> spaces;
    for (const Placed& sign : signs) spaces.push_back(sign.space);
    const std::vector<Vector2> moves = SpreadOut(spaces);
    allAreThere = true;
    for (size_t i = 0; i < signs.size(); ++i)
        allAreThere &= signs[i].sign->MoveAside(*camera, spaces[i].middle + moves[i] - signs[i].home);
}

RoomManager* HouseSigns::RoomAt(Vector2 point) {
    const Camera* camera = Camera::Main();
    for (const HouseSign* sign : HouseSign::All()) {
        if (!sign->Covers(point)) continue;
        for (RoomManager* room : RoomsBut(sign->Room()))
            if (camera && Holds(HeartOf(*room, *camera), point)) return room;
        return sign->Room();
    }
    return nullptr;
}

REGISTER_COMPONENT(HouseSigns)

}  // namespace game
