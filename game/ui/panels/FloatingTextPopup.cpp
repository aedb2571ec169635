#include "game/ui/panels/FloatingTextPopup.h"

#include "engine/animation/WidgetTweens.h"
#include "engine/content/Templates.h"
#include "engine/interface/Group.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(FloatingTextPopup)

static PerRun<Ref<FloatingTextPopup>> inPassing;

void FloatingTextPopup::SayInPassing(const std::string& words) {
    constexpr float secondsToFadeIn = 0.3f, secondsToReadLetter = 0.05f;
    if (*inPassing) return;
    *inPassing = &Templates::Make<FloatingTextPopup>("widgets/PassingWords");
    (*inPassing)->SetText(words);
    (*inPassing)->stay = std::max(1.f, static_cast<float>(words.size()) * secondsToReadLetter);
    (*inPassing)->Animate(secondsToFadeIn);
}

void FloatingTextPopup::SayNextInPassing(const std::string& words) {
    if (*inPassing)
        (*inPassing)->next = words;
    else
        SayInPassing(words);
}

void FloatingTextPopup::SetText(const std::string& text) {
    if (floatingText) floatingText->SetText(text);
}

Task FloatingTextPopup::ComeAndGo(float duration) {
    constexpr float fadeOut = 0.5f;
    Group& all = *Object().Get<Group>();
    all.SetOpacity(0);
    FadeTo(all, 1, duration);
    co_await GameSeconds(duration);
    co_await GameSeconds(stay);
    FadeTo(all, 0, fadeOut);
    co_await GameSeconds(fadeOut);
    Object().Destroy();
    if (next.empty()) co_return;
    *inPassing = nullptr;
    SayInPassing(next);
}

}  // namespace game
