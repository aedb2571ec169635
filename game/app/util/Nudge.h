#pragma once
// Lets a thing wobble that a finger has touched.

#include "engine/animation/ObjectTweens.h"
#include "engine/animation/Tweens.h"

namespace game {

inline void Nudge(engine::SceneObject& thing) {
    if (engine::Tweens::Running(thing)) return;
    PunchScale(thing, thing.LocalScale() * engine::Vector3(0.06f, -0.08f, 0.06f), 0.6f, 4);
}

}  // namespace game
