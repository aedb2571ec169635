/*
 * Gives feature steps their delayed deeds, their paw and their HUD highlight. Both forms of
 * ShowHandOn and LeadTo end in one place that swaps the old paw for the new, while leadsTo
 * remembers which button is lit. TriggerComplete calls LetGo before the base ends the step, so paw
 * and highlight are gone by then.
 */
#include "game/story/features/FeatureStep.h"

#include "game/app/util/General.h"
#include "game/house/dialogue/DialoguePanel.h"

namespace game {

using namespace engine;

// --- After a while

void FeatureStep::Later(float seconds, Action<> deed) {
    StartTask(DoLater(seconds, std::move(deed)));
}

Task FeatureStep::DoLater(float seconds, Action<> deed) const {
    co_await RealSeconds(seconds);
    if (GoesOn()) deed();
}

void FeatureStep::SayLater(float seconds, DialogueCharacters who, Pages pages, Action<> whenRead, bool modal) {
    // The lambda owns its pages, since the caller's may be gone when the wait is over.
    Later(seconds, [who, pages = std::move(pages), whenRead, modal] { Say(who, pages, whenRead, modal); });
}

// --- The paw

void FeatureStep::ShowHandOn(Box* place) {
    TakeAway(tutorialHand);
    tutorialHand = PointAt(place);
}

void FeatureStep::ShowHandOn(const Component* widget) {
    ShowHandOn(widget ? widget->Object().Get<Box>() : nullptr);
}

void FeatureStep::LeadTo(HUDPanel::Buttons button) {
    // The player may have found the way before he was told.
    if (!GoesOn()) return;
    leadsTo = button;
    EnableHudButtonHighlight(button);
    if (const HUDPanel* hud = HUDPanelRef()) ShowHandOn(hud->GetButtonRect(button));
}

void FeatureStep::LetGo() {
    TakeAway(tutorialHand);
    // The exchange empties leadsTo, so a second LetGo switches nothing off twice.
    if (const auto button = std::exchange(leadsTo, {})) DisableHudButtonHighlight(*button);
}

void FeatureStep::TriggerComplete() {
    LetGo();
    MapLesson::TriggerComplete();
}

Vector2 FeatureStep::PlaceOfWords() {
    const DialoguePanel* words = DialoguePanel::Instance();
    const Box* box = words ? words->Object().Get<Box>() : nullptr;
    return box ? Vector2(box->Middle()) : Utils::General::ScreenCenter();
}

}  // namespace game
