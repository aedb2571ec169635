#pragma once
// What content names must be there: a model, a skin of the theme, a sound, a template. Whoever knows such things says
// by which fields they are named, where the program starts:
//
//     static const bool skinsNamed = NameChecks::Add("skin", {"Skin.look"}, HasSkin);
//
// The start then stops at a name that nothing has, in any template and in what a ContentValue reads. Nobody asks later.

#include <string>
#include <string_view>
#include <vector>

#include "engine/data/Place.h"

namespace engine {

class Component;
struct ComponentDescription;

class NameChecks {
public:
    using Exists = bool (*)(const std::string& name);

    // "Skin.look" is a field of that component, "treats.imageName" one in treats.json, whether its rows have keys or
    // not, and "look" one of any. The last word of a field is enough: "Prefab" is also for a "cellPrefab". An empty
    // text names nothing.
    static bool Add(const std::string& what, const std::vector<std::string>& fields, Exists exists);

    // As long as one lives, all templates that are made are asked.
    NameChecks() { areOn = true; }
    ~NameChecks() { areOn = false; }
    NameChecks(const NameChecks&) = delete;

    // Both fail for the first name that nothing has: in a file, and in what a template says of a component.
    static void Ask(const std::string& path, const Json& json, const Place& place);
    static void Ask(Component& component, const ComponentDescription& description, const Json& json,
                    const Place& place);

private:
    static inline bool areOn = false;
};

}  // namespace engine
