/*
 * Turns the beginning and end of animator states into calls on the cat, and plays the sounds that
 * belong to them. DeedHook notes on entering which deed the cat is at, and calls OnEnd on leaving
 * only if it is still the same one. The classes derived from it pass that end on to the part of
 * the cat that waits for it. Hooks find their cat through the animator's parents, and do without
 * one where there is none.
 */
#include "game/cats/behaviour/CatHooks.h"

#include "engine/core/Random.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/util/StoryCue.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/furniture/FurnitureAudioHelper.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

using engine::Animator;
using engine::Random;
using engine::SoundLibrary;

namespace {

// The cat that the animator moves; none for a mere model, as in a portrait.
RuredController* CatOf(const Animator& animator) {
    return animator.Object().GetInParents<RuredController>(true);
}

void DrawNumber(Animator& animator, const char* parameter, int highest) {
    animator.SetInt(parameter, Random::Between(0, highest));
}

// A sound by its own name, from where the cat is. None for an empty name.
engine::SoundSource* PlayClip(const std::string& name, const Animator& animator) {
    if (name.empty()) return nullptr;
    CVAudioManager::Init();  // it has the sounds
    return CVAudioManager::Play3D(SoundLibrary::Current().FindClip(name), animator.Object().Position(), {},
                                  FurnitureAudioHelper::soundBank);
}

}  // namespace

void DeedHook::OnEnter(Animator& animator) {
    const RuredController* cat = CatOf(animator);
    // 0 means that there is no cat or that its last move hasn't begun. Leaving then ends nothing.
    deed = cat ? cat->Body().CurrentDeed() : 0;
}

void DeedHook::OnLeave(Animator& animator) {
    RuredController* cat = CatOf(animator);
    // If the state began with deed 5 and the cat is then told to walk, CurrentDeed gives 0 and
    // later 6. Neither is 5, so OnEnd isn't called.
    if (cat && deed > 0 && cat->Body().CurrentDeed() == deed) OnEnd(*cat);
}

void RuredIdleAnimBehaviour::OnLeave(Animator& animator) {
    const RuredController* cat = CatOf(animator);
    // A cat that is being carried hasn't finished idling. The trigger goes straight to the
    // animator, so it doesn't count as a new deed.
    if (cat && cat->CurrentAction() == RuredController::CurrentActions::Dragging)
        return animator.SetTrigger("PickedUp");
    DeedHook::OnLeave(animator);
}

void RuredIdleAnimBehaviour::OnEnd(RuredController& cat) {
    cat.IdleAnimComplete();
}

void RuredFurnitureAnimBehaviour::OnEnd(RuredController& cat) {
    // The action may have ended already by another way, as when a celebration interrupts the play,
    // and must not be completed twice.
    if (cat.CurrentAction() == RuredController::CurrentActions::RunningPropAnim) cat.Play().PropAnimComplete(true);
}

void RuredFurnitureAudioTrigger::OnEnter(Animator& animator) {
    const RuredController* cat = CatOf(animator);
    if (!cat) return;
    CVLog::Log("Playing audio clip: " + audioClipName, "yellow");
    const FurnitureItem* item = cat->CurrentProp();
    // Without a piece in use there is no place for the sound, so nothing new plays.
    if (item) sound = CVAudioManager::Play3D(audioClipName, audioBankName, item->Object().Position());
}

void RuredFurnitureAudioTrigger::OnLeave(Animator&) {
    constexpr float secondsToFade = 0.6f;
    sound.FadeOut(secondsToFade);
}

void RuredTreatAnimBehaviour::OnEnter(Animator& animator) {
    RuredController* cat = CatOf(animator);
    if (!cat) return;
    cat->Treat().TasteTreat();
    bites = PlayClip(bitesClip, animator);
}

void RuredTreatExitAnimBehaviour::OnEnter(Animator& animator) {
    // This is heard for a mere model too, while the bites above need a cat.
    eating = PlayClip(treatEatingClip, animator);
    if (RuredController* cat = CatOf(animator)) cat->Treat().HideTreat();
    DrawNumber(animator, "TreatExitRandom", 4);
}

void RuredTreatExitAnimBehaviour::OnLeave(Animator& animator) {
    DrawNumber(animator, "TreatExitRandom", 4);
}

void RuredTreatCompleteBehaviour::OnEnd(RuredController& cat) {
    cat.TreatAnimComplete(true);
}

void RuredCelebrateAnimBehaviour::OnLeave(Animator& animator) {
    // The cat completes its celebration before the cue is given. The cue also comes when the
    // celebration was cut short.
    DeedHook::OnLeave(animator);
    GiveStoryCue("MI6_LevelUp");
}

void RuredCelebrateAnimBehaviour::OnEnd(RuredController& cat) {
    cat.Celebration().CelebrateAnimCompleted();
}

void RuredAdoptionIntroAnimBehaviour::OnEnter(Animator& animator) {
    // The numbers start at 0, so the highest of five is 4.
    DrawNumber(animator, "AdoptionIntro_Intro", TotalIntroductions - 1);
}

void RuredAdoptionIntroCompleteAnimBehaviour::OnEnd(RuredController& cat) {
    cat.Introduction().AdoptionIntroComplete();
}

// DeedHook isn't registered, since its OnEnd is pure and no object of it can be made.
REGISTER_STATE_HOOK(RuredIdleAnimBehaviour)
REGISTER_STATE_HOOK(RuredFurnitureAnimBehaviour)
REGISTER_STATE_HOOK(RuredFurnitureAudioTrigger)
REGISTER_STATE_HOOK(RuredTreatAnimBehaviour)
REGISTER_STATE_HOOK(RuredTreatExitAnimBehaviour)
REGISTER_STATE_HOOK(RuredTreatCompleteBehaviour)
REGISTER_STATE_HOOK(RuredCelebrateAnimBehaviour)
REGISTER_STATE_HOOK(RuredAdoptionIntroAnimBehaviour)
REGISTER_STATE_HOOK(RuredAdoptionIntroCompleteAnimBehaviour)

}  // namespace game
