/*
 * Leads from the hub's buttons to other panels, and lets the introduction narrow the choice to one
 * button. Force locks the others and remembers the chosen one's box; the hand taps there at once
 * if the panel is active, and otherwise when OnShow tries again. ReturnToNormal unlocks the
 * buttons, and OnHide removes the hand.
 */
#include "game/house/hud/MyStuffPanel.h"

#include "engine/core/Present.h"
#include "game/app/util/StoryQuestions.h"
#include "game/house/finds/CollectablePanel.h"
#include "game/house/finds/KeepsakesManager.h"
#include "game/house/finds/ScrapbookController.h"
#include "game/house/hud/HudFeatures.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(MyStuffPanel)

void MyStuffPanel::HideDuringIntroduction() {
    if (storyLocks->lockCatVisits) Hide();
}

void MyStuffPanel::Leave(std::string_view panel) {
    HideDuringIntroduction();
    PanelManager::Instance()->ShowPanel(panel);
}

void MyStuffPanel::ShowFinds(CollectableManager* finds, std::string_view category) {
    HideDuringIntroduction();
    auto* album = PanelManager::Instance()->GetPanel<CollectablePanel>();
    if (album && finds) album->Show(*finds, Translation::Get("Panels/MyStuffPanel/Category/{0}", {category}));
}

void MyStuffPanel::OnKeepsakesSelected() {
    ShowFinds(KeepsakesManager::Instance(), "Keepsakes");
}

void MyStuffPanel::OnScrapbookSelected() {
    ShowFinds(ScrapbookController::Instance(), "Scrapbook");
}

void MyStuffPanel::OnAlbumSelected() {
    // Hides in any case, where the other ways hide only during the introduction.
    Hide();
    Do(hudFeatures->showCatCollection);
}

void MyStuffPanel::OnTreatsSelected() {
    Leave("TreatsPanel");
}

// --- The introduction

std::vector<RuredButton*> MyStuffPanel::AllButtons() const {
    // The loops over this list use each pointer without a test, so a button that is not set must
    // not get into it.
    return Present(std::vector{catListButton, keepsakesButton, scrapbookButton, catCollectionButton, photoAlbumButton,
                               catActivityButton, toysButton, treatsButton, createCatButton, closeButton});
}

void MyStuffPanel::Force(RuredButton* chosen) {
    // With null no button matches: all are locked, and neither pulse nor hand follows.
    for (RuredButton* button : AllButtons()) button->SetInteractable(button == chosen);
    if (!chosen) return;
    chosen->SetPulsing(true);
    showHandTarget = chosen->Object().Get<Box>();
    TryShowHand();
}

void MyStuffPanel::ReturnToNormal() {
    // Drops a hand that still waits for the panel; one already shown goes with KillHand.
    showHandTarget = nullptr;
    for (RuredButton* button : AllButtons()) button->SetInteractable(true);
    // Only these two can be forced, so only they can be pulsing from it.
    if (keepsakesButton) keepsakesButton->SetPulsing(false);
    if (catCollectionButton) catCollectionButton->SetPulsing(false);
}

void MyStuffPanel::TryShowHand() {
    if (!showHandTarget || !Object().ActiveInHierarchy()) return;
    tutorialHand.TapOn(*showHandTarget);
    // One call of Force gives one hand: showing the panel again does not repeat it.
    showHandTarget = nullptr;
}

// --- As a panel

void MyStuffPanel::OnShow() {
    TryShowHand();
}

void MyStuffPanel::OnHide() {
    KillHand();
}

}  // namespace game
