#pragma once
// Shows a film, and goes when it is over.

#include "engine/interface/VideoPlayer.h"
#include "game/ui/panels/Panel.h"

namespace game {

class VideoPlayerPanel : public Panel {
public:
    void OnFrame() override;
    void OnBackPressed() override {}

protected:
    engine::Ref<engine::VideoPlayer> videoPlayer;

    BOOST_DESCRIBE_CLASS(VideoPlayerPanel, (Panel), (), (videoPlayer), ())
};

}  // namespace game
