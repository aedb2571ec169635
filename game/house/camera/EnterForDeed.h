#pragma once
// Into a room that the player needs for something: a treat, a hat, a wish, or the cat in his hand. After the
// introduction it opens also while a story waits for his visit to another one, which goes on waiting.

#include "game/app/util/StoryQuestions.h"
#include "game/house/camera/MasterCamera.h"

namespace game {

inline void EnterForDeed(RoomManager* room, bool instant = false) {
    MasterCamera* camera = MasterCamera::Instance();
    if (!camera) return;
    if (storyQuestions->isFreePlayMomentOrCompletedFTU()) camera->SetForceRoomSelection("");
    camera->EnterRoomCam(room, instant);
}

}  // namespace game
