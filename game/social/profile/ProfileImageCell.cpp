/*
 * Fills one cell of the face chooser with either the account's picture or a cat's thumbnail, and
 * keeps the callback to which OnSelect later hands the cell itself.
 */
#include "game/social/profile/ProfileImageCell.h"

#include "engine/content/ComponentTypes.h"
#include "game/cats/CatPictures.h"
#include "game/social/friends/FacebookManager.h"
#include "game/social/profile/ProfilePicture.h"

namespace game {

REGISTER_COMPONENT(ProfileImageCell)

void ProfileImageCell::Configure(int newPosition, game::ProfileData data, SelectionDelegate selected) {
    position = newPosition;
    profileData = std::move(data);
    selectionDelegate = std::move(selected);
    if (profileData.profileDataType == game::ProfileData::ProfileDataType::Facebook) {
        // A cell that is configured a second time must not go on reporting its former cat.
        rured = nullptr;
        if (!FacebookManager::InstanceIsNull()) FacebookManager::Instance()->ConfigureForProfilePicture(catImage.Get());
        return;
    }
    rured = ProfilePicture::FindCat(profileData.identifier);
    catImage->SetSprite(GetParameterWrapper(rured, asThumbnail));
}

}  // namespace game
