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
    // Nothing counts before the start, so nobody should send cats for it yet.
    const char* term = ruredAdventureEvent->ChallengeStarted() ? "Panels/RuredAdventuresInfoPanel/Description"
                                                               : "Panels/RuredAdventuresInfoPanel/Announcement";
    if (!ShowChallengeItem(ruredAdventureEvent->ChallengeItem(), term, *description, *challengeItem)) return Hide();
    const engine::TimeSpan untilStart = ruredAdventureEvent->TimeRemainingUntilStart();
    description->SetText(engine::Format(description->Text(), Utils::Date::TimeFormat(untilStart)));
}

}  // namespace game
