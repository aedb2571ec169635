#pragma once
// What a step of the story changes in the house at its beginning, or at its end. A table lists all that there is, in
// the order in which it is done:
//
//     {"lockPan", [](auto&, auto&) { MomentLocks::LockPan(); }},
//
// Content gives a step those lines that it needs: "OnStateInitialise": {"lockPan": true}

#include <span>
#include <string_view>

#include "engine/data/JsonForm.h"
#include "engine/data/Place.h"

namespace game {

class StoryMoment;

class StateSettings {
public:
    struct Line {
        std::string_view name;  // without one, content can't set it
        // What it does for a step. `value` is what content says, null where it says nothing.
        void (*deed)(const StoryMoment& moment, const engine::Json& value);
        // Done for each step: without a value, it switches off what the step before had switched on.
        bool always = false;
        // Fails at the place of a faulty value. Most lines are switched on with true.
        void (*check)(const engine::Json& value, const engine::Place& place) = CheckSwitch;
    };
    using Lines = std::span<const Line>;

    // Whether a line is switched on.
    bool Has(std::string_view name) const;
    // What content says for one that takes a text; empty where it says nothing.
    std::string Text(std::string_view name) const;
    void Apply(const StoryMoment& moment) const;

    static void CheckSwitch(const engine::Json& value, const engine::Place& place);
    static void CheckText(const engine::Json& value, const engine::Place& place);

protected:
    explicit StateSettings(Lines lines) : lines(lines) {}

private:
    friend void ReadValue(const engine::Json& json, StateSettings& out, const engine::Place& place);
    friend engine::Json WriteValue(const StateSettings& settings, engine::JsonForm) { return settings.values; }

    Lines lines;
    engine::Json values = engine::Json::object();
};

// When a step is prepared.
class SetOnStateInitialise : public StateSettings {
public:
    SetOnStateInitialise();
};

// When it is done.
class SetOnStateComplete : public StateSettings {
public:
    SetOnStateComplete();
};

}  // namespace game
