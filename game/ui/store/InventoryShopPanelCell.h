#pragma once
// One thing in the grid of a store or a collection. Each kind of thing has a cell of its own, which fills in what it
// shows and says what choosing it does.

#include "game/ui/pictures/ManagedImage.h"
#include "game/ui/store/SelectableButton.h"

namespace game {

class InventoryShopPanelCell : public SelectableButton {
public:
    using OnCellSelectedDelegate = engine::Action<>;

    // What choosing it does. A tap comes here, and so does a category that chooses its first cell by itself.
    virtual void OnCellSelected() = 0;

    // Cells are used again and again. This makes one as new, before it is filled: live, not chosen, and empty.
    virtual void Reset();

    // --- Its picture

    SpriteRef ItemSprite() const { return itemImage ? itemImage->Shown() : nullptr; }
    // False without an image, and when something else is shown in place of the picture.
    bool SetItemImage(SpriteWrapper spriteParameterWrapper);
    virtual void SpriteCleanUp() { SetItemImageAsTransparent(); }
    virtual void SetItemImageAsTransparent();
    // A silhouette on a tile without a colour stands for what isn't open to the player yet.
    virtual void SetItemImageColour(bool useSilhouette);
    // The tint that a thing keeps everywhere, by its place in its catalogue.
    void SetTile(size_t placeInCatalogue);

    void OnCreated() override;

protected:
    engine::Ref<ManagedImage> itemImage;
    OnCellSelectedDelegate cellSelectedDelegate;

    BOOST_DESCRIBE_CLASS(InventoryShopPanelCell, (SelectableButton), (), (itemImage), ())

private:
    void ShowColors();

    std::optional<std::string> frameColors;  // what content gives the background: those of the frame around it
    std::string tile;
    bool silhouette = false;
};

}  // namespace game
