#pragma once
// A character or a cat says or asks something. One of up to two buttons may show an item and how many of it:
//
//     CharacterMessagePanel::ShowMessage(portrait, title, message, Translation::Get("Panels/Common/Term/Okay"));

#include "game/ui/panels/AnsweredPopup.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

class CharacterMessagePanel : public AnsweredPopup {
public:
    using Picture = ManagedSprite::ParameterWrapper;

    // A button, and what stands on it. Not each has all of these.
    struct MessageButton {
        engine::Ref<engine::SceneObject> button;
        engine::Ref<engine::Label> text, count;
        engine::Ref<ManagedImage> image;
    };

    // --- Each shows a new copy at the end of this frame. Texts stand as they are to be read; of what players typed see
    // AsTyped.

    static CharacterMessagePanel* ShowMessage(Picture character, const std::string& title, const std::string& message,
                                              const std::string& confirmButton);
    static CharacterMessagePanel* ShowMessage(Picture character, const std::string& title, const std::string& message,
                                              const std::string& cancelButton, const std::string& confirmButton);
    // With a picture and a count on the button that confirms.
    static CharacterMessagePanel* ShowMessage(Picture character, const std::string& title, const std::string& message,
                                              const std::string& cancelButton, const std::string& confirmButton,
                                              std::optional<Picture> confirm, int confirmCount);
    // "Are you sure?", with No and Yes; what it takes is shown when there is any.
    static CharacterMessagePanel* ShowDonationMessage(Picture character, const std::string& message,
                                                      std::optional<Picture> confirm = {}, int confirmCount = 0);
    static CharacterMessagePanel* ShowMoveMessage(Picture character, const std::string& message,
                                                  std::optional<Picture> confirm = {}, int confirmCount = 0) {
        return ShowDonationMessage(std::move(character), message, std::move(confirm), confirmCount);
    }

    // Whether it appears with signs on No and Yes.
    void ShowButtonIcons(bool show) { showIcons = show; }

    void OnShow() override;
    void OnHide() override;

protected:
    engine::Ref<engine::Label> message;
    engine::Ref<ManagedImage> characterImage;
    MessageButton noButton, yesButton, itemButton;
    engine::Ref<engine::Image> cancelImage, confirmImage;

    BOOST_DESCRIBE_CLASS(CharacterMessagePanel, (AnsweredPopup), (),
                         (message, characterImage, noButton, yesButton, itemButton, cancelImage, confirmImage), ())

private:
    static CharacterMessagePanel& GetPanelInstance(Picture character, const std::string& title,
                                                   const std::string& message);
    static void ConfigureButton(MessageButton& button, const std::string& text, std::optional<Picture> picture = {},
                                int count = 0);

    bool showIcons = false;
};
BOOST_DESCRIBE_STRUCT(CharacterMessagePanel::MessageButton, (), (button, text, count, image))

}  // namespace game
