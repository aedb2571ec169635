/*
 * Takes a cat through eating a treat. MoveToTreat hands the treat to OwnScene, and Perform starts
 * the task that brings the cat into place. TasteTreat, HideTreat and End then follow in that
 * order, and End clears the scene and sends the cat on.
 */
#include "game/cats/behaviour/CatTreat.h"

#include "engine/animation/Animator.h"
#include "engine/content/Templates.h"
#include "engine/core/Random.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/util/Names.h"
#include "game/app/util/StoryCue.h"
#include "game/cats/behaviour/CatScenes.h"
#include "game/cats/behaviour/CatSounds.h"
#include "game/cats/behaviour/RuredController.h"

namespace game {

using namespace engine;

CatTreat::CatTreat(RuredController& cat)
    : OwnScene(cat, CurrentActions::WalkingToTreat, CurrentActions::RunningTreatAnim, "cat/TreatBlocker") {}

void CatTreat::MoveToTreat(RuredTreat* treat, bool instant) {
    if (treat) GoTo(*treat, instant);
}

RuredTreat* CatTreat::GetTreat() const {
    // The cast relies on waiting holding nothing but a RuredTreat, which is what MoveToTreat
    // passes on.
    return static_cast<RuredTreat*>(waiting.Get());
}

void CatTreat::Perform() {
    if (Animator* animator = cat.Animator()) animator->SetInt("TreatEntryRandom", Random::Between(0, 4));
    cat.Body().SetAbout(Begin());
}

Task CatTreat::Begin() {
    // The entry point gives just the direction; the place is that of the treat itself.
    const float yaw = ToEuler(waiting->EntryPoint().Rotation()).y;
    co_await cat.Body().TakePlace(waiting->Object().Position(), yaw, "TreatBeforeDrop");
    // Runs only once TakePlace has finished, so a cat that is interrupted before that hasn't been
    // given its treat.
    cat.TreatGiven();
}

void CatTreat::TasteTreat() {
    if (RuredTreat* treat = GetTreat()) treat->BeginEating();
}

void CatTreat::HideTreat() {
    // Inactive, not destroyed, because End still needs its exit point.
    if (waiting) waiting->Object().SetActive(false);
    ShowAura();
    ShowHearts();
}

void CatTreat::End() {
    MeowInHouse(cat);
    // The exit point has to be read before Clear ends the scene.
    if (waiting) cat.Body().PutAt(waiting->ExitPoint().Position());
    if (hearts) hearts->Destroy();
    cat.Blocker().Remove();
    (*RuredController::onTreatAnimationComplete)(cat);
    Clear();
    CVAudioManager::Play("Treat Bonus", Utils::SoundLibraries::Sounds);
    cat.WalkAhead();
    GiveStoryCue("FinishTreat");
}

void CatTreat::ShowAura() {
    // An aura that is already there is kept, so repeated calls don't pile them up.
    if (!aura && !cat.auraParticles.empty()) aura = &Templates::Make(cat.auraParticles, &cat.Object());
}

void CatTreat::HideAura() {
    if (aura) aura->Destroy();
}

void CatTreat::ShowHearts() {
    if (!cat.heartParticles.empty()) hearts = &Templates::Make(cat.heartParticles, &cat.Object());
}

}  // namespace game
