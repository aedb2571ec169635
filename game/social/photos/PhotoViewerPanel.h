#pragma once
// One photo, as large as the screen has room for. A swipe shows the next or the one before; a tap closes it.

#include "engine/input/gestures/SwipeRecognizer.h"
#include "engine/input/gestures/TapRecognizer.h"
#include "game/social/photos/PhotoUtils.h"
#include "game/ui/panels/Panel.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

class PhotoViewerPanel : public Panel {
public:
    // Shows a file, which has this place among those to leaf through.
    void Configure(const std::filesystem::path& file, PhotoUtils::Files files, int index);

    void OnCreated() override;
    void OnShow() override;
    void OnHide() override;
    void OnBackPressed() override {}
    void OnDestroyed() override;

protected:
    engine::Ref<ManagedImage> photo;

    BOOST_DESCRIBE_CLASS(PhotoViewerPanel, (Panel), (), (photo), (index))

private:
    void OnSwipe();
    void Load(const std::filesystem::path& file);
    void RemoveRecognizers();

    std::filesystem::path file;
    PhotoUtils::Files photoFiles;
    int index = 0;
    engine::TapRecognizer tapRecognizer;
    engine::SwipeRecognizer swipeRecognizer;
};

}  // namespace game
