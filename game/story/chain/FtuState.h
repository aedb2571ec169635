#pragma once
// After the introduction, the house introduces its other parts one after the other, as soon as the player is ready for
// each. This chain decides which one is due. It remembers nothing: each state asks the story how far it is, and the
// house begins anew with the waiting one whenever the player's turn comes.
//
// A state hands back to the waiting one through Exit. As long as the introduction needs the player's attention, all
// rest.

#include "game/house/states/State.h"
#include "game/story/StoryMomentManager.h"

namespace game {

class FtuState : public State {
public:
    void Execute() final;
    void Exit() override;

protected:
    virtual void Tick() {}
    void ChangeTo(std::shared_ptr<IState> next) const;

    static StoryMomentManager& Story() { return *StoryMomentManager::Instance(); }
    // Whether the player has seen the panel of the last new level.
    static bool LevelUpPanelShown();
    // Begins a group with its first step.
    static void Introduce(MomentGroupTriggers group, MomentTriggers firstStep);
};

// Waits until nothing else goes on, then chooses what comes next.
class FTUWaitingState : public FtuState {
public:
    void Exit() override;

protected:
    void Tick() override;

private:
    float time = 0;
};

// The weekly challenge.
class FTURuredAdventuresState : public FtuState {
protected:
    void Tick() override;

private:
    static bool CanIntroduceRuredAdventures();
};

// How rooms are renovated, for which the terraced garden serves.
class FTURoomRenovationState : public FtuState {
public:
    void Enter() override;

protected:
    void Tick() override;
};

// The island in the mist.
class FTUMysteryIslandState : public FtuState {
public:
    void Enter() override;
    // The player opens the map. False when it isn't time for the island yet.
    bool TryIntroducingMysteryIsland();

protected:
    void Tick() override;

private:
    static engine::Task IntroduceLater();
};

class FTUIntroduceHatsState : public FtuState {
protected:
    void Tick() override;
};

// The player begins this one: with the wheel's button in the drawer.
class FTULuckySpinState : public FtuState {
protected:
    void Tick() override;
};

// Nothing is left to introduce.
class FTUCompletedState : public FtuState {
public:
    void Enter() override { UnlockAllHudButtons(); }
};

}  // namespace game
