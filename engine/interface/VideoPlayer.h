#pragma once
// Plays a film in its box, from when it is switched on. A film is a template of content/films: what is seen, and an
// animator whose first state moves it. The film is over when that state's clip has ended, and its last picture stays.

#include "engine/animation/Animator.h"

namespace engine {

class VideoPlayer : public Component {
public:
    // Whether the film was read. It plays from then on.
    bool IsPrepared() const { return film.Get(); }
    bool IsPlaying() const {
        const Animator* pictures = film ? film->Get<Animator>() : nullptr;
        return pictures && pictures->Enabled() && pictures->StateTime() < 1;
    }
    // Ends it early. What was seen last stays here, too.
    void Stop();

    void OnEnabled() override { StartTask(Prepare()); }
    void OnDisabled() override;

protected:
    std::string clip;  // the film's name

    BOOST_DESCRIBE_CLASS(VideoPlayer, (), (Stop), (clip), ())

private:
    Task Prepare();

    Ref<SceneObject> film;
};

}  // namespace engine
