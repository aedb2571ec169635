#include "game/catcare/treats/TreatsPanel.h"

#include "engine/content/Templates.h"
#include "engine/core/Present.h"
#include "engine/interface/Label.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/StoryQuestions.h"
#include "game/catcare/treats/PlayerTreats.h"
#include "game/catcare/treats/TreatAdvert.h"
#include "game/catcare/treats/TreatsManager.h"
#include "game/house/hud/HudFeatures.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/rewards/ParticleStorms.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(TreatsPanel)

// --- The list

void TreatsPanel::OnShow() {
    FillItems();
    buyButton->SetInteractable(storyQuestions->allTutorialGroupsCompleted());
}

void TreatsPanel::FillItems() {
    ClearItems();
    for (const TreatItem& treat : TreatsManager::Treats()) {
        auto& cell = Templates::Make<TreatsCell>(cellPrefab, content.Get());
        cell.Object().name = treat.TreatId();
        cell.Configure(treat);
        cell.SetSelectionDelegate({this, &TreatsPanel::OnRow});
        // The introduction keeps the second and the third one for later.
        const size_t place = cells.size();
        cell.Button()->SetInteractable(storyQuestions->isFreePlayMomentOrCompletedFTU() || place == 0 || place > 2);
        cells.emplace_back(&cell);
    }
}

void TreatsPanel::ClearItems() {
    for (const TreatsCell* cell : Present(std::exchange(cells, {}))) cell->Object().Destroy();
}

std::vector<TreatsCell*> TreatsPanel::Cells() const {
    return Present(cells);
}

void TreatsPanel::OnRow(TreatsCell&, const TreatItem& treat) {
    TreatsManager* treats = TreatsManager::Instance();
    const Treat* stock = PlayerTreats::Instance()->GetTreat(treat.TreatId());
    if (!treats || !stock || stock->amount <= 0) return OnBuy();
    treats->GiveTreat(&treat, true);
    Hide();
}

// --- Its other buttons

void TreatsPanel::OnInfo() {
    PanelManager::Instance()->ShowPanel("TreatsInfoPanel");
}

void TreatsPanel::OnBuy() {
    PanelManager::Instance()->ShowPanel("ShopTreatsPanel");
}

void TreatsPanel::OnWatch() {
    if (!hudFeatures->showAdvert) return;
    hudFeatures->showAdvert({this, [this] {
                                 OfferTreats(PlayerDataManager::Instance().ads.treatRewardAmount);
                                 TreatAdvert::Seen();
                             }});
}

void TreatsPanel::OfferTreats(int amount) {
    const TreatItem& treat = *TreatsManager::GetRandomItem();
    PlayerTreats::Instance()->Add(treat.TreatId(), amount);
    if (ParticleStorms* storms = ParticleStorms::Instance())
        storms->SpawnTreatsStorm(Vector2(watchAdButton->Object().Position()), ParticleStorms::smallCount,
                                 SpriteWrapper(treat.ImageResourcePath()));
    for (TreatsCell* cell : Cells()) cell->UpdateTreatAmount();
}

void TreatsPanel::OnFrame() {
    const bool offered = TreatAdvert::IsOffered();
    watchAdButton->Object().SetActive(bool(hudFeatures->advertReady));
    watchAdButton->SetInteractable(offered);
    if (watchAdButton->Pulsing() != offered) watchAdButton->SetPulsing(offered);
    speechBubble->SetActive(offered);
}

void TreatsPanel::OnHide() {
    ClearItems();
}

}  // namespace game
