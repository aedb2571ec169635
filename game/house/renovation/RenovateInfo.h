#pragma once
// Stands over a room that is not part of the house yet: says from which level on it may be renovated, calls the player
// to do so, or shows how long the work still takes. When the time is over, it ends the renovation.

#include "engine/content/ComponentTypes.h"
#include "game/ui/widgets/TapHand.h"

namespace engine {
class Label;
class Slider;
}  // namespace engine

namespace game {

class RoomManager;
class RuredButton;

class RenovateInfo : public engine::Component {
public:
    enum class RenovateStatus { Locked, Unlocked, Renovating, Ready, None };
    BOOST_DESCRIBE_NESTED_ENUM(RenovateStatus, Locked, Unlocked, Renovating, Ready, None)

    void Configure(RoomManager& room, RenovateStatus status);
    RenovateStatus CurrentStatus() const { return currentStatus; }

    // Says for a moment which level opens the room.
    void ShowLocked();
    engine::Task ShowLockedIE(float time);

    // Pays gems, and the room is renovated at once.
    void Rush();

    // Draw attention to the button for that, or to the call to renovate, with the introduction's hand.
    void PulseRush(bool pulse);
    void PulseMainImage(bool pulse);
    // Whether that hand calls the player to renovate the room.
    bool CallsPlayer() const { return shownHand && pointedAt == unlockedImage; }

    engine::SceneObject* UnlockedImage() const { return unlockedImage.Get(); }
    engine::SceneObject* ConstructionTimer() const { return constructionTimer.Get(); }

    void OnFrame() override;
    // The hand comes back when the player has chosen a room for something else meanwhile.
    void OnEnabled() override;
    void OnDisabled() override;

protected:
    engine::Ref<engine::Label> lockedInfo;
    engine::Ref<engine::SceneObject> unlockedImage, constructionTimer;
    engine::Ref<engine::Label> roomName, progressTime, gemCostText;
    engine::Ref<engine::Slider> progressSlider;
    engine::Ref<RuredButton> rushButton;
    BOOST_DESCRIBE_CLASS(RenovateInfo, (), (Rush),
                         (lockedInfo, unlockedImage, constructionTimer, roomName, progressTime, gemCostText,
                          progressSlider, rushButton),
                         (currentStatus))

private:
    void Finish();
    void ShowRushPrice(int gems);
    void PointAt(engine::SceneObject* part);

    RenovateStatus currentStatus = RenovateStatus::None;
    engine::Ref<RoomManager> currentRoom;
    bool pulse = false;
    TapHand hand;
    engine::Ref<engine::SceneObject> pointedAt, shownHand;
};

}  // namespace game
