/*
 * Hides the panel two seconds of real time after OnShow.
 */
#include "game/ui/panels/FadeToBlackPanel.h"

namespace game {

REGISTER_COMPONENT(FadeToBlackPanel)

engine::Task FadeToBlackPanel::Leave() {
    co_await engine::RealSeconds(2);
    Hide();
}

}  // namespace game
