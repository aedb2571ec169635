#include "game/events/challenge/RuredAdventuresInfoPanel.h"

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
    Panel::OnShow();
    if (!ruredAdventureEvent) return;
    title->SetText(ruredAdventureEvent->EventTitle());
    if (!ShowChallengeItem(ruredAdventureEvent->ChallengeItem(), "Panels/RuredAdventuresInfoPanel/Description",
                           *description, *challengeItem))
        Hide();
}

}  // namespace game
