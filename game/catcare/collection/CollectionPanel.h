#pragma once
// The book of cats, behind "My stuff": a register for each rarity, with the player's cats first and the missing ones
// after them. What can be done with a cat is the same as in the collection; see CatOffer.

#include "engine/core/PerRun.h"
#include "game/catcare/collection/CatOffer.h"
#include "game/ui/panels/Panel.h"
#include "game/ui/widgets/RuredTextButton.h"

namespace game {

class CollectionCell;
class CollectionTabButton;
class ManagedImage;
class RewardsBadge;

class CollectionPanel : public Panel {
public:
    // --- What the player does

    void TabButtonSelected(CollectionTabButton& button);
    void OnAction();
    void OnInfoSelected();  // gives the cat another name
    // The hub behind "My stuff" is back.
    void CloseButtonPressed();

    // --- What it lists

    static std::vector<CatRecord> GetCatsWithRarity(Rarity rarity);
    static std::vector<CatRecord> GetCatCollection(Rarity rarity);
    // "3/9": of the common cats, those that live here; of others, those that the player has.
    static std::string PlacedCount(Rarity rarity);

    void OnCreated() override;
    void OnShow() override;
    void OnHide() override;

protected:
    engine::Ref<engine::SceneObject> collectionScrollParent, collectionTabParent, emptyMessage, preview, mapImage;
    engine::Ref<CollectionCell> collectionCellPrefab;
    engine::Ref<CollectionTabButton> collectionTabPrefab;
    engine::Ref<engine::Label> catName, placedAmount, homeCount, collectionCount, findableCount, multiplier;
    engine::Ref<ManagedImage> catImage;
    engine::Ref<RewardsBadge> rewardsBadge;
    engine::Ref<RuredTextButton> action;
    engine::Ref<RuredButton> renameButton;
    BOOST_DESCRIBE_CLASS(CollectionPanel, (Panel), (OnAction, OnInfoSelected, CloseButtonPressed),
                         (collectionScrollParent, collectionTabParent, emptyMessage, preview, mapImage,
                          collectionCellPrefab, collectionTabPrefab, catName, placedAmount, homeCount, collectionCount,
                          findableCount, multiplier, catImage, rewardsBadge, action, renameButton),
                         ())

private:
    void FillTabs();
    void FillItems(Rarity rarity);
    void FillItemsWithRarity(Rarity rarity);
    void GetCounts(Rarity rarity);
    void OnCatSelected(const CatRecord& cat, int index);
    void ShowCat();

    std::vector<engine::Ref<CollectionCell>> collectionCells;
    std::vector<engine::Ref<CollectionTabButton>> collectionTabButtons;
    CatRecord cka;  // the chosen cat

    // The place of the cat that was chosen last, which greets the player the next time.
    static inline engine::PerRun<int> selectionIndex;
};

}  // namespace game
