#pragma once
// A text that hangs in the house for a moment and stands still while the game does. The LookAtCamera beside it turns it
// to who reads it; see widgets/FloatingTextPopup.

#include "engine/interface/Label.h"
#include "game/app/attention/Occupation.h"

namespace game {

class FloatingTextPopup : public engine::Component {
public:
    // Says something over the house that nobody has to answer, unless the player still reads other such words. They
    // stay until slow readers have come to their end, but as soon as others have read them, they make way: for other
    // words, and for whatever comes.
    static void SayInPassing(const std::string& words);
    // The same, but other words are read first.
    static void SayNextInPassing(const std::string& words);
    // Something else needs its place. Whether it goes: not before most players have read it.
    bool MakeWay();

    void SetText(const std::string& text);
    // Fades in over so many seconds, stays for one, or as long as words in passing take to read, fades out and goes for
    // good.
    void Animate(float duration) { StartTask(ComeAndGo(duration)); }

protected:
    engine::Ref<engine::Label> floatingText;

    BOOST_DESCRIBE_CLASS(FloatingTextPopup, (), (), (floatingText), ())

private:
    engine::Task ComeAndGo(float duration);
    engine::Task StayForSlowReaders();

    float stay = 1, stayForSlowReaders = 0;  // seconds, one after the other
    bool isForSlowReaders = false, isInWay = false;
    std::string next;  // is said after it
    // What comes by itself would lie under it.
    Occupation reading{Doing::ReadingWords};
};

}  // namespace game
