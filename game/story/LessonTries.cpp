#include "game/story/LessonTries.h"

#include "engine/Engine.h"
#include "engine/core/Contains.h"
#include "engine/core/Present.h"
#include "engine/core/Time.h"
#include "engine/interface/Box.h"
#include "game/app/attention/Occupation.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/choosing/RoomSelectionManager.h"
#include "game/quests/list/QuestPopupPanel.h"
#include "game/story/MomentLocks.h"
#include "game/story/hands/PawManager.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

using namespace engine;

namespace {

// None beside all buttons, beyond the edge of the screen, and where something else lies above.
RuredButton* ButtonAt(const Vector2& point) {
    Engine& engine = Engine::Current();
    if (glm::clamp(point, Vector2(0), engine.screen.Size()) != point) return nullptr;
    const std::vector<SceneObject*> touched = engine.interface.At(point);
    return touched.empty() ? nullptr : touched.front()->GetInParents<RuredButton>();
}

// Those of all open screens, and of the card of a wish, that can be pressed.
std::vector<RuredButton*> ButtonsOfScreens() {
    std::vector<RuredButton*> buttons;
    const auto add = [&buttons](const Component& screen) {
        std::ranges::copy_if(screen.Object().GetAllInChildren<RuredButton>(), std::back_inserter(buttons),
                             &RuredButton::Interactable);
    };
    if (const PanelManager* panels = PanelManager::Instance())
        for (const Panel* panel : Present(panels->ActivePanels())) add(*panel);
    const QuestPopupPanel* wishes = MomentLocks::QuestList();
    if (wishes && wishes->ActiveQuestDetailsPopup()) add(*wishes->ActiveQuestDetailsPopup());
    return buttons;
}

// It leads back to the story from where the player is, such as the shop for gems.
bool IsX(const RuredButton* button) {
    return button->Object().name == "CloseButton" || button->Object().name == "Close";
}

bool IsRoomToChoose(const Vector2& point) {
    const MasterCamera* camera = MasterCamera::Instance();
    const RoomManager* room = camera ? camera->RoomAt(point) : nullptr;
    return room && RoomSelectionManager::Instance()->CanChoose(*room);
}

}  // namespace

void LessonTries::Note(const Vector2& finger) {
    constexpr double secondsOfTry = 1.5;  // somebody who taps all over the screen tries no more than others
    if (Time::Real() - last >= secondsOfTry && MightLeadOn(finger)) {
        last = Time::Real();
        ++count;
    }
    if (RuredButton* button = ButtonAt(finger)) pressed.emplace_back(button);
}

bool LessonTries::MightLeadOn(const Vector2& finger) const {
    const std::vector<RuredButton*> buttons = ButtonsOfScreens();
    if (std::ranges::any_of(buttons, IsX)) return false;
    if (Occupation::Is(Doing::ChoosingRoom)) return IsRoomToChoose(finger);
    const PawManager* paws = PawManager::Instance();
    const TutorialHand* hand = paws ? paws->PointingHand() : nullptr;
    const std::vector<Vector2> way = hand ? hand->Way() : std::vector<Vector2>();
    // Next to a button lies the paw itself, and next to a room another one.
    const float near = Engine::Current().screen.Size().y / 16;
    if (!way.empty()) return glm::distance(way.front(), finger) < near;
    return std::ranges::all_of(buttons, [this](const RuredButton* button) { return HasPressed(*button); });
}

// Nobody can press one that no finger reaches.
bool LessonTries::HasPressed(const RuredButton& button) const {
    const Box* box = button.Object().Get<Box>();
    return Contains(pressed, &button) || !box || ButtonAt(Vector2(box->Middle())) != &button;
}

}  // namespace game
