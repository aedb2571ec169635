#pragma once
// A tab of the currency shop, or of the stickers for photos: a picture, and what a tap does. The open one takes no tap.

#include "game/ui/pictures/ManagedImage.h"
#include "game/ui/store/SelectableButton.h"

namespace game {

class StoreTabButton : public SelectableButton {
public:
    using OnPressedDelegate = engine::Action<>;
    using StickerDelegate = engine::Action<StoreTabButton&>;

    // Of the currency shop: 0 for coins, 1 for gems, 2 for what is special.
    void ConfigureTab(int index, OnPressedDelegate pressed);
    // Of the stickers, with the picture at that path.
    void ConfigureTab(int index, StickerDelegate sticker, const std::string& path);

    void Select(bool selected) override;
    // Locks it, with a sign that says so. No tab is still to come today.
    void SetComingSoon(bool to);
    void TabPressed();

    int Index() const { return tabIndex; }
    engine::SceneObject* NewBadge() const { return newBadge.Get(); }

    void OnCreated() override;

protected:
    engine::Ref<ManagedImage> tabIcon;
    engine::Ref<engine::SceneObject> comingSoon, newBadge;
    BOOST_DESCRIBE_CLASS(StoreTabButton, (SelectableButton), (), (tabIcon, comingSoon, newBadge),
                         (tabIndex, isComingSoon))

private:
    int tabIndex = 0;
    bool isComingSoon = false;
    OnPressedDelegate pressedDelegate;
    StickerDelegate stickerDelegate;
};

}  // namespace game
