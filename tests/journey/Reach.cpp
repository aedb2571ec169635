/*
 * Works out where things lie on the screen and whether a finger would really meet them there.
 * MiddleOf gives the place, IsOnScreen its bounds, and the interface tells what lies at it, the
 * first entry being what is touched. A button has to be that first entry or hold it, while a thing
 * in the house needs a place with no widget at all.
 */
#include "tests/journey/Reach.h"

#include <algorithm>
#include <array>

#include "engine/Engine.h"
#include "engine/interface/Box.h"
#include "engine/interface/Canvas.h"
#include "engine/staging/ScreenPoints.h"
#include "game/ui/widgets/RuredButton.h"

namespace journey {

using namespace engine;
using game::RuredButton;

// The far edges are outside: on a screen 1080 wide, 1079 is in and 1080 is not.
bool IsOnScreen(Vector2 place) {
    const Vector2 size = Engine::Current().screen.Size();
    return place.x >= 0 && place.y >= 0 && place.x < size.x && place.y < size.y;
}

// The button must have a Box, which isn't tested here; IsInReach looks for it before it calls.
Vector2 MiddleOf(const RuredButton& button) {
    Box& box = *button.Object().Get<Box>();
    return box.ToScreen() * Vector3(box.Size() / 2.f, 1);
}

std::optional<Vector2> MiddleOf(const SceneObject& object, float height) {
    // The height is turned round for the box: 0.8 up becomes 0.2 of its size. It counts only here;
    // a thing without a Box gives the point of its position.
    if (Box* box = object.Get<Box>()) return box->ToScreen() * Vector3(box->Size() * Vector2(0.5f, 1 - height), 1);
    const Camera* camera = Camera::Main();
    if (!camera) return {};
    const Vector3 point = PointOnScreen(*camera, object.Position());
    // Only a positive depth lies before the camera. Without this test a thing behind it could
    // still give a place in pixels.
    return point.z > 0 ? std::optional(Vector2(point)) : std::nullopt;
}

bool IsInReach(const RuredButton& button) {
    if (!button.Interactable() || !button.Object().Shown() || !button.Object().Get<Box>()) return false;
    const Vector2 middle = MiddleOf(button);
    if (!IsOnScreen(middle)) return false;
    const std::vector<SceneObject*> touched = Engine::Current().interface.At(middle);
    // What lies on top may be a part of the button, such as its picture, and a touch there still
    // counts for it.
    return !touched.empty() && (touched.front() == &button.Object() || touched.front()->IsUnder(button.Object()));
}

bool IsNoPlay(const SceneObject& touched) {
    constexpr std::array buttons{"CloseAppPanel/Frame/Content/Buttons/Leave", "Reset/",
                                 "SettingsPanel/Frame/Screen/Foot/Version", "Debug"};
    // The slash added to the path lets "Reset/" match an object that is itself called Reset, and
    // things below it, but not one called ResetAll.
    return std::ranges::any_of(
        buttons, [path = touched.Path() + '/'](const char* button) { return path.find(button) != path.npos; });
}

bool IsPlay(Vector2 place) {
    const std::vector<SceneObject*> touched = Engine::Current().interface.At(place);
    return touched.empty() || !IsNoPlay(*touched.front());
}

bool IsInHouse(const SceneObject& object) {
    const Canvas* canvas = object.GetInParents<Canvas>(true);
    // What has no Box belongs to the house; what has one does so only under a canvas that stands
    // in the world.
    return !object.Get<Box>() || (canvas && canvas->InWorld());
}

std::vector<Vector2> PlacesInHouse(std::string_view pathEnd) {
    std::vector<Vector2> places;
    for (const SceneObject* object : World::Current().SceneRoot().FindByEnd(pathEnd, false)) {
        const std::optional<Vector2> place = IsInHouse(*object) ? MiddleOf(*object) : std::nullopt;
        // The tests go from left to right: the place must exist before it is read, and lie on the
        // screen before the interface is asked about it. Things that fail are left out, so the
        // list may be empty.
        if (place && IsOnScreen(*place) && Engine::Current().interface.At(*place).empty()) places.push_back(*place);
    }
    return places;
}

std::vector<RuredButton*> ButtonsInReach(const SceneObject& below) {
    std::vector<RuredButton*> buttons = below.GetAllInChildren<RuredButton>();
    std::erase_if(buttons, [](const RuredButton* button) { return !IsInReach(*button); });
    return buttons;
}

std::vector<RuredButton*> ButtonsInReach() {
    return ButtonsInReach(World::Current().SceneRoot());
}

}  // namespace journey
