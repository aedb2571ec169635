// What it costs in each frame to drag a piece of furniture through a room that is full of others.

#include "bench/Bench.h"
#include "engine/content/ComponentTypes.h"
#include "engine/staging/ScreenPoints.h"
#include "game/Game.h"
#include "game/house/HouseController.h"
#include "game/house/RoomFurniture.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/house/placement/ItemPlacement.h"

using namespace engine;

namespace {

// Times whole frames while a room with forty cushions is being furnished, first without a finger
// and then with one that drags, and reports the difference as the cost of the drag. The display is
// out of the engine during the measured frames. FrameTime calls touch before each frame, outside
// the timing, and returns the mean.
constexpr double seconds = 1 / 30.0;
const std::string cushion = "00026a";

// Forty cushions, with a way between them.
std::vector<game::FurnitureAttributes> ManyCushions() {
    std::vector<game::FurnitureAttributes> layout;
    // Five rows of eight make the forty. Row -5 is missing, and that is the way between them.
    for (int row : {-2, -3, -4, -6, -7})
        for (int place = -1; place >= -8; --place) layout.push_back({cushion, place, row, 0});
    return layout;
}

bench::Times FrameTime(Engine& engine, const std::function<void(int)>& touch) {
    constexpr int frames = 300;
    bench::Times all;
    for (int frame = 0; frame < frames; ++frame) {
        touch(frame);
        all += bench::Measure([&] { engine.Frame(seconds); });
    }
    return all / frames;
}

}  // namespace

MEASURE(Placement) {
    game::Game played({.display = Display::Options{.width = 1280, .height = 720, .hidden = true}});
    Engine& engine = played.engine;
    engine.scenes.Load("Home");
    engine.Frame(seconds);
    std::unique_ptr<Display> display = std::move(engine.display);  // from here on, nothing is drawn
    game::RoomManager& room = *game::HouseController::Instance()->GetRoom("R02");
    room.RoomFurniture()->LoadItemsForFriendsRoom(ManyCushions());
    game::MasterCamera::Instance()->EnterRoomCam(&room, game::instantly);
    game::ItemPlacement& placement = *game::ItemPlacement::Instance();
    placement.EditAllFurnitureItems(room.GetLoadedFurniture()[20]);
    for (int frame = 0; frame < 100; ++frame) engine.Frame(seconds);

    // To and fro, a cell in each frame.
    const Vector3 start = placement.CurrentlySelectedFurniture()->Item()->Object().Position();
    // The start is read once, so the finger swings between the same two points, however the
    // cushion has moved.
    const auto finger = [&](int cells) {
        return Vector2(PointOnScreen(*Camera::Main(), start + Vector3(static_cast<float>(cells), 0, 0)));
    };
    const bench::Times resting = FrameTime(engine, [](int) {});
    engine.input.Press(1, finger(0));
    // The remainder alternates between 0 and 1, so after the first frame, which stays where the
    // finger was pressed, each frame changes the cell.
    const bench::Times dragging = FrameTime(engine, [&](int frame) { engine.input.Move(1, finger(frame % 2)); });
    // Without a drag, the second number would only show resting frames again.
    if (!placement.Dragging()) throw std::logic_error("The finger has lost its cushion");
    bench::Report("frame_furnishing_among_40_pieces_us", resting);
    bench::Report("drag_among_40_pieces_us", dragging.clock - resting.clock);
    engine.display = std::move(display);
}
