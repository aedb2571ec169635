/*
 * Keeps a list of the animators that are switched on and moves them on once a frame. UpdateAll
 * calls Update, which fills in parameters and run where they are missing and hands the run the
 * time since lastTime, scaled by speed. Set writes a parameter and tells the run about it. Reset
 * drops run and parameters, so the next Update begins with the controller's own values.
 */
#include "engine/animation/Animator.h"

#include "engine/animation/AnimatorRun.h"
#include "engine/core/Log.h"
#include "engine/core/PerRun.h"
#include "engine/core/Time.h"

namespace engine {

REGISTER_COMPONENT(Animator)

namespace {
// All that are switched on. One that was switched off leaves an empty place until the next frame.
PerRun<std::vector<Animator*>> live;
}  // namespace

// --- Parameters

AnimatorParameter* Animator::Find(std::string_view name, std::optional<ParameterType> type) {
    // Copied on first need, here or in Update. What is set before the first frame survives, as
    // Update copies only into an empty list.
    if (parameters.empty() && controller) parameters = controller->parameters;
    for (AnimatorParameter& parameter : parameters)
        if (parameter.name == name && parameter.type == type.value_or(parameter.type)) return &parameter;
    return nullptr;
}

void Animator::Set(std::string_view name, ParameterType type, float value) {
    if (AnimatorParameter* parameter = Find(name, type)) {
        // The new value is stored in any case, but the run hears only of a change: setting 1 over
        // 1 doesn't reach it.
        if (std::exchange(parameter->value, value) != value && run) run->Hear();
    } else if (controller) {
        Log::Warning("The animation \"" + controller->name + "\" of '" + Object().Path() +
                     "' has no such parameter: " + std::string(name));
    }
}

float Animator::Parameter(std::string_view name) {
    const AnimatorParameter* parameter = Find(name);
    return parameter ? parameter->value : 0;
}

// --- What it does

const std::string& Animator::State() const {
    static const std::string none;
    return run ? run->StateName() : none;
}

float Animator::StateTime() const {
    return run ? static_cast<float>(run->Progress()) : 0;
}

void Animator::SetController(const AnimatorController* to) {
    Reset();
    controller = to;
    lastTime = Now();
}

void Animator::Reset() {
    if (run) run->Clear();
    run.reset();
    parameters.clear();
}

double Animator::Now() const {
    return controller && controller->realTime ? Time::Real() : Time::Game();
}

void Animator::Update() {
    if (!controller) return;
    if (parameters.empty()) parameters = controller->parameters;
    if (!run) run = std::make_shared<AnimatorRun>(*this);
    const double now = Now();
    // lastTime moves on even if the run rests, so the time of a rest isn't made up for in one leap
    // afterwards.
    const double passed = now - std::exchange(lastTime, now);
    if (run->Rests()) return;
    // A call may put another run into the place of this one.
    const std::shared_ptr<AnimatorRun> current = run;
    current->Advance(passed * speed);
}

void Animator::Skip(std::string_view name) {
    Update();
    const std::shared_ptr<AnimatorRun> current = run;
    if (current && current->StateName() == name) current->Advance(current->SecondsLeft());
}

void Animator::UpdateAll() {
    std::erase(*live, nullptr);
    // Those that are switched on meanwhile are shown in this frame, too.
    for (size_t i = 0; i < live->size(); ++i) {
        // By index, as OnEnabled may push to the list during Update and so invalidate iterators.
        Animator* animator = (*live)[i];
        if (!animator) continue;
        try {
            animator->Update();
        } catch (const std::exception& error) {
            Log::Error("The animator of '" + animator->Object().Path() + "' stops: " + error.what());
            animator->SetEnabled(false);
        }
    }
}

void Animator::OnEnabled() {
    lastTime = Now();
    live->push_back(this);
}

void Animator::OnDisabled() {
    // The place is emptied, not erased, since UpdateAll may be in the middle of the list and would
    // skip the animator that moved up.
    std::replace(live->begin(), live->end(), this, static_cast<Animator*>(nullptr));
    if (!Object().ActiveInHierarchy()) Reset();
}

}  // namespace engine
