#include "game/cats/choosing/CatChoice.h"

#include "game/cats/behaviour/RuredController.h"
#include "game/cats/choosing/SelectCatPanel.h"
#include "game/house/camera/MasterCamera.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

void CatChoice::OnChosen() {
    const Ref<RuredController> cat = Object().GetInParents<RuredController>(true);
    if (!cat || !selectedDelegate) return;
    // The tap has been answered with this.
    if (auto* panel = PanelManager::Instance()->GetPanel<SelectCatPanel>()) panel->BlockConfigureTap = true;
    selectedDelegate.RunOnce(cat.Get());
    if (MasterCamera* camera = MasterCamera::Instance()) camera->EnterRuredCam(cat.Get(), false);
}

}  // namespace game
