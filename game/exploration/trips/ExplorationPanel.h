#pragma once
// A cat has come home: its suitcase opens, and its finds fly out one by one. However this closes, the player gets them.
// Each cat has a panel of its own:
//
//     PanelManager::Instance()->CreatePanelInstance<ExplorationPanel>()->Configure(place, cat, finds);

#include "game/exploration/ExplorationFeatures.h"
#include "game/exploration/trips/ExplorationCell.h"
#include "game/ui/panels/Panel.h"
#include "game/ui/widgets/KnownWidth.h"
#include "game/ui/widgets/RuredButton.h"

namespace engine {
class ScrollView;
}

namespace game {

class LocationItem;

class ExplorationPanel : public Panel {
public:
    void Configure(const LocationItem& location, const CatRecord& kitty, Finds finds);

    // Who came home, and from where.
    const CatRecord& Rured() const { return rured; }
    const LocationItem* From() const { return from; }
    // What wasn't given yet.
    const Finds& Rewards() const { return rewards; }

    void OnDone();
    // For players who can't wait.
    void ShowAll();

    Doing WhatPlayerDoes() const override { return Doing::ReadingResult; }
    void OnBackPressed() override { OnDone(); }
    void OnEnabled() override;
    void OnFrame() override;
    void OnShow() override;
    void OnDisabled() override;
    void OnHide() override;

protected:
    engine::Ref<engine::Label> description;
    engine::Ref<ManagedImage> catImage;
    engine::Ref<engine::ScrollView> itemScrollRect;
    engine::Ref<engine::SceneObject> contentTarget;
    std::string explorationCellPrefab;  // a template
    engine::Ref<RuredButton> doneButton;
    engine::Ref<engine::SceneObject> sky;

    BOOST_DESCRIBE_CLASS(ExplorationPanel, (Panel), (OnDone, ShowAll),
                         (description, catImage, itemScrollRect, contentTarget, explorationCellPrefab, doneButton, sky),
                         (CatId))

private:
    void FillItems();
    void PlaceCells();
    void ShowCat();
    engine::Task Present();
    void Greet() const;
    void ThrowOut(ExplorationCell& cell) const;
    void ShowDoneButton();
    // Gives each find once, from where its card is.
    void Collect();
    bool HasChallengeItem() const;
    void MakeRoomForDialogues();

    std::string CatId() const { return rured ? rured->catId : ""; }  // for journeys

    CatRecord rured;
    const LocationItem* from = nullptr;
    Finds rewards;
    std::vector<engine::Ref<ExplorationCell>> cells;  // in the order of the finds
    engine::TaskHandle presenting;
    KnownWidth knownWidth;
    bool isSeen = false;  // nobody covered it at once
};

}  // namespace game
