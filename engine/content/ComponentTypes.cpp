#include "engine/content/ComponentTypes.h"

#include <map>

namespace engine {

namespace {
std::map<std::string, ComponentDescription, std::less<>>& Known() {
    static std::map<std::string, ComponentDescription, std::less<>> known;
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
    const ComponentDescription* found = Find(component.Type().name);
    return found && found->type == &component.Type() ? found : nullptr;
}

void ComponentTypes::SetOrder(const std::vector<std::string>& names) {
    for (auto& [name, description] : Known()) description.type->order = 0;
    int order = -static_cast<int>(names.size());
    for (const std::string& name : names) {
        const ComponentDescription* description = Find(name);
        if (!description) throw DataError("The order of creation names \"" + name + "\", which is no component");
        description->type->order = order++;
    }
}

bool ComponentTypes::Add(ComponentDescription description) {
    std::string name = description.type->name;
    return Known().emplace(std::move(name), std::move(description)).second;
}

}  // namespace engine
