/*
 * Makes the pictures of rooms by building each from models and taking a portrait of it. TakeRoom()
 * is registered for paths under "Rooms/" and puts floor, walls, sill and things together by name.
 * Wanted() lists the pictures for rooms that are ready to be renovated or are being renovated.
 */
#include "game/house/renovation/RoomPictures.h"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/Engine.h"
#include "engine/core/Contains.h"
#include "engine/paint/Rim.h"
#include "engine/paint/Theme.h"
#include "engine/staging/Portrait.h"
#include "engine/staging/Theatre.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/renovation/RenovateInfo.h"
#include "game/ui/pictures/PictureFolders.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(RoomPictures)

namespace {

// All rooms are equally large in their pictures, in metres.
constexpr float roomWidth = 3, roomDepth = 2.3f;
// How far the sill stands out beyond the floor on the two open sides.
constexpr float sillDepth = 0.19f;

std::optional<Bitmap> TakeRoom(const std::string& room) {
    Theatre& theatre = *Engine::Current().theatre;
    const std::vector<std::string> models = theatre.looks.ModelNames();
    std::vector<Figure> parts;
    const auto put = [&](const std::string& model, const Vector3& at, float turn, const Vector3& size) {
        // A room need not have every part; a model that does not exist is left out.
        if (!Contains(models, model)) return;
        Figure& part = parts.emplace_back();
        part.model = theatre.looks.FindModel(model, room, size);
        // Turned about its own origin first, then moved. The other order would swing it around the
        // middle of the room.
        part.place = glm::translate(Matrix(1), ToWorld(at)) * glm::mat4_cast(ToWorldTurn({0, turn, 0}));
    };
    put(room + " floor", {}, 0, {roomWidth, 1, roomDepth});
    put(room + " back wall", {0, 0, -roomDepth / 2}, 0, {roomWidth, 1, 1});
    // Turned by a quarter, its width runs along the depth of the room, hence `roomDepth` as its
    // size.
    put(room + " side wall", {roomWidth / 2, 0, 0}, -90, {roomDepth, 1, 1});
    // Tested before the things are added, so things alone make no picture.
    if (parts.empty()) return std::nullopt;
    if (parts.size() > 1) {
        // The middle lies at (2.3 + 0.19) / 2 = 1.245, so the sill begins at the floor's edge,
        // 1.15. Its width of 3.38 reaches past the floor at both ends and closes the corner with
        // the sill on the left.
        put("sill", {0, 0, (roomDepth + sillDepth) / 2}, 0, {roomWidth + 2 * sillDepth, 1, 1});
        put("sill", {-(roomWidth + sillDepth) / 2, 0, 0}, 90, {roomDepth, 1, 1});
    }
    put(room + " things", {}, 0, {roomWidth, 1, roomDepth});
    const PortraitView view{.pixels = 640, .above = 27, .left = 33, .filled = 0.84f, .snug = true};
    return WithRim(TakePortrait(theatre, parts, view), Engine::Current().interface.Look().Colors().Get(Tone("ink")),
                   0.022f);
}

// Nobody reads the value: initialising it registers the function.
[[maybe_unused]] const bool roomsKnown = PictureFolders::AddPhotographer("Rooms/", TakeRoom);

}  // namespace

std::vector<std::string> RoomPictures::Wanted() const {
    std::vector<std::string> paths;
    for (const RoomManager* room : HouseController::Instance()->AllRooms()) {
        const auto status = room->RenovateInfo()->CurrentStatus();
        if (status == RenovateInfo::RenovateStatus::Unlocked || status == RenovateInfo::RenovateStatus::Renovating)
            paths.push_back(PathOf(room->RoomNumber()));
    }
    return paths;
}

}  // namespace game
