/*
 * Fills the name field with a suggestion, lets the player change it, and stores the name once it
 * passes the checks. A refused name empties the field and shakes it, and the panel stays open. The
 * tutorial paw follows the state of the field from frame to frame.
 */
#include "game/social/profile/NameSelectionPanel.h"

#include "engine/animation/ObjectTweens.h"
#include "game/app/util/ProfanityFilter.h"
#include "game/app/util/StringHelpers.h"
#include "game/events/challenge/RuredAdventuresManager.h"
#include "game/netclient/transport/CVLog.h"
#include "game/social/friends/FacebookManager.h"
#include "game/ui/panels/FloatingTextPopup.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(NameSelectionPanel)

void NameSelectionPanel::OnShow() {
    inputField->SetKind(engine::InputField::Kind::Name);
    if (!FacebookManager::InstanceIsNull() && FacebookManager::Instance()->IsLoggedIn()) {
        const std::string name = FacebookManager::Instance()->FirstName();
        if (name.empty())
            CVLog::Log(
                "FacebookManager.Instance.FirstName is Empty. Consider refreshing API calls. Confirm permissions are "
                "correct.");
        else
            inputField->SetText(name);
    }
    // The second source is asked only if the field is still empty, so it never replaces a first
    // name that was just set, nor text left from before.
    if (inputField->Text().empty() && !RuredAdventuresManager::InstanceIsNull())
        inputField->SetText(RuredAdventuresManager::Instance()->LostPlayerName());
    // Here the paw appears even over a suggested name; only OnFrame looks at the text.
    if (FtuEnabled) ShowPaw();
}

void NameSelectionPanel::OnHide() {
    RemovePaw();
}

// The paw goes while the player types, and comes back for a field that was left empty.
void NameSelectionPanel::OnFrame() {
    // The exchange hands back the state of the last frame, so the rest runs only in a frame where
    // listening began or ended.
    if (std::exchange(wasListening, inputField->Listening()) == inputField->Listening()) return;
    const bool wanted = FtuEnabled && !inputField->Listening() && inputField->Text().empty();
    wanted ? ShowPaw() : RemovePaw();
}

void NameSelectionPanel::ShowPaw() {
    // The flag lets repeated calls pass without placing the hand again.
    if (!std::exchange(handShown, true)) tutorialHand.TapOn(*inputField->Object().Get<Box>());
}

void NameSelectionPanel::RemovePaw() {
    handShown = false;
    tutorialHand.Remove();
}

void NameSelectionPanel::OnNameSelection() {
    const std::string name = inputField->Text();
    // A blank name is refused without a message, before the filter sees it.
    if (Utils::StringHelpers::IsBlank(name)) return Refuse();
    if (!ProfanityFilter::Check(name)) {
        FloatingTextPopup::SayInPassing(Translation::Get("Panels/Common/Name/Refused"));
        return Refuse();
    }
    if (!RuredAdventuresManager::InstanceIsNull()) RuredAdventuresManager::Instance()->SetPlayerName(name);
    Hide();
}

void NameSelectionPanel::Refuse() {
    constexpr float seconds = 0.5f;
    // The button stays off while the field shakes, so that a second press can't start another
    // shake on top.
    okButton->SetInteractable(false);
    inputField->SetText("");
    inputField->Expect();
    ShakePosition(inputField->Object(), {10, 10, 0}, seconds, 10, 90, true)
        .InRealTime()
        .Then({this, [this] { okButton->SetInteractable(true); }});
}

}  // namespace game
