/*
 * Lists the photo files when it opens and makes one cell a frame for them. The list and the number
 * of cells begun outlive the loading task, so that OnEnabled can start a new one that goes on
 * where the last ended. A tap hands the viewer the whole list.
 */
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

// A large photo that covered it has gone. The loading had ended with its coming.
void PhotoAlbumPanel::OnEnabled() {
    StartTask(Load());
}

Task PhotoAlbumPanel::Load() {
    while (loaded < photoFiles.size()) {
        // Counted before the wait below, so that a task started later never makes the same cell
        // twice.
        const size_t i = loaded++;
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
    photoFiles.clear();
    // List and count go back together: a task still running then finds 0 < 0 and ends.
    loaded = 0;
    CVExtensions::ClearChildren(*scrollParent);
}

}  // namespace game
