/*
 * Hands its threshold to the image on the same object, once, on the first frame.
 */
#include "game/ui/widgets/AlphaButton.h"

#include "engine/content/ComponentTypes.h"
#include "engine/interface/Image.h"

namespace game {

REGISTER_COMPONENT(AlphaButton)

void AlphaButton::OnFirstFrame() {
    if (auto* image = Object().Get<engine::Image>()) image->SetTouchedAbove(alphaThreshold);
}

}  // namespace game
