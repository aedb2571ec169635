#pragma once
// What players do beside the story: press whatever answers, also with both thumbs or together with the back key, tap
// anywhere, carry cats about, hold furniture, move the view, and are called away for a minute, an hour or a day. They
// never end the game, begin anew or use the workshop. Some have a passion besides, and one in ten taps everything
// twice, also what the story shows.
//
//     Wanderer wanderer(7, play, leave);  // another number does other things
//     follower.wanderer = &wanderer;

#include <functional>
#include <random>
#include <string>
#include <utility>
#include <vector>

#include "engine/data/TimeSpan.h"
#include "engine/math/Vector.h"

namespace game {
class RuredButton;
}

namespace journey {

struct Passion;

class Wanderer {
public:
    // Plays so many frames of a thirtieth of a second.
    using Frames = std::function<void(int)>;
    // Puts the game away for so long.
    using Leave = std::function<void(engine::TimeSpan)>;
    Wanderer(unsigned number, Frames play, Leave leave);

    // Now and then something comes to his mind. Says what he did; empty when he keeps to the story. He is asked three
    // times a second.
    std::string Stray();
    // For some seconds he doesn't touch anything, and news come to him.
    bool Rests() const { return Mood() == Moods::Rest; }
    // The same for his passion.
    std::string Indulge();
    const Passion* passion = nullptr;  // some have none
    // Whoever taps everything twice does it here, a moment after the first tap.
    void TapAgain(engine::Vector2 place);
    // He sees that there is only to wait, and comes back in an hour.
    void ComeBackLater() const;

private:
    enum class Moods { Passion, Calm, Rest };
    Moods Mood() const;
    // What he likes best of all that he reaches, and where; empty when there is nothing.
    std::pair<std::string, engine::Vector2> ChooseLiked();

    std::string DoAnything();
    std::string PressAnything();
    std::string PressTwo();
    std::string TapAnywhere();
    std::string PressBack();
    std::string CarryCat();
    std::string HoldFurniture();
    std::string Drag();
    std::string MoveTwoFingers();
    std::string AnswerCall();

    static constexpr int shortTap = 2;  // frames
    // Puts down as many fingers as there are places, and lifts them again.
    void Tap(const std::vector<engine::Vector2>& places, int frames = shortTap);
    void Slide(engine::Vector2 from, engine::Vector2 to);

    // Below a number, from 0.
    size_t Any(size_t below) { return static_cast<size_t>(chance() % below); }
    bool Happens(size_t once, size_t in) { return Any(in) < once; }
    engine::Vector2 AnyPlace();

    std::mt19937 chance;                  // his own: the game's stays as it is without him
    const size_t patience = 3 + Any(10);  // some think of something else all the time, others rarely
    const int secondTapAfter;             // so many frames after the finger was lifted; 0 for those who tap once
    int looks = 0;                        // how often he was asked
    std::string last;                     // what he touched for his passion
    int inARow = 0;                       // how often that was the same
    Frames play;
    Leave leave;
};

}  // namespace journey
