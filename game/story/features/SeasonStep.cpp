#include "game/story/features/SeasonStep.h"

#include "game/app/tuning/PlayerDataManager.h"
#include "game/events/candy/CandyManager.h"
#include "game/events/seasons/SplashPanel.h"

namespace game {

void SeasonStep::PrepareMoment(bool firstMomentAfterRestart) {
    FeatureStep::PrepareMoment(firstMomentAfterRestart);
    if (CandyManager* candy = CandyManager::Instance()) candy->ResetCandyAmount();
    ListenToPanels(true, true);
    PanelManager::Instance()->ShowPanel<SplashPanel>();
}

void SeasonStep::OnPanelHidden(Panel& panel) {
    if (panel.Object().Get<SplashPanel>())
        Say(DialogueCharacters::Dive, dialogueComponents, {this, &SeasonStep::OnIntroduced});
}

void SeasonStep::GiveCandy() {
    if (CandyManager* candy = CandyManager::Instance())
        candy->CandyAmount += PlayerDataManager::Instance().candy.introductionAmount;
}

void SeasonStep::TriggerComplete() {
    ListenToPanels(false, false);
    FeatureStep::TriggerComplete();
}

}  // namespace game
