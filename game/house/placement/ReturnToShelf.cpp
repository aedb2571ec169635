#include "game/house/placement/ReturnToShelf.h"

#include "engine/Engine.h"
#include "engine/core/PerRun.h"
#include "game/app/attention/Occupation.h"
#include "game/app/util/Feature.h"
#include "game/app/util/StoryQuestions.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/hud/HudFeatures.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/store/InventoryShopBasePanel.h"

namespace game {

using namespace engine;

namespace {

PerRun<TaskHandle> goingBack;

// The store for another one, or the inventory while it holds more.
bool HasShelf() {
    return storyQuestions->allTutorialGroupsCompleted() &&
           (Ask(hudFeatures->placesPurchase, false) || Ask(hudFeatures->hasMoreFurniture, false));
}

// He furnishes on, has opened another screen, visits a cat, or was led into a lesson, which the shelf would cover.
bool PlayerHasGoneOn() {
    const Panel* top = PanelManager::Instance()->GetActivePanel();
    const MasterCamera* camera = MasterCamera::Instance();
    return Ask(hudFeatures->furnishes, false) || Occupation::Is(Doing::FollowingPaw) ||
           (top && top->WhatPlayerDoes() != Doing::Furnishing) || (camera && !camera->ShowsRoom());
}

bool FingerIsDown() {
    return Engine::Current().input.Touched();
}

Task GoBackToShelf() {
    co_await RealSeconds(0.5f);
    if (FingerIsDown()) {
        co_await Until([] { return !FingerIsDown(); });
        co_await NextFrame();  // what it has tapped opens
    }
    if (!HasShelf() || PlayerHasGoneOn()) co_return;
    if (Ask(hudFeatures->placesPurchase, false))
        InventoryShopBasePanel::Open(StoreShelf::Furniture);
    else
        InventoryShopBasePanel::Open(InventoryShelf::Furniture);
}

}  // namespace

void ReturnToShelf() {
    // The HUD may be hidden meanwhile.
    if (HasShelf()) *goingBack = PanelManager::Instance()->StartTask(GoBackToShelf());
}

bool ReturnsToShelf() {
    return goingBack->Running();
}

}  // namespace game
