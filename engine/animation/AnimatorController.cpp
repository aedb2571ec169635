/*
 * Builds controllers from the files of the animations folder and keeps them by name. Get asks this
 * run's map first, then the finished ones of earlier runs, and reads the file only when neither
 * will do. The constructor goes from parameters to clips, state names, states and the transitions
 * of "anytime", because each step looks up what the ones before it have filled in. Clips of other
 * files are fetched by FindClip when a state names them. At the start of the file's own work
 * stands a content check that reads the whole folder.
 */
#include "engine/animation/AnimatorController.h"

#include "engine/animation/ReadLater.h"
#include "engine/content/ContentCheck.h"
#include "engine/content/SourceFiles.h"
#include "engine/content/Templates.h"
#include "engine/core/PerRun.h"

namespace engine {

namespace {

// What the parts of a file may hold.
struct ControllerFields {
    bool realTime = false;
    std::map<std::string, ReadLater> parameters, clips, states;
    std::vector<ReadLater> anytime;
};
BOOST_DESCRIBE_STRUCT(ControllerFields, (), (realTime, parameters, clips, states, anytime))

struct StateFields {
    std::string clip;
    float speed = 1;
    bool anyStart = false, keeps = false;
    std::map<std::string, ReadLater> hooks;
    std::vector<ReadLater> next;
};
BOOST_DESCRIBE_STRUCT(StateFields, (), (clip, speed, anyStart, keeps, hooks, next))

struct TransitionFields {
    std::string to;
    std::vector<ReadLater> when;
    bool atEnd = false;
    float fade = 0;
    static constexpr auto required = {"to"};
};
BOOST_DESCRIBE_STRUCT(TransitionFields, (), (to, when, atEnd, fade))

const std::string folderOfAnimations = "animations/", posesPath = "looks/poses";

// Where a clip such as "Cat/Breathe" stands; nothing for one of the controller's own.
std::string OtherFileOf(const std::string& clip) {
    // Cut at the last slash: "Cat/Breathe" gives "animations/Cat", and "Pets/Cat/Breathe" gives
    // "animations/Pets/Cat".
    const size_t slash = clip.rfind('/');
    return slash == clip.npos ? "" : folderOfAnimations + clip.substr(0, slash);
}

// One that this run or an earlier one has read, and the files that it came from.
struct FinishedController {
    std::unique_ptr<const AnimatorController> controller;
    SourceFiles sources;
};

// Those of this run.
PerRun<std::map<std::string, const AnimatorController*>> knownControllers;

// A part of the file itself, which knows the line of each value; nothing when it is left out.
const Json& Part(const Json& json, const char* name) {
    // Static, because a reference to it is returned. A null value has no items and size 0, so
    // callers loop over a part that was left out without asking.
    static const Json none;
    auto found = json.find(name);
    return found == json.end() ? none : *found;
}

}  // namespace

// Files with states go through Get and stay known; the others are built and dropped at once, just
// to have their clips read.
static const bool animationsKnown = ContentCheck::Add("animations", [] {
    const std::vector<std::string> paths = Templates::In("animations");
    for (const std::string& path : paths) {
        // "animations/Cat" becomes "Cat", the form that Get puts the folder in front of again.
        const std::string name = path.substr(path.find('/') + 1);
        const ContentFile& file = Templates::File(path);
        // Some hold clips for others alone.
        file.json.contains("states") ? void(AnimatorController::Get(name)) : void(AnimatorController(name, file));
    }
    // Only after the whole loop, since FindClip may open any file of the folder while another one
    // is read.
    for (const std::string& path : paths) Templates::Forget(path);
    AnimationClip::ForgetPoses();
});

const AnimatorController& AnimatorController::Get(const std::string& name) {
    if (const auto known = knownControllers->find(name); known != knownControllers->end()) return *known->second;

    // Unlike knownControllers this isn't kept per run, so an unchanged file needs no second
    // reading in the next one.
    static std::map<std::string, FinishedController> finished;
    const auto earlier = finished.find(name);
    if (ContentCheck::remembers && earlier != finished.end() && earlier->second.sources.AreUnchanged())
        return *((*knownControllers)[name] = earlier->second.controller.get());

    const std::string path = folderOfAnimations + name;
    const ContentFile& file = Templates::File(path);
    auto read = std::make_unique<AnimatorController>(name, file);
    // Asked here and not in the constructor, which the content check also uses for files that hold
    // clips alone.
    if (read->states.empty()) Place(file).Fail(file.json, "there are no states, only clips for others");
    SourceFiles sources = ContentCheck::remembers ? read->Sources() : SourceFiles();
    const AnimatorController& controller = *((*knownControllers)[name] = read.get());
    // The map takes over the object, whose address stays the same, so the pointer in
    // knownControllers remains good. An older controller of this name is destroyed here, so
    // pointers to one must not be kept beyond its run.
    finished[name] = {std::move(read), std::move(sources)};
    return controller;
}

SourceFiles AnimatorController::Sources() const {
    SourceFiles sources;
    sources.Add(folderOfAnimations + name);
    // Clips don't tell whether they use poses, so the file of poses counts as a source of every
    // controller.
    if (Templates::Exists(posesPath)) sources.Add(posesPath);
    // Clips that FindClip fetched stand here under their full names, which lead back to their
    // files.
    for (const auto& [clipName, clip] : clips) {
        const std::string other = OtherFileOf(clipName);
        if (!other.empty() && Templates::Exists(other)) sources.Add(other);
    }
    return sources;
}

AnimatorController::AnimatorController(std::string itsName, const ContentFile& file) : name(std::move(itsName)) {
    const Place top(file);
    ControllerFields fields;
    ReadValue(file.json, fields, top);
    realTime = fields.realTime;
    const Place parametersPlace = top.Field("parameters"), clipsPlace = top.Field("clips"),
                statesPlace = top.Field("states");
    for (const auto& [parameterName, json] : Part(file.json, "parameters").items())
        parameters.emplace_back(parameterName, json, parametersPlace.Field(parameterName));
    // Each clip adds to the shared properties. A map never moves its elements, so the pointers
    // that states hold stay good when FindClip adds more clips later.
    for (const auto& [clipName, json] : Part(file.json, "clips").items())
        clips.try_emplace(clipName, json, properties, clipsPlace.Child(clipName));

    // All names are known before any transition is read.
    const Json& stateTexts = Part(file.json, "states");
    for (const auto& [stateName, json] : stateTexts.items()) states.emplace_back().name = stateName;
    // The list of states no longer grows from here on; transitions keep plain indexes into it.
    for (State& state : states) ReadState(state, stateTexts[state.name], statesPlace.Child(state.name));
    anytime = ReadTransitions(Part(file.json, "anytime"), top.Field("anytime"));
}

void AnimatorController::ReadState(State& state, const Json& json, const Place& place) {
    StateFields fields;
    ReadValue(json, fields, place);
    state.speed = fields.speed;
    state.anyStart = fields.anyStart;
    state.keeps = fields.keeps;
    // A name that isn't empty was read from the file, so json["clip"] exists here.
    if (!fields.clip.empty()) state.clip = FindClip(fields.clip, json["clip"], place.Field("clip"));
    if (fields.anyStart && !state.clip) place.Field("anyStart").Fail(json["anyStart"], "there is no clip to start in");
    const Place hooksPlace = place.Field("hooks");
    for (const auto& [hookName, hook] : Part(json, "hooks").items()) {
        const StateHookType* type = StateHookType::Find(hookName);
        if (!type) hooksPlace.Fail(hook, "there is no hook \"" + hookName + "\"");
        state.hooks.push_back({type, type->read(hook, hooksPlace.Child(hookName))});
    }
    state.next = ReadTransitions(Part(json, "next"), place.Field("next"));
}

std::vector<AnimatorController::Transition> AnimatorController::ReadTransitions(const Json& json,
                                                                                const Place& place) const {
    std::vector<Transition> transitions;
    for (size_t i = 0; i < json.size(); ++i) {
        const Place at = place.Item(i);
        TransitionFields fields;
        ReadValue(json[i], fields, at);
        Transition& transition = transitions.emplace_back();
        // { "to": "Idle" } waits for the end, while { "to": "Closing", "when": ["Close"] } may
        // leave in the middle of the clip.
        transition.atEnd = fields.atEnd || fields.when.empty();
        transition.fade = fields.fade;
        while (transition.to < states.size() && states[transition.to].name != fields.to) ++transition.to;
        // The search stops at the first state of that name. With Opening and Idle, "Idle" gives 1,
        // and an unknown name runs on to 2, the size.
        if (transition.to == states.size()) at.Fail(json[i], "there is no state \"" + fields.to + "\"");
        for (const Json& text : Part(json[i], "when")) {
            const Condition& condition = transition.when.emplace_back(text, parameters, at.Field("when"));
            const AnimatorParameter& parameter = parameters[condition.Parameter()];
            // One trigger among the conditions is enough to mark the transition.
            transition.usesTrigger |= parameter.type == AnimatorParameter::Type::Trigger;
        }
    }
    return transitions;
}

// Looks among the clips known so far, then in the file before the slash. A fetched clip is kept
// under its full name, so a second state that names it shares it and "Cat/Breathe" can't be mixed
// up with an own "Breathe". It is read anew for each controller, because its tracks refer to that
// controller's properties by number.
const AnimationClip* AnimatorController::FindClip(const std::string& clipName, const Json& json, const Place& place) {
    if (auto found = clips.find(clipName); found != clips.end()) return &found->second;
    if (const std::string other = OtherFileOf(clipName); !other.empty() && Templates::Exists(other)) {
        const ContentFile& file = Templates::File(other);
        const Place top(file);
        const std::string itsName = clipName.substr(clipName.rfind('/') + 1);
        const Json& found = Part(Part(file.json, "clips"), itsName.c_str());
        const Place itsPlace = top.Field("clips");
        if (!found.is_null())
            return &clips.try_emplace(clipName, found, properties, itsPlace.Child(itsName)).first->second;
    }
    place.Fail(json, "there is no clip \"" + clipName + "\"");
}

void ReadValue(const Json& json, const AnimatorController*& out, const Place& place) {
    std::string name;
    ReadValue(json, name, place);
    // Asked before Get, so that the error points to the place that names the animation.
    if (!knownControllers->contains(name) && !Templates::Exists(folderOfAnimations + name))
        place.Fail(json, "there is no animation \"" + name + "\"");
    out = &AnimatorController::Get(name);
}

Json WriteValue(const AnimatorController* value, JsonForm) {
    // Only the name is written, which ReadValue turns back into the controller; none becomes null.
    return value ? Json(value->name) : Json();
}

}  // namespace engine
