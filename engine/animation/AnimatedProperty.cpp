/*
 * Turns the name of something animated into values that clips can read, mix and show as up to four
 * numbers. The constructor settles the kind once, and the other methods branch on it: ReadKey
 * makes a Vector4 of a keyframe, Mix finds the way between two of them, and FindBelow ties the
 * property to a thing in the scene. Remember has to come before Show, because what moves an object
 * or goes back to an old choice starts from what was remembered.
 */
#include "engine/animation/AnimatedProperty.h"

#include <cmath>
#include <span>

#include "engine/animation/Joints.h"
#include "engine/interface/Box.h"

namespace engine {

namespace {

// The numbers that a field is made of, if it can change smoothly.
std::span<float> NumbersOf(const TypeField& field, void* object) {
    // The span points into the object itself, so writing to it changes the field. Vectors and
    // colours are taken as floats that lie one after another from their first member. An empty
    // span means that the field can only be chosen.
    if (float* number = field.As<float>(object)) return {number, 1};
    if (Vector2* vector = field.As<Vector2>(object)) return {&vector->x, 2};
    if (Vector3* vector = field.As<Vector3>(object)) return {&vector->x, 3};
    if (Vector4* vector = field.As<Vector4>(object)) return {&vector->x, 4};
    if (Color* color = field.As<Color>(object)) return {&color->r, 4};
    return {};
}

}  // namespace

// --- The values themselves

// What an object has of itself.
class AnimatedProperty::ObjectValue final : public AnimatedValue {
public:
    ObjectValue(SceneObject& object, Kind kind) : AnimatedValue(object), object(object), kind(kind) {
        // In the interface the layout places the objects, and their boxes say how far they are moved or shrunk.
        if (kind == Kind::Scale) box = object.Get<Box>();
        // Only a shift inside the interface needs a box, so tying one to an object there may add a
        // Box to it.
        if (kind != Kind::Shift || !object.GetInParents<Box>(true)) return;
        box = object.Get<Box>();
        if (!box) box = &object.Add<Box>();
    }

    void Remember() override {
        position = box ? Vector3(box->Position(), 0) : object.LocalPosition();
        rotation = object.LocalRotation();
        // The shrinking of the box is taken out here and put back in Show as it is by then, so the
        // layout may change it in between. A scale of 0.5 under a shrink of 0.5 is remembered as
        // 1; if the shrink is 0.8 later, a key of 2 shows 1.6.
        scale = object.LocalScale() / Shrink();
        active = object.ActiveSelf();
    }
    // What makes Show bring back the remembered state: nothing added, a factor of 1, or the
    // remembered switch itself.
    Vector4 Rest() const override {
        if (kind == Kind::Active) return Vector4(active);
        return kind == Kind::Scale ? Vector4(1, 1, 1, 0) : Vector4(0);
    }
    void Show(const Vector4& value) override {
        const Vector3 moved = position + Vector3(value);
        if (kind == Kind::Shift) box ? box->SetPosition(Vector2(moved)) : object.SetLocalPosition(moved);
        // The key's turn stands on the right, so it goes around the object's own axes as they are
        // at rest.
        if (kind == Kind::Turn) object.SetLocalRotation(rotation * FromEuler(Vector3(value)));
        if (kind == Kind::Scale) object.SetLocalScale(scale * Shrink() * Vector3(value));
        if (kind == Kind::Active) object.SetActive(value.x != 0);
    }

private:
    float Shrink() const { return box ? box->Shrink() : 1; }

    SceneObject& object;
    const Kind kind;
    Box* box = nullptr;
    Vector3 position{0, 0, 0}, scale{1, 1, 1};
    Quaternion rotation{1, 0, 0, 0};
    bool active = true;
};

// A field that changes smoothly, or where a joint is.
class AnimatedProperty::NumberValue final : public AnimatedValue {
public:
    NumberValue(Component& owner, std::span<float> numbers) : AnimatedValue(owner), owner(owner), numbers(numbers) {}

    void Remember() override { std::copy(numbers.begin(), numbers.end(), &rest.x); }
    Vector4 Rest() const override { return rest; }
    void Show(const Vector4& value) override {
        // Takes only as many numbers as the field has; the rest of the four are ignored.
        std::copy_n(&value.x, numbers.size(), numbers.begin());
        owner.OnAnimated();
    }

private:
    Component& owner;
    const std::span<float> numbers;
    Vector4 rest{0};
};

// Any other field. Its number is the place of its value among the choices, or -1 for the one it has without clips.
class AnimatedProperty::ChoiceValue final : public AnimatedValue {
public:
    ChoiceValue(Component& owner, const AnimatedProperty& property)
        : AnimatedValue(owner), owner(owner), property(property), fields(property.component->fieldsOwner(owner)) {}

    // Kept as JSON, so that the reader that sets the choices can also bring this value back.
    void Remember() override { rest = property.field->Write(fields, JsonForm::Content); }
    Vector4 Rest() const override { return Vector4(-1); }
    void Show(const Vector4& value) override {
        // The number is an index that ReadKey gave out. Anything below 0 is the answer of Rest,
        // and leads back to the remembered value.
        const Json& json = value.x < 0 ? rest : property.choices[static_cast<size_t>(value.x)];
        property.field->Read(json, fields, Place(property.name));
        owner.OnAnimated();
    }

private:
    Component& owner;
    // Choices are looked up here with each Show, so the property must outlive this value and stay
    // at its address.
    const AnimatedProperty& property;
    void* const fields;
    Json rest;
};

// --- Their names

AnimatedProperty::AnimatedProperty(std::string itsPath, std::string itsName, const Json& json, const Place& place)
    : path(std::move(itsPath)), name(std::move(itsName)) {
    constexpr std::pair<std::string_view, Kind> ownKinds[] = {
        {"shift", Kind::Shift}, {"turn", Kind::Turn}, {"scale", Kind::Scale}, {"active", Kind::Active}};
    // A name found here leaves `component` null, and by that the other methods tell an object's
    // own values from fields. When none fits, `kind` holds the last one tried until it is set at
    // the end.
    for (const auto& [known, itsKind] : ownKinds) {
        kind = itsKind;
        if (name == known) return;
    }
    // "Text.size" has its dot at 4, which gives "Text" and "size". Without a dot the whole name is
    // the component and the field is empty; both limits keep the cuts inside the name.
    const size_t dot = std::min(name.find('.'), name.size());
    component = ComponentTypes::Find(std::string_view(name).substr(0, dot));
    if (component)
        field = component->contentFields->Find(std::string_view(name).substr(std::min(dot + 1, name.size())));
    if (!field) place.Fail(json, "nothing has \"" + name + "\" to be animated");
    // A component made only to be looked at: whether a field consists of numbers is asked of an
    // object that has it.
    const std::unique_ptr<Component> sample = component->create();
    kind = NumbersOf(*field, component->fieldsOwner(*sample)).empty() ? Kind::Choice : Kind::Number;
}

Vector4 AnimatedProperty::ReadKey(const Json& json, const Place& place) {
    Vector4 value{0};
    if (component) {
        // The field's own reader says what is right.
        const std::unique_ptr<Component> sample = component->create();
        void* fields = component->fieldsOwner(*sample);
        field->Read(json, fields, place);
        const std::span<float> numbers = NumbersOf(*field, fields);
        std::copy(numbers.begin(), numbers.end(), &value.x);
        if (kind == Kind::Number) return value;
        // Each keyframe adds its own entry, even for a value already there, and gets its index:
        // the third one read returns 2.
        choices.push_back(json);
        return Vector4(static_cast<float>(choices.size() - 1));
    }
    if (kind == Kind::Active) {
        bool active = true;
        ReadValue(json, active, place);
        return Vector4(active);
    }
    // One number is enough to grow to all sides, and to turn what is flat.
    if (json.is_number() && kind == Kind::Scale) return Vector4(Vector3(json.get<float>()), 0);
    // A single 90 becomes (0, 0, 90), a turn around z.
    if (json.is_number() && kind == Kind::Turn) return Vector4(0, 0, json.get<float>(), 0);
    Vector3 vector{0, 0, 0};
    ReadValue(json, vector, place);
    return Vector4(vector, 0);
}

Vector4 AnimatedProperty::Mix(const Vector4& from, const Vector4& to, float part) const {
    // There is nothing between two choices or switches, so the new one holds from the start, even
    // at a part of 0.
    if (!IsSmooth()) return to;
    if (changesAtOnce) return part < 0.5f ? from : to;
    // From 350 to 10 degrees the way is -340, which becomes 20, so half-way is 360 and not 180.
    Vector4 way = to - from;
    // From one clip to the next it turns the short way.
    if (kind == Kind::Turn)
        for (int axis = 0; axis < 3; ++axis) way[axis] = std::remainder(way[axis], 360.f);
    return from + way * part;
}

std::unique_ptr<AnimatedValue> AnimatedProperty::FindBelow(SceneObject& animated) const {
    // An object at the path goes before a joint of that name. Joints have neither a switch nor
    // components, so those are not looked for among them.
    std::unique_ptr<AnimatedValue> found;
    if (SceneObject* object = path == "." ? &animated : animated.Find(path))
        found = component ? FindField(*object) : std::make_unique<ObjectValue>(*object, kind);
    else if (!component && kind != Kind::Active)
        found = FindJoint(animated);
    if (found) return found;
    throw ContentError("'" + animated.Path() + "' has no \"" + path + "\" whose \"" + name + "\" can be animated");
}

std::unique_ptr<AnimatedValue> AnimatedProperty::FindField(SceneObject& object) const {
    for (const auto& owner : object.Components()) {
        // The first component that fits is taken, and further ones of its kind on the object stay
        // as they are.
        if (!component->Includes(*owner)) continue;
        if (kind == Kind::Choice) return std::make_unique<ChoiceValue>(*owner, *this);
        return std::make_unique<NumberValue>(*owner, NumbersOf(*field, component->fieldsOwner(*owner)));
    }
    return nullptr;
}

std::unique_ptr<AnimatedValue> AnimatedProperty::FindJoint(SceneObject& animated) const {
    // The last name of the path is that of the joint.
    const size_t slash = path.rfind('/');
    // "Body/Arm" looks for the joint "Arm" in the object "Body"; plain "Arm" looks for it in the
    // animated object itself.
    SceneObject* object = slash == path.npos ? &animated : animated.Find(std::string_view(path).substr(0, slash));
    if (!object) return nullptr;
    for (const auto& owner : object->Components()) {
        auto* joints = dynamic_cast<Joints*>(owner.get());
        // Without a slash, npos + 1 wraps around to 0, so the whole path is the name.
        JointPose* joint = joints ? joints->FindJoint(path.substr(slash + 1)) : nullptr;
        if (!joint) continue;
        // FindBelow lets only shift, turn and scale come here, so what is left is scale.
        Vector3& vector = kind == Kind::Shift ? joint->shift : kind == Kind::Turn ? joint->turn : joint->scale;
        // The joint's numbers are replaced by the key's, not added to remembered ones as with an
        // object. The span points into the joint, which must stay in place as long as the value is
        // used.
        return std::make_unique<NumberValue>(*owner, std::span(&vector.x, 3));
    }
    return nullptr;
}

}  // namespace engine
