/*
 * Keeps the tree of scene objects, their components and their places. Parents own their children
 * through plain pointers, and the top objects hang under a root of the world that Parent() hides.
 * Changes of activity, destruction and waking go through the current world, which is told after
 * the object's own fields are set. World matrices are worked out when asked for and kept until the
 * object or something above it moves.
 */
#include "engine/core/SceneObject.h"

#include <algorithm>
#include <glm/gtc/matrix_transform.hpp>

#include "engine/core/World.h"

namespace engine {

SceneObject& SceneObject::Create(std::string name, SceneObject* parent) {
    auto* object = new SceneObject(std::move(name));
    object->parent = parent ? parent : World::Current().scene.get();
    object->parent->children.push_back(object);
    // A new child takes over its parent's state, so one made under an inactive object starts
    // inactive, and its components aren't woken.
    object->active = object->parent->active;
    object->going = object->parent->going;
    return *object;
}

// Deletes everything below, but doesn't take itself off its parent's list.
SceneObject::~SceneObject() {
    for (SceneObject* child : children) delete child;
}

// --- The tree

SceneObject* SceneObject::Parent() const {
    const World& world = World::Current();
    return parent == world.scene.get() || parent == world.kept.get() ? nullptr : parent;
}

void SceneObject::SetParent(SceneObject* to, bool keepPlaceInWorld) {
    World& world = World::Current();
    if (!to) to = world.scene.get();
    if (to == parent) return;
    if (to == this || to->IsUnder(*this)) throw std::logic_error("'" + Path() + "' can't stand under itself");

    // Must be read before the parent changes, as it is worked out through the old one.
    const Matrix place = ToWorld();
    std::erase(parent->children, this);
    parent = to;
    parent->children.push_back(this);
    // Needed even if the local place is kept: the stored matrices here and below still come from
    // the old parent.
    PlaceChanged();
    if (keepPlaceInWorld) SetToWorld(place);
    world.UpdateGoing(*this);
    world.UpdateActive(*this);
    TellMoved();
}

void SceneObject::KeepAcrossScenes() {
    SetParent(World::Current().kept.get());
}

bool SceneObject::IsUnder(const SceneObject& other) const {
    for (const SceneObject* at = parent; at; at = at->parent)
        if (at == &other) return true;
    return false;
}

int SceneObject::SiblingIndex() const {
    const auto& siblings = parent->children;
    return static_cast<int>(std::find(siblings.begin(), siblings.end(), this) - siblings.begin());
}

void SceneObject::SetSiblingIndex(int index) {
    auto& siblings = parent->children;
    std::erase(siblings, this);
    // The index counts without the object itself: in A, B, C, moving A to 1 gives B, A, C. A
    // negative or too large one means last.
    bool last = index < 0 || index > static_cast<int>(siblings.size());
    siblings.insert(last ? siblings.end() : siblings.begin() + index, this);
    TellMoved();
}

void SceneObject::TellMoved() {
    // Goes by index, since a hook may add a component and so move the vector's storage.
    for (size_t i = 0; i < components.size(); ++i) components[i]->OnMovedInTree();
}

SceneObject* SceneObject::Find(std::string_view path) const {
    size_t slash = path.find('/');
    for (SceneObject* child : children) {
        if (child->name != path.substr(0, slash)) continue;
        if (slash == path.npos) return child;
        // Siblings may share a name, so when the rest of the path isn't below this one, the next
        // is tried.
        if (SceneObject* found = child->Find(path.substr(slash + 1))) return found;
    }
    return nullptr;
}

std::vector<SceneObject*> SceneObject::FindByEnd(std::string_view pathEnd, bool includeInactive) const {
    std::vector<SceneObject*> found;
    for (SceneObject* child : children)
        child->Visit(
            [&](const SceneObject& object) {
                // Compares from the end upwards. For "Header/Title", an object "Title" leaves
                // "Header/", the slash goes, and its parent must then be "Header". Every way out
                // returns true, so that the walk goes on to other objects.
                std::string_view rest = pathEnd;
                for (const SceneObject* at = &object; at != this; at = at->parent) {
                    // Hardly any name fits, and the last letter tells most of them apart.
                    if (!at->name.empty() && (rest.empty() || at->name.back() != rest.back())) return true;
                    if (!rest.ends_with(at->name)) return true;
                    rest.remove_suffix(at->name.size());
                    if (rest.empty()) {
                        found.push_back(const_cast<SceneObject*>(&object));
                        return true;
                    }
                    if (rest.back() != '/') return true;
                    rest.remove_suffix(1);
                }
                return true;
            },
            includeInactive);
    return found;
}

std::string SceneObject::Path() const {
    const SceneObject* above = Parent();
    return above ? above->Path() + "/" + name : name;
}

// --- On, off, gone

void SceneObject::SetActive(bool to) {
    if (activeSelf == to) return;
    activeSelf = to;
    World::Current().UpdateActive(*this);
}

void SceneObject::Destroy() {
    if (destroyed) return;
    // Set first, so that a second call in the same frame doesn't list the object again for
    // deletion.
    destroyed = true;
    World::Current().UpdateGoing(*this);
    World::Current().destroyed.push_back(this);
}

Component* SceneObject::First(const ComponentClass& asked) const {
    for (const auto& component : components)
        if (asked.Includes(*component)) return component.get();
    return nullptr;
}

Component* SceneObject::FirstBelow(const ComponentClass& asked, bool includeInactive) const {
    Component* first = nullptr;
    // Returning false on the first find ends the whole walk.
    Visit([&](const SceneObject& at) { return !(first = at.First(asked)); }, includeInactive);
    return first;
}

std::vector<Component*> SceneObject::AllBelow(const ComponentClass& asked, bool includeInactive) const {
    std::vector<Component*> all;
    Visit(
        [&](const SceneObject& at) {
            for (const auto& component : at.components)
                if (asked.Includes(*component)) all.push_back(component.get());
            return true;
        },
        includeInactive);
    return all;
}

void SceneObject::Attach(std::unique_ptr<Component> component, const ComponentType& type) {
    // Both must be set before Wake, since the component's hooks may ask for its object or type.
    component->componentLife.object = this;
    component->componentLife.type = &type;
    Component& added = *component;
    components.push_back(std::move(component));
    if (active) World::Current().Wake(added);
}

// --- Its place

const Matrix& SceneObject::ToWorld() const {
    if (placed) return toWorld;
    // Scales the columns of the rotation, then sets the position. Without rotation, a scale of 2
    // and a position of 5 bring a point at 1 to 7.
    toWorld = glm::mat4_cast(rotation);
    for (int axis = 0; axis < 3; ++axis) toWorld[axis] *= scale[axis];
    toWorld[3] = Vector4(position, 1);
    // This also brings every parent's matrix up to date. PlaceChanged relies on that: below an
    // object that isn't placed nothing is placed either, so it can stop there.
    if (parent) toWorld = parent->ToWorld() * toWorld;
    placed = true;
    return toWorld;
}

Quaternion SceneObject::Rotation() const {
    // Multiplies the rotations alone, so no scale gets into the result.
    return parent ? parent->Rotation() * rotation : rotation;
}

void SceneObject::SetPosition(const Vector3& to) {
    SetLocalPosition(Vector3(glm::inverse(parent->ToWorld()) * Vector4(to, 1)));
}

void SceneObject::SetRotation(const Quaternion& to) {
    SetLocalRotation(glm::inverse(parent->Rotation()) * to);
}

void SceneObject::SetToWorld(const Matrix& place) {
    Matrix local = glm::inverse(parent->ToWorld()) * place;
    // Undoes what ToWorld builds: the length of each column is the scale, and what remains after
    // dividing by it is the rotation.
    for (int axis = 0; axis < 3; ++axis) scale[axis] = glm::length(Vector3(local[axis]));
    glm::mat3 turn{1};
    for (int axis = 0; axis < 3; ++axis)
        if (scale[axis] > 0) turn[axis] = Vector3(local[axis]) / scale[axis];
    rotation = glm::quat_cast(turn);
    // Comes last, as it also marks the matrices outdated for the scale and rotation written
    // directly above.
    SetLocalPosition(Vector3(local[3]));
}

}  // namespace engine
