/*
 * Remembers the last tap and tells by time and distance whether another one is its repetition.
 */
#include "engine/interface/LastTap.h"

#include "engine/Engine.h"
#include "engine/core/Time.h"

namespace engine {

LastTap& LastTap::Current() {
    return Engine::Current().interface.pointers.lastTap;
}

void LastTap::Note(Vector2 at, const SceneObject* hit) {
    // Later notes in this frame can't replace a widget, but a widget replaces a tap on none.
    if (isNew && wasOnWidget) return;
    place = at;
    widget = hit;
    wasOnWidget = hit;
    isNew = true;
    hasPaid = false;
    since = Time::Real();
}

bool LastTap::IsRepeated() const {
    constexpr double quick = 0.4;  // seconds: whoever has seen what is there now, and means it, takes longer
    return since >= 0 && !isNew && Time::Real() - since < quick;
}

bool LastTap::IsRepeatedAt(Vector2 at) const {
    constexpr float fingersBreadth = 0.2f;  // inches
    return IsRepeated() && glm::distance(at, place) <= fingersBreadth * Engine::Current().screen.density;
}

void LastTap::OnFrame() {
    // A tap at 5.0 whose next frame starts at 5.3 counts until 5.7.
    if (std::exchange(isNew, false)) since = Time::Real();
}

}  // namespace engine
