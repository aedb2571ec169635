#pragma once
// How messages name the types of the objects, lists and maps in them. A described type says its name itself:
//   static constexpr auto typeName = "Corvane.Networking.CVNetMessage, CVNetShared";

#include "engine/data/Json.h"

#include <array>
#include <map>
#include <stdexcept>
#include <string>
#include <vector>

namespace engine {

class DateTime;

// A list that the other side declares as an array. Only its type name differs.
template <class T>
struct WireArray : std::vector<T> {
    using std::vector<T>::vector;
};

template <class T>
struct WireType {
    static std::string Name() {
        if constexpr (requires { T::typeName; }) return T::typeName;
        throw std::logic_error("a type without a typeName was to be written into a message");
    }
};

// clang-format off
template <> inline std::string WireType<bool>::Name() { return "System.Boolean, mscorlib"; }
template <> inline std::string WireType<int32_t>::Name() { return "System.Int32, mscorlib"; }
template <> inline std::string WireType<int64_t>::Name() { return "System.Int64, mscorlib"; }
template <> inline std::string WireType<float>::Name() { return "System.Single, mscorlib"; }
template <> inline std::string WireType<double>::Name() { return "System.Double, mscorlib"; }
template <> inline std::string WireType<std::string>::Name() { return "System.String, mscorlib"; }
template <> inline std::string WireType<DateTime>::Name() { return "System.DateTime, mscorlib"; }
template <> inline std::string WireType<Json>::Name() { return "System.Object, mscorlib"; }
// clang-format on

template <class T>
struct WireType<std::vector<T>> {
    static std::string Name() { return "System.Collections.Generic.List`1[[" + WireType<T>::Name() + "]], mscorlib"; }
};

// "System.Int32, mscorlib" makes "System.Int32[], mscorlib".
template <class T>
struct WireType<WireArray<T>> {
    static std::string Name() {
        std::string name = WireType<T>::Name();
        return name.insert(name.rfind(", "), "[]");
    }
};

template <class T, size_t Size>
struct WireType<std::array<T, Size>> : WireType<WireArray<T>> {};

template <class Key, class T>
struct WireType<std::map<Key, T>> {
    static std::string Name() {
        return "System.Collections.Generic.Dictionary`2[[" + WireType<Key>::Name() + "],[" + WireType<T>::Name() +
               "]], mscorlib";
    }
};

}  // namespace engine
