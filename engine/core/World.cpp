/*
 * Keeps the tree of scene objects and takes their components through their hooks. UpdateActive
 * switches objects and hands their components to Wake or GoDark; one that goes live waits in the
 * starting list until RunFirstFrames moves it to the lists that RunFrames and RunAfterFrames walk.
 * RemoveDestroyed says goodbye to what was queued for destruction and then frees it. The lists
 * hold raw pointers, matched by flags in each component's Life, so a component must leave them
 * before it is deleted.
 */
#include "engine/core/World.h"

#include <algorithm>
#include <unordered_set>

#include "engine/core/Log.h"
#include "engine/core/PerRun.h"
#include "engine/core/Present.h"

namespace engine {

namespace {

World* current = nullptr;
bool allMustSucceed = false;

// One component's failure must not take the rest of the game with it, unless all must succeed. Whether it succeeded.
template <class Call>
bool Guard(const Component& component, const char* hook, Call call) {
    try {
        call();
        return true;
    } catch (const std::exception& error) {
        Log::Error(component.Type().name + "." + hook + " of '" + component.Object().Path() +
                   "' failed: " + error.what());
        // The failure is logged in either case; here it also goes on to the caller of
        // AllOrNothing.
        if (allMustSucceed) throw;
        return false;
    }
}

// Calls a hook for all live components of a list, those that join meanwhile excepted.
template <class Call>
void RunHook(const std::vector<Component*>& list, const char* hook, Call call) {
    // Both loops share the index. If entry 3 of 10 throws, the handler reports it, the outer loop
    // steps to 4, and the inner loop goes on from there within a new try block.
    for (size_t i = 0, count = list.size(); i < count; ++i) {
        try {
            for (; i < count; ++i)
                if (list[i]->Live()) call(*list[i]);
        } catch (const std::exception& error) {
            // The bare throw raises the exception being handled once more, so that Guard logs it
            // and applies the same strictness as elsewhere.
            Guard(*list[i], hook, [] { throw; });
        }
    }
}

}  // namespace

World::World() {
    if (current) throw std::logic_error("There is a world already");
    current = this;
    scene.reset(new SceneObject(""));
    kept.reset(new SceneObject(""));
    // An object is active only below an active parent, so nothing could wake under roots that are
    // off.
    scene->active = kept->active = true;
}

World::~World() {
    for (SceneObject* root : {scene.get(), kept.get()})
        for (SceneObject* object : root->children) object->Destroy();
    // Runs while the roots and the current world still exist, since the last hooks may use both
    // and objects are unlinked from their parents.
    RemoveDestroyed();
    scene.reset();
    kept.reset();
    current = nullptr;
    ForgetLastRun();
}

World& World::Current() {
    if (!current) throw std::logic_error("There is no world");
    return *current;
}

bool World::Exists() {
    return current;
}

SceneObject* World::Find(std::string_view path) const {
    for (const SceneObject* root : {scene.get(), kept.get()}) {
        // An inactive object at this path is passed over, and the search by plain name follows.
        // The scene is searched both ways before the kept objects.
        if (SceneObject* found = root->Find(path); found && found->ActiveInHierarchy()) return found;
        SceneObject* named = nullptr;
        root->Visit(
            [&](const SceneObject& object) {
                if (&object != root && object.name == path) named = const_cast<SceneObject*>(&object);
                return !named;
            },
            false);
        if (named) return named;
    }
    return nullptr;
}

void World::RunFirstFrames() {
    // Also those that join during the calls.
    for (size_t i = 0; i < starting.size(); ++i) {
        Component& component = *starting[i];
        Component::Life& life = component.componentLife;
        // Cleared before the hook, so a component that is switched off and on again during its own
        // OnFirstFrame can queue anew. The started flag keeps that hook from running twice.
        life.queued = false;
        if (!life.live || life.object->going) continue;
        if (!life.started) {
            life.started = true;
            Guard(component, "OnFirstFrame", [&] { component.OnFirstFrame(); });
        }
        if (life.type->hasFrame) Join(inFrames, &Component::Life::inFrames, component);
        if (life.type->hasAfterFrame) Join(inAfterFrames, &Component::Life::inAfterFrames, component);
    }
    starting.clear();
}

void World::RunFrames() {
    RunHook(inFrames, "OnFrame", [](Component& component) { component.OnFrame(); });
}

void World::RunAfterFrames() {
    RunHook(inAfterFrames, "OnAfterFrame", [](Component& component) { component.OnAfterFrame(); });
}

void World::AllOrNothing(const std::function<void()>& step) {
    struct Strictness {
        // Remembers the earlier value, so a nested call doesn't end the strictness of the outer
        // one. The destructor restores it when the step throws, too.
        bool before = std::exchange(allMustSucceed, true);
        ~Strictness() { allMustSucceed = before; }
    } strict;
    step();
}

void World::AppPaused(bool paused) {
    // The list is complete before the first hook runs, so components added by a hook aren't told.
    for (Component* component : FindAll<Component>())
        Guard(*component, "OnAppPaused", [&] { component->OnAppPaused(paused); });
}

void World::AppFocused(bool focused) {
    for (Component* component : FindAll<Component>())
        Guard(*component, "OnAppFocused", [&] { component->OnAppFocused(focused); });
}

void World::AppQuit() {
    for (Component* component : FindAll<Component>()) Guard(*component, "OnAppQuit", [&] { component->OnAppQuit(); });
}

// --- Life cycle

void World::UpdateActive(SceneObject& top) {
    bool on = top.activeSelf && (!top.parent || top.parent->active);
    // Switching on an object below an inactive parent ends here: it stays off until the parent
    // comes on.
    if (on == top.active) return;

    // All switches are set before the first call, so that each hook finds the whole tree in its new state.
    std::vector<Component*> changed;
    auto update = [&](auto& self, SceneObject& object) -> void {
        object.active = on;
        for (const auto& component : object.components) changed.push_back(component.get());
        for (SceneObject* child : object.children)
            if (child->activeSelf) self(self, *child);
    };
    update(update, top);

    // Hooks run by ascending order across the whole subtree. The stable sort keeps components of
    // equal order in tree order.
    auto earlier = [](const Component* a, const Component* b) { return a->Type().order < b->Type().order; };
    if (!std::is_sorted(changed.begin(), changed.end(), earlier))
        std::stable_sort(changed.begin(), changed.end(), earlier);
    for (Component* component : changed) on ? Wake(*component) : GoDark(*component);
}

void World::Wake(Component& component) {
    Component::Life& life = component.componentLife;
    // Checked again for each component, because a hook called earlier in the same pass may have
    // switched the object off or destroyed it.
    if (!life.object->active || life.object->going || life.going) return;
    if (!life.created) {
        // The half-made mark stays if OnCreated fails. Such a component isn't created again,
        // doesn't go live and gets no OnDestroyed.
        life.created = life.halfMade = true;
        if (Guard(component, "OnCreated", [&] { component.OnCreated(); })) life.halfMade = false;
    }
    GoLive(component);
}

void World::GoLive(Component& component) {
    Component::Life& life = component.componentLife;
    if (life.live || !life.created || life.halfMade || !life.enabled || !life.object->active) return;
    life.live = true;
    // A component that goes dark and live again before its first frame is still queued, and a
    // second entry would be redundant.
    if (!life.queued) starting.push_back(&component);
    life.queued = true;
    Guard(component, "OnEnabled", [&] { component.OnEnabled(); });
}

void World::GoDark(Component& component) {
    Component::Life& life = component.componentLife;
    // Comes before the check for live, because a disabled component can still host tasks. They end
    // when the object goes dark, not when the component alone is disabled.
    if (life.hostsTasks && !life.object->active) tasks.StopAll(component);
    if (!life.live) return;
    life.live = false;
    Guard(component, "OnDisabled", [&] { component.OnDisabled(); });
}

void World::Join(std::vector<Component*>& list, bool Component::Life::*member, Component& component) {
    if (std::exchange(component.componentLife.*member, true)) return;
    auto place = list.end();
    // Equal orders keep the order of joining: with 0, 0, 5 in the list, a new 0 goes to the third
    // place and a new 5 to the end.
    if (!list.empty() && list.back()->Type().order > component.Type().order)
        place = std::upper_bound(list.begin(), list.end(), component.Type().order,
                                 [](int order, const Component* other) { return order < other->Type().order; });
    list.insert(place, &component);
}

void World::UpdateGoing(SceneObject& object) {
    bool going = object.destroyed || (object.parent && object.parent->going);
    // What lies below follows from this value, so an unchanged one needs no walk further down.
    if (going == object.going) return;
    object.going = going;
    object.TellMoved();
    for (SceneObject* child : object.children) UpdateGoing(*child);
}

void World::SayGoodbye(Component& component) {
    const Component::Life& life = component.componentLife;
    // Needed besides the stop in GoDark, which spares the tasks while the object is active, as it
    // can be when a component is destroyed alone.
    if (life.hostsTasks) tasks.StopAll(component);
    GoDark(component);
    const bool made = life.created && !life.halfMade;
    if (made) Guard(component, "OnDestroyed", [&] { component.OnDestroyed(); });
}

void World::SayGoodbye(SceneObject& object) {
    object.activeSelf = false;
    // The whole subtree goes dark first, so its OnDisabled calls come before the first OnDestroyed
    // of this object.
    UpdateActive(object);
    object.Visit([&](const SceneObject& at) {
        for (const auto& component : at.components)
            if (!component->componentLife.going) SayGoodbye(*component);
        return true;
    });
}

void World::ForgetDark() {
    const auto leave = [](std::vector<Component*>& list, bool Component::Life::*member) {
        std::erase_if(list, [member](Component* component) {
            if (component->Live()) return false;
            // The flag must change together with the list: if it stayed set, Join or GoLive would
            // take the component for listed and leave it out when it comes back.
            component->componentLife.*member = false;
            return true;
        });
    };
    leave(starting, &Component::Life::queued);
    leave(inFrames, &Component::Life::inFrames);
    leave(inAfterFrames, &Component::Life::inAfterFrames);
}

void World::RemoveDestroyed() {
    // Hooks of what goes may destroy more.
    while (!destroyed.empty() || !destroyedAlone.empty()) {
        // Taking the queues out leaves empty ones for the hooks below to fill, and the outer loop
        // then handles those entries in another round.
        const std::vector<Component*> goneAlone = Present(std::exchange(destroyedAlone, {}));
        std::vector<SceneObject*> gone = Present(std::exchange(destroyed, {}));
        // What stands below another destroyed object goes with that one.
        std::erase_if(gone, [](const SceneObject* object) { return object->parent && object->parent->going; });

        for (Component* component : goneAlone) SayGoodbye(*component);
        for (SceneObject* object : gone) SayGoodbye(*object);
        // Must follow the goodbyes, which make the components dark, and precede the deletions,
        // which would leave dangling pointers in the lists.
        ForgetDark();

        for (Component* component : goneAlone)
            std::erase_if(component->Object().components, [&](const auto& other) { return other.get() == component; });
        // A set, so that a parent losing a hundred children has its list filtered once, not a
        // hundred times.
        std::unordered_set<SceneObject*> parents;
        for (SceneObject* object : gone) parents.insert(object->parent);
        for (SceneObject* parent : parents)
            std::erase_if(parent->children, [](SceneObject* child) { return child->destroyed; });
        // Comes last, since the steps above still read these objects and their parents.
        for (SceneObject* object : gone) delete object;
    }
}

}  // namespace engine
