/*
 * Puts a new cat on the spot of its introduction, plays that, and lets the cat walk ahead when the
 * animator's hook reports the end.
 */
#include "game/cats/behaviour/CatIntroduction.h"

#include "game/cats/behaviour/CatScenes.h"
#include "game/cats/behaviour/RuredController.h"

namespace game {

CatIntroduction::CatIntroduction(RuredController& cat)
    : OwnScene(cat, CurrentActions::WalkToAdoptionIntro, CurrentActions::AdoptionIntro) {}

void CatIntroduction::MoveToAdoptionIntro(RuredAdoptionIntro* intro, bool instant) {
    if (intro) GoTo(*intro, instant);
}

void CatIntroduction::Perform() {
    // PutAt also clears an unfinished jump or way down, which would otherwise go on from here.
    cat.Body().PutAt(waiting->Object().Position());
    cat.Object().SetRotation(waiting->EntryPoint().Rotation());
    // Perform stops the cat's running task, so nothing moves it off the spot.
    cat.Body().Perform("AdoptionIntro_Start");
}

void CatIntroduction::AdoptionIntroComplete() {
    // Picked up in the middle of it, the cat returns and begins again.
    if (cat.CurrentAction() != CurrentActions::AdoptionIntro) return;
    Clear();
    cat.WalkAhead();
}

}  // namespace game
