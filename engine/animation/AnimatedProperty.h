#pragma once
// What the clips of a controller may change, by its name: the "scale" of "Header/Title", or its "Text.size".
//
//     shift      how far it is moved from its place
//     turn       how far it is turned, in degrees
//     scale      how many times it is as large
//     active     whether it is switched on
//     Text.size  a field of a component, any that content sets
//
// The first three are seen from how the thing is without any clip, so that one clip suits many things. Numbers,
// vectors and colours change smoothly between two keyframes, everything else at the second one.

#include <memory>
#include <string>
#include <vector>

#include "engine/animation/AnimatedValue.h"
#include "engine/content/ComponentTypes.h"

namespace engine {

class AnimatedProperty {
public:
    // `path` leads from the animator's object to the thing, or to a joint of it; "." is the object itself.
    // Throws ContentError at `place` when nothing can have such a property.
    AnimatedProperty(std::string path, std::string name, const Json& json, const Place& place);

    const std::string path, name;

    // The value that a keyframe gives.
    Vector4 ReadKey(const Json& json, const Place& place);

    bool IsSmooth() const { return kind != Kind::Active && kind != Kind::Choice; }
    // From one clip to the next it changes at once, in the middle of the way: nobody should see half-closed eyes that
    // are drawn as two shapes.
    bool changesAtOnce = false;
    // The value on the way from one to another.
    Vector4 Mix(const Vector4& from, const Vector4& to, float part) const;

    // The value of the thing below that object. Throws ContentError when there is no such thing.
    std::unique_ptr<AnimatedValue> FindBelow(SceneObject& animated) const;

private:
    enum class Kind { Shift, Turn, Scale, Active, Number, Choice };
    class ObjectValue;
    class NumberValue;
    class ChoiceValue;

    std::unique_ptr<AnimatedValue> FindField(SceneObject& object) const;
    std::unique_ptr<AnimatedValue> FindJoint(SceneObject& animated) const;

    Kind kind;
    // The field, for the last two kinds.
    const ComponentDescription* component = nullptr;
    const TypeField* field = nullptr;
    // What the keyframes choose from, where numbers can't say it.
    std::vector<Json> choices;
};

}  // namespace engine
