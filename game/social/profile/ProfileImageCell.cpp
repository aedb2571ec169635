#include "game/social/profile/ProfileImageCell.h"

#include "engine/content/ComponentTypes.h"
#include "game/cats/CatPictures.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/social/friends/FacebookManager.h"

namespace game {

REGISTER_COMPONENT(ProfileImageCell)

void ProfileImageCell::Configure(int newPosition, game::ProfileData data, SelectionDelegate selected) {
    position = newPosition;
    profileData = std::move(data);
    selectionDelegate = std::move(selected);
    if (profileData.profileDataType == game::ProfileData::ProfileDataType::Facebook) {
        rured = nullptr;
        if (!FacebookManager::InstanceIsNull()) FacebookManager::Instance()->ConfigureForProfilePicture(catImage.Get());
        return;
    }
    // The player may not have met all of the heroes.
    const RuredItem* hero = PlayerKitties::IsHeroCat(profileData.identifier) && RuredManager::Instance()
                                ? RuredManager::Instance()->GetRuredItem(profileData.identifier)
                                : nullptr;
    rured = hero ? hero->Attributes() : PlayerKitties::GetCustomRuredAttributes(profileData.identifier);
    catImage->SetSprite(GetParameterWrapper(rured, true));
}

}  // namespace game
