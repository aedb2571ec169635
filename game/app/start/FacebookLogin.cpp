#include "game/app/start/FacebookLogin.h"

#include "engine/core/PerRun.h"

namespace game {

namespace {
engine::PerRun<FacebookLogin*> current;
}

FacebookLogin* FacebookLogin::Current() {
    return *current;
}

void FacebookLogin::Use(FacebookLogin* login) {
    *current = login;
}

}  // namespace game
