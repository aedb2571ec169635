#pragma once
// Makes the paws that show the player what to touch, and takes them away:
//
//     hand = PawManager::Instance()->PlayTapHandOnUI(*button, 0.3f, 1);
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
    // --- On a part of the interface. It waits so many seconds of real time first.

    TutorialHand* PlayTapHandOnUI(engine::Box& target, float delay, float scale) {
        return PlayTapHandOnUI(target, {0, 0, 0}, delay, scale);
    }
    TutorialHand* PlayTapHandOnUI(engine::Box& target, const engine::Vector3& offset, float delay, float scale);

    // --- In the house. It follows what moves.

    TutorialHand* PlayTapHandInWorld(engine::SceneObject& target, float delay, float scale) {
        return PlayTapHandInWorld(target, {0, 0, 0}, delay, scale);
    }
    TutorialHand* PlayTapHandInWorld(engine::SceneObject& target, const engine::Vector3& offset, float delay,
                                     float scale);
    TutorialHand* PlayTapHandInWorld(const engine::Vector3& position, float delay, float scale, bool showInfo);

    TutorialHand* PlayDragHandInWorld(const engine::Vector3& from, const engine::Vector3& to, float delay, float scale);
    TutorialHand* PlayDragHandInWorld(engine::SceneObject& from, engine::SceneObject& to, float delay, float scale) {
        return PlayDragHandInWorld(from, {0, 0, 0}, to, {0, 0, 0}, delay, scale);
    }
    TutorialHand* PlayDragHandInWorld(engine::SceneObject& from, const engine::Vector3& fromOffset,
                                      engine::SceneObject& to, const engine::Vector3& toOffset, float delay,
                                      float scale);

    // --- Taking them away, at once or softly

    void CleanupAllHands(bool instant);
    void CleanupWorldHands(bool instant);
    void CleanupUIHands(bool instant);
    void CleanupHand(TutorialHand* hand, bool instant);

    // The newest one that points at something now; none when none does.
    TutorialHand* PointingHand() const;

    // A paw presses what it points at.
    void OnPress(TutorialHand& hand);

    void OnCreated() override;
    void OnAfterFrame() override;

protected:
    std::string worldHand = "hands/Hand", uiHand = "hands/Hand";
    engine::Ref<HandLight> light;
    BOOST_DESCRIBE_CLASS(PawManager, (), (), (worldHand, uiHand, light), ())

private:
    using Hands = std::vector<engine::Ref<TutorialHand>>;

    TutorialHand& Make(const std::string& hand, Hands& among);
    // Shows those that have something to point at, and forgets the others.
    static void LookAfter(Hands& hands);
    static void Cleanup(const Hands& hands, bool instant);
    static void Remove(TutorialHand& hand, bool instant);

    Hands activeHandsUI, activeHandsWorld;
};

}  // namespace game
