/*
 * Builds a new list of faces whenever the panel is shown, makes a cell for each, and hands the
 * selected one to PlayerManager at once. Profiles, cells and frame colours share their indices, so
 * a cell's position is enough to find its colour again. Selecting changes only the picture that
 * PlayerManager holds; saving waits until the panel hides.
 */
#include "game/social/profile/ProfileImageSelectorPanel.h"

#include "engine/content/Templates.h"
#include "engine/core/Present.h"
#include "game/app/util/CVExtensions.h"
#include "game/cats/PlayerKitties.h"
#include "game/netclient/transport/CVLog.h"
#include "game/social/friends/FacebookManager.h"
#include "game/social/profile/PlayerManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ProfileImageSelectorPanel)

void ProfileImageSelectorPanel::PopulateProfiles(size_t row) {
    profiles.clear();
    for (const std::string_view hero : {PlayerKitties::DiveIdentifier, PlayerKitties::VivadIdentifier,
                                        PlayerKitties::CustardIdentifier, PlayerKitties::TacoIdentifier})
        profiles.push_back({std::string(hero)});

    std::vector<CatRecord> rare, common;
    if (!PlayerKitties::InstanceIsNull())
        for (const CatRecord& cat : PlayerKitties::Instance()->CatCollection()) {
            if (cat->rarity == Rarity::Common)
                common.push_back(cat);
            else if (cat->rarity != Rarity::Hero && cat->rarity != Rarity::RuredAdventures)
                rare.push_back(cat);
        }
    // AddSome takes cats from the front, so shuffling first is what varies the choice for a player
    // with many cats.
    CVExtensions::Shuffle(rare);
    CVExtensions::Shuffle(common);
    // Common cats fill up what is left of the rare ones' row.
    AddSome(rare, row);
    // With a row of 4 and one rare cat, up to 2 * 4 - 1 = 7 common ones follow; with four or more
    // rare cats, up to 4. The comparison also keeps the unsigned subtraction from wrapping when
    // there are more than 8 rare cats.
    AddSome(common, rare.size() < row ? 2 * row - rare.size() : row);
    AddFacebookPicture(3 * row);
}

void ProfileImageSelectorPanel::AddSome(const std::vector<CatRecord>& cats, size_t most) {
    for (size_t i = 0; i < std::min(cats.size(), most); ++i) profiles.push_back({cats[i]->catId});
}

void ProfileImageSelectorPanel::AddFacebookPicture(size_t most) {
    if (FacebookManager::InstanceIsNull() || !FacebookManager::Instance()->IsLoggedIn()) return;
    if (!FacebookManager::HasProfilePictureTexture())
        return CVLog::Log(
            "FacebookManager.Instance.ProfilePicture is Null. Consider refreshing API calls. Confirm permissions are "
            "correct.");
    // Four heroes and eight cats make 12, which is full for a row of 4: the last cat then gives
    // way to the account's picture. A shorter list just grows by one.
    if (profiles.size() == most) profiles.pop_back();
    profiles.push_back({std::string(ProfilePicture::FacebookKey), ProfileData::ProfileDataType::Facebook});
}

void ProfileImageSelectorPanel::OnShow() {
    CVExtensions::ClearChildren(*scrollContent);
    cells.clear();
    PopulateProfiles(4);
    for (size_t i = 0; i < profiles.size(); ++i) {
        ProfileImageCell& cell = Templates::Make<ProfileImageCell>(cellPrefab, scrollContent.Get());
        cell.Configure(static_cast<int>(i), profiles[i], {this, &ProfileImageSelectorPanel::OnSelected});
        // There can be 12 faces, and at() throws if panelColours has no entry for one of them.
        cell.UpdateFrameWithColour(ProfilePicture::LoadPanelMaterial(panelColours.at(i)));
        cells.push_back(&cell);
    }
    // The heroes are added unconditionally, so there is a first cell even for a player without
    // cats.
    OnSelected(*cells.front());
}

void ProfileImageSelectorPanel::OnSelected(ProfileImageCell& cell) {
    for (ProfileImageCell* other : Present(cells)) other->SetSelected(other == &cell);
    if (!PlayerManager::InstanceIsNull())
        PlayerManager::Instance()->ProfilePicture.emplace(panelColours.at(static_cast<size_t>(cell.Position())),
                                                          cell.ProfileData().identifier);
}

void ProfileImageSelectorPanel::OnHide() {
    CVExtensions::ClearChildren(*scrollContent);
    cells.clear();
    if (!PlayerManager::InstanceIsNull()) PlayerManager::Instance()->SaveProfileRured();
}

}  // namespace game
