/*
 * Prices a pack of one treat and sells it for coins. The pack remembers its amount, not its size;
 * GetPackIndex finds the size from the amount when a step or a picture needs it.
 */
#include "game/shop/treats/TreatPack.h"

#include "game/app/tuning/PlayerDataManager.h"
#include "game/catcare/treats/PlayerTreats.h"
#include "game/catcare/treats/TreatItem.h"
#include "game/economy/CannotAfford.h"
#include "game/economy/PlayerCurrency.h"

namespace game {

namespace {
constexpr int packSizes = 3;
}

TreatPack::TreatPack(const TreatItem& treat)
    : treat(&treat), packAmount(PlayerDataManager::Instance().treats.packAmounts.at(0)) {}

std::string TreatPack::PicturePath() const {
    return treat->GetSpriteResourcePathForTreatPack(TreatItem::GetPackIndex(packAmount));
}

int TreatPack::Cost() const {
    return treat ? PlayerDataManager::Instance().treats.GetTreatCostWithPack(treat->TreatId(), packAmount) : 0;
}

std::string TreatPack::CostText() const {
    return engine::Format("<sprite name=\"Coin\"> {0:n0}", Cost());
}

void TreatPack::Step(int by) {
    const int size = TreatItem::GetPackIndex(packAmount) + by;
    // Wraps at both ends: from size 0 a step down gives -1 and so size 2, from size 2 a step up
    // gives 3 and so size 0. The table must hold at least three amounts.
    packAmount = PlayerDataManager::Instance().treats.packAmounts.at(size < 0            ? packSizes - 1
                                                                     : size >= packSizes ? 0
                                                                                         : size);
}

bool TreatPack::Buy() const {
    const int cost = Cost();
    const Treat* stock = treat ? PlayerTreats::Instance()->GetTreat(treat->TreatId()) : nullptr;
    // An unknown treat or one without a price ends here, before any coins are spent, so that
    // nothing is given away for 0.
    if (!stock || cost <= 0) return false;
    if (!PlayerCurrency::Instance()->SpendCoins(cost, PlayerCurrency::SpendTypes::Treats)) {
        OnCannotAfford(ShopItemCost::CostTypes::Coin);
        return false;
    }
    // Comes before onBought, because listeners such as TreatCounts read the new amount from
    // PlayerTreats.
    PlayerTreats::Instance()->Add(treat->TreatId(), packAmount);
    (*onBought)(*stock);
    return true;
}

}  // namespace game
