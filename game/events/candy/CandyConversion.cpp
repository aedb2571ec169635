#include "game/events/candy/CandyConversion.h"

#include "engine/Engine.h"
#include "engine/content/ComponentTypes.h"
#include "engine/data/Format.h"
#include "game/economy/PlayerCurrency.h"
#include "game/economy/rewards/EventRewards.h"
#include "game/events/candy/CandyManager.h"
#include "game/events/seasons/SpecialEvent.h"
#include "game/ui/rewards/ParticleStorms.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CandyConversion)

namespace {

// Of the screen, from its left and from its foot.
Vector2 PartOfScreen(float x, float y) {
    return glm::floor(Engine::Current().screen.Size() * Vector2(x, y));
}

}  // namespace

bool CandyConversion::HasRest() {
    const CandyManager* candy = CandyManager::Instance();
    return candy && candy->CandyAmount > 0;
}

void CandyConversion::UpdateCandyAmount() {
    const CandyManager* candy = CandyManager::Instance();
    if (candyValue) candyValue->SetText(Format("{0:n0}", candy ? candy->CandyAmount.Value() : 0));
    if (coinValue) coinValue->SetText("0");
    if (!specialEvent || !candyValue) return;
    const Vector2 fromPurse = PartOfScreen(0.5f, 1);
    LetCandyFly(specialEvent->EventCategory(), fromPurse, ParticleStorms::smallCount, candyValue->Object().Get<Box>());
}

void CandyConversion::UpdateCoinAmount() {
    CandyManager* candy = CandyManager::Instance();
    if (!candy || !specialEvent || specialEvent->IsComplete()) return;
    const int coins = CandyManager::ConvertCandyToCoins(candy->CandyAmount);
    if (coinValue) coinValue->SetText(Format("{0:n0}", coins));
    if (ParticleStorms* storms = ParticleStorms::Instance())
        storms->SpawnCoinStorm(PartOfScreen(0.5f, 0.5f), ParticleStorms::smallCount);
    PlayerCurrency::Instance()->AddCoins(coins, PlayerCurrency::CurrencyTypes::Soft, "CandyConversion");
    // In the same frame, or a game that ends here would pay again at its next start.
    specialEvent->Complete();
    // The next event may be on already, and its store would take it a second time.
    candy->ResetCandyAmount();
}

void CandyConversion::PayRest() {
    if (HasRest()) UpdateCoinAmount();
}

}  // namespace game
