/*
 * Fills a copy of the popup with a speaker, texts and the buttons that a question needs. Every
 * ShowMessage gets its copy from GetPanelInstance, which switches all three buttons off, and
 * ConfigureButton switches on those that are wanted. What callers still set on the returned panel,
 * such as ShowButtonIcons, has to be set before OnShow, which uses it up.
 */
#include "game/ui/panels/CharacterMessagePanel.h"

#include "engine/data/Format.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

REGISTER_COMPONENT(CharacterMessagePanel)

CharacterMessagePanel* CharacterMessagePanel::ShowMessage(Picture character, const std::string& title,
                                                          const std::string& message,
                                                          const std::string& confirmButton) {
    CharacterMessagePanel& panel = GetPanelInstance(std::move(character), title, message);
    // With a single button it is the yes button that closes the message, so the answer comes
    // through the same button as in a question.
    ConfigureButton(panel.yesButton, confirmButton);
    panel.Show();
    return &panel;
}

CharacterMessagePanel* CharacterMessagePanel::ShowMessage(Picture character, const std::string& title,
                                                          const std::string& message, const std::string& cancelButton,
                                                          const std::string& confirmButton) {
    CharacterMessagePanel* panel = ShowMessage(std::move(character), title, message, confirmButton);
    // Show has been called already, but the copy appears only at the end of the frame, so this
    // button is still ready in time.
    ConfigureButton(panel->noButton, cancelButton);
    return panel;
}

CharacterMessagePanel* CharacterMessagePanel::ShowMessage(Picture character, const std::string& title,
                                                          const std::string& message, const std::string& cancelButton,
                                                          const std::string& confirmButton,
                                                          std::optional<Picture> confirm, int confirmCount) {
    CharacterMessagePanel& panel = GetPanelInstance(std::move(character), title, message);
    ConfigureButton(panel.noButton, cancelButton);
    // Takes the place of the yes button, which stays off as GetPanelInstance left it.
    ConfigureButton(panel.itemButton, confirmButton, std::move(confirm), confirmCount);
    panel.Show();
    return &panel;
}

CharacterMessagePanel* CharacterMessagePanel::ShowDonationMessage(Picture character, const std::string& message,
                                                                  std::optional<Picture> confirm, int confirmCount) {
    const std::string title = Translation::Get("Panels/Common/Term/AreYouSure");
    const std::string no = Translation::Get("Panels/Common/Term/NO"), yes = Translation::Get("Panels/Common/Term/YES");
    // The item button is used only with a picture that has a sprite and a count above 0. With a
    // count of 0 the player sees a plain Yes.
    if (confirm && confirm->Sprite() && confirmCount > 0)
        return ShowMessage(std::move(character), title, message, no, yes, std::move(confirm), confirmCount);
    return ShowMessage(std::move(character), title, message, no, yes);
}

CharacterMessagePanel& CharacterMessagePanel::GetPanelInstance(Picture character, const std::string& title,
                                                               const std::string& message) {
    CharacterMessagePanel& panel = *PanelManager::Instance()->CreatePanelInstance<CharacterMessagePanel>();
    panel.characterImage->SetSprite(std::move(character));
    panel.title->SetText(title);
    panel.message->SetText(message);
    // The loop copies the structs, but their references lead to the same objects, so the panel's
    // own buttons are switched off. Each of the three needs a button object, as it isn't checked
    // here.
    for (const MessageButton& button : {panel.noButton, panel.yesButton, panel.itemButton})
        button.button->SetActive(false);
    return panel;
}

void CharacterMessagePanel::ConfigureButton(MessageButton& button, const std::string& text,
                                            std::optional<Picture> picture, int count) {
    // Label, count and image may be missing on a button and are skipped then. Without a picture
    // the image keeps what it had, while a count label is written even for the default 0.
    button.button->SetActive(true);
    if (button.text) button.text->SetText(text);
    if (button.count) button.count->SetText(engine::Format("{0:n0}", count));
    if (button.image && picture) button.image->SetSprite(std::move(*picture));
}

void CharacterMessagePanel::OnShow() {
    cancelImage->Object().SetActive(showIcons);
    confirmImage->Object().SetActive(showIcons);
    // Holds for one showing only: the next one has no signs unless ShowButtonIcons is called
    // again.
    showIcons = false;
}

void CharacterMessagePanel::OnHide() {
    // Lets go of the portrait first, since the base call may destroy this copy.
    characterImage->SetSpriteAsTransparent();
    AnsweredPopup::OnHide();
}

}  // namespace game
