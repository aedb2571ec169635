/*
 * Shows one friend, and swaps in the picture when it arrives after the cell was filled. SetFriend
 * comes first, as the other methods use the friend it stores. ShowPicture decides whether OnFrame
 * goes on looking.
 */
#include "game/social/friends/FacebookFriendCell.h"

#include "engine/content/ComponentTypes.h"
#include "engine/core/Time.h"
#include "engine/paint/RichText.h"
#include "game/social/friends/FriendHouseLoader.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(FacebookFriendCell)

void FacebookFriendCell::SetFriend(std::shared_ptr<const FacebookManager::Friend> shown) {
    shownFriend = std::move(shown);
    friendName->SetText(AsTyped(shownFriend->name));
    ShowPicture();
}

void FacebookFriendCell::ShowPicture() {
    waitingOnImage = !shownFriend->HasFacebookProfilePicture();
    shownFriend->ConfigureForProfilePicture(friendImage.Get());
}

void FacebookFriendCell::OnFrame() {
    constexpr float secondsBetweenLooks = 0.2f;
    waitTime += Time::RealDelta();
    // The time also grows while no picture is awaited, so the first look may come at once; later
    // ones are at least 0.2 seconds apart.
    if (!waitingOnImage || waitTime < secondsBetweenLooks) return;
    waitTime = 0;
    if (shownFriend->HasFacebookProfilePicture()) ShowPicture();
}

void FacebookFriendCell::VisitButtonPressed() {
    if (FriendHouseLoader* loader = FriendHouseLoader::Instance()) loader->LoadFriendData(shownFriend->facebookId);
}

}  // namespace game
