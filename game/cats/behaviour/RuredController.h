#pragma once
// A cat in the house. By itself it wanders, rests, sleeps and plays on furniture, and earns the player coins and XP by
// that. A treat, a celebration or its introduction comes before all else, and so does the player's hand.
//
// What it does and where it is going for that is one value, `now`. All that it takes up goes through Begin(), which ends
// what it did before. Its walk ends where it was sent, its animations tell their end by hooks (see CatHooks.h), and then
// it chooses anew.
//
// While nobody looks into its room, it stands still in the middle of whatever it does, and goes on once it is seen
// again. Only what runs out by the clock goes on: treats, visits, the rest between two plays.

#include <memory>
#include <optional>

#include "engine/content/ComponentTypes.h"
#include "engine/core/Event.h"
#include "engine/core/Interval.h"
#include "engine/core/PerRun.h"
#include "game/cats/behaviour/CatBody.h"
#include "game/cats/behaviour/CatPopups.h"
#include "game/cats/behaviour/CoveredFloor.h"
#include "game/cats/behaviour/PlayEarnings.h"

namespace engine {
class Animator;
class NavAgent;
}  // namespace engine

namespace game {

class CameraNode;
class CustomRuredAttributes;
class FurnitureItem;
class RoomManager;
class RuredAdoptionIntro;
class RuredCelebration;
class RuredTreat;

class RuredController : public engine::Component {
public:
    enum class CurrentActions {
        Idle,
        WalkingToRandom,
        WalkingToProp,
        RunningPropAnim,
        Dragging,
        WalkingToTreat,
        RunningTreatAnim,
        WalkToCelebate,
        Celebrate,
        AdoptionIntro,
        WalkToAdoptionIntro
    };
    BOOST_DESCRIBE_NESTED_ENUM(CurrentActions, Idle, WalkingToRandom, WalkingToProp, RunningPropAnim, Dragging,
                               WalkingToTreat, RunningTreatAnim, WalkToCelebate, Celebrate, AdoptionIntro,
                               WalkToAdoptionIntro)

    // --- Who it is

    // Its record, shared with the collection; none before it was given one.
    CustomRuredAttributes* Attributes() const { return attributes.get(); }
    const std::shared_ptr<CustomRuredAttributes>& Record() const { return attributes; }
    void SetAttributes(std::shared_ptr<CustomRuredAttributes> record);
    bool isHeroCat = false;   // one of the story's; its record says so
    bool isVisiting = false;  // never uses furniture by itself

    // --- Where it is

    RoomManager* Room() const { return room.Get(); }
    void SetRoom(RoomManager* to);
    engine::NavAgent* NavMeshAgent() const { return navMeshAgent.Get(); }
    engine::Animator* Animator() const { return animator.Get(); }
    // The viewpoint that follows it.
    CameraNode* CameraNodeRef() const;
    // What floats above it hangs here.
    engine::SceneObject& RuredFollowTarget() const;
    // Puts it on the floor, as if it had never been elsewhere.
    void SetPosition(const engine::Vector3& position);
    void RandomiseNavMeshAvoidancePriority();

    // What it takes up: the place to which it goes, from its first step on, or the one where it stays. CatSpace finds
    // room beside that.
    std::vector<engine::Vector3> TakenPlaces() const;

    // Whether it is seen. A hidden one stands still.
    bool IsShown() const { return shown; }
    void ShowCat() { SetShown(true); }
    void HideCat() { SetShown(false); }
    // Who looks at the whole house sees it also while it is hidden. It stands still then, and no finger reaches it.
    void SetSeenFromAfar(bool seen);

    // --- What it does

    CurrentActions CurrentAction() const { return now.action; }
    // Neither free nor on furniture, but in the player's hand or in a scene of its own.
    bool NonFurnitureInteractions() const { return now.action >= CurrentActions::Dragging; }
    // The furniture it walks to, plays on or sleeps on; none when it does none of that.
    FurnitureItem* CurrentProp() const { return currentProp.Get(); }
    bool Sleeping() const { return now.sleeping; }
    // The player dropped it on the furniture that it uses.
    bool InteractionCausedByPlayerDrop() const { return now.causedByPlayerDrop; }

    // Does this from now on, and nothing that it did before. Furniture is free for others, unless this is about it.
    void Begin(CurrentActions action, std::optional<engine::Vector3> goal = {});
    // Picks the next thing to do, unless it is held or told to wait.
    virtual void ChooseAction();
    // While locked, it stays with what it does.
    void SetChooseActionLock(bool locked) { chooseActionLock = locked; }
    // Keeps all cats from furniture, but for the player's will.
    static inline engine::PerRun<bool> lockRandomFurnitureInteraction;

    // --- Walking

    void MoveToRandomDestination();
    // Leaves furniture that another cat was given.
    void ForceMoveToRandomDestination() { MoveToRandomDestination(); }
    void MoveToSetDestination(const engine::Vector3& destination);
    void MoveToSetProp(FurnitureItem* item);

    // --- Resting

    // Stands still in one of the idle poses, 0 to 5; in the last it sleeps.
    void ForceIdle(int idlePose);
    void ForceNonSleepingIdle();
    // It won't fall asleep for the next 5 seconds.
    void DelayIdleSleep();
    void IdleAnimComplete() { ActionComplete(); }

    // --- Furniture

    // Whether it is on its way to furniture, and still further from it than that.
    bool CanRuredPropWalkBeCancelled(float distance) const;
    // Uses it at once, as if it had walked there.
    void InstantFurnitureInteraction(FurnitureItem* item);
    // Asleep there from this moment on. Nothing without furniture.
    void SleepOnProp(FurnitureItem* item);
    // Its play on furniture is over. What others cut short earns nothing.
    virtual void PropAnimComplete(bool allowReward);
    // Somebody takes the piece away: the cat falls to the floor.
    void LoseProp();

    // --- In the player's hand

    virtual void PickUp();
    // Lands on furniture and plays there, unless something waits for it.
    virtual void DropProp(FurnitureItem* item);
    // Falls to the floor, to a place that is its own from now on, and has landed.
    virtual void DropGroundBegin();
    void FallTo(const engine::Vector3& place) { now.goal = place; }
    void DropGroundComplete();

    // --- Scenes of its own. `instant` leaves out the way there. Where one was cut short, the cat goes back to it.

    void MoveToTreat(RuredTreat* treat, bool instant);
    RuredTreat* GetTreat() const { return treatGO.Get(); }
    void TasteTreat();  // it begins to eat
    void HideTreat();   // it is eaten up
    virtual void TreatAnimComplete(bool allowReward);

    // A new level. `cat` is the object of the cat that is glad about it.
    static void StartCelebration(engine::SceneObject* cat, bool forceRotation);
    void MoveToCelebrate(RuredCelebration* celebration, bool instant);
    void CelebrateAnimCompleted();

    void MoveToAdoptionIntro(RuredAdoptionIntro* intro, bool instant);
    void AdoptionIntroComplete();

    // Its treat or its celebration goes with it out of the way of furniture.
    void MoveScene(const engine::Vector3& way);

    // --- Hats

    void AddHatToRured(const std::string& hatId, bool save);
    void RemoveHatFromRured(bool save);

    // --- While the camera follows it

    virtual void RuredCamEnter() {}
    virtual void RuredCamExit() {}

    // --- What belongs to it

    // How it moves.
    CatBody& Body() { return body; }
    const CatBody& Body() const { return body; }
    // What its play earns, and what floats above it.
    PlayEarnings& Earnings() { return earnings; }
    CatPopups& Popups() { return popups; }
    // Whether its popups may offer all that the player can do with it.
    virtual bool HasMenu() const { return true; }

    // --- What others do about it. These hear of all cats.

    static inline engine::PerRun<engine::Event<RuredController&, FurnitureItem*>> onFurnitureInteractionStarted,
        onFurnitureInteractionComplete;
    static inline engine::PerRun<engine::Event<RuredController&>> onTreatGiven, onTreatAnimationComplete,
        onCelebrateStarted, onCelebrateAnimationComplete, onHatGiven;
    // The time of a visitor is over. Comes in each frame until the cat has gone.
    static inline engine::PerRun<engine::Event<RuredController&>> onVisitOver;

    void OnCreated() override;
    void OnFirstFrame() override;
    void OnFrame() override;
    void OnDestroyed() override;

protected:
    virtual void CheckAura();
    virtual void CheckHat();
    virtual void TreatGiven();
    virtual void ShowHearts();
    virtual void CelebrationStarted();

    // What it does, and the place that it goes to and then has; none while it stays where it is. On furniture, the piece
    // says it.
    struct Deed {
        CurrentActions action = CurrentActions::Idle;
        std::optional<engine::Vector3> goal;
        bool sleeping = false, causedByPlayerDrop = false;
    };

    void SetShown(bool shown);
    void ShowModels();
    // Takes to a piece of furniture, or to none. The one before is free for others.
    void SetProp(FurnitureItem* item);
    // Goes back to what waits for it. False when nothing does.
    bool GoToWhatWaits();
    void ActionComplete();
    // What it was about can't be done any more.
    void GiveUp();
    void Idle();
    // Rests where it is, in one of the idle poses. False when it can't.
    bool BeginRest(int idlePose);
    // The same, with its face to the player.
    void RestFacingPlayer(int idlePose);
    engine::Task TurnToPlayerAndRest();
    void MoveToRandomProp();

    // --- Walking

    // Whether it gets there, and nobody is in its way while it uses the piece.
    bool CanUse(FurnitureItem& item);
    bool SetRuredDestination(const engine::Vector3& destination);
    void CheckArrival();
    void Arrive();
    // A step away from where something ended.
    void WalkAhead();

    // Jumps up, or walks onto what is flat.
    engine::Task GetOntoProp();
    engine::Task BeginTreat();

    void RunPropAnim();
    void BeginPropAnim();
    void PlayOn(FurnitureItem& item, const std::string& trigger);
    // Walks to where a scene of its own begins, or is there at once.
    void GoTo(CurrentActions walk, const engine::SceneObject& place, bool instant);
    void RunTreatAnim();
    void RunCelebrateAnim();
    void RunAdoptionIntroAnim();
    engine::Task StayAwake();
    engine::Task IdleInNextFrame();
    void CheckVisit() const;

    // Furniture round a treat or a celebration lets the player see the cat.
    void PlaceBlocker(const engine::SceneObject& at);
    void RemoveBlocker();

    engine::Ref<engine::NavAgent> navMeshAgent;
    engine::Ref<engine::Animator> animator;
    std::shared_ptr<CustomRuredAttributes> attributes;
    engine::Ref<RoomManager> room;
    Deed now;
    engine::Ref<FurnitureItem> currentProp;

    // Templates.
    std::string auraParticles;   // round a cat whose treat still works
    std::string heartParticles;  // while it enjoys what it ate
    BOOST_DESCRIBE_CLASS(RuredController, (), (), (auraParticles, heartParticles),
                         (CurrentAction, Sleeping, CatId, furnitureOnCoolDown))

private:
    std::string CatId() const;
    void ShowAura();

    bool furnitureOnCoolDown = false;
    float furnitureCooldownTime = 0;
    bool chooseActionLock = false, canIdleSleep = true;
    engine::Interval boostCheck{1};
    bool shown = true, isSeenFromAfar = false;

    engine::Ref<RuredTreat> treatGO;
    engine::Ref<RuredCelebration> celebrateGO;
    engine::Ref<RuredAdoptionIntro> adoptionIntroGO;
    engine::Ref<engine::SceneObject> aura, hearts, blocker;
    CatBody body{*this};
    CoveredFloor coveredFloor{*this};
    PlayEarnings earnings{*this};
    CatPopups popups{*this};
};

}  // namespace game
