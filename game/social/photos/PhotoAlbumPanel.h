#pragma once
// All photos of the player, in the order in which they were taken. A tap shows one large.

#include "engine/interface/Label.h"
#include "game/social/photos/PhotoAlbumCell.h"
#include "game/social/photos/PhotoUtils.h"
#include "game/ui/panels/Panel.h"

namespace engine {
class ScrollView;
}

namespace game {

class PhotoAlbumPanel : public Panel {
public:
    void OnShow() override;
    void OnEnabled() override;
    void OnHide() override;

protected:
    std::string photoAlbumCellPrefab = "widgets/PhotoAlbumCell";
    engine::Ref<engine::SceneObject> scrollParent, empty;
    engine::Ref<engine::ScrollView> scrollView;
    engine::Ref<engine::Label> count;

    BOOST_DESCRIBE_CLASS(PhotoAlbumPanel, (Panel), (), (photoAlbumCellPrefab, scrollParent, empty, scrollView, count),
                         ())

private:
    // One photo a frame.
    engine::Task Load();
    void ShowLarge(const std::filesystem::path& file, int index);

    PhotoUtils::Files photoFiles;  // none while it is closed
    size_t loaded = 0;             // of them, the first ones
};

}  // namespace game
