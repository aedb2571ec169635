#pragma once
// All cards of which the player has copies. One that is chosen is given to a cat next.

#include "game/events/cards/RuredCardCell.h"
#include "game/events/cards/RuredCardManager.h"
#include "game/ui/panels/Panel.h"

namespace game {

class RuredCardsPanel : public Panel {
public:
    // Shows the card large that was looked at last, or puts it away.
    void ShowCardPanel(bool show);
    void HideCardPanel() { ShowCardPanel(false); }

    void OnBackPressed() override;
    void OnShow() override;
    void OnHide() override;

protected:
    std::string cellPrefab = "widgets/ListedCard";
    engine::Ref<engine::SceneObject> scrollTransform, cardPanelBlackOut;
    engine::Ref<RuredCardCell> cardPanel;
    BOOST_DESCRIBE_CLASS(RuredCardsPanel, (Panel), (HideCardPanel),
                         (cellPrefab, scrollTransform, cardPanelBlackOut, cardPanel), ())

private:
    void FillItems();

    RuredCardManager::Cards filteredCards;
    size_t selectedIndex = 0;
};

}  // namespace game
