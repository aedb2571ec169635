#include "game/cats/behaviour/CatScenes.h"

namespace game {

REGISTER_COMPONENT(RuredTreat)
REGISTER_COMPONENT(RuredCelebration)
REGISTER_COMPONENT(RuredAdoptionIntro)

}  // namespace game
