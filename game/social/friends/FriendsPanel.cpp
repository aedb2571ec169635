/*
 * Lists the player's friends as cells and switches between their tab and the one for invitations.
 * OnShow fills the list, chooses the first tab and sets the total; OnHide clears the cells again.
 * FriendsConnectPanel also uses Fill, with a parent and a template of its own.
 */
#include "game/social/friends/FriendsPanel.h"

#include "engine/content/Templates.h"
#include "game/app/util/CVExtensions.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(FriendsPanel)

namespace {

const FacebookManager::Friends& Friends() {
    // Static, because the function returns a reference, which must outlive the call.
    static const FacebookManager::Friends none;
    return FacebookManager::InstanceIsNull() ? none : FacebookManager::Instance()->FriendsList();
}

}  // namespace

void FriendsPanel::Fill(SceneObject& parent, const std::string& cellTemplate) {
    CVExtensions::ClearChildren(parent);
    for (const auto& one : Friends()) Templates::Make<FacebookFriendCell>(cellTemplate, &parent).SetFriend(one);
}

void FriendsPanel::OnShow() {
    Fill(*scrollContent, friendCellPrefab);
    // There has to be at least one tab, as front() of an empty vector is undefined.
    TabSelected(tabs.front().Get());
    const int count = static_cast<int>(Friends().size());
    empty->SetActive(count == 0);
    totalFriends->SetText(Format("{0}: {1}", Translation::Get("Panels/FriendsPanel/TotalFriends/Text"), count));
}

void FriendsPanel::OnHide() {
    CVExtensions::ClearChildren(*scrollContent);
}

void FriendsPanel::TabSelected(FriendsTabButton* tab) {
    for (const Ref<FriendsTabButton>& other : tabs) other->Deselect();
    tab->Select();
    const bool showsFriends = tabs.front() == tab;
    friendsParent->SetActive(showsFriends);
    inviteParent->SetActive(!showsFriends);
}

}  // namespace game
