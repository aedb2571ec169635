/*
 * Fades a text in, holds it, fades it out and destroys its object. Words said in passing share one
 * slot, inPassing: while a popup fills it, newer words are dropped or wait in its next, and
 * ComeAndGo says those after it. StayForSlowReaders adds a longer stay, which MakeWay, newer words
 * or a shown panel cut short.
 */
#include "game/ui/panels/FloatingTextPopup.h"

#include "engine/animation/WidgetTweens.h"
#include "engine/content/Templates.h"
#include "engine/core/Time.h"
#include "engine/interface/Group.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(FloatingTextPopup)

static PerRun<Ref<FloatingTextPopup>> inPassing;

void FloatingTextPopup::SayInPassing(const std::string& words) {
    constexpr float secondsToFadeIn = 0.3f, secondsToReadLetter = 0.05f;
    constexpr float secondsToFindWords = 1, secondsToReadLetterSlowly = 0.07f;
    if (FloatingTextPopup* said = inPassing->Get()) {
        if (said->isForSlowReaders) said->next = words;
        return;
    }
    FloatingTextPopup& popup = Templates::Make<FloatingTextPopup>("widgets/PassingWords");
    popup.SetText(words);
    const auto letters = static_cast<float>(words.size());
    popup.stay = std::max(1.f, letters * secondsToReadLetter);
    // Forty bytes of text stay 2 s, then up to 1 + 2.8 - 2 = 1.8 s more for slow readers.
    popup.stayForSlowReaders = secondsToFindWords + letters * secondsToReadLetterSlowly - popup.stay;
    popup.Animate(secondsToFadeIn);
    *inPassing = &popup;
}

void FloatingTextPopup::SayNextInPassing(const std::string& words) {
    if (*inPassing)
        (*inPassing)->next = words;
    else
        SayInPassing(words);
}

bool FloatingTextPopup::MakeWay() {
    // A request that comes before the slow readers' stay is refused and not remembered.
    isInWay = isForSlowReaders;
    return isInWay;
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
    if (stayForSlowReaders > 0 && next.empty()) co_await StayForSlowReaders();
    if (!isInWay) {
        FadeTo(all, 0, fadeOut);
        co_await GameSeconds(fadeOut);
    }
    Object().Destroy();
    if (next.empty()) co_return;
    *inPassing = nullptr;
    // If inPassing still held this popup, the words could end up in its next instead of in a new
    // popup.
    SayInPassing(next);
}

Task FloatingTextPopup::StayForSlowReaders() {
    constexpr float fadeOut = 0.2f;
    reading = {};
    isForSlowReaders = true;
    if (PanelManager* panels = PanelManager::Instance()) panels->onPanelShown.Add(this, [this](Panel&) { MakeWay(); });
    const double end = Time::Game() + stayForSlowReaders;
    co_await Until([this, end] { return isInWay || !next.empty() || Time::Game() >= end; });
    // Nothing needed its place, so ComeAndGo fades it out in game time as usual.
    if (!isInWay && next.empty()) co_return;
    // What comes may stop the game.
    isInWay = true;
    FadeTo(*Object().Get<Group>(), 0, fadeOut).InRealTime();
    co_await RealSeconds(fadeOut);
}

}  // namespace game
