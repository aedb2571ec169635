#pragma once
// The list of all treats. A tap on one gives it to a cat, or leads to the shop when there is none left. An advert
// brings some more.

#include "game/catcare/treats/TreatsCell.h"
#include "game/ui/panels/Panel.h"

namespace game {

class TreatsPanel : public Panel {
public:
    // --- What its buttons do

    void OnInfo();
    void OnBuy();
    void OnWatch();

    std::vector<TreatsCell*> Cells() const;

    void OnShow() override;
    void OnHide() override;
    void OnFrame() override;

protected:
    std::string cellPrefab = "widgets/TreatsCell";
    engine::Ref<engine::SceneObject> content, speechBubble;
    engine::Ref<RuredButton> buyButton, watchAdButton;
    BOOST_DESCRIBE_CLASS(TreatsPanel, (Panel), (OnInfo, OnBuy, OnWatch),
                         (cellPrefab, content, speechBubble, buyButton, watchAdButton), ())

private:
    void FillItems();
    void ClearItems();
    void OnRow(TreatsCell& cell, const TreatItem& treat);

    std::vector<engine::Ref<TreatsCell>> cells;
};

}  // namespace game
