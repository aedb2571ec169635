#pragma once
// The book of cats, behind "My stuff": a register for each rarity, with the player's cats first and the missing ones
// after them. What can be done with a cat is the same as in the collection; see CatOffer.

#include "engine/core/PerRun.h"
#include "game/catcare/collection/CatOffer.h"
#include "game/ui/panels/Panel.h"
#include "game/ui/widgets/RuredTextButton.h"
#include "game/ui/widgets/TapHand.h"

namespace game {

class CollectionCell;
class CollectionTabButton;
class ManagedImage;
class RewardsBadge;

class CollectionPanel : public Panel {
public:
    using CollectionPanelOpenedDelegate = engine::Action<>;

    // --- Opening it: on its first cat, on the newest common one, or on this cat

    void ConfigureItems();
    void Configure();
    void Configure(const CatRecord& focusOnCat);

    // --- What the player does

    void TabButtonSelected(CollectionTabButton& button, bool clearSelection);
    void OnAction();
    void OnInfoSelected();  // gives the cat another name
    // The hub behind "My stuff" is back.
    void CloseButtonPressed();
    void OnBackPressed() override;

    // --- What it lists

    static std::vector<CatRecord> GetCatsWithRarity(Rarity rarity);
    static std::vector<CatRecord> GetCatCollection(Rarity rarity);
    // "3/9": of the common cats, those that live here; of others, those that the player has.
    static std::string PlacedCount(Rarity rarity);

    // --- For the introduction

    // Shows only the first register. The action runs once the book is open.
    void ConfigureForFTUStageOne(CollectionPanelOpenedDelegate whenOpened);
    // Leaves the player nothing but to let the cat move in.
    void ConfigureForFTUStageTwo();
    void ConfigureForFullHouse(CollectionPanelOpenedDelegate whenOpened) { openedDelegate = std::move(whenOpened); }
    void ReturnToNormal();
    // The next close doesn't lead back to the hub.
    void IgnoreRestoreOnClose() { ignoreRestoreOnClose = true; }
    // The player is back from the map, where the chosen cat can be met.
    void BackToCollectionFromExplore();

    void OnCreated() override;
    void OnShow() override;
    void OnHide() override;

protected:
    engine::Ref<engine::SceneObject> collectionScrollParent, collectionTabParent, preview, mapImage;
    engine::Ref<CollectionCell> collectionCellPrefab;
    engine::Ref<CollectionTabButton> collectionTabPrefab;
    engine::Ref<engine::Label> catName, placedAmount, homeCount, collectionCount, findableCount, multiplier;
    engine::Ref<ManagedImage> catImage;
    engine::Ref<RewardsBadge> rewardsBadge;
    engine::Ref<RuredTextButton> action;
    engine::Ref<RuredButton> closeButton, renameButton;
    BOOST_DESCRIBE_CLASS(CollectionPanel, (Panel), (OnAction, OnInfoSelected, CloseButtonPressed),
                         (collectionScrollParent, collectionTabParent, preview, mapImage, collectionCellPrefab,
                          collectionTabPrefab, catName, placedAmount, homeCount, collectionCount, findableCount,
                          multiplier, catImage, rewardsBadge, action, closeButton, renameButton),
                         ())

private:
    void FillTabs();
    void FillItems(Rarity rarity, bool clearSelection);
    void FillItemsWithRarity(Rarity rarity);
    void GetCounts(Rarity rarity);
    void OnCatSelected(const CatRecord& cat, int index);
    void ShowCat();
    void LockChoosers(bool lock);

    std::vector<engine::Ref<CollectionCell>> collectionCells;
    std::vector<engine::Ref<CollectionTabButton>> collectionTabButtons;
    CatRecord cka;  // the chosen cat
    CatRecord focusOnOpen;
    CollectionPanelOpenedDelegate openedDelegate;
    TapHand tutorialHand;
    bool clearItems = false, shouldLockTabs = false, ignoreRestoreOnClose = false,
         explore = false;  // and the map was opened for it

    // The place of the cat that was chosen last, for the next time.
    static inline engine::PerRun<int> selectionIndex;
};

}  // namespace game
