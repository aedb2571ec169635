#pragma once
// An old suitcase that somebody left in a room. It shakes until the player opens it, and a keepsake comes to light.

#include "engine/animation/Tween.h"
#include "engine/content/ComponentTypes.h"

namespace engine {
class Animator;
class BoxCollider;
}  // namespace engine

namespace game {

class CollectableItem;
class ManagedImage;
class RoomManager;

class Suitcase : public engine::Component {
public:
    // What lies in it. The open one shows it.
    void Configure(RoomManager& room, const CollectableItem* keepsake);

    bool IsOpen() const { return isOpen; }
    // Opens it, if the player is in its room. A moment later the keepsake counts as found, and tells its story.
    void SuitcaseTapped();
    // It has felt the finger, but the story keeps it shut for now.
    void StayShut();

    bool Shake() const { return shake; }
    void SetShake(bool to);
    // It stands still while nobody looks at its room.
    void SetWatched(bool to);

    // The player looks at a cat behind it.
    void SetTransparent(bool to);
    bool IsTransparent() const { return isTransparent; }

    // The place that it takes up.
    engine::BoxCollider* FurnitureBoxCollider() const { return furnitureBoxCollider.Get(); }

    void OnFirstFrame() override { SetShake(true); }
    void OnFrame() override;

protected:
    bool isOpen = false;
    engine::Ref<ManagedImage> keepsakeImage;
    engine::Ref<engine::Animator> animator;
    engine::Ref<engine::BoxCollider> furnitureBoxCollider;
    BOOST_DESCRIBE_CLASS(Suitcase, (), (SuitcaseTapped), (isOpen, keepsakeImage, animator, furnitureBoxCollider),
                         (shake))

private:
    static engine::Task Open(engine::Ref<RoomManager> room, const CollectableItem* keepsake);

    engine::Ref<RoomManager> room;
    const CollectableItem* keepsake = nullptr;
    void UpdateAnimator();
    void SetOpacity(float to);

    bool shake = false, isWatched = true, isLocked = false, isTransparent = false;
    float opacity = 1;
    engine::Tween fade;
};

}  // namespace game
