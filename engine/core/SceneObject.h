#pragma once
// A thing in the scene: a name, a place in the tree and in the world, and components that make it something.

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Component.h"
#include "engine/math/Vector.h"

namespace engine {

class World;

class SceneObject final : public Referable {
    // First in memory, since many objects move in each frame.
    Vector3 position{0, 0, 0};
    mutable bool placed = false;  // toWorld is right, and so is that of each parent
    bool activeSelf = true, active = false, destroyed = false, going = false;

public:
    // A new active object, under a parent or at the top of the scene.
    static SceneObject& Create(std::string name, SceneObject* parent = nullptr);
    ~SceneObject() override;

    std::string name;

    // --- The tree

    // None at the top of the scene.
    SceneObject* Parent() const;
    const std::vector<SceneObject*>& Children() const { return children; }
    // Moves it under another parent (none: the top of the scene), as its last child. It stays where it is in
    // the world, or keeps its place relative to its parent.
    void SetParent(SceneObject* parent, bool keepPlaceInWorld = true);
    bool IsUnder(const SceneObject& other) const;
    int SiblingIndex() const;
    void SetSiblingIndex(int index);
    void SetAsFirstSibling() { SetSiblingIndex(0); }
    void SetAsLastSibling() { SetSiblingIndex(-1); }
    // A descendant by its path of names, "Header/Title"; none when there is none.
    SceneObject* Find(std::string_view path) const;
    // All below it whose path of names ends so: "Title" finds "Canvas/Header/Title".
    std::vector<SceneObject*> FindByEnd(std::string_view pathEnd, bool includeInactive = true) const;
    // Where it stands, as a path of names from the top.
    std::string Path() const;

    // --- On, off, gone

    void SetActive(bool active);
    // Its own switch, and whether all above it are on, too.
    bool ActiveSelf() const { return activeSelf; }
    bool ActiveInHierarchy() const { return active; }
    // Removes it with everything below it at the end of the frame. Until then code still finds it, but it is
    // no longer laid out, drawn or touched.
    void Destroy();
    // Whether it, or something above it, was destroyed in this frame.
    bool Going() const { return going; }
    // To be laid out, drawn and touched.
    bool Shown() const { return active && !going; }
    // Keeps it, at the top, when the scene changes.
    void KeepAcrossScenes();

    // --- Components

    template <class T>
    T& Add() {
        auto component = std::make_unique<T>();
        T& added = *component;
        Attach(std::move(component), ComponentType::Of<T>());
        return added;
    }
    // The first component of a class (or derived from it); none when there is none.
    template <class T>
    T* Get() const {
        return As<T>(First(ComponentClass::Of<T>()));
    }
    // Here or on the nearest parent that has one.
    template <class T>
    T* GetInParents(bool includeInactive = false) const {
        for (const SceneObject* at = this; at; at = at->Parent())
            if (includeInactive || at->active)
                if (T* found = at->Get<T>()) return found;
        return nullptr;
    }
    // Here or below, in the order of the tree.
    template <class T>
    T* GetInChildren(bool includeInactive = false) const {
        return As<T>(FirstBelow(ComponentClass::Of<T>(), includeInactive));
    }
    template <class T>
    std::vector<T*> GetAllInChildren(bool includeInactive = false) const {
        std::vector<T*> all;
        for (Component* found : AllBelow(ComponentClass::Of<T>(), includeInactive)) all.push_back(As<T>(found));
        return all;
    }
    const std::vector<std::unique_ptr<Component>>& Components() const { return components; }
    // Adds a component that somebody else made, of the given type.
    void Attach(std::unique_ptr<Component> component, const ComponentType& type);

    // Calls `visit` for it and everything below, parents first, until one call returns false.
    template <class Visitor>
    bool Visit(Visitor&& visit, bool includeInactive = true) const {
        if (!includeInactive && !active) return true;
        if (!visit(*this)) return false;
        for (size_t i = 0; i < children.size(); ++i)
            if (!children[i]->Visit(visit, includeInactive)) return false;
        return true;
    }

    // --- Its place, relative to its parent

    const Vector3& LocalPosition() const { return position; }
    const Quaternion& LocalRotation() const { return rotation; }
    const Vector3& LocalScale() const { return scale; }
    void SetLocalPosition(const Vector3& to) { position = to, PlaceChanged(); }
    void SetLocalRotation(const Quaternion& to) { rotation = to, PlaceChanged(); }
    void SetLocalScale(const Vector3& to) { scale = to, PlaceChanged(); }

    // --- Its place in the world

    Vector3 Position() const { return Vector3(ToWorld()[3]); }
    Quaternion Rotation() const;
    void SetPosition(const Vector3& to);
    void SetRotation(const Quaternion& to);
    const Matrix& ToWorld() const;

private:
    friend class World;
    friend class Component;

    explicit SceneObject(std::string name) : name(std::move(name)) {}

    Component* First(const ComponentClass& asked) const;
    Component* FirstBelow(const ComponentClass& asked, bool includeInactive) const;
    std::vector<Component*> AllBelow(const ComponentClass& asked, bool includeInactive) const;

    void TellMoved();
    void SetToWorld(const Matrix& place);
    void PlaceChanged() {
        if (!placed) return;
        placed = false;
        for (SceneObject* child : children) child->PlaceChanged();
    }

    std::vector<SceneObject*> children;
    Quaternion rotation{1, 0, 0, 0};
    Vector3 scale{1, 1, 1};
    SceneObject* parent = nullptr;
    std::vector<std::unique_ptr<Component>> components;
    mutable Matrix toWorld{1};
};

}  // namespace engine
