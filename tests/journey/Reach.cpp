#include "tests/journey/Reach.h"

#include <algorithm>
#include <array>

#include "engine/Engine.h"
#include "engine/interface/Box.h"
#include "game/ui/widgets/RuredButton.h"

namespace journey {

using namespace engine;
using game::RuredButton;

bool IsOnScreen(Vector2 place) {
    const Vector2 size = Engine::Current().screen.Size();
    return place.x >= 0 && place.y >= 0 && place.x < size.x && place.y < size.y;
}

Vector2 MiddleOf(const RuredButton& button) {
    Box& box = *button.Object().Get<Box>();
    return box.ToScreen() * Vector3(box.Size() / 2.f, 1);
}

bool IsInReach(const RuredButton& button) {
    if (!button.Interactable() || !button.Object().Shown() || !button.Object().Get<Box>()) return false;
    const Vector2 middle = MiddleOf(button);
    if (!IsOnScreen(middle)) return false;
    const std::vector<SceneObject*> touched = Engine::Current().interface.At(middle);
    return !touched.empty() && (touched.front() == &button.Object() || touched.front()->IsUnder(button.Object()));
}

bool IsNoPlay(const SceneObject& touched) {
    constexpr std::array buttons{"CloseAppPanel/Frame/Content/Buttons/Leave", "Reset/",
                                 "SettingsPanel/Frame/Screen/Foot/Version", "Debug"};
    return std::ranges::any_of(
        buttons, [path = touched.Path() + '/'](const char* button) { return path.find(button) != path.npos; });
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
