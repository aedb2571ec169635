#pragma once
// A title, a sentence or two, and one or two buttons:
//
//     MessagePanel::ShowMessage(MessagePanel::MessageType::BuyGemsQuestion)->SetMessageDelegate(openGemShop);

#include "engine/interface/Image.h"
#include "engine/interface/Skin.h"
#include "game/ui/panels/AnsweredPopup.h"

namespace game {

class MessagePanel : public AnsweredPopup {
public:
    enum class MessageType {
        Generic,
        CatLimitReached,
        NoRoomAvailable,
        SavePhotoConfirmation,
        BuyGemsQuestion,
        BuyCoinsQuestion,
        AreYouSure,
        SkipQuestConfirm,
        TitleAndMessage,
        SpendGemsQuestion,
        ExpandRoom,
        CatAddedToCollection,
    };
    BOOST_DESCRIBE_NESTED_ENUM(MessageType, Generic, CatLimitReached, NoRoomAvailable, SavePhotoConfirmation,
                               BuyGemsQuestion, BuyCoinsQuestion, AreYouSure, SkipQuestConfirm, TitleAndMessage,
                               SpendGemsQuestion, ExpandRoom, CatAddedToCollection)

    // One button; confirm and cancel; or a button that shows an item, a count and a label.
    enum class ButtonGroup { Single, Double, Item };

    struct Message {
        std::string title, description;
        ButtonGroup buttonGroup = ButtonGroup::Single;
    };
    using ExtraData = std::vector<std::string>;

    // The new copy, which appears at the end of this frame; none for an unknown type, and in a scene without messages:
    // what came late may find the house gone. What `extraData` holds depends on the type:
    //
    //   Generic              the text                       NoRoomAvailable                 a name, as it was typed
    //   TitleAndMessage      both, tags and all             SkipQuestConfirm,
    //   AreYouSure           the question, or its term          SpendGemsQuestion           how many gems
    //   CatAddedToCollection the names of the cats
    static MessagePanel* ShowMessage(MessageType type, const ExtraData& extraData = {});
    static std::optional<Message> GetMessageInfo(MessageType type, const ExtraData& extraData);
    // 0, with a line in the log, for what is no number.
    static int TryGetCount(const std::string& text);

    // In place of the type's own.
    void SetTitle(const std::string& text) { title->SetText(text); }
    // For what can't be undone: "Yes" looks like it.
    MessagePanel* WarnOfLoss();
    // Shows the button with an item in place of the others.
    void SetItemButton(std::shared_ptr<const engine::Sprite> sprite, const std::string& label, int count);
    const std::shared_ptr<const engine::Sprite>& GemSprite() const { return gemSprite; }

protected:
    engine::Ref<engine::Label> description;
    engine::Ref<engine::SceneObject> singleButton, doubleButton, itemButton;
    engine::Ref<engine::Skin> yesButton, priceButton;
    engine::Ref<engine::Image> itemSprite;
    engine::Ref<engine::Label> itemCountText, itemButtonText;
    std::shared_ptr<const engine::Sprite> gemSprite;

    BOOST_DESCRIBE_CLASS(MessagePanel, (AnsweredPopup), (),
                         (description, singleButton, doubleButton, itemButton, yesButton, priceButton, itemSprite,
                          itemCountText, itemButtonText, gemSprite),
                         ())

private:
    void ShowButtons(ButtonGroup group);
};

}  // namespace game
