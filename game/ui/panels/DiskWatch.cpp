/*
 * Asks the preferences to commit about every two seconds of real time and shows one message if
 * that fails.
 */
#include "game/ui/panels/DiskWatch.h"

#include "engine/core/Time.h"
#include "game/app/util/General.h"
#include "game/ui/panels/MessagePanel.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(DiskWatch)

void DiskWatch::OnFrame() {
    constexpr double pause = 2;
    if (told || Time::Real() < nextLook) return;
    nextLook = Time::Real() + pause;
    // What was written already costs nothing.
    if (Engine::Preferences().Commit() || Utils::General::IsProcessingAction()) return;
    // While IsProcessingAction holds, this stays false, so a later look can still tell the player.
    told = true;
    MessagePanel::ShowMessage(
        MessagePanel::MessageType::TitleAndMessage,
        {Translation::Get("Panels/DiskWatch/Title"), Translation::Get("Panels/DiskWatch/Description")});
}

}  // namespace game
