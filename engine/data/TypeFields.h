#pragma once
// The fields of a described type as a table, for code that knows the type only at run time: a registry of
// component types keeps `&FieldsOf<T>()` and reads and shows any field by its name.

#include "engine/data/Content.h"
#include "engine/data/Fields.h"
#include "engine/data/JsonForm.h"

#include <string_view>
#include <vector>

namespace engine {

// One field of a type. `object` always points to an object of exactly that type.
struct TypeField {
    std::string_view name;
    void (*read)(const Json& json, void* object, const Place& place);
    Json (*write)(const void* object, JsonForm form);
};

struct TypeFields {
    std::vector<TypeField> fields;           // base classes first, in declared order
    std::vector<std::string_view> required;  // names that content must give

    // The field of that name, or nothing.
    const TypeField* Find(std::string_view name) const;

    // Fills the fields that a JSON object names. Throws ContentError for a member that is no field, for a
    // missing one that is required, and for a value that does not fit.
    void Read(const Json& json, void* object, const Place& place) const;

    // All fields as a JSON object, in declared order.
    Json Write(const void* object, JsonForm form) const;
};

namespace detail {

template <class T>
void CollectRequired(std::vector<std::string_view>& names) {
    boost::mp11::mp_for_each<boost::describe::describe_bases<T, boost::describe::mod_any_access>>(
        [&](auto base) { CollectRequired<typename decltype(base)::type>(names); });
    if constexpr (requires { T::required; }) names.insert(names.end(), std::begin(T::required), std::end(T::required));
}

}  // namespace detail

// The table of a described type, made at its first use.
template <Described T>
const TypeFields& FieldsOf() {
    static const TypeFields table = [] {
        TypeFields made;
        ForEachFieldOf<T>([&](auto field) {
            made.fields.push_back({field.name,
                                   [](const Json& json, void* object, const Place& place) {
                                       ReadValue(json, static_cast<T*>(object)->*decltype(field)::pointer, place);
                                   },
                                   [](const void* object, JsonForm form) {
                                       return WriteValue(static_cast<const T*>(object)->*decltype(field)::pointer,
                                                         form);
                                   }});
        });
        detail::CollectRequired<T>(made.required);
        return made;
    }();
    return table;
}

}  // namespace engine
