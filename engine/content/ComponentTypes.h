#pragma once
// Every kind of component that content can name, with its fields and the methods that content can call.
//
// A class describes itself beside its fields, and joins the registry in its .cpp file:
//
//     BOOST_DESCRIBE_CLASS(CloseAppPanel, (Panel), (confirmButton, CloseApp), (), (asked))
//     ...
//     REGISTER_COMPONENT(CloseAppPanel)
//
// The first two lists (public, protected) hold what content sets and calls, and what copies take over. The
// last list (private) holds state that journeys and tests may look at, and nobody sets.
//
// What a component can't do without, a class says in public. A template that lacks it is an error:
//
//     static constexpr auto needs = {"mainCam"};          // references, to be set or found by their names
//     using Parts = engine::ComponentList<RoomKitties>;   // components, on the same object or below

#include <memory>
#include <string_view>
#include <vector>

#include "engine/content/References.h"
#include "engine/core/Component.h"
#include "engine/core/Contains.h"
#include "engine/data/TypeFields.h"

namespace engine {

template <class... Components>
struct ComponentList {};

struct ComponentMethod {
    std::string_view name;
    void (*call)(Component&);
};

// What content can do with one kind of component.
struct ComponentDescription {
    std::unique_ptr<Component> (*create)();
    ComponentType* type;
    const TypeFields* contentFields;  // those that content sets
    const TypeFields* allFields;      // also those to look at
    std::vector<ComponentMethod> methods;
    // Points references that content left out at the object below that bears the field's name. Returns what is wrong
    // with that, or what else it lacks; empty when all is there.
    std::string (*bindByName)(Component&);
    // Takes the content fields of another component of this kind over.
    void (*copy)(const Component& from, Component& to, const CopiedObjects& copied);
    // A component as the object that TypeFields work on.
    void* (*fieldsOwner)(Component&);
    const ComponentClass* componentClass;

    // Whether a component is of this kind, or of a more special one.
    bool Includes(const Component& component) const { return componentClass->Includes(component); }
    const ComponentMethod* FindMethod(std::string_view name) const;
};

namespace detail {

template <class... Parts>
std::string MissingPart(const SceneObject& object, ComponentList<Parts...>) {
    std::string missing;
    const auto check = [&](bool there, const std::string& name) {
        if (!there && missing.empty()) missing = "there is no " + name + " here or below";
    };
    (check(object.GetInChildren<Parts>(true), ComponentType::Of<Parts>().name), ...);
    return missing;
}

template <class T>
void CheckNeed(std::string_view field, const Ref<T>& value, std::initializer_list<const char*> needs) {
    if (!value && Contains(needs, field)) throw DataError("\"" + std::string(field) + "\" is missing");
}

}  // namespace detail

class ComponentTypes {
public:
    // None for an unknown name.
    static const ComponentDescription* Find(std::string_view name);
    static const ComponentDescription* Find(const Component& component);

    // Components are created and started in this order, before all that are not named.
    static void SetOrder(const std::vector<std::string>& names);

    template <class T>
    static bool Add();

private:
    static bool Add(ComponentDescription description);
};

template <class T>
bool ComponentTypes::Add() {
    using namespace boost::describe;
    constexpr unsigned setByContent = mod_public | mod_protected;

    ComponentDescription made;
    made.create = []() -> std::unique_ptr<Component> { return std::make_unique<T>(); };
    made.componentClass = &ComponentClass::Of<T>();
    made.type = &ComponentType::Of<T>();
    made.contentFields = &FieldsOf<T, setByContent>();
    made.allFields = &FieldsOf<T>();
    made.fieldsOwner = [](Component& component) -> void* { return static_cast<T*>(&component); };
    boost::mp11::mp_for_each<describe_members<T, setByContent | mod_function | mod_inherited>>([&](auto method) {
        if constexpr (std::is_invocable_v<decltype(method.pointer), T&>)
            made.methods.push_back(
                {method.name, [](Component& component) { (static_cast<T&>(component).*decltype(method)::pointer)(); }});
    });
    made.bindByName = [](Component& component) -> std::string {
        try {
            T& owner = static_cast<T&>(component);
            ForEachFieldOf<T, setByContent>([&](auto field) {
                auto& value = owner.*field.pointer;
                if constexpr (requires { BindByName(field.name, value, owner.Object()); }) {
                    BindByName(field.name, value, owner.Object());
                    if constexpr (requires { T::needs; }) detail::CheckNeed(field.name, value, T::needs);
                }
            });
        } catch (const DataError& error) {
            return error.what();
        }
        if constexpr (requires { typename T::Parts; })
            return detail::MissingPart(component.Object(), typename T::Parts());
        return {};
    };
    made.copy = [](const Component& from, Component& to, const CopiedObjects& copied) {
        ForEachFieldOf<T, setByContent>([&](auto field) {
            auto& value = static_cast<T&>(to).*field.pointer;
            value = static_cast<const T&>(from).*field.pointer;
            PointAtCopies(value, copied);
        });
    };
    return Add(std::move(made));
}

#define REGISTER_COMPONENT(Class) \
    [[maybe_unused]] static const bool registered##Class = ::engine::ComponentTypes::Add<Class>();

}  // namespace engine
