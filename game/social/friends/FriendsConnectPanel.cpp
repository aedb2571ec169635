/*
 * Shows one of three groups, for login, loading or friends, according to what the manager says.
 * The panel isn't told of changes: ShowWhatIsTrue asks on each frame, picks the group and repeats
 * the request for friends while they are missing. ShowOnly does the switching, and both buttons
 * open another panel and hide this one.
 */
#include "game/social/friends/FriendsConnectPanel.h"

#include "engine/core/Time.h"
#include "game/social/friends/FacebookConnectPanel.h"
#include "game/social/friends/FriendsPanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(FriendsConnectPanel)

void FriendsConnectPanel::OnShow() {
    // Hides the friends too, so that the next call finds their group inactive and fills it anew,
    // even if it was left showing last time.
    ShowOnly(nullptr);
    ShowWhatIsTrue();
}

void FriendsConnectPanel::OnFrame() {
    ShowWhatIsTrue();
}

void FriendsConnectPanel::ShowWhatIsTrue() {
    FacebookManager* manager = FacebookManager::InstanceIsNull() ? nullptr : FacebookManager::Instance();
    const bool loggedIn = manager && manager->IsLoggedIn();
    if (loggedIn && manager->KnowsFriends()) {
        // The cells are made on the change to this group, not on each frame.
        if (!friendsParent->ActiveSelf()) ShowFriends();
    } else if (loggedIn) {
        // The last answer may have failed.
        if (askAgain.IsOver(Time::RealDelta())) manager->AskForFriends();
        ShowLoading();
    } else if (manager && manager->IsLoggingIn()) {
        ShowLoading();
    } else {
        ShowLogin();
    }
}

void FriendsConnectPanel::ShowFriends() {
    ShowOnly(friendsParent.Get());
    FriendsPanel::Fill(*friendsContentParent, friendItemPrefab);
}

void FriendsConnectPanel::ShowOnly(const SceneObject* group) {
    for (const Ref<SceneObject>& one : {loginParent, loadingParent, friendsParent}) one->SetActive(one == group);
    const bool expands = group && friendsParent == group;
    // This runs on each frame while the login or loading group shows, so the button is touched
    // only when its value changes.
    if (expandButton->Interactable() != expands) expandButton->SetInteractable(expands);
}

void FriendsConnectPanel::OnExpand() {
    PanelManager::Instance()->ShowPanel<FriendsPanel>();
    Hide();
}

void FriendsConnectPanel::OnFacebookConnect() {
    PanelManager::Instance()->ShowPanel<FacebookConnectPanel>();
    Hide();
}

}  // namespace game
