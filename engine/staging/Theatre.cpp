#include "engine/staging/Theatre.h"

#include "engine/staging/LivePicture.h"
#include "engine/staging/ModelView.h"

namespace engine {

void Theatre::Draw(const Target& target) {
    const std::vector<LivePicture*>& pictures = LivePicture::All();
    const Camera* main = std::ranges::any_of(pictures, &LivePicture::fillsScreen) ? nullptr : Camera::Main();
    if (!main && pictures.empty()) return;
    ModelView::PlaceAll();
    for (const LivePicture* picture : pictures)
        if (const Camera* camera = picture->From()) renderer.Draw(stage, camera->SeenFrom(), picture->Canvas());
    if (main) renderer.Draw(stage, main->SeenFrom(), target);
}

}  // namespace engine
