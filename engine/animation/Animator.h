#pragma once
// Plays the clips of a controller on its object and all below, led by what code tells it:
//
//     animator->SetBool("Pulsing", true);
//     animator->SetTrigger("Close");
//
// Switched off with its object, it puts everything back, and begins anew with the object. Disabled alone, it stands
// still and goes on later.

#include "engine/animation/AnimatorController.h"

namespace engine {

class AnimatorRun;

class Animator : public Component {
public:
    using ParameterType = AnimatorParameter::Type;

    // --- What code tells it, also before it is switched on. The log warns of names that its controller doesn't know.

    // Stays set until a transition uses it.
    void SetTrigger(std::string_view name) { Set(name, ParameterType::Trigger, 1); }
    void ResetTrigger(std::string_view name) { Set(name, ParameterType::Trigger, 0); }
    void SetBool(std::string_view name, bool to) { Set(name, ParameterType::Bool, to); }
    void SetInt(std::string_view name, int to) { Set(name, ParameterType::Int, static_cast<float>(to)); }
    void SetFloat(std::string_view name, float to) { Set(name, ParameterType::Float, to); }

    bool HasParameter(std::string_view name, ParameterType type) { return Find(name, type); }
    // The value of any parameter; a trigger or bool that is set counts as 1. 0 for an unknown name.
    float Parameter(std::string_view name);

    // --- What it does

    // The name of its state; empty before its first frame.
    const std::string& State() const;
    // How much of the state's clip is over: 1 at its end. One that loops goes on to 2, 3...
    float StateTime() const;

    float Speed() const { return speed; }
    void SetSpeed(float to) { speed = to; }

    // None: it does nothing.
    const AnimatorController* Controller() const { return controller; }
    // Begins anew with another one.
    void SetController(const AnimatorController* to);
    void SetController(const std::string& name) { SetController(&AnimatorController::Get(name)); }

    // Shows at once what the frame would show later, for a picture that can't wait.
    void Update();
    // Should it be in that state, or begin with it, it is at its end at once.
    void Skip(std::string_view state);

    // Moves all animators on to this frame's time, in the order in which they were switched on. The engine calls it.
    static void UpdateAll();

    void OnEnabled() override;
    void OnDisabled() override;

protected:
    const AnimatorController* controller = nullptr;
    float speed = 1;

    BOOST_DESCRIBE_CLASS(Animator, (), (), (controller, speed), (State, StateTime))

private:
    friend class AnimatorRun;

    AnimatorParameter* Find(std::string_view name, std::optional<ParameterType> type = {});
    void Set(std::string_view name, ParameterType type, float value);
    void Reset();
    double Now() const;

    std::vector<AnimatorParameter> parameters;  // those of the controller, once they are needed
    std::shared_ptr<AnimatorRun> run;           // since the first frame
    double lastTime = 0;
};

}  // namespace engine
