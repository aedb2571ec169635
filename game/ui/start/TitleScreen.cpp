#include "game/ui/start/TitleScreen.h"

#include "engine/Engine.h"
#include "engine/animation/Tween.h"
#include "engine/content/ComponentTypes.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(TitleScreen)

void TitleScreen::OnFirstFrame() {
    const auto partOf = [](const Things& things, size_t more) { return 1 / static_cast<float>(things.size() + more); };
    StartTask(LetIn(letters, partOf(letters, 0), partOf(letters, 0), 0.06f));
    StartTask(LetIn(neighbours, partOf(neighbours, 1), partOf(neighbours, 1), 0.12f));
    StartTask(LetIn(cats, 1, 0, 0.12f));
}

void TitleScreen::ShowProgress(float part) {
    progress = part;
    constexpr float degreesAlongTheBar = -540;
    wool->SetLocalRotation(FromEuler({0, 0, degreesAlongTheBar * part}));
}

Task TitleScreen::LetIn(const Things& things, float first, float step, float pause) {
    for (size_t i = 0; i < things.size(); ++i) {
        // A little less, since parts of a whole don't always add up to it.
        const float needed = first + step * static_cast<float>(i) - 0.001f;
        co_await Until([this, needed] { return progress >= needed; });
        things[i]->SetActive(true);
        co_await GameSeconds(pause);
    }
}

void TitleScreen::Enter() {
    TweenTo(*this, &TitleScreen::closeness, 1.15f, 0.4f);
}

void TitleScreen::OnAfterFrame() {
    // All keeps its size on the canvas, whatever shape the screen has; a higher one shows more sky and lawn.
    constexpr float canvasUnitsAway = 4032;
    const float height = static_cast<float>(Engine::Current().screen.height) / screen->Scale();
    camera->fieldOfView = glm::degrees(2 * std::atan(height / 2 / canvasUnitsAway / closeness));
}

}  // namespace game
