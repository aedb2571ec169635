// What a cat does on furniture, in the player's hand, and in the scenes that are its own.

#include "engine/animation/Animator.h"
#include "engine/content/Templates.h"
#include "engine/core/Random.h"
#include "engine/navigation/NavAgent.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/util/Names.h"
#include "game/app/util/StoryCue.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/cats/behaviour/AdoptionState.h"
#include "game/cats/behaviour/CatScenes.h"
#include "game/cats/behaviour/CatSounds.h"
#include "game/cats/behaviour/CatSpace.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/furniture/FurnitureBlocker.h"
#include "game/house/furniture/FurnitureItem.h"

namespace game {

using namespace engine;

using PropInteractionTypes = FurnitureItem::PropInteractionTypes;

namespace {

bool HouseIsAdopting() {
    HouseController* house = HouseController::Instance();
    return house && house->StateMachine().IsState<AdoptionState>();
}

// Makes what a cat's scene stands on, at the cat's feet and turned like it.
template <class Scene>
Scene* MakeScene(const char* sceneTemplate, const RuredController& cat) {
    // Height comes from the room's ground and only the yaw from the cat, so a scene for a cat on a
    // shelf still stands level on the floor. Without a room it keeps the cat's height.
    SceneObject& made = Templates::Make(sceneTemplate);
    Vector3 place = cat.Object().Position();
    if (const RoomManager* room = cat.Room()) place.y = room->GroundHeight(true);
    made.SetPosition(place);
    made.SetRotation(FromEuler({0, ToEuler(cat.Object().Rotation()).y, 0}));
    return made.Get<Scene>();
}

// What waited for the cat until now would wait for ever.
template <class Scene>
void PutInPlaceOf(Ref<Scene>& waiting, Scene* scene) {
    // The same scene may be handed in again, as when a cat goes back to it, and must then survive.
    if (waiting && !(waiting == scene)) waiting->Object().Destroy();
    waiting = scene;
}

}  // namespace

// --- Furniture

void RuredController::PlayOn(FurnitureItem& item, const std::string& trigger) {
    // An empty trigger never counts as sleep, even if the furniture's sleeping trigger is empty
    // too.
    now.sleeping = !trigger.empty() && trigger == item.SleepingTrigger();
    Object().SetPosition(item.AnimationOffsetAnchor().position);
    body.Settle();
    body.FindWayDown(item);
    // Whoever rests there makes room.
    for (RuredController* other : CatSpace(*this).OthersAt(item.AnimationOffsetAnchor().position))
        if (!other->NonFurnitureInteractions() && !other->currentProp) other->MoveToRandomDestination();
    if (!animator) return;
    // Set before the trigger, so that the animator already has the cycle when it picks a clip.
    animator->SetInt("PropCycle", item.CurrentPropCycle());
    // A way of playing that no cat knows must not freeze this one.
    const bool known = animator->HasParameter(trigger, engine::Animator::ParameterType::Trigger);
    body.Perform(known ? trigger : "Furniture");
}

// The action is RunningPropAnim from the climb on, but the furniture hears that the play began
// only in BeginPropAnim(), once the cat is up and turned.
void RuredController::RunPropAnim() {
    if (!currentProp) return GiveUp();
    Begin(CurrentActions::RunningPropAnim);
    body.DisableNavigation();
    body.SetAbout(GetOntoProp());
}

Task RuredController::GetOntoProp() {
    body.FindWayDown(*currentProp);
    co_await body.MoveOver(currentProp->AnimationOffsetAnchor().position);
    if (currentProp) co_await body.Turn(currentProp->EntryPosition().Yaw());
    // If the furniture went away during the move or the turn, there is nothing left to play on,
    // and the cat gives up instead.
    currentProp ? BeginPropAnim() : GiveUp();
}

// Needs `currentProp`; both callers make sure of it. The rotation is set in full here, as the turn
// before it only dealt with the yaw.
void RuredController::BeginPropAnim() {
    Begin(CurrentActions::RunningPropAnim);
    Object().SetRotation(currentProp->EntryPosition().rotation);
    currentProp->TriggerAudio(false);
    currentProp->InteractionBegan(this, PropInteractionTypes::WalkUp);
    PlayOn(*currentProp, currentProp->WalkUpTrigger());
}

// Skips the walk and the climb, but still passes through WalkingToProp and tells the furniture
// that the cat is coming, as a real walk would. PlayOn() then puts the cat straight onto its
// place.
void RuredController::InstantFurnitureInteraction(FurnitureItem* item) {
    if (!item) return;
    Begin(CurrentActions::WalkingToProp);
    SetProp(item);
    item->RuredWalkingToProp(this);
    body.DisableNavigation();
    BeginPropAnim();
}

void RuredController::SleepOnProp(FurnitureItem* item) {
    if (!item) return;
    Begin(CurrentActions::RunningPropAnim);
    SetProp(item);
    item->InteractionBegan(this, PropInteractionTypes::Sleep);
    body.DisableNavigation();
    Object().SetRotation(item->EntryPosition().rotation);
    // Playing the furniture's own sleeping trigger is what makes PlayOn() set `now.sleeping`.
    PlayOn(*item, item->SleepingTrigger());
}

void RuredController::PropAnimComplete(bool allowReward) {
    // A late end of the clip must not disturb a cat that is already in the hand or in a scene.
    if (NonFurnitureInteractions()) return;
    if (currentProp) {
        furnitureOnCoolDown = true;
        currentProp->InteractionComplete(this);
        // Callers that cut the play short pass false, so only play that ran to its end earns
        // something, and nothing is earned during an adoption.
        if (allowReward && !HouseIsAdopting()) earnings.FurnitureInteraction();
        MeowInHouse(*this);
        DelayIdleSleep();
        currentProp = nullptr;
    }
    WalkAhead();
    if (allowReward) GiveStoryCue("RuredUseFurniture");
}

void RuredController::LoseProp() {
    // Worked out first, because PropAnimComplete() lets go of the furniture and sends the cat off,
    // after which the action no longer tells that it was playing.
    body.SetFalling(body.HasToGetDown() && now.action == CurrentActions::RunningPropAnim);
    PropAnimComplete(false);
}

// --- In the player's hand

void RuredController::PickUp() {
    // Tells the furniture directly instead of going through PropAnimComplete(), which would start
    // the rest between plays and walk the cat away while the player holds it. It comes before
    // Begin(), which lets go of the furniture.
    if (currentProp) currentProp->InteractionComplete(this);
    popups.HideCatMenu();
    body.DisableNavigation();
    Begin(CurrentActions::Dragging);
    body.Perform("PickedUp");
    body.Settle();
    MeowInHouse(*this);
}

void RuredController::DropProp(FurnitureItem* item) {
    // What waits for the cat goes first: GoToWhatWaits() has then already sent it there, and the
    // furniture under the player's hand is left unused.
    if (GoToWhatWaits() || !item) return;
    Begin(CurrentActions::RunningPropAnim);
    SetProp(item);
    item->InteractionBegan(this, PropInteractionTypes::Drop);
    Object().SetRotation(item->AnimationOffsetAnchor().rotation);
    PlayOn(*item, item->DropTrigger());
    item->TriggerAudio(true);
    GiveStoryCue("RuredDropOnFurniture");
    // Set after Begin() has started the new action, and before the event, so that listeners can
    // already ask for it.
    now.causedByPlayerDrop = true;
    (*onFurnitureInteractionStarted)(*this, item);
}

void RuredController::DropGroundBegin() {
    body.Perform("Dropped");
    CVAudioManager::Play3D("Paws", "FurnitureSounds", Object().Position());
}

void RuredController::DropGroundComplete() {
    if (GoToWhatWaits()) return;
    // Makes the landing place count as its place from now on, before the next action is chosen
    // from there.
    SetPosition(Object().Position());
    const Vector3 turn = ToEuler(Object().LocalRotation());
    // Takes out the pitch that it may have had in the hand; yaw and roll stay.
    Object().SetLocalRotation(FromEuler({0, turn.y, turn.z}));
    ChooseAction();
}

// --- Scenes of its own

void RuredController::GoTo(CurrentActions walk, const SceneObject& place, bool instant) {
    // Has to come before Begin(), while the action still shows that it plays. This ends the play
    // without reward and lets the cat walk ahead; Begin() then replaces that walk with the one to
    // the scene.
    if (now.action == CurrentActions::RunningPropAnim) PropAnimComplete(false);
    Begin(walk, place.Position());
    // An instant move does at once what the end of a walk would do: the cat is put there and
    // Arrive() takes over. Otherwise navigation leads it there.
    if (instant) {
        body.DisableNavigation();
        body.PutAt(place.Position());
        return Arrive();
    }
    body.EnableNavigation();
    SetRuredDestination(place.Position());
}

// --- A treat

void RuredController::MoveToTreat(RuredTreat* treat, bool instant) {
    if (!treat) return;
    // `treatGO` must be set before PlaceBlocker(), which chooses the treat's blocker by it; the
    // action becomes WalkingToTreat only in GoTo().
    PutInPlaceOf(treatGO, treat);
    PlaceBlocker(treat->Object());
    GoTo(CurrentActions::WalkingToTreat, treat->EntryPoint(), instant);
}

void RuredController::RunTreatAnim() {
    if (!treatGO) return GiveUp();
    Begin(CurrentActions::RunningTreatAnim, treatGO->Object().Position());
    body.DisableNavigation();
    // Chosen before the routine starts, so that the number is there when TakePlace() sets off the
    // clip.
    if (animator) animator->SetInt("TreatEntryRandom", Random::Between(0, 4));
    body.SetAbout(BeginTreat());
}

Task RuredController::BeginTreat() {
    // Needs `treatGO`, which RunTreatAnim() has checked. The treat counts as given only when the
    // cat has reached its place and turned, so a cat taken away on the last steps hasn't had it
    // yet.
    co_await body.TakePlace(treatGO->Object().Position(), ToEuler(treatGO->EntryPoint().Rotation()).y,
                            "TreatBeforeDrop");
    TreatGiven();
}

void RuredController::TreatGiven() {
    (*onTreatGiven)(*this);
}

void RuredController::TasteTreat() {
    if (treatGO) treatGO->BeginEating();
}

void RuredController::HideTreat() {
    // Hidden, not destroyed: TreatAnimComplete() still needs its exit point and destroys it
    // afterwards.
    if (treatGO) treatGO->Object().SetActive(false);
    ShowAura();
    ShowHearts();
}

void RuredController::ShowAura() {
    // One aura at a time: while there is one, further calls change nothing. It is made as a child
    // of the cat and so moves with it.
    if (!aura && !auraParticles.empty()) aura = &Templates::Make(auraParticles, &Object());
}

void RuredController::ShowHearts() {
    if (!heartParticles.empty()) hearts = &Templates::Make(heartParticles, &Object());
}

void RuredController::TreatAnimComplete(bool) {
    MeowInHouse(*this);
    // The exit point belongs to the treat, so the cat is put there before the treat is destroyed.
    // The event also comes before that, while listeners can still find the treat.
    if (treatGO) body.PutAt(treatGO->ExitPoint().Position());
    if (hearts) hearts->Destroy();
    RemoveBlocker();
    (*onTreatAnimationComplete)(*this);
    if (treatGO) treatGO->Object().Destroy();
    treatGO = nullptr;
    CVAudioManager::Play("Treat Bonus", Utils::SoundLibraries::Sounds);
    WalkAhead();
    GiveStoryCue("FinishTreat");
}

// --- A new level

void RuredController::StartCelebration(SceneObject* catObject, bool forceRotation) {
    RuredController* cat = catObject ? catObject->Get<RuredController>() : nullptr;
    if (!cat) return;
    // From a sofa it jumps down first.
    if (cat->now.action == CurrentActions::RunningPropAnim) cat->PropAnimComplete(false);
    // Ending the play doesn't bring the cat down, so this still tells whether it is up. If it is,
    // the scene goes where it will land, and it makes its own way there; on the floor it begins at
    // once.
    const bool onFurniture = cat->body.HasToGetDown();
    const Vector3 place = cat->body.Floor();
    if (forceRotation) catObject->SetRotation(Quaternion(1, 0, 0, 0));
    if (!onFurniture) cat->ForceIdle(0);
    RuredCelebration* celebration = MakeScene<RuredCelebration>("cat/Celebration", *cat);
    // MakeScene() used the cat's own position, which may be up on a sofa. Only x and z are
    // replaced; the ground height stays.
    celebration->Object().SetPosition({place.x, celebration->Object().Position().y, place.z});
    if (const MasterCamera* camera = MasterCamera::Instance(); camera && camera->MainCam())
        celebration->Object().SetRotation(FromEuler({0, YawAlong(camera->MainCam()->Object().Position() - place), 0}));
    cat->MoveToCelebrate(celebration, !onFurniture);
}

void RuredController::MoveToCelebrate(RuredCelebration* celebration, bool instant) {
    if (!celebration) return;
    PutInPlaceOf(celebrateGO, celebration);
    PlaceBlocker(celebration->Object());
    GoTo(CurrentActions::WalkToCelebate, celebration->Object(), instant);
}

void RuredController::RunCelebrateAnim() {
    if (!celebrateGO) return GiveUp();
    Begin(CurrentActions::Celebrate, celebrateGO->Object().Position());
    body.DisableNavigation();
    if (animator) animator->SetInt("Celebrate_LevelUp_RandomAnimation", Random::Between(1, 7));
    const SceneObject& place = celebrateGO->Object();
    body.SetAbout(body.TakePlace(place.Position(), ToEuler(place.Rotation()).y, "Celebrate_LevelUp"));
    // Told at once, while the cat may still be taking its place, unlike a treat, which is
    // announced only after that.
    CelebrationStarted();
}

void RuredController::CelebrationStarted() {
    (*onCelebrateStarted)(*this);
}

void RuredController::CelebrateAnimCompleted() {
    // Picked up in the middle of it, the cat returns and begins again.
    if (now.action != CurrentActions::Celebrate) return;
    MeowInHouse(*this);
    if (celebrateGO) body.PutAt(celebrateGO->Object().Position());
    RemoveBlocker();
    (*onCelebrateAnimationComplete)(*this);
    // Destroyed only after the event, so that listeners still find the scene.
    if (celebrateGO) celebrateGO->Object().Destroy();
    celebrateGO = nullptr;
    WalkAhead();
}

// --- Its introduction

void RuredController::MoveToAdoptionIntro(RuredAdoptionIntro* intro, bool instant) {
    if (!intro) return;
    PutInPlaceOf(adoptionIntroGO, intro);
    GoTo(CurrentActions::WalkToAdoptionIntro, intro->EntryPoint(), instant);
}

void RuredController::RunAdoptionIntroAnim() {
    if (!adoptionIntroGO) return GiveUp();
    Begin(CurrentActions::AdoptionIntro, adoptionIntroGO->Object().Position());
    body.DisableNavigation();
    // Set down and turned at once, without a routine: here the cat neither walks the last steps
    // nor turns by and by.
    body.PutAt(adoptionIntroGO->Object().Position());
    Object().SetRotation(adoptionIntroGO->EntryPoint().Rotation());
    body.Perform("AdoptionIntro_Start");
}

void RuredController::AdoptionIntroComplete() {
    // Picked up in the middle of it, the cat returns and begins again.
    if (now.action != CurrentActions::AdoptionIntro) return;
    if (adoptionIntroGO) adoptionIntroGO->Object().Destroy();
    adoptionIntroGO = nullptr;
    WalkAhead();
}

// --- Furniture in the place of a scene

void RuredController::MoveScene(const Vector3& way) {
    // All parts move by the same way, so they keep their places relative to each other. The
    // blocker is an object of its own and has to be moved too.
    for (SceneObject* moved : {treatGO ? &treatGO->Object() : nullptr, celebrateGO ? &celebrateGO->Object() : nullptr,
                               blocker.Get(), &Object()})
        if (moved) moved->SetPosition(moved->Position() + way);
    // The goal moves along, or TakenPlaces() would go on reporting the old place. A routine still
    // on its way was given its target when it started, which is why the scene is then begun anew.
    if (now.goal) *now.goal += way;
    // It was only about to begin.
    if (body.IsAboutTo()) now.action == CurrentActions::Celebrate ? RunCelebrateAnim() : RunTreatAnim();
}

void RuredController::PlaceBlocker(const SceneObject& at) {
    // A cat has one blocker at most; without this, the one before would stay in the room with
    // nobody left to remove it.
    RemoveBlocker();
    const bool treat = now.action == CurrentActions::WalkingToTreat || treatGO;
    SceneObject& made =
        Templates::Make(treat ? "cat/TreatBlocker" : "cat/CelebrationBlocker", room ? &room->Object() : nullptr);
    made.SetPosition(at.Position());
    made.Get<FurnitureBlocker>()->CatId = CatId();
    blocker = &made;
}

void RuredController::RemoveBlocker() {
    if (blocker) blocker->Destroy();
    blocker = nullptr;
}

}  // namespace game
