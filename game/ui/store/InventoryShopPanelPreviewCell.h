#pragma once
// Shows the chosen thing of a store or a collection large, with its name and what can be done with it.

#include "game/ui/pictures/ManagedImage.h"
#include "game/ui/widgets/RuredTextButton.h"

namespace game {

class InventoryShopPanelPreviewCell : public engine::Component {
public:
    // A text that is empty isn't seen. What wasn't found yet is a silhouette.
    void ConfigureCell(SpriteWrapper managedSpriteWrapper, const std::string& previewTitleText,
                       const std::string& mainButtonText, const std::string& secondaryButtonText,
                       const std::string& infoTextTitle, bool found);

    // The tint that a thing keeps everywhere, by its place in its catalogue.
    void SetTile(size_t placeInCatalogue);

    // --- The picture alone. Each is false without an image.

    bool SetItemImage(SpriteWrapper spriteParameterWrapper, bool preserveAspect, bool enableImage);
    bool ClearItemImage();
    bool SetItemImageEnabled(bool enabled);
    void SetItemImageColour(bool useSilhouette);

    RuredTextButton* MainButton() const { return mainButton.Get(); }
    RuredTextButton* SecondaryButton() const { return secondaryButton.Get(); }

protected:
    engine::Ref<engine::Label> previewTitle, mainButtonTitle, infoText, secondaryButtonTitle;
    engine::Ref<RuredTextButton> mainButton, secondaryButton;
    engine::Ref<ManagedImage> itemImage;

    BOOST_DESCRIBE_CLASS(InventoryShopPanelPreviewCell, (), (),
                         (previewTitle, mainButtonTitle, infoText, secondaryButtonTitle, mainButton, secondaryButton,
                          itemImage),
                         ())
};

}  // namespace game
