#pragma once
// The fields of a described type as a table, for code that knows the type only at run time: a registry of
// component types keeps `&FieldsOf<T>()` and reads and shows any field by its name.

#include "engine/data/Fields.h"
#include "engine/data/JsonForm.h"
#include "engine/data/Place.h"

#include <array>
#include <span>
#include <string_view>
#include <vector>

namespace engine {

namespace detail {
template <class Value>
void ReadField(const Json& json, void* field, const Place& place);
}

// One field of a type. `object` always points to an object of exactly that type.
class TypeField {
public:
    template <class T, class Descriptor>
    static consteval TypeField Of();

    std::string_view name;

    void Read(const Json& json, void* object, const Place& place) const { read(json, at(object), place); }
    Json Write(const void* object, JsonForm form) const { return write(at(const_cast<void*>(object)), form); }

    // The field itself, if it is of that C++ type.
    template <class Value>
    Value* As(void* object) const {
        return read == detail::ReadField<Value> ? static_cast<Value*>(at(object)) : nullptr;
    }

private:
    TypeField() = default;

    // Only finding the field differs from field to field. All of one C++ type share the rest, which keeps
    // compiling quick: the game has thousands of fields.
    void* (*at)(void* object);
    void (*read)(const Json& json, void* field, const Place& place);
    Json (*write)(const void* field, JsonForm form);
};

// A described method that tells a value: saved and sent like a field, never read.
struct TypeGetter {
    std::string_view name;
    Json (*write)(const void* object, JsonForm form);
};

struct TypeFields {
    std::span<const TypeField> fields;       // base classes first, in declared order
    std::vector<TypeGetter> getters;         // written after the fields
    std::vector<std::string_view> required;  // names that content must give
    std::string_view typeName;               // how saved data and messages name the type; empty when they never do

    // The field of that name, or nothing.
    const TypeField* Find(std::string_view name) const;

    // Fills the fields that a JSON object names. Where reading is strict, each member must be a field, and each
    // required one must be there.
    void Read(const Json& json, void* object, const Place& place) const;

    // All fields as a JSON object, in declared order, behind the type's name if that is wanted.
    Json Write(const void* object, JsonForm form, bool withTypeName) const;
};

namespace detail {

template <class T, class Descriptor>
void* FieldAt(void* object) {
    return &(static_cast<T*>(object)->*Descriptor::pointer);
}

template <class Value>
void ReadField(const Json& json, void* field, const Place& place) {
    ReadValue(json, *static_cast<Value*>(field), place);
}

template <class Value>
Json WriteField(const void* field, JsonForm form) {
    return WriteValue(*static_cast<const Value*>(field), form);
}

template <class T, template <class...> class List, class... Descriptor>
std::span<const TypeField> TableOf(List<Descriptor...>) {
    static constexpr std::array<TypeField, sizeof...(Descriptor)> table{TypeField::Of<T, Descriptor>()...};
    return table;
}

template <class T, class Visit>
void ForEachBaseOf(Visit&& visit) {
    boost::mp11::mp_for_each<boost::describe::describe_bases<T, boost::describe::mod_any_access>>(
        [&](auto base) { visit(std::type_identity<typename decltype(base)::type>()); });
}

template <class T>
void CollectRequired(std::vector<std::string_view>& names) {
    ForEachBaseOf<T>([&](auto base) { CollectRequired<typename decltype(base)::type>(names); });
    if constexpr (requires { T::required; }) names.insert(names.end(), std::begin(T::required), std::end(T::required));
}

// The type's own name; that of a base class is not its own.
template <class T>
std::string_view OwnTypeName() {
    if constexpr (requires { T::typeName; }) {
        std::string_view name = T::typeName;
        ForEachBaseOf<T>([&](auto base) {
            if (name == OwnTypeName<typename decltype(base)::type>()) name = {};
        });
        return name;
    } else {
        return {};
    }
}

}  // namespace detail

template <class T, class Descriptor>
consteval TypeField TypeField::Of() {
    using Value = std::remove_reference_t<decltype(std::declval<T&>().*Descriptor::pointer)>;
    TypeField field;
    field.name = Descriptor::name;
    field.at = detail::FieldAt<T, Descriptor>;
    field.read = detail::ReadField<Value>;
    field.write = detail::WriteField<Value>;
    return field;
}

// The table of a described type, made at its first use; with `Access`, only of fields described so.
template <Described T, unsigned Access = boost::describe::mod_any_access>
const TypeFields& FieldsOf() {
    if constexpr (Access != boost::describe::mod_any_access) {
        // Chosen from the whole table by their names: one of its own would cost each class half a second to compile.
        static std::vector<TypeField> chosen;
        static const TypeFields table = [] {
            TypeFields made = FieldsOf<T>();
            boost::mp11::mp_for_each<FieldsWith<T, Access>>(
                [&](auto field) { chosen.push_back(*made.Find(field.name)); });
            made.fields = chosen;
            return made;
        }();
        return table;
    } else {
        static const TypeFields table = [] {
            TypeFields made;
            made.fields = detail::TableOf<T>(FieldsWith<T, Access>());
            ForEachGetterOf<T>([&](auto getter) {
                auto write = [](const void* object, JsonForm form) {
                    return WriteValue((static_cast<const T*>(object)->*decltype(getter)::pointer)(), form);
                };
                made.getters.push_back({getter.name, write});
            });
            detail::CollectRequired<T>(made.required);
            made.typeName = detail::OwnTypeName<T>();
            return made;
        }();
        return table;
    }
}

}  // namespace engine
