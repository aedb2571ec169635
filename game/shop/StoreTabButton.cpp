/*
 * Gives a tab its picture and passes a tap on to the delegate that ConfigureTab stored, so a tab
 * has to be configured before it is tapped.
 */
#include "game/shop/StoreTabButton.h"

#include "engine/content/ComponentTypes.h"

namespace game {

REGISTER_COMPONENT(StoreTabButton)

void StoreTabButton::OnCreated() {
    SelectableButton::OnCreated();
    onClickHandler.Add(this, &StoreTabButton::TabPressed);
}

void StoreTabButton::ConfigureTab(int index, OnPressedDelegate pressed) {
    tabIndex = index;
    pressedDelegate = std::move(pressed);
    constexpr int coins = 0, specials = 2;
    // 2 gives Tag, 0 gives Coin and any other number Gem, so tab 1 shows ShopTabImages/Icon_Gem.
    const char* icon = index == specials ? "Tag" : index == coins ? "Coin" : "Gem";
    tabIcon->SetSprite(std::string("ShopTabImages/Icon_") + icon);
}

void StoreTabButton::ConfigureTab(int index, StickerDelegate sticker, const std::string& path) {
    tabIndex = index;
    stickerDelegate = std::move(sticker);
    tabIcon->SetSprite(path);
}

void StoreTabButton::Select(bool selected) {
    SelectableButton::Select(selected);
    // Leaving a locked tab must not open it to taps again, so the lock counts here too.
    SetInteractable(!selected && !isComingSoon);
}

void StoreTabButton::SetComingSoon(bool to) {
    isComingSoon = to;
    if (comingSoon) comingSoon->SetActive(to);
    SetInteractable(!to);
}

void StoreTabButton::TabPressed() {
    if (isComingSoon) return;
    // A sticker delegate goes first if one is set.
    stickerDelegate ? stickerDelegate(*this) : pressedDelegate();
}

}  // namespace game
