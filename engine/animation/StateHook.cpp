/*
 * Keeps the hook classes by name, so that content can ask for them.
 */
#include "engine/animation/StateHook.h"

#include <map>

namespace engine {

namespace {
std::map<std::string, StateHookType, std::less<>>& Known() {
    // Made at first use, because registrations run while statics of other files are still being
    // set up.
    static std::map<std::string, StateHookType, std::less<>> known;
    return known;
}
}  // namespace

const StateHookType* StateHookType::Find(std::string_view name) {
    auto found = Known().find(name);
    return found == Known().end() ? nullptr : &found->second;
}

bool StateHookType::Add(std::string name, StateHookType type) {
    return Known().emplace(std::move(name), type).second;
}

}  // namespace engine
