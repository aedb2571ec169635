/*
 * Keeps the registry of component descriptions. Add fills two maps: one owns the descriptions by
 * name, the other points into it by type. Both forms of Find read them, and SetOrder writes the
 * order into the types themselves, so it reaches only those that have been added before.
 */
#include "engine/content/ComponentTypes.h"

#include <unordered_map>

namespace engine {

namespace {
// By the names of their types, which last as long as the program.
std::unordered_map<std::string_view, ComponentDescription>& Known() {
    // Made at the first call, as REGISTER_COMPONENT adds from static initialisers of other files,
    // whose order is not fixed.
    static std::unordered_map<std::string_view, ComponentDescription> known;
    return known;
}

// The same by their types: whoever looks for a component's own description has no need to compare names.
std::unordered_map<const ComponentType*, const ComponentDescription*>& KnownByType() {
    static std::unordered_map<const ComponentType*, const ComponentDescription*> known;
    return known;
}
}  // namespace

const ComponentMethod* ComponentDescription::FindMethod(std::string_view name) const {
    for (const ComponentMethod& method : methods)
        if (method.name == name) return &method;
    return nullptr;
}

const ComponentDescription* ComponentTypes::Find(std::string_view name) {
    auto found = Known().find(name);
    return found == Known().end() ? nullptr : &found->second;
}

const ComponentDescription* ComponentTypes::Find(const Component& component) {
    const auto found = KnownByType().find(&component.Type());
    return found == KnownByType().end() ? nullptr : found->second;
}

void ComponentTypes::SetOrder(const std::vector<std::string>& names) {
    for (auto& [name, description] : Known()) description.type->order = 0;
    // Numbers below 0 come before the 0 of all that are not named: three names get -3, -2 and -1.
    int order = -static_cast<int>(names.size());
    for (const std::string& name : names) {
        const ComponentDescription* description = Find(name);
        if (!description) throw DataError("The order of creation names \"" + name + "\", which is no component");
        description->type->order = order++;
    }
}

bool ComponentTypes::Add(ComponentDescription description) {
    // The name belongs to the type, not to the description, so the view outlives the move below.
    const std::string_view name = description.type->name;
    const auto [added, isNew] = Known().emplace(name, std::move(description));
    // Elements of an unordered_map stay where they are when it grows, so this pointer remains
    // good. For a name that is taken, the first description stays.
    if (isNew) KnownByType()[added->second.type] = &added->second;
    return isNew;
}

}  // namespace engine
