#pragma once
// The picture of a screen where the screen itself isn't: behind the one that covers it, until that has come, and behind
// the one that goes, until it is back. Fingers go through it.

#include "engine/animation/Tween.h"
#include "engine/interface/Still.h"
#include "engine/interface/Widget.h"
#include "game/ui/panels/Panel.h"

namespace game {

class Afterimage : public engine::Widget {
public:
    struct Look {
        engine::Still still;                        // without its veil
        float veil = 0;                             // how much that darkened the house
        std::optional<engine::Picture> stage = {};  // what the house's camera showed behind it
    };

    // How a screen looks at the moment; none where the game draws nothing.
    static std::optional<Look> LookOf(Panel& panel);
    // The same of one that goes. What it shows on a stage goes with it, as the house's camera shows the house next.
    static std::optional<Look> LastLookOf(Panel& panel);
    // One that will come begins at 0.
    static Afterimage& Create(Panel& of, const Look& look, float opacity = 1);

    const Panel* Of() const { return of.Get(); }
    // Stands right behind another screen from now on.
    void PutBehind(Panel& other);
    // Or right in front of something.
    void PutInFrontOf(engine::SceneObject& other);

    // The screen will be back soon.
    void Come();
    bool IsComing() const { return isComing; }
    // It won't.
    void GiveUp();
    // It has gone, and is seen until another one has come, which may take so many seconds to begin.
    void Stay(float longest = 0);

    void OnFrame() override;
    void Draw(engine::Brush& brush) override;
    bool IsOpaque() const override { return look.still.isOpaque; }

    BOOST_DESCRIBE_CLASS(Afterimage, (), (), (), ())

private:
    engine::Tween Fade(float to, float seconds);
    void Vanish() { Object().Destroy(); }

    engine::Ref<Panel> of, front;
    Look look;
    bool isComing = false;
    bool waitsForCurtain = false;  // the one in front hasn't begun to fade
};

}  // namespace game
