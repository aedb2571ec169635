/*
 * Builds the rows anew at each showing and destroys them at hiding, so stock and locks are as
 * fresh as the last OnShow. A tapped row goes through OnRow, which looks at the stock at that
 * moment and hands the treat to TreatsManager or opens the shop. The advert button and its bubble
 * don't wait for a showing: OnFrame sets them again and again.
 */
#include "game/catcare/treats/TreatsPanel.h"

#include "engine/content/Templates.h"
#include "engine/core/Present.h"
#include "engine/interface/Label.h"
#include "game/app/util/StoryQuestions.h"
#include "game/catcare/treats/PlayerTreats.h"
#include "game/catcare/treats/TreatAdvert.h"
#include "game/catcare/treats/TreatsManager.h"
#include "game/house/hud/HudFeatures.h"
#include "game/ui/panels/PanelManager.h"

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
        // `place` is read before the cell is appended, so it counts from 0: while locked, rows 1
        // and 2 don't react, but row 0 and those from 3 on do.
        cell.Button()->SetInteractable(storyQuestions->isFreePlayMomentOrCompletedFTU() || place == 0 || place > 2);
        cells.emplace_back(&cell);
    }
}

void TreatsPanel::ClearItems() {
    // The member is emptied before the first cell goes, so nothing that runs meanwhile finds a
    // half-destroyed list.
    for (const TreatsCell* cell : Present(std::exchange(cells, {}))) cell->Object().Destroy();
}

std::vector<TreatsCell*> TreatsPanel::Cells() const {
    return Present(cells);
}

void TreatsPanel::OnRow(TreatsCell&, const TreatItem& treat) {
    TreatsManager* treats = TreatsManager::Instance();
    const Treat* stock = PlayerTreats::Instance()->GetTreat(treat.TreatId());
    // No manager, no entry in the stock and an amount of 0 all end in the shop. This panel stays
    // open then, as Hide is not reached.
    if (!treats || !stock || stock->amount <= 0) return OnBuy();
    // It is given in the house, and what has led here doesn't wait for that.
    PanelManager::Instance()->HidePanel("MyStuffPanel");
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
    TreatAdvert::Watch();
}

void TreatsPanel::OnFrame() {
    const bool offered = TreatAdvert::IsOffered();
    // Being seen and being tappable are two questions: with an advert ready but not offered, the
    // button shows and doesn't react.
    watchAdButton->Object().SetActive(bool(hudFeatures->advertReady));
    watchAdButton->SetInteractable(offered);
    if (watchAdButton->Pulsing() != offered) watchAdButton->SetPulsing(offered);
    speechBubble->SetActive(offered);
}

void TreatsPanel::OnHide() {
    ClearItems();
}

}  // namespace game
