#pragma once
// The buttons of the piece that the player has chosen: turn it, take it to another room, put it away. They follow it
// over the screen, with a sign on its mat: what is in the way, or the price of what isn't the player's yet, or a tick.
// One set serves all pieces in turn.

#include "engine/interface/Image.h"
#include "engine/interface/Skin.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

class ItemPlacementGuide;

class FurniturePlacementCanvas : public engine::Component {
public:
    static constexpr auto needs = {"buttons",      "sign",           "signPicture", "signWords",
                                   "rotateButton", "swapRoomButton", "returnButton"};

    void RotatePressed();
    void SwapRoomPressed();
    void ReturnToInventoryPressed();

    void OnFrame() override;
    void OnAfterFrame() override;

protected:
    engine::Ref<engine::Box> buttons;
    engine::Ref<engine::Skin> sign;
    engine::Ref<engine::Image> signPicture;
    engine::Ref<engine::Label> signWords;
    engine::Ref<RuredButton> rotateButton, swapRoomButton, returnButton;
    std::vector<engine::Ref<engine::SceneObject>> captions;
    BOOST_DESCRIBE_CLASS(FurniturePlacementCanvas, (), (RotatePressed, SwapRoomPressed, ReturnToInventoryPressed),
                         (buttons, sign, signPicture, signWords, rotateButton, swapRoomButton, returnButton, captions),
                         ())

private:
    void ShowFor(ItemPlacementGuide* guide);
    void UpdateSign();
    void ShowCaptions(bool show);
    engine::Task HideCaptionsLater();

    engine::Ref<ItemPlacementGuide> itemPlacementGuide;
    // As the sign shows them.
    std::string inTheWay;
    int price = 0;
    engine::TaskHandle hidingCaptions;
};

}  // namespace game
