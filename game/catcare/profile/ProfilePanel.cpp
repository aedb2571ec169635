#include "game/catcare/profile/ProfilePanel.h"

#include "engine/content/Templates.h"
#include "engine/interface/Label.h"
#include "game/app/analytics/CVAnalytics.h"
#include "game/app/util/StoryCue.h"
#include "game/catcare/collection/InventoryCatCollectionPanel.h"
#include "game/catcare/collection/MovingIn.h"
#include "game/catcare/levels/LevelProgress.h"
#include "game/catcare/profile/NamePanel.h"
#include "game/catcare/profile/ProfileCell.h"
#include "game/catcare/treats/InventoryCatCollectionBonusView.h"
#include "game/cats/CatPictures.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredManager.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/cats/visits/RuredSpawner.h"
#include "game/economy/AddCatToHouseCost.h"
#include "game/economy/PlayerCurrency.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/hud/HudFeatures.h"
#include "game/netclient/transport/CVLog.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/pictures/ManagedImage.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ProfilePanel)

void ProfilePanel::ConfigureRured(const CatRecord& kitty, bool showAsModal) {
    if (!kitty) return;
    attributes = kitty;
    visits = kitty->isVisiting;
    title->SetText(kitty->Name());
    catImage->SetSprite(GetParameterWrapper(kitty, inFull));
    rarityLabel->SetText(kitty->GetRarityString());
    profileBadge->SetSprite(GetParameterWrapper(kitty->rarity));
    ShowButtons(showAsModal);

    const Component* dialogue = PanelManager::Instance()->GetPanel("DialoguePanel");
    if (showAsModal)
        Object().SetAsLastSibling();
    else if (dialogue && dialogue->Object().SiblingIndex() < Object().SiblingIndex())
        Object().SetSiblingIndex(dialogue->Object().SiblingIndex());
    panelShowType = showAsModal ? PanelShowType::Modal : PanelShowType::Normal;
    Show();
}

void ProfilePanel::ShowButtons(bool modal) {
    const CustomRuredAttributes& cat = *attributes;
    const bool common = cat.rarity == Rarity::Common;
    if (!common) CVLog::Log("DISABLING THE BUTTONS!", "green");
    addToHome->Object().SetActive(common && !cat.owned);
    addToCollection->Object().SetActive(common && !cat.owned && !cat.placed);
    infoButton->Object().SetActive(!modal && (common || RuredManager::IsAdventuresRured(cat.catId)));
}

void ProfilePanel::OnShow() {
    placeCatCost = AddCatToHouseCost(*attributes);
    addToHomeText->SetText(
        Format("{0} <sprite name=\"Coin\">{1:n0}", Translation::Get("Panels/Common/Term/AddToHouse"), placeCatCost));
    AddTraits();
    if (!locked) addToHome->SetInteractable(PlayerCurrency::Instance()->CanSpendCoins(placeCatCost));
    openedDelegate.RunOnce();
    levelProgress->Configure(attributes, {});
    multipliersView->LoadBonuses(attributes, false, true);
}

void ProfilePanel::AddTraits() {
    ClearTraits();
    for (const PlayerKitties::CatTraits trait : PlayerKitties::GetCatTraits())
        Templates::Make(profilePrefab, profileScrollParent.Get())
            .Get<ProfileCell>()
            ->Configure(Translation::Get("Cats/Trait/{0}/Title", {trait}),
                        PlayerKitties::GetBioDetails(*attributes, trait));
}

void ProfilePanel::ClearTraits() {
    for (SceneObject* row : profileScrollParent->Children()) row->Destroy();
}

void ProfilePanel::OnInfoSelected() {
    auto* names = PanelManager::Instance()->GetPanel<NamePanel>();
    if (!names || !attributes) return;
    names->Configure(attributes);
    names->SetConfirmDelegate({this, [this](const std::string& name) { title->SetText(name); }});
}

// --- A visitor stays

void ProfilePanel::OnAddToCollection() {
    tutorialHand.Remove();
    if (!attributes) return;
    if (!attributes->isVisiting) return ClosePressed();
    HouseCats::RemoveCat(HouseCats::Find(attributes->catId), false);
    attributes->owned = true;
    attributes->placed = false;
    attributes->SetVisiting(false);
    PlayerKitties::Instance()->SaveCats();
    Accept("collection", "AddVisitingCatToCollection");
    CVLog::Log("Added cat to collection");
    if (MasterCamera* camera = MasterCamera::Instance()) camera->ReturnToPan();
    ShowCollection();
    Hide();
}

void ProfilePanel::OnAddToHome() {
    tutorialHand.Remove();
    CVLog::Log("On Add To Home");
    if (!attributes) return;
    const Action<> withoutRoom(this, [this, cat = attributes] {
        HouseCats::TellWhereItWaits(*cat);
        OnAddToCollection();
    });
    MovingIn::ChooseRoom({.cat = attributes,
                          .price = placeCatCost,
                          .onMovedIn = {this, &ProfilePanel::OnMovedIn},
                          .onCollection = withoutRoom});
}

void ProfilePanel::OnMovedIn(RoomManager&) {
    Accept("home", "AddVisitingCatToHouse");
    if (RuredController* cat = HouseCats::Find(attributes->catId)) cat->Rest().ForceNonSleepingIdle();
    Hide();
}

void ProfilePanel::Accept(const char* mode, const char* cue) {
    // In the frame in which the cat stays: nobody else knocks in its place, and what the story locks from here on isn't
    // freed when this closes.
    visits = false;
    if (RuredSpawner* visitors = RuredSpawner::Instance()) visitors->LiftVisitingRuredUILocks(attributes, true);
    CVAnalytics::ReportRuredEvent("cat_keep_accepted", {{"keep_mode", mode}});
    (*onCatAddedToCollection)(attributes);
    Do(rewardFeatures->newCatMet, attributes);
    GiveStoryCue(cue);
}

void ProfilePanel::ClosePressed() {
    if (attributes && attributes->isVisiting) return OnAddToCollection();
    tutorialHand.Remove();
    // Whoever only had a look goes on where he was.
    if (panelShowType == PanelShowType::Modal) return Hide();
    ShowCollection();
    GiveStoryCue("AddVisitingCatToCollection");
    Hide();
}

void ProfilePanel::ShowCollection() const {
    // Whoever came from there finds it as he left it.
    const bool isBelow = PanelManager::Instance()->IsPanelActive<InventoryCatCollectionPanel>();
    if (!locked && !isBelow) Do(hudFeatures->showInventoryCatCollection, attributes);
}

// --- It closes

void ProfilePanel::OnHide() {
    ClearTraits();
    tutorialHand.Remove();
    catImage->SetSpriteAsTransparent();
    const CatRecord cat = std::exchange(attributes, nullptr);
    if (cat && cat->isVisiting) HouseCats::RemoveVisitingCat(cat);
    RuredSpawner* visitors = RuredSpawner::Instance();
    if (std::exchange(visits, false) && visitors) visitors->LiftVisitingRuredUILocks(cat, false);
}

// --- For the introduction

void ProfilePanel::LockClose() {
    locked = true;
    for (const auto& button : {closeButton, addToCollection, addToHome}) button->SetInteractable(false);
}

void ProfilePanel::Force(RuredButton& forced) {
    for (const auto& button : {closeButton, addToCollection, addToHome}) button->SetInteractable(button == &forced);
    forced.SetPulsing(true);
    tutorialHand.TapOn(*forced.Object().Get<Box>());
}

void ProfilePanel::LockRuredInfo(bool unlock) {
    infoButton->SetInteractable(unlock);
}

void ProfilePanel::ReturnToNormal() {
    locked = false;
    for (const auto& button : {closeButton, addToCollection, addToHome}) {
        button->SetInteractable(true);
        button->SetPulsing(false);
    }
}

}  // namespace game
