#pragma once
// What the house remembers for features that share it: who was introduced, what was visited, and when something was
// last shown or collected. A date of "never" is the earliest there is.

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

    // --- When rewards were last collected, and videos last watched for one

    Date lastPassiveRewardsCollectedDate{"HouseController_LastPassiveRewardsCollectedDate", {}};
    Date lastTreeTrewardsCollectedDate{"HouseController_LastTreeRewardsCollectedDate", {}};
    Date lastWatchAdHudDate{"WatchAdHud_LastDate", {}};
    Date lastWatchAdMapDate{"WatchAdMap_LastDate", {}};
    Date lastWatchSlidingDrawerAdDate{"WatchAdSlidingDrawer_LastDate", {}};
    Date lastWatchTreatsPanelAdDate{"WatchAdTreatsPanel_LastDate", {}};

    // --- Offers: when they end, and whether they were shown

    Date specialDealOfferTargetDate{"SpecialDealOfferTargetDate", {}};
    Flag hasShownSpecialCatZaroriOffer{"HasShownSpecialCatZaroriOffer", false};
    Date specialCatZaroriOfferTargetDate{"SpecialCatZaroriOfferTargetDate", {}};
    Flag hasShownSpecialCatRozaOffer{"HasShownSpecialCatRozaOffer", false};
    Date specialCatRozaOfferTargetDate{"SpecialCatRozaOfferTargetDate", {}};
    Number lastLevelSpecialCatRozaOfferSeen{"LastLevelSpecialCatRozaOfferSeen", 0};

    bool CanShowZaroriOffer() const;
    bool CanShowRozaOffer() const;

    // --- When panels that open by themselves were last shown

    Date specialOfferPanelLastCheckDate{"SpecialOfferPanelLastCheckDate", {}};
    Date specialEventOfferPanelLastCheckDate{"SpecialEventOfferPanelLastCheckDate", {}};
    Date luckySpinLastCheckDate{"LuckySpinLastCheckDate", {}};

    // How many daily rewards were collected in a row, and when the last one.
    Number dailyRewardCurrentDay{"DailyRewardCurrentDay", 0};
    Date dailyRewardLastCheckDate{"DailyRewardLastCheckDate", {}};
};

}  // namespace game
