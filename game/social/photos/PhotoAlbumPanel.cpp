#include "game/social/photos/PhotoAlbumPanel.h"

#include "engine/content/Templates.h"
#include "engine/interface/ScrollView.h"
#include "game/app/util/CVExtensions.h"
#include "game/social/photos/PhotoViewerPanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(PhotoAlbumPanel)

void PhotoAlbumPanel::OnShow() {
    photoFiles = PhotoUtils::GetPhotos();
    count->SetText(std::to_string(photoFiles.size()));
    empty->SetActive(photoFiles.empty());
    scrollView->SetVerticalPosition(1);
    StartTask(Load());
}

Task PhotoAlbumPanel::Load() {
    for (size_t i = 0; i < photoFiles.size(); ++i) {
        auto& cell = *Templates::Make(photoAlbumCellPrefab, scrollParent.Get()).Get<PhotoAlbumCell>();
        SpriteRef picture = PhotoUtils::SmallPicture(PhotoUtils::FilenameAsInt(photoFiles[i]));
        cell.Configure(photoFiles[i], static_cast<int>(i), SpriteWrapper(std::move(picture), LoadOrigins::Texture),
                       {this, &PhotoAlbumPanel::ShowLarge});
        co_await NextFrame();
    }
}

void PhotoAlbumPanel::ShowLarge(const std::filesystem::path& file, int index) {
    if (auto* viewer = PanelManager::Instance()->GetPanel<PhotoViewerPanel>())
        viewer->Configure(file, photoFiles, index);
}

void PhotoAlbumPanel::OnHide() {
    CVExtensions::ClearChildren(*scrollParent);
}

}  // namespace game
