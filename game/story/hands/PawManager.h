#pragma once
// Makes the paws that show the player what to touch, and takes them away:
//
//     hand = PawManager::Instance()->PlayTapHandOnUI(*button, {.delay = 0.3f});
//     ...
//     PawManager::Instance()->CleanupHand(hand, true);
//
// Panels that show one of their own use a TapHand, which asks here, too.

#include "game/app/modules/Singleton.h"
#include "game/story/hands/HandLight.h"
#include "game/story/hands/TutorialHand.h"

namespace game {

class PawManager : public Singleton<PawManager> {
public:
    using Anchor = TutorialHand::Anchor;
    using Pace = TutorialHand::Pace;

    TutorialHand* PlayTapHandOnUI(engine::Box& target, const Pace& pace = {});
    // In the house it follows what moves.
    TutorialHand* PlayTapHandInWorld(Anchor at, const Pace& pace = {});
    TutorialHand* PlayDragHandInWorld(Anchor from, Anchor to, const Pace& pace = {});

    // --- Taking them away, at once or softly

    void CleanupAllHands(bool instant);
    void CleanupWorldHands(bool instant);
    void CleanupUIHands(bool instant);
    void CleanupHand(TutorialHand* hand, bool instant);

    // The newest one that points at something now; none when none does.
    TutorialHand* PointingHand() const;
    // Whether there is any, also one that waits behind another screen.
    bool HasHands() const { return !activeHandsUI.empty() || !activeHandsWorld.empty(); }

    // The player has touched something else.
    void PointAgain();
    // A paw presses what it points at.
    void OnPress(TutorialHand& hand);

    void OnCreated() override;
    void OnAfterFrame() override;

protected:
    engine::Ref<HandLight> light;
    BOOST_DESCRIBE_CLASS(PawManager, (), (), (light), ())

private:
    using Hands = std::vector<engine::Ref<TutorialHand>>;

    TutorialHand& Make(Hands& among);
    // Shows those that have something to point at, and forgets the others.
    static void LookAfter(Hands& hands);
    static void Cleanup(const Hands& hands, bool instant);
    static void Remove(TutorialHand& hand, bool instant);
    // The player has moved the view, and what a paw shows in the house lies behind a button. He would press that one
    // again and again, or tap at the edge of the screen in vain.
    void BringBack();

    Hands activeHandsUI, activeHandsWorld;
    float secondsOutOfReach = 0;  // of real time without a finger, since the view was moved last
};

}  // namespace game
