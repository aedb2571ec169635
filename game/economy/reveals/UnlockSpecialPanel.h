#pragma once
// Reveals something special before turning rays: a cat, a piece of furniture or a hat. The player decides what becomes
// of it. What is revealed belongs to the player from then on, whatever the answer is.
//
//     if (auto* panel = UnlockSpecialPanel::New()) {
//         panel->ConfigureHatItem(hat);
//         panel->Show();
//     }

#include "engine/core/PerRun.h"
#include "game/economy/reveals/Reveal.h"
#include "game/ui/panels/Panel.h"
#include "game/ui/widgets/TapHand.h"

namespace engine {
class Label;
class Particles;
class Skin;
}  // namespace engine

namespace game {

class ManagedImage;
class RuredButton;
class ShopItem;

// Where a thing comes from, and what the player may do with it.
struct RevealOrigin {
    bool isIap = false;  // bought with real money
    bool daily = false;  // a daily reward
    bool questReward = false;
    bool forceAddToHouse = false, forceAddToCollection = false;  // the only way
};

class UnlockSpecialPanel : public Panel {
public:
    // A copy for one thing, which goes for good when it closes. None in a scene without reveals.
    static UnlockSpecialPanel* New(engine::SceneObject* parent = nullptr);

    using Origin = RevealOrigin;

    // --- What it reveals. One of these, before it is shown.

    void ConfigureRured(const RuredItem* ruredItem, const Origin& origin = {});
    void ConfigureRured(const CatRecord& kitty, const Origin& origin = {});
    void ConfigureShopItem(const ShopItem* shopItem, const Origin& origin = {});
    // With a text, somebody says it over the reveal.
    void ConfigureHatItem(const ShopHatItem* shopHatItem, const std::string& hatFtuText = {});

    // Won on the lucky spin, which hears when the player has seen to it.
    void ConfigureRuredForLuckySpin(const CatRecord& kitty, engine::Action<> luckySpinDelegate);
    void ConfigureShopItemForLuckSpin(const ShopItem* shopItem, engine::Action<> luckySpinDelegate);

    void ForceAddToHouseNextShow() { reveal->forceAddToHouse = true; }

    // A cat that was revealed has joined the collection, or moved into the house.
    static inline engine::PerRun<engine::Event<const CatRecord&>> onCatAddedToCollection;

    // --- The player's answers

    void OnAddToHouse();
    void OnAddToCollection();
    void OnAddShopItem();

    // --- For the way that follows

    // The player may also keep the cat for later.
    void OfferCollection();
    // The answer is given.
    void Close();

    Doing WhatPlayerDoes() const override { return Doing::ReadingResult; }
    void OnBackPressed() override {}
    void OnEnabled() override;
    void OnShow() override;
    void OnHide() override;

protected:
    engine::Ref<engine::Label> unlocked, itemName, rarityUnlocked, addToHouseText, addToHouseCost;
    engine::Ref<ManagedImage> itemImage, rarityBadge;
    engine::Ref<engine::SceneObject> badgeContainer;
    engine::Ref<engine::Skin> disc;  // behind the picture
    engine::Ref<engine::Particles> particles;
    engine::Ref<RuredButton> addToHouseButton, addToCollectionButton, addItemButton;
    BOOST_DESCRIBE_CLASS(UnlockSpecialPanel, (Panel), (OnAddToHouse, OnAddToCollection, OnAddShopItem),
                         (unlocked, itemName, rarityUnlocked, addToHouseText, addToHouseCost, itemImage, rarityBadge,
                          badgeContainer, disc, particles, addToHouseButton, addToCollectionButton, addItemButton),
                         ())

private:
    void ConfigureAdventuresRured(const RuredItem& ruredItem);
    void ShowCatDetails();
    void ShowItemDetails(const ShopItem& item, std::string_view kind);
    engine::Task PresentThing();

    std::shared_ptr<Reveal> reveal = std::make_shared<Reveal>();
    std::string hatFtuText;
    bool forceAddToCollection = false;
    bool canDestroy = false;
    bool isSeen = false;  // nobody covered it at once
    TapHand tutorialHand;
};

}  // namespace game
