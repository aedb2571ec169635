#pragma once
// A few friends at a glance, or the way to log in for them.

#include "engine/content/References.h"
#include "engine/core/Interval.h"
#include "game/ui/panels/Panel.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

class FriendsConnectPanel : public Panel {
public:
    // --- What it shows. While it is open, it follows the login by itself.

    void ShowLogin() { ShowOnly(loginParent.Get()); }
    void ShowLoading() { ShowOnly(loadingParent.Get()); }
    void ShowFriends();

    // --- Its buttons

    void OnExpand();
    void OnFacebookConnect();

    void OnShow() override;
    void OnFrame() override;

protected:
    engine::Ref<engine::SceneObject> loginParent, loadingParent, friendsParent, friendsContentParent;
    engine::Ref<RuredButton> expandButton;
    std::string friendItemPrefab;  // a template

    BOOST_DESCRIBE_CLASS(FriendsConnectPanel, (Panel), (OnExpand, OnFacebookConnect),
                         (loginParent, loadingParent, friendsParent, friendsContentParent, expandButton,
                          friendItemPrefab),
                         ())

private:
    void ShowOnly(const engine::SceneObject* group);
    void ShowWhatIsTrue();

    engine::Interval askAgain{5, 5};  // for friends that haven't come: at once, and every few seconds
};

}  // namespace game
