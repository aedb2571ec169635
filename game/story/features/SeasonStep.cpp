/*
 * Runs the introduction of a season. PrepareMoment fixes the season and shows the splash, whose
 * hiding starts the words, and OnIntroduced leads on from there. The season pointer is kept until
 * TriggerComplete, so the offer at the end belongs to the season that was introduced, even if
 * another is on by then.
 */
#include "game/story/features/SeasonStep.h"

#include "game/app/tuning/PlayerDataManager.h"
#include "game/events/candy/CandyManager.h"
#include "game/events/candy/EventCatOffers.h"
#include "game/events/seasons/SpecialEventManager.h"
#include "game/events/seasons/SplashPanel.h"
#include "game/netclient/userdata/ByItself.h"

namespace game {

const SpecialEvent* SeasonStep::CurrentSeason() const {
    const SpecialEvent* event = SpecialEventManager::CurrentSpecialEvent();
    // An event with another trigger counts as none, which also makes IsSeasonOver true.
    return event && event->AnyTimeMomentTrigger() == engine::EnumName(anyTimeTrigger) ? event : nullptr;
}

std::string SeasonStep::KeptAs() const {
    // Before PrepareMoment and after the end no season is held, so the current one gives the name.
    const SpecialEvent* introduced = season ? season : CurrentSeason();
    return introduced ? introduced->IntroductionName() : momentId;
}

void SeasonStep::PrepareMoment(bool firstMomentAfterRestart) {
    season = CurrentSeason();
    FeatureStep::PrepareMoment(firstMomentAfterRestart);
    if (CandyManager* candy = CandyManager::Instance()) candy->ResetCandyAmount();
    // Must come before the splash is shown, as only its hiding starts the words.
    ListenToPanels(true);
    PanelManager::Instance()->ShowPanel<SplashPanel>();
}

void SeasonStep::OnPanelHidden(Panel& panel) {
    if (panel.Object().Get<SplashPanel>())
        Say(DialogueCharacters::Dive, dialogueComponents, {this, &SeasonStep::OnIntroduced});
}

void SeasonStep::GiveCandy() {
    const ByItself seasonDoesIt;  // on each device that introduces it
    // Adds to what is there: two calls give the amount twice.
    if (CandyManager* candy = CandyManager::Instance())
        candy->CandyAmount += PlayerDataManager::Instance().candy.introductionAmount;
}

void SeasonStep::TriggerComplete() {
    ListenToPanels(false);
    FeatureStep::TriggerComplete();
    if (const SpecialEvent* introduced = std::exchange(season, nullptr))
        EventCatOffers::ShowEventDeal(introduced->SpecialOfferPackageCat());
}

}  // namespace game
