#pragma once
// The list of all treats. A tap on one gives it to a cat, or leads to the shop when there is none left. An advert
// brings some more.

#include "game/catcare/treats/TreatsCell.h"
#include "game/ui/panels/Panel.h"
#include "game/ui/widgets/TapHand.h"

namespace game {

class TreatsPanel : public Panel {
public:
    // --- What its buttons do

    void OnInfo();
    void OnBuy();
    void OnWatch();
    // Adds so many of any treat, which fly to the stock.
    void OfferTreats(int amount);

    // --- For the introduction: the first treat has to be given, to this cat

    void ConfigureForFTU(std::string targetTreatCat, bool forceRotation);
    void ReturnToNormal();

    std::vector<TreatsCell*> Cells() const;

    void Hide() override;
    void OnBackPressed() override;
    void OnShow() override;
    void OnHide() override;
    void OnFrame() override;

protected:
    std::string cellPrefab = "widgets/TreatsCell";
    engine::Ref<engine::SceneObject> content, speechBubble;
    engine::Ref<engine::Label> hungryCats;  // how many get one, if all of a room do
    engine::Ref<RuredButton> closeButton, buyButton, watchAdButton;
    BOOST_DESCRIBE_CLASS(TreatsPanel, (Panel), (OnInfo, OnBuy, OnWatch),
                         (cellPrefab, content, speechBubble, hungryCats, closeButton, buyButton, watchAdButton),
                         (tutorialMode))

private:
    void FillItems();
    void ClearItems();
    void ShowForHowMany();
    void OnRow(TreatsCell& cell, const TreatItem& treat);

    std::vector<engine::Ref<TreatsCell>> cells;
    TapHand tutorialHand;
    bool tutorialMode = false;
};

}  // namespace game
