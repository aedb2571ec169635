#include "engine/interface/VideoPlayer.h"

#include "engine/content/Templates.h"

namespace engine {

REGISTER_COMPONENT(VideoPlayer)

Task VideoPlayer::Prepare() {
    // Whoever switched it on is not kept waiting for the file.
    co_await NextFrame();
    film = &Templates::Make("films/" + clip, &Object());
}

void VideoPlayer::Stop() {
    if (film) film->Get<Animator>()->SetEnabled(false);
}

void VideoPlayer::OnDisabled() {
    StopAllTasks();
    if (film) film->Destroy();
    film = nullptr;
}

}  // namespace engine
