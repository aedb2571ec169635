#pragma once
// A piece of furniture in a room. It knows how cats use it, who does, and how much joy is left in it. It can be
// see-through, pulse while a cat is held over it, and comes and goes with its room.

#include "engine/animation/Tween.h"
#include "engine/content/ComponentTypes.h"
#include "engine/core/Present.h"
#include "engine/math/Stance.h"
#include "game/app/persist/KeptWait.h"
#include "game/house/furniture/PulseProfile.h"

namespace engine {
class Animator;
class BoxCollider;
class ModelView;
class NavObstacle;
}  // namespace engine

namespace game {

class RuredController;
class ShopFurnitureItem;
struct FurnitureUse;

class FurnitureItem : public engine::Component {
public:
    static constexpr auto needs = {"model",        "pulseAnchor",           "furnitureBuffer",
                                   "touchArea",    "animationOffsetAnchor", "entryPosition",
                                   "dropPosition", "exitPosition"};

    // How a cat comes to use it.
    enum class PropInteractionTypes { WalkUp, Drop, Sleep };
    struct FurnitureAudio {
        std::string clipName;  // a group of the bank "FurnitureSounds"
        float delay = 0;       // seconds
        BOOST_DESCRIBE_CLASS(FurnitureAudio, (), (clipName, delay), (), ())
    };

    // Becomes a piece of the catalogue: takes its look, its size and the way in which cats use it, and recalls whether
    // it is worn out.
    void Become(ShopFurnitureItem& entry, const FurnitureUse& use);
    // What the catalogue says of it; none before.
    ShopFurnitureItem* Data() const { return data; }
    // Its id in the catalogue; empty without an entry.
    std::string ItemId() const;
    // It lies on the floor, and nothing is behind it.
    bool IsRug() const;

    // --- Where cats use it, and which of their animations they play
    //
    // Places follow from where the piece stands, not from how large it is just now: a hidden one has shrunk to nothing,
    // and a cat that took its place from that would sit inside it.

    engine::Stance EntryPosition() const { return StanceOf(entryPosition); }                  // where it arrives
    engine::Stance ExitPosition() const { return StanceOf(exitPosition); }                    // where it leaves
    engine::Stance AnimationOffsetAnchor() const { return StanceOf(animationOffsetAnchor); }  // where it is meanwhile
    // What a hand points at that shows the player where to drop a cat.
    engine::SceneObject* DropPosition() const { return dropPosition.Get(); }
    // Cats get up from the front, and stand where the player sees their faces. Where a wall or another piece leaves no
    // room there for all of a cat, they come to another side from now on; if one is about to come, to one to which its
    // way leads.
    void OpenFreeSide(const RuredController* comes = nullptr);
    const std::string& DropTrigger() const { return dropTrigger; }
    const std::string& WalkUpTrigger() const { return walkUpTrigger; }
    const std::string& SleepingTrigger() const { return sleepingTrigger; }  // empty: no cat sleeps here

    // --- Who uses it

    bool IsAvailable() const;
    // A cat that lies on the floor before it needs room there. Who uses it meanwhile makes no difference.
    bool HasRoomForCat() const;
    // Whether the player may drop a cat here: there is a place, or a cat is still on its way and can be sent off.
    bool IsAvailableForDrop();
    void RuredWalkingToProp(RuredController* cat);
    void InteractionBegan(RuredController* cat, PropInteractionTypes type);
    void InteractionComplete(RuredController* cat);
    // Ends the play of all.
    void PurgeInteractingKitties();
    // Whether this cat uses it; without one, whether any does.
    bool IsRuredOnFurniture(const RuredController* cat) const;

    // --- Its animation comes in several variants, one after the other

    int CurrentPropCycle() const { return currentPropCycle; }
    // The next cat sees variant 1.
    void SetForceToUseAnimationB(bool force) { forceToUseAnimationB = force; }

    // --- Joy: each rewarded play brings less, until the piece has had a rest

    // Counts one, and returns what is left of its points.
    int AddInteraction(int xp);
    int XPDecay(int xp);

    // --- How it looks and sounds

    void SetPulsing(bool pulse);
    // Fades it, for placing furniture or to show what is behind it. It stays see-through while a blocker touches it.
    void SetTransparent(bool transparent, bool furniturePlacement);
    static constexpr float opacityWhenInTheWay = 0.3f, secondsToFade = 0.6f, secondsToComeBack = 0.2f;
    bool IsTransparent() const { return isTransparent; }
    void AddBlocker(engine::Component& blocker);
    void RemoveBlocker(engine::Component& blocker);
    const engine::ModelView& Model() const { return *model; }
    // All that is seen of it stands below this, and may lag behind or rise above its place.
    engine::SceneObject* PulseAnchor() const { return pulseAnchor.Get(); }
    // Lets it appear, or hides it.
    void SetRenderersActive(bool active);
    // Who looks at the whole house sees it also while it is hidden. It stands still then, and no finger reaches it.
    void SetSeenFromAfar(bool seen);
    // The sound of the current variant, while it is seen.
    void TriggerAudio(bool dropped);

    // --- The floor that it takes up

    // In whole units of its room, "-9 -6", as journeys compare it.
    std::string Place() const;

    engine::BoxCollider* FurnitureBuffer() const { return furnitureBuffer.Get(); }
    // Lets cats find their ways round it anew.
    void ResetNavMeshObstacle();

    void OnCreated() override;
    void OnFrame() override;

protected:
    engine::Ref<engine::ModelView> model;
    engine::Ref<engine::SceneObject> pulseAnchor;  // what grows; all that is seen stands below it
    PulseProfile pulseConfig;
    engine::Ref<engine::SceneObject> animationOffsetAnchor, entryPosition, dropPosition, exitPosition;
    std::string dropTrigger, walkUpTrigger, sleepingTrigger;
    std::vector<FurnitureAudio> dropAudio, walkupAudio;  // one a variant
    int totalPropCycles = 1;
    float distanceBefore = 0.5f;  // from its front to a cat that stands there, where there is room
    int maxNumberKitties = 1;
    std::string propCycleParameterName;  // of its animator
    engine::Ref<engine::BoxCollider> furnitureBuffer, touchArea;
    BOOST_DESCRIBE_CLASS(FurnitureItem, (), (),
                         (furnitureBuffer, touchArea, model, pulseAnchor, pulseConfig, animationOffsetAnchor,
                          entryPosition, dropPosition, exitPosition, dropTrigger, walkUpTrigger, sleepingTrigger,
                          dropAudio, walkupAudio, totalPropCycles, maxNumberKitties, propCycleParameterName,
                          distanceBefore),
                         (ItemId, Place, isTransparent, renderersEnabled, interactionCount, currentPropCycle))

private:
    bool HasFreePlace() const;
    engine::Stance StanceOf(const engine::Ref<engine::SceneObject>& place) const;
    void OpenSide(int quarterTurns, float distance);
    // From where cats look at it without turning their backs to the player, or being hidden by it. The best comes
    // first.
    std::vector<int> SidesWithFaces(float cameraYaw) const;
    void AddUser(RuredController& cat);
    bool HasCooldown() const;
    // Grows out of the floor, or shrinks away.
    void Appear(bool appears);
    void ShowModels();
    engine::Task Pulse();
    void SetOpacity(float to);

    ShopFurnitureItem* data = nullptr;
    bool usedFromFloor = false;              // by a cat that stands before it
    bool liesBeforeIt = false;               // the cat does, always at the same place
    engine::Quaternion useTurn{1, 0, 0, 0};  // of a cat at its front
    std::unique_ptr<KeptWait> lastInteractionDate;
    int interactionCount = -1;  // since it was last fresh, from 0 on

    std::vector<engine::Ref<RuredController>> currentKittiesUsingProp;
    int currentPropCycle = 0;
    bool forceToUseAnimationB = false;

    std::vector<engine::Ref<engine::Component>> blockers;
    bool isTransparent = false, renderersEnabled = false;
    bool isHidden = false;  // who was never hidden is seen before it is revealed
    bool isSeenFromAfar = false;
    float opacity = 1;
    engine::Tween fade;
    engine::TaskHandle pulseRoutine;
    engine::Ref<engine::Animator> animator;
    engine::Ref<engine::NavObstacle> navMeshObstacle;
};

}  // namespace game
