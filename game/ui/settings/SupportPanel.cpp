/*
 * Sends what the player typed as a support request and tells how it went. While a request is under
 * way the input fields give way to the waiting group, and isSending keeps that state while the
 * panel is hidden and shown again. The answer may come with the panel open or closed: it is then
 * either shown at once or left to Arrivals.
 */
#include "game/ui/settings/SupportPanel.h"

#include "game/app/attention/Arrivals.h"
#include "game/ui/panels/MessagePanel.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

REGISTER_COMPONENT(SupportPanel)

namespace {

const char* SupportAnswer(bool success, CVSupport::Error error) {
    using Error = CVSupport::Error;
    if (success) return "CVNet/Support/Submitted";
    switch (error) {
        case Error::BadEmail:
            return "CVNet/Support/InvalidEmail";
        case Error::BadMessage:
            return "CVNet/Support/InvalidMessage";
        case Error::MaxTicketLimit:
            return "CVNet/Support/TooManyTickets";
        default:
            return "CVNet/Support/GenericError";
    }
}

}  // namespace

void SupportPanel::OnShow() {
    ShowSending(isSending);
}

void SupportPanel::ShowSending(bool sending) {
    isSending = sending;
    inputGroup->SetActive(!sending);
    sendingGroup->SetActive(sending);
}

void SupportPanel::ButtonEvent_OnSubmit() {
    ShowSending(true);
    CVSupport::SendSupportRequest(emailInput->Text(), messageInput->Text(), {this, &SupportPanel::SubmitCallback});
}

void SupportPanel::SubmitCallback(bool success, CVSupport::Error error) {
    // Cleared here because the branch that hides the panel doesn't go through ShowSending; the
    // next OnShow reads it and brings the fields back.
    isSending = false;
    if (success) {
        emailInput->SetText("");
        messageInput->SetText("");
    }
    // With too many letters under way there is nothing to do here today.
    const bool isOver = success || error == CVSupport::Error::MaxTicketLimit;
    // Asked before Hide, since the last line must know whether the panel was open when the answer
    // came.
    const bool isOpen = PanelManager::Instance()->IsPanelActive<SupportPanel>();
    if (isOver && isOpen)
        Hide();  // with what it shows
    else
        ShowSending(false);
    const auto tell = [text = Translation::Get(SupportAnswer(success, error))] {
        MessagePanel::ShowMessage(MessagePanel::MessageType::Generic, {text});
    };
    isOpen ? tell() : Arrivals::Announce(Arrival::Answer, {this, tell});
}

}  // namespace game
