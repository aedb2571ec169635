#pragma once
// A cat in the house. By itself it wanders, rests, sleeps and plays on furniture, and earns the player coins and XP by
// that. A treat, a celebration or its introduction comes before all else, and so does the player's hand.
//
// What it does, and where, is one value, `now`. All that it takes up goes through Begin(), which ends what it did
// before. Its walk ends where it was sent, its animations tell their end by hooks (see CatHooks.h), and then it chooses
// anew. How it does each thing is the matter of a class of its own: see "What it can do".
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
#include "game/cats/behaviour/CatCelebration.h"
#include "game/cats/behaviour/CatIntroduction.h"
#include "game/cats/behaviour/CatPopups.h"
#include "game/cats/behaviour/CatRest.h"
#include "game/cats/behaviour/CatTreat.h"
#include "game/cats/behaviour/CatVisibility.h"
#include "game/cats/behaviour/CoveredFloor.h"
#include "game/cats/behaviour/FurniturePlay.h"
#include "game/cats/behaviour/PlayEarnings.h"
#include "game/cats/behaviour/SceneBlocker.h"
#include "game/cats/behaviour/Whereabouts.h"

namespace engine {
class Animator;
class NavAgent;
}  // namespace engine

namespace game {

class CameraNode;
class CustomRuredAttributes;
class FurnitureItem;
class RoomManager;

class RuredController : public engine::Component {
public:
    using CurrentActions = game::CurrentActions;

    // --- Who it is

    // Its record, shared with the collection; none before it was given one.
    CustomRuredAttributes* Attributes() const { return attributes.get(); }
    const std::shared_ptr<CustomRuredAttributes>& Record() const { return attributes; }
    void SetAttributes(std::shared_ptr<CustomRuredAttributes> record);
    std::string CatId() const;  // empty without a record
    bool isHeroCat = false;     // one of the story's; its record says so
    bool isVisiting = false;    // never uses furniture by itself

    void AddHatToRured(const std::string& hatId, bool save);
    void RemoveHatFromRured(bool save);

    // --- Where it is

    RoomManager* Room() const { return room.Get(); }
    void SetRoom(RoomManager* to);
    // Puts it on the floor, as if it had never been elsewhere.
    void SetPosition(const engine::Vector3& position);
    // What it takes up: the place to which it goes, from its first step on, or the one where it stays. CatSpace finds
    // room beside that.
    std::vector<engine::Vector3> TakenPlaces() const;

    engine::NavAgent* NavMeshAgent() const { return navMeshAgent.Get(); }
    engine::Animator* Animator() const { return animator.Get(); }
    // The viewpoint that follows it.
    CameraNode* CameraNodeRef() const;
    // What floats above it hangs here.
    engine::SceneObject& RuredFollowTarget() const;
    void RandomiseNavMeshAvoidancePriority();

    CatVisibility& Visibility() { return visibility; }

    // --- What it does

    CurrentActions CurrentAction() const { return now.action; }
    // Neither free nor on furniture, but in the player's hand or in a scene of its own.
    bool NonFurnitureInteractions() const { return now.action >= CurrentActions::Dragging; }
    // The furniture it walks to, plays on or sleeps on; none when it does none of that.
    FurnitureItem* CurrentProp() const { return now.prop.Get(); }
    bool Sleeping() const { return now.sleeping; }
    // The player dropped it on the furniture that it uses.
    bool InteractionCausedByPlayerDrop() const { return now.causedByPlayerDrop; }

    // Picks the next thing to do, unless it is held or told to wait.
    virtual void ChooseAction();
    // While locked, it stays with what it does.
    void SetChooseActionLock(bool locked) { chooseActionLock = locked; }
    // Keeps all cats from furniture, but for the player's will.
    static inline engine::PerRun<bool> lockRandomFurnitureInteraction;

    // --- What it can do

    CatRest& Rest() { return rest; }
    FurniturePlay& Play() { return play; }
    const FurniturePlay& Play() const { return play; }
    // Scenes of its own. Where one was cut short, the cat goes back to it.
    CatTreat& Treat() { return treat; }
    CatCelebration& Celebration() { return celebration; }
    CatIntroduction& Introduction() { return introduction; }

    // Walks about.
    void MoveToRandomDestination();
    void MoveToSetDestination(const engine::Vector3& destination);
    // Leaves furniture that another cat was given.
    void ForceMoveToRandomDestination() { MoveToRandomDestination(); }

    // --- In the player's hand

    virtual void PickUp();
    // Lands on furniture and plays there, unless something waits for it.
    virtual void DropProp(FurnitureItem* item);
    // Falls to the floor, to a place that is its own from now on, and has landed.
    virtual void DropGroundBegin();
    void FallTo(const engine::Vector3& place) { now.goal = place; }
    void DropGroundComplete();

    // --- What belongs to it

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

    // Its treat begins, and was enjoyed. The camera follows it, and no longer does.
    virtual void TreatGiven();
    virtual void TreatAnimComplete(bool allowReward);
    virtual void RuredCamEnter() {}
    virtual void RuredCamExit() {}

    // --- For the classes that let it do something

    Whereabouts& Now() { return now; }
    // Does this from now on, and nothing that it did before. Furniture is free for others, unless this is about it.
    void Begin(CurrentActions action, std::optional<engine::Vector3> goal = {});
    // Takes to a piece of furniture, or to none. The one before is free for others.
    void SetProp(FurnitureItem* item);
    // What it does is over.
    void ActionComplete();
    void IdleAnimComplete() { ActionComplete(); }
    // What it was about can't be done any more.
    void GiveUp();
    // False when there is no floor near that place.
    bool SetRuredDestination(const engine::Vector3& destination);
    // A step away from where something ended.
    void WalkAhead();

    CatBody& Body() { return body; }
    const CatBody& Body() const { return body; }
    SceneBlocker& Blocker() { return blocker; }

    // Templates.
    std::string auraParticles;   // round a cat whose treat still works
    std::string heartParticles;  // while it enjoys what it ate

    void OnCreated() override;
    void OnFirstFrame() override;
    void OnFrame() override;
    void OnDestroyed() override;

protected:
    // Now and then.
    virtual void CheckAura();
    virtual void CheckHat();

private:
    void CheckArrival();
    void Arrive();
    void CheckVisit() const;
    // False when nothing waits for it.
    bool GoToWhatWaits();
    // No way leads on: it rests for a while, or jumps away where it would do so inside another cat.
    void StayHere();

    BOOST_DESCRIBE_CLASS(RuredController, (), (auraParticles, heartParticles), (), (CurrentAction, Sleeping, CatId))

    engine::Ref<engine::NavAgent> navMeshAgent;
    engine::Ref<engine::Animator> animator;
    std::shared_ptr<CustomRuredAttributes> attributes;
    engine::Ref<RoomManager> room;

    Whereabouts now;
    bool chooseActionLock = false;
    engine::Interval boostCheck{1};

    CatVisibility visibility{*this};
    CatBody body{*this};
    CatRest rest{*this};
    FurniturePlay play{*this};
    CatTreat treat{*this};
    CatCelebration celebration{*this};
    CatIntroduction introduction{*this};
    SceneBlocker blocker{*this};
    CoveredFloor coveredFloor{*this};
    PlayEarnings earnings{*this};
    CatPopups popups{*this};
};

}  // namespace game
