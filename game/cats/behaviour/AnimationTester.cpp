/*
 * Puts a cat on one piece of furniture at a time and plays the chosen animation on both. Turn and
 * CreateItem change the piece, Play changes the animation, and both end in RepeatButtonPressed,
 * which starts Animate afresh. Without a piece or a cat's animator, Animate does nothing.
 */
#include "game/cats/behaviour/AnimationTester.h"

#include "engine/content/ComponentTypes.h"
#include "engine/core/Log.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/house/furniture/RoomFurnitureLoader.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(AnimationTester)

void AnimationTester::Turn(int by) {
    const int count = static_cast<int>(furniture.size());
    // The count is added because the remainder of a negative number is negative in C++: with 4
    // pieces, going back from 0 gives (0 - 1 + 4) % 4 = 3.
    if (count > 0) currentItemIndex = (currentItemIndex + by + count) % count;
    CreateItem();
}

void AnimationTester::Play(AnimTypes type) {
    currentAnimType = type;
    RepeatButtonPressed();
}

void AnimationTester::CreateItem() {
    if (currentItem) currentItem->Object().Destroy();
    currentItem = nullptr;
    ShopFurnitureItem* entry =
        furniture.empty()
            ? nullptr
            : RoomFurnitureLoader::GetFurnitureDataItemForId(furniture[static_cast<size_t>(currentItemIndex)]);
    if (!entry) return;
    currentItem = &RoomFurnitureLoader::CreateFurnitureItem(*entry, &Object(), Vector3(0), 0);
    currentItem->SetRenderersActive(true);
    RepeatButtonPressed();
}

void AnimationTester::RepeatButtonPressed() {
    // An earlier Animate may still be waiting. Pressed again after 0.3 seconds, it would set the
    // speed back to 1 only 0.2 seconds into the new pause.
    StopAllTasks();
    StartTask(Animate());
}

Task AnimationTester::Animate() {
    if (!currentItem || !ruredAnimator) co_return;
    LetCatUse(*currentItem);
    // Time to see where the cat stands.
    ruredAnimator->SetSpeed(0);
    co_await GameSeconds(0.5f);
    ruredAnimator->SetSpeed(1);
}

void AnimationTester::LetCatUse(FurnitureItem& item) {
    SceneObject& cat = ruredAnimator->Object();
    cat.SetPosition(item.AnimationOffsetAnchor().position);
    cat.SetRotation(item.AnimationOffsetAnchor().rotation);
    const auto play = [&](const char* itemTrigger) {
        item.TriggerAudio(currentAnimType == AnimTypes::Drop);
        auto* animator = item.Object().GetInChildren<Animator>();
        // A piece without an animator, or without this trigger, stays still while the cat plays
        // its part.
        if (animator && animator->HasParameter(itemTrigger, Animator::ParameterType::Trigger))
            animator->SetTrigger(itemTrigger);
    };
    switch (currentAnimType) {
        case AnimTypes::WalkUp:
            ruredAnimator->SetTrigger(item.WalkUpTrigger());
            return play("WalkUp");
        case AnimTypes::Drop:
            ruredAnimator->SetTrigger("PickedUp");
            ruredAnimator->SetTrigger(item.DropTrigger());
            play("Drop");
            return Log::Info("DropTrigger: " + item.DropTrigger());
        case AnimTypes::Sleep:
            // Sleeping is the cat's part alone: the piece gets neither sound nor trigger.
            return ruredAnimator->SetTrigger(item.SleepingTrigger());
    }
}

}  // namespace game
