#pragma once
// What an animator does, read from content/animations: states that play clips, and the ways between them.
//
//     {
//       "realTime": true,                                           // goes on while the game stands still
//       "parameters": { "Close": "trigger", "Pulsing": false, "Count": 0 },
//       "clips": { "Open": { ... }, "Close": { ... } },
//       "states": {                                                 // it begins in the first one
//         "Opening": { "clip": "Open", "next": [{ "to": "Idle" }] },
//         "Idle":    { "clip": "Cat/Breathe", "speed": 0.5 },       // a clip of animations/Cat.json
//         "Waiting": { "clip": "Wait", "anyStart": true },          // each time from another moment of the clip
//         // What its clip says nothing of stays as the state before has left it, instead of going back.
//         "Closing": { "clip": "Close", "keeps": true, "hooks": { "CloseHook": {} } }
//       },
//       "anytime": [{ "to": "Closing", "when": ["Close", "!Pulsing", "Count < 3"], "fade": 0.1 }]
//     }
//
// The first way whose conditions all hold is taken, those of "anytime" before the state's own. One without conditions,
// or with "atEnd", waits until the clip has ended or has ended a round. "fade" mixes both clips for so many seconds.

#include <map>

#include "engine/animation/AnimationClip.h"
#include "engine/animation/AnimatorParameter.h"
#include "engine/animation/StateHook.h"
#include "engine/content/SourceFiles.h"

namespace engine {

class AnimatorController {
public:
    struct Transition {
        size_t to = 0;  // among the states
        std::vector<Condition> when;
        bool atEnd = false, usesTrigger = false;
        float fade = 0;
    };
    struct Hook {
        const StateHookType* type;
        std::unique_ptr<StateHook> original;  // each animator copies it
    };
    struct State {
        std::string name;
        const AnimationClip* clip = nullptr;  // none: all is as it is without clips
        float speed = 1;
        bool anyStart = false;  // two that wait side by side don't nod together
        bool keeps = false;     // what its clip says nothing of stays as it was
        std::vector<Hook> hooks;
        std::vector<Transition> next;
    };

    // That of animations/NAME.json, read once. Throws ContentError.
    static const AnimatorController& Get(const std::string& name);

    AnimatorController(std::string name, const ContentFile& file);

    const std::string name;
    bool realTime = false;
    std::vector<AnimatorParameter> parameters;
    std::vector<State> states;
    std::vector<Transition> anytime;
    AnimatedProperties properties;

private:
    // The files that it was read from.
    SourceFiles Sources() const;

    const AnimationClip* FindClip(const std::string& name, const Json& json, const Place& place);
    void ReadState(State& state, const Json& json, const Place& place);
    std::vector<Transition> ReadTransitions(const Json& json, const Place& place) const;

    std::map<std::string, AnimationClip> clips;
};

// Content names a controller by its file.
void ReadValue(const Json& json, const AnimatorController*& out, const Place& place);
Json WriteValue(const AnimatorController* value, JsonForm form);

}  // namespace engine
