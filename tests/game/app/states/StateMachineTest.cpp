/*
 * Checks how a state machine drives its states. The states append to a list of notes, so one
 * ordered comparison shows which calls came, in what order, and when a state was destroyed. Each
 * test declares the list before the machine, because a state that the machine still holds writes
 * to it from its destructor.
 */
#include "game/app/states/StateMachine.h"

#include <gmock/gmock.h>

namespace game {

namespace {

// Notes what the machine calls.
struct Noting : IState {
    Noting(std::string name, std::vector<std::string>& notes) : name(std::move(name)), notes(notes) {}
    ~Noting() override { notes.push_back(name + " gone"); }
    void Enter() override { notes.push_back(name + " enters"); }
    void Execute() override { notes.push_back(name + " works"); }
    void Exit() override { notes.push_back(name + " exits"); }

    const std::string name;
    std::vector<std::string>& notes;
};

// Hands over as soon as it works, and still uses its own fields afterwards.
struct Hasty : Noting {
    Hasty(StateMachine& machine, std::vector<std::string>& notes) : Noting("hasty", notes), machine(machine) {}
    void Execute() override {
        machine.ChangeState(std::make_shared<Noting>("next", notes));
        // Runs after the hand-over. The notes show "hasty gone" only after "hasty works", so the
        // state has to outlive its own call although it is no longer current.
        Noting::Execute();
    }
    StateMachine& machine;
};

}  // namespace

using testing::ElementsAre;

TEST(StateMachineTest, EntersEachStateOnceAndNeverExitsOne) {
    std::vector<std::string> notes;
    StateMachine machine;
    machine.Update();
    EXPECT_EQ(machine.GetCurrentState(), nullptr);

    const auto state = std::make_shared<Noting>("first", notes);
    machine.ChangeState(state);
    // Setting the current state again adds no second "first enters".
    machine.ChangeState(state);
    machine.Update();
    machine.ChangeState(std::make_shared<Noting>("second", notes));
    // There is no "first gone", as the local pointer still holds that state.
    EXPECT_THAT(notes, ElementsAre("first enters", "first works", "second enters"));
}

TEST(StateMachineTest, AStateMayHandOverWhileItWorks) {
    std::vector<std::string> notes;
    StateMachine machine;
    machine.ChangeState(std::make_shared<Hasty>(machine, notes));
    EXPECT_TRUE(machine.IsState<Hasty>());
    EXPECT_FALSE(machine.IsState<Noting>()) << "a derived class is another state";
    machine.Update();
    EXPECT_THAT(notes, ElementsAre("hasty enters", "next enters", "hasty works", "hasty gone"));
}

}  // namespace game
