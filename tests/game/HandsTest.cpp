// A hand holds something, and something comes between. However that goes on: once the finger is lifted, all is in its
// place, and the next tap counts.
//
// Each thing that hands can hold meets everything that can happen meanwhile.

#include "game/cats/behaviour/DragRured.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/cats/behaviour/CatsAtHome.h"

namespace game {

using namespace engine;

namespace {

// One kind of hold, as functions and not as values: gtest asks for the parameters before any house
// exists, so everything is looked up only when the test runs.
struct Held {
    const char* what;
    std::function<void()> prepare;
    std::function<Vector3()> thing;  // in the house; without one, the finger comes down above the middle
    // Asked by Hold() after the finger has moved. The entry "List" answers true without looking.
    std::function<bool()> isHeld;
};

// Put back after each event, because the one that resizes the window would otherwise change the
// screen for all that follow.
const Screen usualScreen;

RuredController& DiveAtHome() {
    return *HouseController::Instance()->DefaultRoom()->RoomKitties()->KittiesInRoom().front();
}

// The default room must have a piece in it, since front() of an empty list is undefined. The same
// holds for the cats above.
FurnitureItem& FirstPiece() {
    return *HouseController::Instance()->DefaultRoom()->RoomFurniture()->LoadedItems().front();
}

const std::vector<Held>& AllHeld() {
    static const std::vector<Held> all = {
        {"Cat", [] {}, [] { return DiveAtHome().CameraNodeRef()->Object().Position(); },
         [] { return DragRured::ActiveDrag() != nullptr; }},
        {"Furniture", [] { ItemPlacement::Instance()->EditAllFurnitureItems(nullptr); },
         [] { return FirstPiece().Object().Position(); }, [] { return ItemPlacement::Instance()->Dragging(); }},
        {"ViewOfRoom", [] {}, nullptr, [] { return MasterCamera::Instance()->PanningActive(); }},
        {"ViewOfHouse", [] { MasterCamera::Instance()->EnterPanCam(instantly); }, nullptr,
         [] { return MasterCamera::Instance()->PanningActive(); }},
        {"List", [] { PanelManager::Instance()->ShowPanel("StorePanel"); },
         [] { return HouseController::Instance()->DefaultRoom()->Centre(); }, [] { return true; }},
    };
    return all;
}

}  // namespace

// Each Held gets a fixture of its own, but all events run one after the other in the same house,
// so whatever one event leaves behind can also upset the next.
class HandsTest : public CatsAtHome, public testing::WithParamInterface<Held> {
protected:
    struct Event {
        const char* what;
        std::function<void()> happens;
    };
    // Each of these happens while finger 1 is still down.
    const std::vector<Event> events = {
        {"nothing", [] {}},
        {"the window is resized", [this] { engine.screen.width = 900, engine.screen.height = 700; }},
        {"somebody calls",
         [this] {
             engine.SetPaused(true);
             Frame(3);
             engine.SetPaused(false);
         }},
        {"another finger taps",
         [this] {
             // A second finger number, so that this tap begins and ends without lifting the finger
             // that holds.
             engine.input.Press(2, engine.screen.Size() * 0.6f);
             Frame(2);
             engine.input.Lift(2, engine.screen.Size() * 0.6f);
         }},
        {"the wheel turns",
         [this] {
             engine.input.TurnWheel({0, 2});
         }},
        {"the finger leaves the window",
         [this] {
             engine.input.Move(1, {-400, 3000});
         }},
        {"the back key", [this] { engine.input.PressBack(); }},
        {"a screen opens", [] { PanelManager::Instance()->ShowPanel("SettingsPanel"); }},
    };

    // Puts finger 1 down and drags it without lifting; the test lifts it after the event.
    void Hold() {
        const Vector2 from =
            GetParam().thing ? OnScreen(GetParam().thing()) : engine.screen.Size() * Vector2(0.5f, 0.75f);
        engine.input.Press(1, from);
        Frame(2);
        for (int step = 1; step <= 5; ++step) {
            // Each step counts from where the finger came down and not from the last place: step 3
            // is at from + (60, 36), the last at from + (100, 60). The frame after it lets the
            // game see each move.
            engine.input.Move(1, from + Vector2(20, 12) * static_cast<float>(step));
            Frame();
        }
        EXPECT_TRUE(GetParam().isHeld());
    }

    // Puts everything away, as a player does who wants to see the house.
    void ComeBack() {
        // Ends after six rounds of half a second with nothing to put away. Whatever is closed sets
        // the count back, and the loop then raises it to 1, so five more quiet rounds, 2.5
        // seconds, must follow.
        for (int quiet = 0; quiet < 6; ++quiet) {
            Wait(0.5);
            if (Panel* top = PanelManager::Instance()->GetActivePanel()) quiet = 0, top->Hide();
            if (ItemPlacement::Instance()->IsFurnishing()) quiet = 0, ItemPlacement::Instance()->Done();
        }
    }

    // Gives the first thing that is wrong, or an empty text. The state is looked at first, because
    // the tap at the end moves the camera and would cover up what was left over.
    std::string WhatIsWrong() {
        const MasterCamera& camera = *MasterCamera::Instance();
        if (camera.PauseGestures()) return "fingers no longer move the view";
        if (camera.PanningActive()) return "the view is still held";
        if (DragRured::ActiveDrag() || Dive().CurrentAction() == RuredController::CurrentActions::Dragging)
            return "the cat hangs in the air";
        if (ItemPlacement::Instance()->Dragging()) return "a piece is still held";
        if (Furniture("R01").GetFurnitureAttributes().size() != pieces) return "furniture is lost";
        // The tap is tried from the view of the whole house, where it must bring the camera to the
        // room. Starting in the room would prove nothing, as the camera would be there already.
        MasterCamera::Instance()->EnterPanCam(instantly);
        Wait(1);
        const Vector2 room = OnScreen(Room("R01").Centre());
        engine.input.Press(1, room);
        Frame(2);
        engine.input.Lift(1, room);
        Wait(1);
        return camera.CurrentCamType() == CameraNode::CameraNodeTypes::Room ? "" : "the next tap does nothing";
    }

    // Counted while the fixture is built, after its base CatsAtHome and before any event, so it is
    // the number that each event must leave.
    const size_t pieces = Furniture("R01").GetFurnitureAttributes().size();
};

TEST_P(HandsTest, LoseNothingWhateverComesBetween) {
    for (const Event& event : events) {
        GetParam().prepare();
        Wait(2);
        Hold();
        event.happens();
        Frame(3);
        // Lifted wherever the pointer is by now, as the event may have moved it.
        engine.input.Lift(1, engine.input.PointerPosition());
        Wait(2);
        ComeBack();
        // Must come before WhatIsWrong(), which works out on the screen where to tap.
        engine.screen = usualScreen;
        EXPECT_EQ(WhatIsWrong(), "") << "after " << event.what;
    }
}

// The names hold no spaces, because gtest allows only letters, digits and underscores in them.
INSTANTIATE_TEST_SUITE_P(With, HandsTest, testing::ValuesIn(AllHeld()),
                         [](const auto& held) { return std::string(held.param.what); });

}  // namespace game
