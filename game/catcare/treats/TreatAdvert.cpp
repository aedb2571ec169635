#include "game/catcare/treats/TreatAdvert.h"

#include "engine/core/Time.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/Date.h"
#include "game/app/util/StoryQuestions.h"
#include "game/house/DataController.h"
#include "game/house/hud/HudFeatures.h"

namespace game {

bool TreatAdvert::IsOffered() {
    DataController* house = DataController::Instance();
    const int hours = PlayerDataManager::Instance().ads.treatPanelAdWatchCooldown;
    if (!house || !storyQuestions->isFreePlayMomentOrCompletedFTU()) return false;
    if (!Utils::Date::HasCooldownExpired(house->lastWatchTreatsPanelAdDate.Value(), hours)) return false;
    if (!Ask(hudFeatures->advertReady, false)) return false;
    if (house->lastWatchTreatsPanelAdDate.Value() != engine::DateTime()) house->lastWatchTreatsPanelAdDate = engine::DateTime();
    return true;
}

void TreatAdvert::Seen() {
    DataController::Instance()->lastWatchTreatsPanelAdDate = engine::Time::Now();
}

}  // namespace game
