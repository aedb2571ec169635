/*
 * Holds a pointer to the login in use without owning it, and hands out whatever Use was last
 * given.
 */
#include "game/app/start/FacebookLogin.h"

#include "engine/core/PerRun.h"

namespace game {

namespace {
engine::PerRun<FacebookLogin*> facebookLogin;
}

FacebookLogin* FacebookLogin::Current() {
    return *facebookLogin;
}

void FacebookLogin::Use(FacebookLogin* login) {
    *facebookLogin = login;
}

}  // namespace game
