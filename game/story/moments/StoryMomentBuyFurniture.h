#pragma once
// The player buys a piece of furniture in the store, led by a paw from the HUD's button to the button that buys.
// Without a certain piece he may choose one.

#include "game/story/hands/TutorialHand.h"
#include "game/story/moments/FurnitureLesson.h"
#include "game/ui/store/InventoryShopPanelCell.h"

namespace game {

class StoryMomentBuyFurniture : public FurnitureLesson {
public:
    static constexpr auto typeName = "StoryMomentBuyFurniture";

    // The piece is being placed.
    void TriggerMoment() override { Complete(); }

    BOOST_DESCRIBE_CLASS(StoryMomentBuyFurniture, (FurnitureLesson), (), (),
                         (tutorialTabSelectAndFindManually, subCategoryToTutorial, roomId))

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;

private:
    // What the paw shows in the store, one after the other.
    enum class Hint { None, Tab, Item, Buy };

    void OnPanelShown();
    void OnTabSelected(int index);
    void OnItemSelected(InventoryShopPanelCell* cell);
    void OfferGift();
    void OnGiftTaken();

    engine::Task CheckHands();
    void ShowHint(bool isDue);
    void SetHint(Hint to, double secondsAgo);

    bool tutorialTabSelectAndFindManually =
        false;                      // the player finds the piece himself, and the store doesn't open there
    int subCategoryToTutorial = 0;  // the tab of the store where it is
    std::string roomId = "R01";     // where it is to stand

    Hint hint = Hint::None;
    double lastHandShownTime = 0;  // of real time
    Hint pointedAt = Hint::None;
    engine::Ref<InventoryShopPanelCell> pointedCell;
    engine::Ref<TutorialHand> buttonHand;
    engine::TaskHandle handCheck;
};

}  // namespace game
