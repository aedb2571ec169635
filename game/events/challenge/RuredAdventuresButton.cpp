#include "game/events/challenge/RuredAdventuresButton.h"

#include "engine/core/Time.h"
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
    return Utils::Date::TimeFormat(RuredAdventuresManager::Instance()->TimeToShow());
}

void RuredAdventuresButton::OnFrame() {
    RuredButton::OnFrame();
    if (refresh.IsOver(engine::Time::RealDelta()) && remainingTime) remainingTime->SetText(RemainingTime());
}

}  // namespace game
