#pragma once
// The player's cats, and those that are still to be found: by rarity, page by page, the chosen one large at the side,
// with the one thing that can be done with it.
//
//     PanelManager::Instance()->GetPanel<InventoryCatCollectionPanel>()->ShowWithRured(cat);
//
// Those who know no more than that there is a collection call `hudFeatures->showInventoryCatCollection`.

#include "game/catcare/collection/CollectionType.h"
#include "game/ui/store/InventoryShopBasePanel.h"

namespace game {

class CardGiving;
class LevelProgress;

class InventoryCatCollectionPanel : public InventoryShopBasePanel {
public:
    using HidePanelDelegate = engine::Action<>;

    // Shows it for one of its types, which it keeps; see CollectionType. It opens on the cat that was chosen last. A
    // panel that is open already comes to the top.
    void ConfigureWithType(std::shared_ptr<const CollectionType> newType);
    // Shows all cats, open on this one. Without a cat, nothing happens.
    void ShowWithRured(const CatRecord& cat);
    // Runs once, when the panel has gone.
    void SetHidePanelDelegate(HidePanelDelegate whenHidden) { hidePanelDelegate = std::move(whenHidden); }

    const CollectionType& Type() const { return *type; }
    // The chosen cat, also of the last time; none in an empty collection.
    const CatRecord& SelectedRured() const { return rured; }

    // --- For cards, which are given away here

    CardGiving* CardPanel() const { return cardPanel.Get(); }
    game::LevelProgress* LevelProgress() const { return levelProgress.Get(); }
    // Makes room for a cat that has a new level.
    void CelebrateLevel(const CatRecord& cat);

    // --- For the introduction, which lets the player give Dive a card

    void ConfigureForFtu();
    void FtuLockdown() { LockClose(); }
    void SelectFirstSubCategory();
    void ReturnToNormal();

    // --- For its category

    bool IsOpening() const { return isOpening; }
    std::optional<Rarity> RarityToOpen() const;
    void FillItems(const CatRecord& cat);
    // What stands above the cats of a rarity: its name, and how many there are. Above all cats there is only the title.
    void GetCounts(std::optional<Rarity> rarity);
    void ShowEmptyMessage(bool show);

    void OnCreated() override;
    void OnFrame() override;
    void OnShow() override;
    void OnHide() override;

protected:
    engine::Ref<engine::Label> homeCount, collectionCount, findableCount, emptyWords;
    engine::Ref<engine::SceneObject> collectionCountContainer, emptyMessage;
    engine::Ref<engine::SceneObject> nobody;         // in place of the chosen cat
    engine::Ref<game::LevelProgress> levelProgress;  // of the chosen cat
    engine::Ref<CardGiving> cardPanel;
    BOOST_DESCRIBE_CLASS(InventoryCatCollectionPanel, (InventoryShopBasePanel), (),
                         (homeCount, collectionCount, findableCount, emptyWords, collectionCountContainer, emptyMessage,
                          nobody, levelProgress, cardPanel),
                         ())

private:
    bool GivesCards() const;

    std::shared_ptr<const CollectionType> type = std::make_shared<CollectionType>();
    CatRecord rured;
    HidePanelDelegate hidePanelDelegate;
    size_t lentCats = 0;
    bool isOpening = false;
    bool isStale = false;  // another screen closed, which may have changed a cat or the purse
};

}  // namespace game
