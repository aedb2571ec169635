/*
 * Holds the one DataController of the run, decides whether the two special cat offers can still be
 * shown, and supplies the lengths of the waits. The header passes these functions to the KeptWait
 * members, most of them reading their hours from tuning.
 */
#include "game/house/DataController.h"

#include "game/app/tuning/PassiveRewardsTuning.h"
#include "game/app/tuning/PlayerDataManager.h"

namespace game {

using engine::TimeSpan;

namespace {

engine::PerRun<std::unique_ptr<DataController>> dataController;

// An offer that was shown is refused without asking its wait.
bool CanShow(KeptWait& offer, bool shown) {
    return !shown && !offer.IsOver();
}

}  // namespace

DataController* DataController::Instance() {
    return dataController->get();
}

// Replaces and destroys the one before, so pointers from an earlier Instance() must not be kept
// across this call.
void DataController::Create() {
    *dataController = std::make_unique<DataController>();
}

bool DataController::CanShowZaroriOffer() {
    return CanShow(specialCatZaroriOfferTargetDate, hasShownSpecialCatZaroriOffer.Value());
}

bool DataController::CanShowRozaOffer() {
    return CanShow(specialCatRozaOfferTargetDate, hasShownSpecialCatRozaOffer.Value());
}

// --- How long all that takes

TimeSpan DataController::PassiveRewardsWait() {
    return TimeSpan::FromHours(passiveRewardsTuning->waitTime);
}

TimeSpan DataController::TreeRewardsWait() {
    return TimeSpan::FromHours(PlayerDataManager::Instance().yardRewards.yardRewardCooldown);
}

// Fixed here, while the other two video waits come from PlayerDataManager.
TimeSpan DataController::MapAdWait() {
    return TimeSpan::FromMinutes(15);
}

TimeSpan DataController::SlidingDrawerAdWait() {
    return TimeSpan::FromHours(PlayerDataManager::Instance().ads.slidingDrawerAdWatchCooldown);
}

TimeSpan DataController::TreatsPanelAdWait() {
    return TimeSpan::FromHours(PlayerDataManager::Instance().ads.treatPanelAdWatchCooldown);
}

TimeSpan DataController::ZaroriOffer() {
    return TimeSpan::FromHours(PlayerDataManager::Instance().iap.specialZaroriOfferDuration);
}

TimeSpan DataController::RozaOffer() {
    return TimeSpan::FromHours(PlayerDataManager::Instance().iap.specialRozaOfferDuration);
}

}  // namespace game
