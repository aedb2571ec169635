#pragma once
// A friend with a face and a name, and the way to the friend's house.

#include "engine/interface/Label.h"
#include "game/social/friends/FacebookManager.h"

namespace game {

class FacebookFriendCell : public engine::Component {
public:
    void SetFriend(std::shared_ptr<const FacebookManager::Friend> shown);
    void VisitButtonPressed();

    // Looks for a picture that is still to come.
    void OnFrame() override;

protected:
    engine::Ref<ManagedImage> friendImage;
    engine::Ref<engine::Label> friendName;

    BOOST_DESCRIBE_CLASS(FacebookFriendCell, (), (VisitButtonPressed), (friendImage, friendName), (waitingOnImage))

private:
    void ShowPicture();

    std::shared_ptr<const FacebookManager::Friend> shownFriend;
    bool waitingOnImage = false;
    float waitTime = 0;
};

}  // namespace game
