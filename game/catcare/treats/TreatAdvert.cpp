/*
 * Decides whether an advert for treats can be offered, and turns a watched one into a present. The
 * waiting time is shared through the DataController: IsOffered clears it when it makes an offer,
 * and the reveal in Watch begins it anew.
 */
#include "game/catcare/treats/TreatAdvert.h"

#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/Feature.h"
#include "game/app/util/StoryQuestions.h"
#include "game/catcare/treats/TreatsManager.h"
#include "game/house/DataController.h"
#include "game/house/hud/HudFeatures.h"

namespace game {

bool TreatAdvert::IsOffered() {
    DataController* house = DataController::Instance();
    if (!house || !*revealTreats || !storyQuestions->isFreePlayMomentOrCompletedFTU()) return false;
    if (!house->lastWatchTreatsPanelAdDate.IsOver()) return false;
    if (!Ask(hudFeatures->advertReady, false)) return false;
    // Asking changes state, but only once all checks have passed.
    house->lastWatchTreatsPanelAdDate.Clear();
    return true;
}

void TreatAdvert::Watch(engine::Action<> whenClaimed) {
    if (!*revealTreats) return;
    const auto reveal = [whenClaimed = std::move(whenClaimed)] {
        // The wait begins when the reveal runs, not when Watch is called, so an advert that never
        // gets there costs the player nothing.
        DataController::Instance()->lastWatchTreatsPanelAdDate.Begin();
        const int each = PlayerDataManager::Instance().ads.treatRewardAmount;
        // The present is counted in all: 2 of each with 6 kinds makes 12.
        const int kinds = static_cast<int>(TreatsManager::Treats().size());
        (*revealTreats)(each * kinds, whenClaimed);
    };
    Do(hudFeatures->showAdvert, {TreatsManager::Instance(), reveal});
}

}  // namespace game
