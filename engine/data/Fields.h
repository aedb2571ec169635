#pragma once
// Walks what a type says about itself through BOOST_DESCRIBE_STRUCT, _CLASS and _ENUM.

#include <optional>
#include <string_view>

#include <boost/describe.hpp>
#include <boost/mp11.hpp>

namespace engine {

// A type whose fields are described.
template <class T>
concept Described = boost::describe::has_describe_members<T>::value && !std::is_union_v<T>;

// An enumeration whose values are described.
template <class T>
concept DescribedEnum = boost::describe::has_describe_enumerators<T>::value;

// The descriptors of a type's fields, base classes first, in declared order; descriptor::name is a field's name,
// object.*descriptor::pointer the field. `Access` can leave some out: boost::describe::mod_public, for example,
// lists only those that are described as public.
template <Described T, unsigned Access = boost::describe::mod_any_access>
using FieldsWith = boost::describe::describe_members<T, Access | boost::describe::mod_inherited>;

// Calls visit with each of these descriptors.
template <Described T, unsigned Access = boost::describe::mod_any_access, class Visit>
constexpr void ForEachFieldOf(Visit&& visit) {
    boost::mp11::mp_for_each<FieldsWith<T, Access>>(visit);
}

// The same for the described methods that are getters: constant, without arguments, with a result.
template <Described T, class Visit>
constexpr void ForEachGetterOf(Visit&& visit) {
    using namespace boost::describe;
    boost::mp11::mp_for_each<describe_members<T, mod_any_access | mod_inherited | mod_function>>([&](auto method) {
        if constexpr (std::is_invocable_v<decltype(method.pointer), const T&>)
            if constexpr (!std::is_void_v<std::invoke_result_t<decltype(method.pointer), const T&>>) visit(method);
    });
}

// Calls visit(name, field) for each field of an object, base classes first, in declared order.
template <class Object, class Visit>
requires Described<std::remove_const_t<Object>>
constexpr void ForEachField(Object& object, Visit&& visit) {
    ForEachFieldOf<std::remove_const_t<Object>>([&](auto field) { visit(field.name, object.*field.pointer); });
}

// Calls visit(name, value) for each value of an enumeration.
template <DescribedEnum E, class Visit>
constexpr void ForEachEnumValue(Visit&& visit) {
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<E>>(
        [&](auto entry) { visit(entry.name, entry.value); });
}

// The name of an enumeration's value; empty for a number that has none.
template <DescribedEnum E>
constexpr std::string_view EnumName(E value) {
    return boost::describe::enum_to_string(value, "");
}

// The value of that name.
template <DescribedEnum E>
constexpr std::optional<E> EnumByName(std::string_view name) {
    std::optional<E> found;
    ForEachEnumValue<E>([&](std::string_view known, E value) {
        if (known == name) found = value;
    });
    return found;
}

}  // namespace engine
