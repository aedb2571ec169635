/*
 * Lets other parts of the game open the panels of new cats, names and profiles through plain
 * functions. OnCreated stores these in rewardFeatures and hudFeatures, so they can be called from
 * there only after it has run. Each of them asks PanelManager for its panel at the moment of the
 * call and copes with there being none. OnCreated also puts two entries into the debug menu, one
 * of which shows a new cat in the same way.
 */
#include "game/catcare/newcats/CatPanels.h"

#include "game/catcare/levels/CatLevelUpPanel.h"
#include "game/catcare/newcats/NewCatPanel.h"
#include "game/catcare/profile/NamePanel.h"
#include "game/catcare/profile/ProfilePanel.h"
#include "game/cats/PlayerKitties.h"
#include "game/house/hud/HudFeatures.h"
#include "game/ui/debug/DebugMenu.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CatPanels)

namespace {

void ShowNewCat(const NewCat& cat) {
    auto* panel = PanelManager::Instance()->GetPanel<NewCatPanel>();
    if (!panel) return;
    // Set before ShowWithRured, which moves it into the queued meeting and empties the panel's
    // field again.
    panel->ForceAddToRoom = cat.forceAddToRoom;
    if (cat.ruredItem)
        panel->ShowWithRured(cat.ruredItem, cat.source, cat.buttonAddStates);
    else
        panel->ShowWithRured(cat.record, cat.source, cat.buttonAddStates);
    // Comes after the showing, because the action is hung on the meeting that was queued last.
    panel->SetCompletionDelegate(cat.onCompletion);
}

void NameCat(const CatRecord& cat, Action<> whenNamed) {
    auto* panel = PanelManager::Instance()->GetPanel<NamePanel>();
    // Without the panel the caller goes on as if the name had been confirmed.
    if (!panel) return whenNamed();
    panel->Configure(cat);
    panel->SetConfirmDelegate([whenNamed](const std::string&) { whenNamed(); });
}

void ShowProfile(const CatRecord& cat) {
    if (auto* panel = PanelManager::Instance()->GetPanel<ProfilePanel>()) panel->ConfigureRured(cat, false);
}

void FindCommonCat() {
    DebugMenu::Close();
    ShowNewCat(
        {.record = PlayerKitties::Instance()->CreateRured(), .buttonAddStates = ButtonAddStates::HouseAndCollection});
}

// A new level without any cards.
void LetACatGrow() {
    const CatRecord cat = PlayerKitties::Instance()->Dive();
    if (!cat || !cat->CanLevelUp()) return;
    DebugMenu::Close();
    cat->SetLevel(cat->level + 1);
    PlayerKitties::Instance()->SaveCats();
    CatLevelUpPanel::Celebrate(cat);
}

}  // namespace

void CatPanels::OnCreated() {
    rewardFeatures->showNewCat = ShowNewCat;
    rewardFeatures->nameCat = NameCat;
    hudFeatures->showProfile = ShowProfile;
    DebugMenu::SetFunction("HouseController_NewCatPanel3DView", "New Cat Panel (3D view)", {this, FindCommonCat});
    DebugMenu::SetFunction("CatLevelUpPanel_Show", "Let Dive grow", {this, LetACatGrow});
}

}  // namespace game
