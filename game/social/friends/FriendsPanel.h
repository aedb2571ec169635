#pragma once
// All friends of the player, and behind another tab a way to invite more.

#include "game/social/friends/FacebookFriendCell.h"
#include "game/social/friends/FriendsTabButton.h"
#include "game/ui/panels/Panel.h"

namespace game {

class FriendsPanel : public Panel {
public:
    void Configure() { Show(); }
    void TabSelected(FriendsTabButton* tab);
    void InvitePressed() { FacebookManager::ShowFriendInvite(); }

    // A cell for each friend, in place of what was there.
    static void Fill(engine::SceneObject& parent, const std::string& cellTemplate);

    void OnShow() override;
    void OnHide() override;

protected:
    engine::Ref<engine::Label> totalFriends;
    std::string friendCellPrefab;  // a template
    engine::Ref<engine::SceneObject> scrollContent, friendsParent, inviteParent, empty;
    std::vector<engine::Ref<FriendsTabButton>> tabs;  // the first is that of the friends

    BOOST_DESCRIBE_CLASS(FriendsPanel, (Panel), (InvitePressed),
                         (totalFriends, friendCellPrefab, scrollContent, friendsParent, inviteParent, empty, tabs), ())
};

}  // namespace game
