#pragma once
// What the house remembers for features that share it: who was introduced, what was visited, and when something was
// last shown or collected. A date of "never" is the earliest there is.

#include "game/app/persist/KeptWait.h"
#include "game/app/persist/ObservablePrefDictionary.h"

namespace game {

class DataController {
    using Flag = ObservablePrefBool;
    using Date = ObservablePrefDateTime;
    using Number = ObservablePrefInt;

public:
    // The one made last. It stays when the house is left; none before the player has come there.
    static DataController* Instance();
    // A new house begins.
    static void Create();

    // --- Cats and places that the player knows

    Flag hasIntroducedCustard{"IntroductionToCustard", false};
    Flag hasIntroducedVivad{"IntroductionToVivad", false};
    Flag hasIntroducedTaco{"IntroductionToTaco", false};
    ObservablePrefDictionary<Flag> locationsVisited{"LocationsVisited_", false};

    // --- Until rewards can be collected again, and videos watched for one

    KeptWait lastPassiveRewardsCollectedDate{"HouseController_LastPassiveRewardsCollectedDate", PassiveRewardsWait};
    KeptWait lastTreeTrewardsCollectedDate{"HouseController_LastTreeRewardsCollectedDate", TreeRewardsWait};
    Date lastWatchAdHudDate{"WatchAdHud_LastDate", {}};
    KeptWait lastWatchAdMapDate{"WatchAdMap_LastDate", MapAdWait};
    KeptWait lastWatchSlidingDrawerAdDate{"WatchAdSlidingDrawer_LastDate", SlidingDrawerAdWait};
    KeptWait lastWatchTreatsPanelAdDate{"WatchAdTreatsPanel_LastDate", TreatsPanelAdWait};

    // --- Offers: how long they last, and whether they were shown

    Date specialDealOfferTargetDate{"SpecialDealOfferTargetDate", {}};
    Flag hasShownSpecialCatZaroriOffer{"HasShownSpecialCatZaroriOffer", false};
    KeptWait specialCatZaroriOfferTargetDate{"SpecialCatZaroriOfferTargetDate", ZaroriOffer, offerForm};
    Flag hasShownSpecialCatRozaOffer{"HasShownSpecialCatRozaOffer", false};
    KeptWait specialCatRozaOfferTargetDate{"SpecialCatRozaOfferTargetDate", RozaOffer, offerForm};
    Number lastLevelSpecialCatRozaOfferSeen{"LastLevelSpecialCatRozaOfferSeen", 0};

    bool CanShowZaroriOffer();
    bool CanShowRozaOffer();

    // --- Panels that open by themselves, once a day

    KeptWait specialOfferPanelLastCheckDate{"SpecialOfferPanelLastCheckDate", Day};
    KeptWait specialEventOfferPanelLastCheckDate{"SpecialEventOfferPanelLastCheckDate", Day};
    KeptWait luckySpinLastCheckDate{"LuckySpinLastCheckDate", Day};

    // How many daily rewards were collected in a row, and the time until the next one.
    Number dailyRewardCurrentDay{"DailyRewardCurrentDay", 0};
    KeptWait dailyRewardLastCheckDate{"DailyRewardLastCheckDate", Day};

private:
    using TimeSpan = engine::TimeSpan;

    // An offer that the player can't have seen yet, by a clock that was turned back, begins anew.
    static constexpr KeptWait::Form offerForm{.keepsEnd = true, .ahead = KeptWait::Form::BeginsAnew};

    static TimeSpan Day() { return TimeSpan::FromDays(1); }
    static TimeSpan PassiveRewardsWait();
    static TimeSpan TreeRewardsWait();
    static TimeSpan MapAdWait();
    static TimeSpan SlidingDrawerAdWait();
    static TimeSpan TreatsPanelAdWait();
    static TimeSpan ZaroriOffer();
    static TimeSpan RozaOffer();
};

}  // namespace game
