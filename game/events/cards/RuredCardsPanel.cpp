/*
 * Lists the cards with copies in a scrolling panel and shows one of them large on request. OnShow
 * fills the list anew from RuredCardManager, and OnHide empties it again. Choosing a cell closes
 * the panel and opens the giving of that card, while its magnifier only sets selectedIndex and
 * brings up the large card.
 */
#include "game/events/cards/RuredCardsPanel.h"

#include "engine/content/Templates.h"
#include "game/app/util/CVExtensions.h"
#include "game/catcare/cards/CardGiving.h"
#include "game/ui/panels/Afterimages.h"
#include "game/ui/widgets/PlaySound.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(RuredCardsPanel)

void RuredCardsPanel::OnShow() {
    ShowCardPanel(false);
    FillItems();
}

void RuredCardsPanel::OnHide() {
    CVExtensions::ClearChildren(*scrollTransform);
    cardPanel->ClearManagedImages();
}

void RuredCardsPanel::OnBackPressed() {
    // Back puts away the large card first; the panel itself closes only when none is up.
    cardPanelBlackOut->ActiveSelf() ? ShowCardPanel(false) : Hide();
}

void RuredCardsPanel::FillItems() {
    CVExtensions::ClearChildren(*scrollTransform);
    filteredCards = RuredCardManager::Instance()->GetOwnedCards();
    for (size_t i = 0; i < filteredCards.size(); ++i) {
        auto& cell = *Templates::Make(cellPrefab, scrollTransform.Get()).GetInChildren<RuredCardCell>(true);
        // The index is the card's place in filteredCards, by which the magnifier finds it again.
        cell.ConfigureForInventory(*filteredCards[i], static_cast<int>(i),
                                   {this, [this](int, const RuredCard& card) {
                                        Afterimages::LetFollow(*this);
                                        HideThenDo([&card] { CardGiving::Open(&card); });
                                    }});
        cell.SetInspectionDelegate({this, [this](int chosen) {
                                        selectedIndex = static_cast<size_t>(chosen);
                                        ShowCardPanel(true);
                                    }});
    }
}

void RuredCardsPanel::ShowCardPanel(bool show) {
    cardPanelBlackOut->SetActive(show);
    // selectedIndex outlasts a refill of the list, so it is checked against the present size
    // before use.
    if (!show || selectedIndex >= filteredCards.size()) return;
    // Here a choice gives nothing away: it just closes the large card.
    cardPanel->ConfigureForInventory(*filteredCards[selectedIndex], 0,
                                     {this, [this](int, const RuredCard&) { ShowCardPanel(false); }});
    PlaySound("Sounds/CardFloatUp");
}

}  // namespace game
