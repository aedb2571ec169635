#include "game/catcare/treats/TreatAdvert.h"

#include "game/app/util/StoryQuestions.h"
#include "game/house/DataController.h"
#include "game/house/hud/HudFeatures.h"

namespace game {

bool TreatAdvert::IsOffered() {
    DataController* house = DataController::Instance();
    if (!house || !storyQuestions->isFreePlayMomentOrCompletedFTU()) return false;
    if (!house->lastWatchTreatsPanelAdDate.IsOver()) return false;
    if (!Ask(hudFeatures->advertReady, false)) return false;
    house->lastWatchTreatsPanelAdDate.Clear();
    return true;
}

void TreatAdvert::Seen() {
    DataController::Instance()->lastWatchTreatsPanelAdDate.Begin();
}

}  // namespace game
