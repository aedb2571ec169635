#include "game/catcare/treats/TreatsPanel.h"

#include "engine/content/Templates.h"
#include "engine/core/Present.h"
#include "engine/interface/Label.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/StoryQuestions.h"
#include "game/catcare/treats/PlayerTreats.h"
#include "game/catcare/treats/TreatAdvert.h"
#include "game/catcare/treats/TreatsManager.h"
#include "game/house/HouseController.h"
#include "game/house/RoomInfoPanel.h"
#include "game/house/RoomManager.h"
#include "game/house/hud/HudFeatures.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/rewards/ParticleStorms.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(TreatsPanel)

namespace {

// How many cats of the room in view want a treat.
int HungryCatsInView() {
    const HouseController* house = HouseController::Instance();
    const RoomManager* room = house ? house->CurrentRoom() : nullptr;
    return room && room->RoomInfoPanel() ? room->RoomInfoPanel()->CheckForBuffs() : 0;
}

bool IsForAll() {
    return TreatsManager::Instance() && TreatsManager::Instance()->GivingAllTreats;
}

}  // namespace

// --- The list

void TreatsPanel::OnShow() {
    Panel::OnShow();
    FillItems();
    ShowForHowMany();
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
        const bool isOpen = storyQuestions->isFreePlayMomentOrCompletedFTU() || place == 0 || place > 2;
        cell.Button()->SetInteractable(isOpen && (!tutorialMode || place == 0));
        cells.emplace_back(&cell);
    }
    if (!tutorialMode || cells.empty()) return;
    RuredButton& first = *cells.front()->Button();
    first.SetPulsing(true);
    tutorialHand.TapOn(*first.Object().Get<Box>());
}

void TreatsPanel::ClearItems() {
    for (const TreatsCell* cell : Present(std::exchange(cells, {}))) cell->Object().Destroy();
}

std::vector<TreatsCell*> TreatsPanel::Cells() const {
    return Present(cells);
}

void TreatsPanel::ShowForHowMany() {
    const int hungry = HungryCatsInView();
    hungryCats->Object().Parent()->SetActive(IsForAll());
    const std::string text =
        Translation::Get("Panels/RoomInfoPanel/TreatCount{0}", {hungry == 1 ? "Singular" : "Plural"});
    hungryCats->SetText(Format(text, hungry));
}

void TreatsPanel::OnRow(TreatsCell&, const TreatItem& treat) {
    TreatsManager* treats = TreatsManager::Instance();
    const Treat* stock = PlayerTreats::Instance()->GetTreat(treat.TreatId());
    if (!treats || !stock || stock->amount <= 0) {
        OnBuy();
        return;
    }
    if (std::exchange(treats->GivingAllTreats, false))
        treats->GiveTreatsAll(stock, &treat);
    else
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

// --- The introduction

void TreatsPanel::ConfigureForFTU(std::string targetTreatCat, bool forceRotation) {
    for (const Ref<RuredButton>& button : {closeButton, buyButton}) button->SetInteractable(false);
    tutorialMode = true;
    if (TreatsManager* treats = TreatsManager::Instance())
        treats->ConfigureForFTU(std::move(targetTreatCat), forceRotation);
}

void TreatsPanel::ReturnToNormal() {
    for (const Ref<RuredButton>& button : {closeButton, buyButton}) button->SetInteractable(true);
    if (!cells.empty() && cells.front()) cells.front()->Button()->SetPulsing(false);
    TreatsManager* treats = TreatsManager::Instance();
    if (std::exchange(tutorialMode, false) && treats) treats->ReturnToNormal();
}

// --- Its end

void TreatsPanel::OnBackPressed() {
    if (closeButton->Interactable()) Hide();
}

void TreatsPanel::Hide() {
    Panel::Hide();
    ReturnToNormal();
    tutorialHand.Remove();
    // The next treat is for one cat again.
    if (TreatsManager* treats = TreatsManager::Instance()) treats->GivingAllTreats = false;
}

void TreatsPanel::OnHide() {
    ClearItems();
    Panel::OnHide();
}

}  // namespace game
