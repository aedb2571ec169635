#pragma once
// A face to choose, in the frame that it would have.

#include "engine/interface/Skin.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/social/profile/ProfileData.h"
#include "game/ui/pictures/ManagedImage.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

class ProfileImageCell : public engine::Component {
public:
    using SelectionDelegate = engine::Action<ProfileImageCell&>;

    void Configure(int position, ProfileData data, SelectionDelegate selected);
    // Colours of the theme.
    void UpdateFrameWithColour(const std::string& colours) { frame->SetColors(colours); }
    void SetSelected(bool to) { selection->SetActive(to); }
    void OnSelect() { selectionDelegate(*this); }

    int Position() const { return position; }
    const game::ProfileData& ProfileData() const { return profileData; }
    // None for a picture of another kind.
    const CatRecord& Rured() const { return rured; }

protected:
    engine::Ref<engine::SceneObject> selection;
    engine::Ref<engine::Skin> frame;
    engine::Ref<ManagedImage> catImage;

    BOOST_DESCRIBE_CLASS(ProfileImageCell, (), (OnSelect), (selection, frame, catImage), (position))

private:
    int position = 0;
    game::ProfileData profileData;
    CatRecord rured;
    SelectionDelegate selectionDelegate;
};

}  // namespace game
