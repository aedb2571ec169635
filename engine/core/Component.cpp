/*
 * Passes a component's switches and tasks on to the current world, and finds out whether a
 * component is of a given class. Each class asked for has a number, the index of its answer in the
 * list kept by the component's type.
 */
#include "engine/core/Component.h"

#include <boost/core/demangle.hpp>

#include "engine/core/World.h"

namespace engine {

std::string detail::PlainName(const std::type_info& type) {
    std::string name = boost::core::demangle(type.name());
    // The search for "::" runs backwards from the '<', so "engine::Pool<game::Cat>" gives
    // "Pool<game::Cat>", not "Cat>".
    size_t end = name.find('<');
    size_t colons = name.rfind("::", end);
    return colons == std::string::npos ? name : name.substr(colons + 2);
}

size_t ComponentClass::NextNumber() {
    static size_t next = 0;
    return next++;
}

bool ComponentClass::Includes(const Component& component) const {
    using Answer = ComponentType::Answer;
    if (!component.componentLife.type) return finds(component);  // it stands on no object yet
    std::vector<Answer>& known = component.componentLife.type->classes;
    // A class gets its number when first asked for, so the list may still be too short. New places
    // read Unknown.
    if (known.size() <= number) known.resize(number + 1);
    Answer& answer = known[number];
    if (answer == Answer::Unknown) answer = finds(component) ? Answer::Yes : Answer::No;
    return answer == Answer::Yes;
}

void Component::SetEnabled(bool to) {
    if (componentLife.enabled == to) return;
    componentLife.enabled = to;
    to ? World::Current().GoLive(*this) : World::Current().GoDark(*this);
}

TaskHandle Component::StartTask(Task task) {
    componentLife.hostsTasks = true;
    return World::Current().RunningTasks().Start(*this, std::move(task));
}

void Component::StopAllTasks() {
    World::Current().RunningTasks().StopAll(*this);
}

void Component::Destroy() {
    // Keeps it from entering the world's list twice.
    if (componentLife.going) return;
    componentLife.going = true;
    World::Current().destroyedAlone.push_back(this);
}

}  // namespace engine
