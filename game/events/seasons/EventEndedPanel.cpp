/*
 * Leads the player through the end of an event in two presses of one button. Configure comes first
 * and sets event, title and text; OnShow then builds the cells and resets the steps. The first
 * press runs RevealRewards, which sets finishedReveal and unlocks the button; the second starts
 * ConvertAndHide. Both that way and an early close end in OnHide, which pays for the candy,
 * completes the event and clears the cells for the next time.
 */
#include "game/events/seasons/EventEndedPanel.h"

#include "engine/content/Templates.h"
#include "engine/core/Present.h"
#include "engine/interface/Grid.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/events/candy/CandyConversion.h"
#include "game/events/seasons/SpecialEventManager.h"
#include "game/events/seasons/SpecialEventTheme.h"
#include "game/house/HouseController.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/dialogue/DialoguePanel.h"
#include "game/netclient/transport/CVLog.h"
#include "game/shop/inventory/InventoryPanel.h"
#include "game/shop/store/StorePanel.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(EventEndedPanel)

namespace {

using Kind = PlayerReward::Reward;

Task ShowHat(const ShopHatItem* hat) {
    co_await RealSeconds(0.1f);
    // A hat of the season may have left the store by now. The player's own are in the inventory.
    const PanelManager& panels = *PanelManager::Instance();
    auto* store = panels.GetPanel<StorePanel>();
    auto* inventory = panels.GetPanel<InventoryPanel>();
    // A hat that is on sale but has no store panel to show it also goes to the inventory; without
    // either panel nothing happens.
    if (store && hat->AvailableInStore())
        store->ShowWithSelectedItem(hat);
    else if (inventory)
        inventory->ShowWithSelectedItem(*hat);
}

}  // namespace

void EventEndedPanel::Configure(const SpecialEvent* ended) {
    specialEvent = ended;
    candyConversion->Get<CandyConversion>()->Configure(ended);
    if (!ended) return CVLog::LogError("no event");
    if (const SpecialEventTheme* theme = SpecialEventManager::GetTheme(ended)) {
        SetTitle(theme->EndEventPanel().titlePrefab);
        if (candyConversionImage) candyConversionImage->Show(theme->EndEventPanel().candyConversionImage);
    }
    description->SetText(Translation::Get("SpecialEvents/{0}/EventEndedPanel/Text", {ended->FirstName()}));
}

bool EventEndedPanel::SetTitle(const std::string& titlePrefab) {
    // An empty name keeps the title that is there; otherwise the old one goes first, so that two
    // never lie on top of each other.
    if (!titleTransform || titlePrefab.empty()) return false;
    for (SceneObject* title : titleTransform->Children()) title->Destroy();
    Templates::Make(titlePrefab, titleTransform.Get());
    return true;
}

void EventEndedPanel::UpdateThemeUI(const SpecialEvent* event) {
    for (SceneObject* part : Present(panelBackground))
        SpecialEventTheme::SetImageMaterial(part->Get<PaintedWidget>(), event);
    ThemeUIGroup::UpdateThemeUI(themesUIGroups, event);
}

void EventEndedPanel::OnShow() {
    UpdateThemeUI(specialEvent);
    // The last conversion may have hidden the frame, and a close between the two presses leaves
    // finishedReveal set; without the reset the first press would skip the reveal.
    framePanel->SetActive(true);
    finishedReveal = false;
    revealedCount = 0;
    Offer("SpecialEvents/EventEndedPanel/Go");
    PanelManager::Instance()->HidePanel("CandyStorePanel");
    if (MasterCamera* camera = MasterCamera::Instance()) camera->EnterPanCam();
    ListRewards();
}

void EventEndedPanel::ListRewards() {
    if (!specialEvent) return;
    SpecialEvent::Rewards rewards;
    for (const Kind kind : {Kind::Cat, Kind::Furniture, Kind::Hat})
        for (const SpecialEventReward* reward : specialEvent->GetRewardsOfType(kind)) rewards.push_back(reward);
    // Only cells with a picture count for the columns. Six rewards, one of them without a picture,
    // leave five cells: (5 + 1) / 2 = 3 columns, so three above and two below. With no cells it is
    // still one column.
    for (const SpecialEventReward* reward : rewards) {
        auto& cell = Templates::Make<EventEndedItemsCell>(itemsCellPrefab, contentParent.Get());
        if (cell.ConfigureCell(reward)) {
            specialEventRewardCells.emplace_back(&cell);
        } else {
            CVLog::LogError("Unable to load Sprite for cell. Removing cell");
            cell.Object().Destroy();
        }
    }
    // In two rows, of which the first one is full.
    if (Grid* grid = contentParent->Get<Grid>())
        grid->SetColumns(std::max(1, static_cast<int>(specialEventRewardCells.size() + 1) / 2));
}

void EventEndedPanel::OnGo() {
    if (!goButton->Interactable()) return;
    // Locked until Offer unlocks it, so a second tap cannot start the same step twice. After the
    // second step it stays locked until the panel is shown again.
    goButton->SetInteractable(false);
    // The house lets it go on after the panel has hidden.
    if (std::exchange(finishedReveal, false))
        converting = HouseController::Instance()->StartTask(ConvertAndHide(this, 2.5f));
    else
        StartTask(RevealRewards(1));
}

void EventEndedPanel::OnClose() {
    // Otherwise the task, which runs on the house, could still thank for a hat and hide the panel
    // again after its wait.
    converting.Stop();
    Hide();
}

void EventEndedPanel::Offer(std::string_view term) {
    goButton->Object().Get<Label>()->SetText(Translation::Get(term));
    goButton->SetInteractable(true);
}

Task EventEndedPanel::RevealRewards(float secondsBetween) {
    // Goes by index and reads the size again after each wait, because an iterator would dangle if
    // OnHide had emptied the list meanwhile. Rewards that were missed cost no time: two collected
    // out of five take two seconds, none at all leads straight to the next offer.
    for (size_t i = 0; i < specialEventRewardCells.size(); ++i) {
        if (!specialEventRewardCells[i]->RevealIfCollected()) continue;
        ++revealedCount;
        co_await RealSeconds(secondsBetween);
    }
    finishedReveal = true;
    Offer(CandyConversion::HasRest() ? "SpecialEvents/EventEndedPanel/Convert" : "Panels/Common/Term/Okay");
}

// Static and with a Ref, because the house runs it and the panel may be destroyed during a wait;
// it is therefore checked after each one. With candy left it takes 2.75 seconds in all, without
// only 0.25.
Task EventEndedPanel::ConvertAndHide(Ref<EventEndedPanel> panel, float seconds) {
    co_await RealSeconds(0.25f);
    if (!panel) co_return;
    if (CandyConversion::HasRest()) {
        panel->framePanel->SetActive(false);
        panel->candyConversion->SetActive(true);
        co_await RealSeconds(seconds);
        if (!panel) co_return;
    }
    // Only this way leads to the thanks; a player who closes the panel early does not get the
    // dialogue.
    if (panel->specialEvent) ThankForHats(*panel->specialEvent);
    panel->Hide();
}

void EventEndedPanel::ThankForHats(const SpecialEvent& event) {
    const SpecialEvent::Rewards hats = event.GetRewardsOfType(Kind::Hat);
    // One that a cat wears has found its place.
    const auto found = std::ranges::find_if(
        hats, [](const SpecialEventReward* reward) { return ShopHatItem::IsHatOwned(reward->ShopHatItemReward()); });
    DialoguePanel* dialogue = DialoguePanel::Instance();
    if (!dialogue || found == hats.end()) return;
    // The list of hats is gone when the dialogue ends, so the callback takes the hat itself and
    // not the iterator. It runs on the house, as the panel is hidden by then.
    const ShopHatItem* hat = (*found)->ShopHatItemReward();
    dialogue->ShowDialogue(
        DialogueCharacters::Dive,
        {.expression = DialoguePanel::Expressions::Happy,
         .term = "SpecialEvents/EventEndedDialogue/DialogueComponent/Index0/Text"},
        {HouseController::Instance(), [hat] { HouseController::Instance()->StartTask(ShowHat(hat)); }});
}

void EventEndedPanel::OnHide() {
    for (EventEndedItemsCell* cell : Present(specialEventRewardCells)) cell->Object().Destroy();
    specialEventRewardCells.clear();
    // Paid here and not in ConvertAndHide, which only shows the conversion, so that an early close
    // pays too.
    candyConversion->Get<CandyConversion>()->PayRest();
    SpecialEventManager::CompleteSpecialEvent(specialEvent);
    candyConversion->SetActive(false);
}

}  // namespace game
