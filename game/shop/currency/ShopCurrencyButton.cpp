/*
 * Shows one product with its contents and price, and starts its purchase. Refresh fills in the
 * texts and leaves it to UpdatePurchaseInfo to choose between price, tick and lock. When the
 * purchase calls back, OnBought plays the sound, moves the picture and lets coins and gems fly.
 */
#include "game/shop/currency/ShopCurrencyButton.h"

#include "engine/content/ComponentTypes.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/IconAndText.h"
#include "game/app/util/Names.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/shop/purchases/PurchaseManager.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/rewards/ParticleStorms.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ShopCurrencyButton)

void ShopCurrencyButton::Refresh() {
    if (item.empty()) return;
    description->SetText(GetAmount());
    price->SetText(CVIAPManager::GetPriceForItem(item));
    UpdatePurchaseInfo(CVIAPManager::HasPurchasedItem(item));
}

void ShopCurrencyButton::UpdatePurchaseInfo(bool hasPurchased) {
    const int level = PlayerDataManager::Instance().iap.xpDoublerLevelUnlock;
    // Only the XP doubler can be locked, and only on a button that has the label for it. If it
    // opens at level 10, a player at 9 finds it locked and one at 10 doesn't.
    const bool isLocked = locked && item == Products::xpDoubler && PlayerLevel::Instance()->Level() < level;
    if (locked) {
        locked->SetText(Utils::IconAndText::UnlocksAtLevel(level, false));
        locked->Object().SetActive(isLocked && !hasPurchased);
    }
    // Owning goes before the lock, so just one of the three is seen: the tick if it is bought,
    // else the lock, else the price.
    if (purchased) purchased->SetActive(hasPurchased);
    if (priceContainer) priceContainer->SetActive(!hasPurchased && !isLocked);
}

std::string ShopCurrencyButton::GetAmount() const {
    const int coins = PurchaseManager::GetCoins(item), gems = PurchaseManager::GetGems(item);
    // On the pages for coins and gems the bare number is enough: 2200 becomes "2,200".
    if (currencyType != ShopCurrencyType::Specials)
        return item.empty() ? "" : Format("{0:n0}", currencyType == ShopCurrencyType::Coins ? coins : gems);
    // A special with neither coins nor gems has a description of its own, looked up by its
    // product.
    if (coins == 0 && gems == 0) return Translation::Get("IAP/{0}/Description", {item});
    return Format("{0:n0} {1}\n{2:n0} {3}", gems, Translation::Get("Panels/Common/Currency/Gems"), coins,
                  Translation::Get("Panels/Common/Currency/Coins"));
}

void ShopCurrencyButton::OnPurchaseItem() {
    if (!item.empty()) CVIAPManager::PurchaseItem(item, {this, [this](const std::string&) { OnBought(); }});
}

void ShopCurrencyButton::OnBought() const {
    const bool onlyCoins = currencyType == ShopCurrencyType::Coins;
    // Specials take the gem sound too, even if coins are in them.
    CVAudioManager::Play(onlyCoins ? "buy with coin" : "buy with gem", Utils::SoundLibraries::Sounds);
    heap->SetTrigger("Bought");
    ParticleStorms* storms = ParticleStorms::Instance();
    if (!storms) return;
    constexpr int count = 12;
    const Vector2 from(Object().Position());
    // A product with both sets off both storms. Each has twelve pieces, however much was bought.
    if (PurchaseManager::GetCoins(item) > 0) storms->SpawnCoinStorm(from, count);
    if (PurchaseManager::GetGems(item) > 0) storms->SpawnGemStorm(from, count);
}

}  // namespace game
