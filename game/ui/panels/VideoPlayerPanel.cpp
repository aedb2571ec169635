/*
 * Hides the panel once a prepared film isn't playing; one still loading doesn't count.
 */
#include "game/ui/panels/VideoPlayerPanel.h"

namespace game {

REGISTER_COMPONENT(VideoPlayerPanel)

void VideoPlayerPanel::OnFrame() {
    if (videoPlayer && videoPlayer->IsPrepared() && !videoPlayer->IsPlaying()) Hide();
}

}  // namespace game
