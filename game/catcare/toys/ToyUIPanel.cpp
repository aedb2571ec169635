/*
 * Tells the player how to play with the cat, and takes them home on a back press. The hint is
 * written once, on the first frame, with the name of the cat that the launcher remembers. After
 * that the panel asks the current toy each frame whether the player has understood, and passes
 * this on to the hint's animator.
 */
#include "game/catcare/toys/ToyUIPanel.h"

#include "engine/animation/Animator.h"
#include "engine/input/gestures/Gestures.h"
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
    // Without a launcher or a remembered cat there is no name to fill in, and the label keeps the
    // text it has.
    if (!launcher || !launcher->NextRured()) return;
    const char* term = Gestures::ByMouse() ? "Panels/ToyUIPanel/HintForMouse" : "Panels/ToyUIPanel/Hint";
    hint->SetText(Format(Translation::Get(term), {launcher->NextRured()->Name()}));
}

void ToyUIPanel::OnFrame() {
    const ToyInteractionManager* toys = ToyInteractionManager::Instance();
    if (toys && toys->Toy() && toys->Toy()->Understood()) hintAnimator->SetBool("Understood", true);
}

void ToyUIPanel::Exit() {
    ToyInteractionManager::CompleteToyInteraction();
}

}  // namespace game
