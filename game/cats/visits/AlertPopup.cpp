/*
 * Opens a visiting cat's profile when its bubble is tapped, and hides the bubble while the player
 * places an item or selects a room. A tap that finds no cat, no attributes or nobody to show the
 * profile leaves the bubble in place.
 */
#include "game/cats/visits/AlertPopup.h"

#include "engine/animation/Animator.h"
#include "game/app/analytics/CVAnalytics.h"
#include "game/app/util/General.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/hud/HudFeatures.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(AlertPopup)

void AlertPopup::Pulse(bool to) {
    animator->SetBool("Pulse", to);
}

void AlertPopup::OnFrame() {
    bubble->SetActive(!Utils::General::IsPlacingItem() && !Utils::General::IsSelectingRoom());
}

void AlertPopup::OnSelect() {
    if (MasterCamera* camera = MasterCamera::Instance()) camera->lockCamera = false;
    const RuredController* cat = Object().GetInParents<RuredController>(true);
    if (!cat || !cat->Attributes()) return;
    // Until somebody can ask the player, the bubble has to stay.
    if (!hudFeatures->showProfile) return;
    // A cat that isn't in the collection is only logged: the event is still reported and the
    // bubble still goes.
    if (const CatRecord owned = PlayerKitties::Instance()->GetRured(cat->Attributes()->catId))
        hudFeatures->showProfile(owned);
    else
        CVLog::Log("Cat not found in collection");
    CVAnalytics::ReportRuredEvent("cat_keep_offer");
    onHide();
    Object().Destroy();
}

}  // namespace game
