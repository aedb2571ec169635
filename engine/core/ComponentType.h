#pragma once
// What the engine knows of a kind of component: its name, its place in the order of creation, and which
// of the frame's calls it listens to.

#include <cstdint>
#include <string>
#include <type_traits>
#include <typeinfo>
#include <vector>

namespace engine {

class Component;

// A class that components are looked for by: their own, one that it derives from, or what several of them answer.
struct ComponentClass {
    size_t number;
    bool (*finds)(const Component&);

    template <class T>
    static const ComponentClass& Of();

    // Whether the component is one. Asked all the time, so each type of component is tried once.
    bool Includes(const Component& component) const;

private:
    static size_t NextNumber();
};

struct ComponentType {
    std::string name;
    // What is switched on together is created and started in this order, lowest first; equal ones as they stand in the
    // tree. The frame's calls come in this order, too.
    int order = 0;
    bool hasFrame = false, hasAfterFrame = false;
    // Whether it is of a class, by the class's number, once somebody has asked.
    enum class Answer : uint8_t { Unknown, No, Yes };
    mutable std::vector<Answer> classes = {};

    // The one description of a component class.
    template <class T>
    static ComponentType& Of();
};

namespace detail {
// The class's name as the code writes it, without namespaces.
std::string PlainName(const std::type_info& type);

// Whether class T, or one that it derives from, answers a hook. One that is hidden does: Component's own is public.
#define ENGINE_OVERRIDES(T, Hook) \
    (!requires { &T::Hook; } || !std::is_same_v<decltype(&T::Hook), decltype(&Component::Hook)>)
}  // namespace detail

}  // namespace engine
