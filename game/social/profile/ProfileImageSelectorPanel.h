#pragma once
// Lets the player choose a face: one of the heroes, one of the own cats, or the picture of the account in the social
// network. It begins with Dive, and what is chosen last counts.

#include "game/social/profile/ProfileImageCell.h"
#include "game/ui/panels/Panel.h"

namespace game {

class ProfileImageSelectorPanel : public Panel {
public:
    // In the order of their cells.
    const std::vector<ProfileData>& Profiles() const { return profiles; }
    // Set by the introduction.
    bool FtuEnabled = false;

    void OnBackPressed() override {}
    void OnShow() override;
    void OnHide() override;

protected:
    engine::Ref<engine::SceneObject> scrollContent;
    std::string cellPrefab;                 // a template
    std::vector<std::string> panelColours;  // of the frames, by their place: palettes of the theme

    BOOST_DESCRIBE_CLASS(ProfileImageSelectorPanel, (Panel), (), (scrollContent, cellPrefab, panelColours), ())

private:
    void PopulateProfiles(size_t row);
    void AddSome(const std::vector<CatRecord>& cats, size_t most);
    void AddFacebookPicture(size_t most);
    void OnSelected(ProfileImageCell& cell);

    std::vector<engine::Ref<ProfileImageCell>> cells;
    std::vector<ProfileData> profiles;
};

}  // namespace game
