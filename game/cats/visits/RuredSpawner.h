#pragma once
// Counts down to the next stray that looks in, and brings it into the house when the player asks for it: by gems, for
// an advert, or in the story. When the time just passes, the next one begins.

#include "engine/content/ComponentTypes.h"
#include "engine/core/PerRun.h"
#include "game/app/attention/Occupation.h"
#include "game/app/persist/KeptWait.h"
#include "game/cats/CustomRuredAttributes.h"

namespace game {

class RoomManager;
class RuredController;

class RuredSpawner : public engine::Component {
public:
    // None without a house.
    static RuredSpawner* Instance() { return instance->Get(); }

    // --- The time until the next visit. Nothing once it has passed.

    engine::TimeSpan SpawnTimeSpan();
    // In gems, for not waiting any longer. Nothing once the time has passed.
    int CurrentSkipCost();
    // Held up by a panel or the story, or no cat may come.
    bool IsPaused() const;
    bool IsSpawnerActive() const { return ruredSpawnTime.HasBegun(); }
    // Its time has passed, or a visitor stands at the door again; and what follows from that.
    bool IsExpected();
    void TimeHasCome();

    void ChooseRandomVisitTime();
    // Both do the same.
    void SetSpawnTimeExplicitly(const engine::DateTime& time) { ruredSpawnTime.EndAt(time); }
    void ForceSpawnTime(const engine::DateTime& time) { ruredSpawnTime.EndAt(time); }
    void PauseSpawnTimer();
    void ResumeSpawnTimer();

    // --- Visits

    // A cat is at the door: VisitingPanel lets it in. The player has given something for that: should the game end,
    // or the visit, before both have got to know each other, there is another knock.
    void ForceCatVisit();
    // The same for a player whose house has gone by then: the cat knocks at the next one.
    static void PromiseVisit() { *isPromised = true; }
    // Into the room that the player saw last. Only visitors come into a full one; any other cat looks for a free room,
    // and doesn't come without one.
    void AddCat(bool pulseAlert, bool isVisiting);
    // None when all are full.
    static RoomManager* FindNextRoomWithAvailableSpace();
    // The player has looked after the visitor: camera, HUD, quests and visits are free again.
    void LiftVisitingRuredUILocks(const CatRecord& cat, bool addedToHouseOrCollection);

    void OnCreated() override;
    void OnFirstFrame() override;
    void OnFrame() override;
    void OnDestroyed() override;

    BOOST_DESCRIBE_CLASS(RuredSpawner, (), (), (), (lockedVisits))

private:
    static engine::TimeSpan LongestWait();
    bool IsDue();
    bool KnocksAgain() const;
    engine::Task ShowVisitor(engine::Ref<RuredController> cat);
    // Its time has passed. The player may have locked his phone for all of it.
    void OnVisitOver(RuredController& cat);
    void FreeHouse();

    KeptWait ruredSpawnTime{"RuredSpawner_SpawnTime", LongestWait, {.keepsEnd = true}};
    ObservablePrefBool isExpected{"RuredSpawner_IsVisitorExpected", false};
    bool comesAgain = false;  // was expected when the game or its visit ended
    std::optional<engine::TimeSpan> timeRemainingAtPause;
    bool lockedVisits = false;  // a visitor did, and not the story
    Occupation meeting;         // with the visitor

    static inline engine::PerRun<engine::Ref<RuredSpawner>> instance;
    static inline engine::PerRun<bool> isPromised;
};

}  // namespace game
