#pragma once
// Who is out exploring, location by location. From here the player sends more cats, or brings all of them home at once;
// then their finds are shown together.

#include "game/exploration/trips/ExplorationRewardsContainer.h"
#include "game/exploration/trips/ReturningCatsCell.h"
#include "game/ui/panels/Panel.h"

namespace game {

class ReturningExplorationCatsPanel : public Panel {
public:
    enum class ExplorationState { CollectRewards, Exploration };
    ExplorationState PanelState() const {
        return allRewards.empty() ? ExplorationState::Exploration : ExplorationState::CollectRewards;
    }

    // Makes all rows anew, at the end of this frame.
    void RefreshLocations();
    // Of all cats but those on the island in the mist: as the button says, and what it takes. It falls while the player
    // looks at it.
    int GemCostForRushingAllCats() const { return shownCost; }

    void OnRushAllCats();
    void OnCollectRewards();

    // --- For the story

    // Lasts until it returns to normal, however often the list changes.
    void ConfigurePanelForFTU(bool canClosePanel, bool unlockRushAll);
    void ReturnPanelToNormal();

    void OnEnabled() override;
    void OnShow() override;
    void OnHide() override;
    void OnFrame() override { ShowCost(); }

protected:
    engine::Ref<RuredButton> closeButton, rewardsButton;
    std::string returningCatsCellPrefab;  // a template
    engine::Ref<engine::SceneObject> scrollContent, rewardsArea;
    engine::Ref<engine::Label> rewardsCost;
    engine::Ref<ExplorationRewardsContainer> rewardsContainer;

    BOOST_DESCRIBE_CLASS(ReturningExplorationCatsPanel, (Panel), (OnRushAllCats, OnCollectRewards),
                         (closeButton, rewardsButton, returningCatsCellPrefab, scrollContent, rewardsArea, rewardsCost,
                          rewardsContainer),
                         (GemCostForRushingAllCats))

private:
    static std::vector<const LocationItem*> FilterLocationsList();
    static std::vector<CatRecord> ListedCats();
    engine::Task FillItems();
    void ClearItems();
    void ShowCost();
    void AllowRushAll();
    void ShowRewards();

    // Of the last rush, until the player has collected them.
    Finds allRewards;
    int shownCost = 0;
    bool rushAllIsLocked = false;
    engine::TaskHandle filling;
};

}  // namespace game
