#include "game/catcare/toys/ToyUIPanel.h"

#include "engine/interface/Label.h"
#include "engine/paint/RichText.h"
#include "game/catcare/toys/ToyInteractionLauncher.h"
#include "game/catcare/toys/ToyInteractionManager.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ToyUIPanel)

void ToyUIPanel::OnFirstFrame() {
    PanelManager::Instance()->onBackPressedWithoutPanel = {this, &ToyUIPanel::Exit};
    const ToyInteractionLauncher* launcher = ToyInteractionLauncher::Instance();
    if (!launcher || !launcher->NextRured()) return;
    hint->SetText(Format(Translation::Get("Panels/ToyUIPanel/Hint"), {launcher->NextRured()->Name()}));
}

void ToyUIPanel::Exit() {
    ToyInteractionManager::CompleteToyInteraction();
}

}  // namespace game
