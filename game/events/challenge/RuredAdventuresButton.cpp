/*
 * Writes the countdown of the challenge on the button, refreshed at intervals rather than on every
 * frame. The text is made by a static method, so that other countdowns can say the same. It is the
 * offline text, the time to show, or word that the challenge is over.
 */
#include "game/events/challenge/RuredAdventuresButton.h"

#include "engine/core/Time.h"
#include "game/app/util/Connectivity.h"
#include "game/app/util/Date.h"
#include "game/events/challenge/RuredAdventuresManager.h"

namespace game {

REGISTER_COMPONENT(RuredAdventuresButton)

bool RuredAdventuresButton::IsChallengeQueued() {
    return !RuredAdventuresManager::InstanceIsNull() && RuredAdventuresManager::Instance()->IsChallengeQueued();
}

std::string RuredAdventuresButton::OfflineText() {
    return Translation::Get("CVNet/Network/Status/Offline");
}

std::string RuredAdventuresButton::RemainingTime() {
    if (!RuredAdventuresManager::IsCVNetAvailable() || !IsChallengeQueued()) return OfflineText();
    const RuredAdventuresManager& manager = *RuredAdventuresManager::Instance();
    // A running challenge goes on counting down without internet access; that matters only after
    // the end.
    if (!manager.CurrentChallengeEnded()) return Utils::Date::TimeFormat(manager.TimeToShow());
    // Without a network the present waits, and so does the next challenge.
    return Utils::Connectivity::HasInternetAccess() ? Translation::Get("RuredAdventures/Challenge/Over")
                                                    : OfflineText();
}

void RuredAdventuresButton::OnFrame() {
    RuredButton::OnFrame();
    // The interval is asked first, so it runs on even while there is no label.
    if (refresh.IsOver(engine::Time::RealDelta()) && remainingTime) remainingTime->SetText(RemainingTime());
}

}  // namespace game
