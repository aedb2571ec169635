#pragma once
// References from content to scene objects and their components, written as paths: "Header/Title".
// A path names an object by its end. It is looked for below the component's own object first, then in all
// that is being made, then in the scene.

#include <unordered_map>

#include "engine/core/SceneObject.h"
#include "engine/data/Json.h"
#include "engine/data/ReadValue.h"
#include "engine/data/WriteValue.h"

namespace engine {

// The object that a path in content names. Throws ContentError when there is none, or more than one.
SceneObject& ResolveReference(const Json& json, const Place& place);

// While one of these lives, references are resolved from its object.
class ReferenceScope {
public:
    explicit ReferenceScope(SceneObject& from);
    ~ReferenceScope();
    ReferenceScope(const ReferenceScope&) = delete;

private:
    SceneObject* before;
};

template <class T>
void ReadValue(const Json& json, Ref<T>& out, const Place& place) {
    out = nullptr;
    if (json.is_null()) return;
    SceneObject& object = ResolveReference(json, place);
    if constexpr (std::is_same_v<T, SceneObject>) {
        out = &object;
    } else {
        out = object.Get<T>();
        if (!out) place.Fail(json, "\"" + object.Path() + "\" has no " + ComponentType::Of<T>().name);
    }
}

template <class T>
Json WriteValue(const Ref<T>& value, JsonForm) {
    if (!value) return nullptr;
    if constexpr (std::is_same_v<T, SceneObject>)
        return value->Path();
    else
        return value->Object().Path();
}

// A method that content names: "Hide" is that of the nearest component, here or above, that has one;
// "Footer/Close:Pulse" that of another object.
class Call {
public:
    void operator()() const;

    // Kept as the component and its method's name, so that copies can point at copies.
    Ref<Component> target;
    std::string method;
};
void ReadValue(const Json& json, Call& out, const Place& place);
Json WriteValue(const Call& value, JsonForm form);

// --- For copies of objects

// Which copy stands for which original.
using CopiedObjects = std::unordered_map<const SceneObject*, SceneObject*>;

// The copy of a component; itself when it was not copied.
Component* CopyOf(Component& original, const CopiedObjects& copied);

// Makes references to originals refer to their copies, wherever they stand within a value.
template <class T>
void PointAtCopies(T& value, const CopiedObjects& copied) {
    if constexpr (Described<T>) {
        ForEachField(value, [&](auto, auto& field) { PointAtCopies(field, copied); });
    }
}
template <class T>
void PointAtCopies(Ref<T>& reference, const CopiedObjects& copied) {
    if (!reference) return;
    if constexpr (std::is_same_v<T, SceneObject>) {
        if (auto found = copied.find(reference.Get()); found != copied.end()) reference = found->second;
    } else {
        reference = dynamic_cast<T*>(CopyOf(*reference, copied));
    }
}
inline void PointAtCopies(Call& call, const CopiedObjects& copied) {
    PointAtCopies(call.target, copied);
}
template <class T>
void PointAtCopies(std::vector<T>& values, const CopiedObjects& copied) {
    for (T& value : values) PointAtCopies(value, copied);
}
inline void PointAtCopies(std::vector<bool>&, const CopiedObjects&) {}

// --- References that content leaves out

// The object below that bears a field's name: "titleText" finds "TitleText". None when there is none.
// Throws DataError when there are more.
SceneObject* FindForField(std::string_view field, const SceneObject& above);

template <class T>
void BindByName(std::string_view field, Ref<T>& reference, const SceneObject& above) {
    if (reference) return;
    SceneObject* found = FindForField(field, above);
    if (!found) return;
    if constexpr (std::is_same_v<T, SceneObject>)
        reference = found;
    else
        reference = found->Get<T>();
}

}  // namespace engine
