/*
 * Compares what each watched collider overlaps now with what its listeners know, and tells them
 * the difference. InTouch lists the colliders whose `touching` isn't empty, so that EndAll can
 * find those that know a collider going off.
 */
#include "engine/physics/Contacts.h"

#include "engine/core/Contains.h"
#include "engine/core/PerRun.h"
#include "engine/physics/Physics.h"

namespace engine {

namespace {

// Those that touch others, as far as their listeners know.
std::vector<Collider*>& InTouch() {
    static PerRun<std::vector<Collider*>> colliders;
    return *colliders;
}

bool IsOn(const Ref<Collider>& collider) {
    return collider && collider->Live();
}

}  // namespace

void Contacts::Advance() {
    // Listeners may switch colliders on and off.
    std::vector<Ref<Collider>> watchers;
    // One that still touches something is watched even without listeners, so that its list gets
    // emptied.
    for (Collider* collider : Physics::Colliders())
        if (!collider->touching.empty() || collider->onContact.HasListeners()) watchers.push_back(collider);
    for (const Ref<Collider>& watcher : watchers)
        if (IsOn(watcher)) Update(*watcher);
}

void Contacts::Update(Collider& watcher) {
    struct Change {
        Ref<Collider> other;
        bool begins;
    };
    // Gathered first and told afterwards, since a listener may change the list that the loop goes
    // through.
    std::vector<Change> changes;
    const Solid& shape = watcher.Shape();
    // One that is going touches nothing, which ends all its contacts.
    const bool stays = !watcher.Object().Going();
    for (Collider* other : Physics::Colliders()) {
        if (other == &watcher || !(watcher.trigger || other->trigger)) continue;
        const bool touches = stays && shape.Overlaps(other->Shape()) && !other->Object().Going();
        const bool known = Contains(watcher.touching, other);
        if (known != touches) changes.push_back({other, touches});
    }
    const Ref<Collider> still = &watcher;
    for (const Change& change : changes)
        if (IsOn(still) && IsOn(change.other))
            change.begins ? Begin(watcher, *change.other) : End(watcher, *change.other);
}

void Contacts::Begin(Collider& watcher, Collider& other) {
    if (watcher.touching.empty()) InTouch().push_back(&watcher);
    // Noted before the listener hears of it, so that switching the other off in there ends this
    // contact properly.
    watcher.touching.push_back(&other);
    watcher.onContact(other);
}

void Contacts::End(Collider& watcher, Collider& other) {
    // Nothing is told about a contact that wasn't known, so EndAll may ask every watcher.
    if (!std::erase(watcher.touching, &other)) return;
    if (watcher.touching.empty()) std::erase(InTouch(), &watcher);
    watcher.onContactEnd(other);
}

void Contacts::EndAll(Collider& collider) {
    while (!collider.touching.empty()) End(collider, *collider.touching.back());
    // A copy, since End and the listeners change the list; each is looked up again before its
    // turn.
    const std::vector<Collider*> watchers = InTouch();
    for (Collider* watcher : watchers)
        if (Contains(InTouch(), watcher)) End(*watcher, collider);
}

}  // namespace engine
