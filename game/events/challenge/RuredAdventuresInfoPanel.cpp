/*
 * Shows a challenge's title, its item and a text that depends on whether it has begun.
 * ShowWithAdventureEvent keeps the challenge before Show, because OnShow reads it. From then on
 * OnFrame closes the panel once the challenge has ended, and calls Describe when the countdown
 * reads differently.
 */
#include "game/events/challenge/RuredAdventuresInfoPanel.h"

#include "game/app/util/Date.h"
#include "game/events/challenge/ChallengeItemView.h"
#include "game/events/challenge/RuredAdventureEvent.h"

namespace game {

REGISTER_COMPONENT(RuredAdventuresInfoPanel)

void RuredAdventuresInfoPanel::ShowWithAdventureEvent(std::shared_ptr<RuredAdventureEvent> challenge) {
    if (!challenge) return;
    ruredAdventureEvent = std::move(challenge);
    Show();
}

void RuredAdventuresInfoPanel::OnShow() {
    if (!ruredAdventureEvent) return;
    title->SetText(ruredAdventureEvent->EventTitle());
    Describe();
}

// The phone may be locked over it for days.
void RuredAdventuresInfoPanel::OnFrame() {
    if (!ruredAdventureEvent || IsGoing()) return;
    if (ruredAdventureEvent->ChallengeEnded()) return Hide();
    // Comparing the texts, not the times, leaves the labels alone until the player would see a
    // difference.
    if (shownTime != TimeToStart()) Describe();
}

std::string RuredAdventuresInfoPanel::TimeToStart() const {
    return ruredAdventureEvent->ChallengeStarted()
               ? ""
               : Utils::Date::TimeFormat(ruredAdventureEvent->TimeRemainingUntilStart());
}

void RuredAdventuresInfoPanel::Describe() {
    shownTime = TimeToStart();
    // Nothing counts before the start, so nobody should send cats for it yet.
    const char* term = shownTime.empty() ? "Panels/RuredAdventuresInfoPanel/Description"
                                         : "Panels/RuredAdventuresInfoPanel/Announcement";
    if (!ShowChallengeItem(ruredAdventureEvent->ChallengeItem(), term, *description, *challengeItem)) return Hide();
    // Fills in the time. Each Describe starts again from the term, so the placeholder is there
    // anew.
    description->SetText(engine::Format(description->Text(), shownTime));
}

}  // namespace game
