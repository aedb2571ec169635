#pragma once
// A tab above the grid, for one shelf of a category.

#include "game/ui/pictures/ManagedImage.h"
#include "game/ui/store/SelectableButton.h"

namespace game {

class InventoryShopPanelSubCategoryButton : public SelectableButton {
public:
    // Its picture lies at the path that both names make together: "RarityBadges/Badge_" and "Hero". With
    // `showSpecialCat` the sprite's name is also that of the rarity whose cats it shows.
    void Configure(const std::string& spriteName, const std::string& containerName, bool showSpecialCat = false);

    // The name of a rarity; empty for a tab that stands for none.
    const std::string& Rarity() const { return rarity; }
    void SetRarity(std::string to) { rarity = std::move(to); }

    // What a tap does: opens its shelf, unless another panel lies above the store.
    void ButtonPressed();

    void OnCreated() override;

protected:
    engine::Ref<ManagedImage> image;  // that of its own object if content names none
    std::string rarity;

    BOOST_DESCRIBE_CLASS(InventoryShopPanelSubCategoryButton, (SelectableButton), (), (image, rarity), ())
};

}  // namespace game
