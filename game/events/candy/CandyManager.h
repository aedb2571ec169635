#pragma once
// The candy of the season: one balance, whichever event is on. Cats bring it home, the candy store takes it, and the
// end of the event turns what is left into coins.

#include "game/app/modules/Singleton.h"
#include "game/app/persist/ObservablePref.h"
#include "game/exploration/lures/LureChances.h"

namespace game {

class CandyManager : public Singleton<CandyManager> {
public:
    ObservablePrefInt CandyAmount{"CandyManager_CandyAmount", 0};
    // What came with the Christmas pack, and was not yet counted on the bar of presents.
    ObservablePrefInt ItemsBoughtCount{"CandyManager_ItemsBoughtCount", 0};

    bool CanSpendCandy(int amount) const { return amount >= 0 && amount <= CandyAmount; }
    // How much a cat finds, by how well the place likes its fish. Beyond the last row, the last one counts.
    const LureChances& GetChancesForCandyLure(int index) const;
    static int ConvertCandyToCoins(int candyAmount);

    // A new event begins with neither.
    void ResetCandyAmount();
    void ResetItemsBoughtCount() { ItemsBoughtCount = 0; }

    void OnCreated() override;

protected:
    std::vector<LureChances> candyLures;
    BOOST_DESCRIBE_CLASS(CandyManager, (), (), (candyLures), ())
};

}  // namespace game
