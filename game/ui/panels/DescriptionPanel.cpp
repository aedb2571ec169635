/*
 * Puts two texts into a panel that hides after one second of real time.
 */
#include "game/ui/panels/DescriptionPanel.h"

namespace game {

REGISTER_COMPONENT(DescriptionPanel)

void DescriptionPanel::Configure(const std::string& title, const std::string& description) {
    itemTitle->SetText(title);
    itemDescription->SetText(description);
    itemDescription->Object().SetActive(!description.empty());
    // While the countdown runs, Show would return at once because isBeingPresented is set, so only
    // the second starts anew.
    if (leaving.Running()) {
        leaving.Stop();
        leaving = StartTask(Leave());
    } else if (Object().ActiveSelf()) {
        // On its way out, it comes back.
        HideThenDo({this, &Panel::Show});
    } else {
        Show();
    }
}

engine::Task DescriptionPanel::Leave() {
    co_await engine::RealSeconds(1);
    Hide();
}

}  // namespace game
